// The managers of the village: those who raise the rent, and those who collect it.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "ui/popups/PageBases.hpp"
#include "ui/widgets/Rows.hpp"

class HudElement;
class TabSet;

class PageManageManagerVillage : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageManagerVillage"};
  enum ToggleTab { Estate, Manage };

  engine::Ref<TabSet> Tabs;
  std::vector<engine::Ref<engine::Object>> tabDots;  // somebody there can be trained
  engine::Ref<engine::ScrollView> List;
  engine::Ref<ItemManagerCard> managerCards;  // the first of them
  engine::Ref<HudElement> GotoShopBtn;

  void OpenToTargetTab(ToggleTab tab) { startTab_ = tab; }  // when it comes up; for its opener
  void OnClickShop();
  void RefreshText() override { showCards(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showCards();
  void showDot(int tab);
  engine::Subscriptions badges_;
  ToggleTab startTab_ = Estate;
  Rows<ItemManagerCard> rows_;
};
