// All managers of the sawmill, by what they do.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "ui/common/PageBases.hpp"
#include "ui/common/Rows.hpp"

class PageButton;
class TabSet;

class PageManageManager : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageManager"};
  enum ToggleTab { Production, Sales, Super, WorkShop };

  engine::Ref<TabSet> Tabs;
  engine::Ref<engine::ScrollView> List;
  engine::Ref<ItemManagerCard> managerCards;  // the first of them
  engine::Ref<PageButton> GotoShopBtn;

  void OpenToTargetTab(ToggleTab tab);
  static std::vector<int> managersBeside(int manager);  // all on his tab, in their order
  void RefreshText() override { showCards(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showCards();
  Rows<ItemManagerCard> rows_;
};
