// All managers of the sawmill, by what they do. Those of machines stand under a heading for each kind of machine.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "ui/popups/PageBases.hpp"
#include "ui/widgets/Rows.hpp"

class InfoComponent;
class HudElement;
class TabSet;

// Managers who belong together.
class ManagerRowComponent : public engine::Component {
public:
  engine::Ref<engine::Object> Head;
  engine::Ref<engine::Text> Kind;
  engine::Ref<engine::Button> tooltipBnt;     // says what they do
  engine::Ref<ItemManagerCard> managerCards;  // the first of them

  void Set(const std::string& heading, const std::vector<int>& managers);  // a text's key; empty: none

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemManagerCard> cards_;
};

class PageManageManager : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageManager"};
  enum ToggleTab { Production, Sales, Super, WorkShop };

  engine::Ref<TabSet> Tabs;
  engine::Ref<engine::ScrollView> List;
  engine::Ref<ManagerRowComponent> rowList;  // the first group
  engine::Ref<HudElement> GotoShopBtn;
  engine::Ref<InfoComponent> Info;

  void OpenToTargetTab(ToggleTab tab) { startTab_ = tab; }  // when it comes up; for its opener
  void OnClickShop();
  void RefreshText() override { showCards(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showCards();
  ToggleTab startTab_ = Production;
  Rows<ManagerRowComponent> rows_;
};
