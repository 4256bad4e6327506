// The workshop's page: first its own two constructions; once it stands, the customers, the blueprints and its managers.
#pragma once
#include "ui/popups/PageBases.hpp"
#include "ui/widgets/Rows.hpp"
#include "village/pages/WorkShopView.hpp"

class HudElement;
class ItemManageBlueprint;
class ItemManagerCard;
class TabSet;

class PageManageWorkShop : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageWorkShop"};
  enum ToggleTab { Order, BluePrint, Manager };

  engine::Ref<engine::Object> questPage;  // the constructions
  engine::Ref<TabSet> Tabs;
  engine::Ref<ItemManageBlueprint> Blueprint;  // the first of them
  engine::Ref<ItemManagerCard> managerCards;
  engine::Ref<HudElement> GotoShopBtn;

  void Refresh();
  void OpenToTargetTab(ToggleTab tab);
  void OnClickShop();
  static void showOnStage();  // closes it and looks at the workshop
  void RefreshText() override { Refresh(); }

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemManageBlueprint> blueprints_;
  Rows<ItemManagerCard> managers_;
  engine::Subscriptions disposables_;
};
