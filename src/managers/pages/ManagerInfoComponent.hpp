// A short account of one manager, for a page that none has yet: his level, and how many cards he needs for the next.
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
