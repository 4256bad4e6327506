// A short account of one manager: his level, and how many cards he needs for the next.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class ManagerInfoComponent : public engine::Component {
public:
  enum class PopupType { Inventory, SlotUI };

  engine::Ref<engine::Text> LevelText, CardCountText;
  engine::Ref<engine::Slider> CardSlider;
  engine::Ref<engine::Object> InfoUpgradeObj, ManagerLockObj;
  int ManagerIdx = -1;
  PopupType popupType = PopupType::Inventory;

  void SetManager(int managerIdx, PopupType type);
  void UpdateManager();
  void UnlockManager();

  void fields(engine::Fields& f) override;
};

// Marks the place of several cards.
class ItemManagerInventoryGroup : public engine::Component {};
