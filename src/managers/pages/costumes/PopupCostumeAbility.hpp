// What the worn costumes add together, and the row of a helper whose costumes it shows as well. No costume adds
// anything, and there are no helpers.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <vector>

class PopupCostumeAbility : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupCostumeAbility"};
  struct AddAbilityInfo {
    int grade, type, value;
    int targetIdx;  // of an ability for one thing only; else -1
  };

  engine::Ref<engine::Text> TotalBasicBuff;
  engine::Ref<engine::Object> NoAddAbilityObj;
  std::vector<AddAbilityInfo> addAbilities;  // the highest grade first, once they are drawn

  void SetUserCostume() { DrawCostumeBuff(); }
  void SetHelperCostume(int /*helperIdx*/) { DrawCostumeBuff(); }
  void AddAbility(int grade, int type, int value, int itemIdx);

  void fields(engine::Fields& f) override;

private:
  void DrawCostumeBuff();
};

class ItemHelper : public engine::Component {
public:
  engine::Ref<engine::Button> InviteBtn, BuffInfoBtn;
  engine::Callback<int> clickInvite;
  int Index = 0;

  void Set(int index) { Index = index; }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
