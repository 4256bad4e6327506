// The costumes of the player's own cat, and how two of them become a better one. No costume can be had, but `do
// costume` gives one until the game ends.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/costumes/ItemCostume.hpp"
#include "ui/common/PageBases.hpp"
#include "ui/common/Rows.hpp"

class PageCostume : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageCostume"};
  enum class Tab { Costume, Merge };

  engine::Ref<engine::Text> TotalBuffText;
  engine::Ref<engine::Object> CharacterArea, MergeArea, UnSelectArea, SelectArea, NoneObj;
  std::vector<engine::Ref<ItemCostume>> EquipSlots;  // for hair, body and hand
  std::vector<engine::Ref<ItemCostume>> MergeSlots;  // the one that is raised, then what it takes
  engine::Ref<engine::Button> MergeBtn, CostumeBtn, MergtStartBtn, SellerBtn;
  engine::Ref<ItemCostume> ItemObj;  // the first of the list

  void SetOpenTab(Tab tab) { OpenTab = tab; }  // for its opener
  void OnClickMergeTab() { showTab(Tab::Merge); }
  void OnClickCostumeTab() { showTab(Tab::Costume); }
  void OnClickCostumeItem(int idx);
  void OnClickStartMerge();
  void OnClickTotalBuffInfo();
  void OnClickMergeGuide();
  void OnClickSeller();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnShowBefore() override;

private:
  void showTab(Tab tab);
  void UpdateList();
  void DrawMergeInfo();
  void select(int idx);
  void merge();

  Tab CurTab = Tab::Costume, OpenTab = Tab::Costume;
  std::vector<int> SelectMergeTargetItems;  // the first one is raised
  int IngredientCount = -1;                 // how many more it takes; no table says it for any costume
  Rows<ItemCostume> list_;
};
