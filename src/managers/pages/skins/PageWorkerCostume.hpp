// The wardrobe of the cats at the machines. Above stands an outfit as they would wear it, with what it brings and the
// button that gets it or puts it on; below are those of all machines of one kind.
//
//   GameRoot::UISystem().OpenUI<PageWorkerCostume>({this, [](auto& page) { page.SetStartTab(302); }});
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/skins/ItemCostumeList.hpp"
#include "ui/common/PageBases.hpp"
#include "ui/common/Rows.hpp"

class AdsButton;
class InfoComponent;
class InGameProp;
class PurchaseButton;
class TabSet;

class PageWorkerCostume : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageWorkerCostume"};

  engine::Ref<InGameProp> prop;
  engine::Ref<engine::Text> textSkinName, textSkinDesc, textBuff, textHasCnt;
  engine::Ref<engine::Image> buffIcon;
  engine::Ref<engine::Object> textBuffRoot;
  // Of these only one is shown.
  engine::Ref<AdsButton> adsBtn;
  engine::Ref<PurchaseButton> getBtn;
  engine::Ref<engine::Button> inappBtn, wearBtn;
  engine::Ref<engine::Object> wornSign, eventSign;

  engine::Ref<TabSet> toggles;
  engine::Ref<engine::ScrollView> scrollRect;
  engine::Ref<ItemCostumeList> itemCostumes;  // the first row
  engine::Ref<InfoComponent> Info;

  void SetStartTab(int machineIdx);  // what it shows when it comes up; for its opener
  void OnClickPurchase();
  void OnClickWear();
  void OnClickBuff();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnShowBefore() override;
  void OnHideAfter() override;

private:
  void ChangeTab(int tab);
  void ChangeCharSkin(int machineIdx, int skin);
  void UpdateSkinInfo();
  void showWayToGet();
  void showAds();
  void UpdateList();
  void showBonus(ItemCostumeList& row);

  Rows<ItemCostumeList> rows_;
  int skinIdx = 0;                            // the outfit above
  int startTab = 0, startMachineIdx = 0;      // for the first tab after opening
  engine::Subscriptions disposables, noAds_;  // the wait between two ads; whether there are any
};
