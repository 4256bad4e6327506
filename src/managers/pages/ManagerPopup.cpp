#include "managers/pages/ManagerPopup.hpp"

#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/pages/PopupDetailManager.hpp"

void ManagerPopup::open(int manager, engine::Callback<> onClose, View view) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupDetailManager>(
      {&ui, [=](PopupDetailManager& popup) { popup.Set(manager, view.canTrain, view.machineWaits); }},
      std::move(onClose));
}
