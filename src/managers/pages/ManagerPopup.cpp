/*
 * Chooses the popup for a manager from his table row and opens it through the UI system. open
 * first takes away the right to train while managerAbsence has something to say, then goes by
 * kindOf. introduceGemManager wraps open: it moves the camera to him before, and back when the
 * popup closes.
 */
#include "managers/pages/ManagerPopup.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "managers/pages/PopupDetailManager.hpp"
#include "managers/pages/PopupDetailManagerLegendary.hpp"
#include "managers/pages/PopupDetailManagerVillage.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

ManagerPopup::Kind ManagerPopup::kindOf(int manager) {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  if (!row) return Kind::Ordinary;
  // Asked before the village, so a village manager of legendary grade gets the legendary popup.
  if (row->category == Config::ManagerCategory::Super || row->grade == Config::ManagerGrade::Legend)
    return Kind::Legendary;
  return row->manager_gametype == int(GameType::Village) ? Kind::Village : Kind::Ordinary;
}

template <class Popup>
static void show(int manager, engine::Callback<> onClose, bool canTrain) {
  auto& ui = GameRoot::UISystem();
  // The index and the flag are copied into the callback, so it doesn't depend on this call's
  // locals.
  ui.OpenUI<Popup>({&ui, [=](Popup& popup) { popup.Set(manager, canTrain); }}, std::move(onClose));
}

void ManagerPopup::open(int manager, engine::Callback<> onClose, View view) {
  view.canTrain = view.canTrain && managerAbsence(manager).empty();  // nobody is hired before his time
  switch (kindOf(manager)) {
    case Kind::Legendary:
      return show<PopupDetailManagerLegendary>(manager, std::move(onClose), view.canTrain);
    case Kind::Village:
      return show<PopupDetailManagerVillage>(manager, std::move(onClose), view.canTrain);
    case Kind::Ordinary:
      break;
  }
  // Only this popup is told of machineWaits; for the other kinds the flag has no effect.
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupDetailManager>(
      {&ui, [=](PopupDetailManager& popup) { popup.Set(manager, view.canTrain, view.machineWaits); }},
      std::move(onClose));
}

void ManagerPopup::introduceGemManager(engine::Callback<> onClose) {
  static constexpr engine::Vec2 abovePopup{0, -3};
  static constexpr float viewSize = 9;
  auto* stage = InGameLumberStage::current();
  auto* him = stage ? stage->GetGemManagerTrans() : nullptr;
  engine::Ref view = him ? GameRoot::InGameSystem().camera() : nullptr;
  // The offset is added to his position: if he stands at y 5, the view centres on y 2, not on him.
  if (view) view->FocusPosition(him->place.worldPosition() + abovePopup, viewSize);
  // Holds its own copies because it runs at closing. If no camera was moved, it only passes the
  // closing on.
  auto leave = [view, onClose] {
    if (view) view->FocusOutBackup();
    onClose();
  };
  open(ManagerCardSystem::Legend_Gem_Manager_Midx, {&GameRoot::UISystem(), leave});
}
