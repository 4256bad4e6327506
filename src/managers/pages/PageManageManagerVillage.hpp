// The managers of the village: those who raise the rent, and those who collect it.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "ui/common/PageBases.hpp"
#include "ui/common/Rows.hpp"

class PageButton;
class TabSet;

class PageManageManagerVillage : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageManagerVillage"};
  enum ToggleTab { Estate, Manage };

  engine::Ref<TabSet> Tabs;
  engine::Ref<engine::ScrollView> List;
  engine::Ref<ItemManagerCard> managerCards;  // the first of them
  engine::Ref<PageButton> GotoShopBtn;

  void OpenToTargetTab(ToggleTab tab);
  void RefreshText() override { showCards(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showCards();
  Rows<ItemManagerCard> rows_;
};
