/*
 * Runs popups and pages of the shop, which take in values, show them and hand the decision on to a
 * callback, the ad plugin or the purchase code. Buttons are wired in loaded(), while what has to
 * be fresh for a showing is set in OnShowBefore(), after the base class has done its part. The
 * tabbed shop picks its contents by tab and by whether an event runs, and the booster list
 * multiplies the factors of its rows whenever one changes.
 */
#include "shop/pages/SpareShopScreens.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/pages/ShopContents.hpp"

using Location = ShopSystem::InAppPurchaseLocation;

static engine::Known<PopupAttDoubleReward> doubleReward{"PopupAttDoubleReward"};
static engine::Known<PopupPackageConfirm> confirm{"PopupPackageConfirm"};
static engine::Known<PagePackage> page{"PagePackage"};
static engine::Known<PopupShop> shop{"PopupShop"};
static engine::Known<PagePiggyBankVillage> villageBank{"PagePiggyBankVillage"};
static engine::Known<PopupPiggyBankVillage> fullVillageBank{"PopupPiggyBankVillage"};
static engine::Known<PopupBoostToast> toast{"PopupBoostToast"};
static engine::Known<PopupBoost> boost{"PopupBoost"};
static engine::Known<ItemBoosterList> boosterRow{"ItemBoosterList"};
static engine::Known<PopupAdsBoosterList> boosters{"PopupAdsBoosterList"};
static engine::Known<PopupShopAdsGem> adsGem{"PopupShopAdsGem"};
static engine::Known<PopupTicketRecommend> ticket{"PopupTicketRecommend"};
static engine::Known<PopupBoxOpen> box{"PopupBoxOpen"};

void PopupAttDoubleReward::fields(engine::Fields& f) {
  using Popup = PopupAttDoubleReward;
  UIBase::fields(f);
  f.add<&Popup::NormalReward, &Popup::DoubleReward, &Popup::NormalRewardBtn, &Popup::DoubleRewardBtn>(this);
}
void PopupAttDoubleReward::loaded() {
  UIBase::loaded();
  NormalRewardBtn->onClick.add({this, &PopupAttDoubleReward::OnClickReward});
  DoubleRewardBtn->onClick.add({this, &PopupAttDoubleReward::OnClickDoubleReward});
}
// A reward of 50 shows 50 and 100, but the callback gets only the factor, 1 or 2, so the receiver
// has to know the amount itself.
void PopupAttDoubleReward::Show(int rewardCount, engine::Callback<int> attAction) {
  NormalReward->setText(std::to_string(rewardCount));
  DoubleReward->setText(std::to_string(rewardCount * 2));
  GetAtt = std::move(attAction);
}
void PopupAttDoubleReward::OnClickReward() {
  GetAtt(1);
  Hide();
}
void PopupAttDoubleReward::OnClickDoubleReward() {
  GameRoot::PluginSystem().ADProp.ShowRewardAD(QfMaxProp::AdRewardType::AttDoubleGem, {this, [this](bool success) {
                                                                                         // Without a successful ad the popup stays open, and
                                                                                         // the plain reward can still be taken.
                                                                                         if (!success) return;
                                                                                         GetAtt(2);
                                                                                         Hide();
                                                                                       }});
}

// --- packages ---

void PopupPackageConfirm::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupPackageConfirm::buyBtn>(this);
}
void PopupPackageConfirm::loaded() {
  UIBase::loaded();
  buyBtn->onClick.add({this, &PopupPackageConfirm::OnClickBuy});
}
// Only stores the choice for OnClickBuy; this overload neither displays the package nor starts a
// purchase.
void PopupPackageConfirm::Show(Location place, int idx) {
  location = place;
  pid = idx;
}
void PopupPackageConfirm::OnClickBuy() { PopupPackageBase::open(pid, location); }

void PagePackage::Show(ShopSystem::InAppPurchaseLocation place, int idx) {
  Location = place;
  PackageIdx = idx;
}

// --- the shop with tabs ---

void PopupShop::fields(engine::Fields& f) {
  HUDAniBase::fields(f);
  f.add<&PopupShop::toggles, &PopupShop::shopContents, &PopupShop::eventShopContents>(this);
}
void PopupShop::loaded() {
  HUDAniBase::loaded();
  for (int tab = 0; tab < int(toggles.size()); ++tab)
    toggles[size_t(tab)]->onChange.add({this, [this, tab](bool on) {
                                          // A toggle going off is ignored, so only the one that
                                          // goes on chooses the contents.
                                          if (on) ChangeTab(tab);
                                        }});
}
void PopupShop::OnShowBefore() {
  HUDAniBase::OnShowBefore();
  ForceTab(defualtOption);
  // Called directly too, because a toggle that is on already need not report a change, and the
  // contents must still be chosen and initialised.
  ChangeTab(defualtOption);
}
void PopupShop::OnHideAfter() {
  HUDAniBase::OnHideAfter();
  // A tab set with SetDefaultOpenTab lasts for one showing: Currency opens tab 2 once, and the
  // next showing starts at tab 0 unless it is set again.
  defualtOption = package;
}

void PopupShop::ForceTab(ShopTab tab) { toggles[size_t(tab)]->setOn(true); }
// The index is not checked: both lists need an entry for each tab, in the order of ShopTab.
engine::Object& PopupShop::GetContents(int idx) const {
  return *(GameRoot::isEvent() ? eventShopContents : shopContents)[size_t(idx)];
}
void PopupShop::ChangeTab(int tab) {
  // Both lists are hidden, not just the one in use, since an event may have begun or ended since
  // the last change.
  for (auto* contents : {&shopContents, &eventShopContents})
    for (auto& one : *contents) one->setActive(false);
  GetContents(tab).setActive(true);
  // Contents without IShopContents are simply shown; the others are initialised again at each
  // visit.
  if (auto* products = GetContents(tab).get<IShopContents>()) products->Init();
}

// --- others ---

void PagePiggyBankVillage::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PagePiggyBankVillage::minNotice, &PagePiggyBankVillage::buyBtn>(this);
}
void PagePiggyBankVillage::loaded() {
  UIBase::loaded();
  buyBtn->onClick.add({this, [this] {
                         static constexpr int breaking = Config::ShopProductIdx::VillagePiggyBreak;
                         // Hide goes along as a callback instead of being called here, so the
                         // purchase code decides when the page closes.
                         askToPurchase(*Tables::GetTable<Quenfel::ShopData>().GetData(breaking), Location::hud,
                                       {this, &PagePiggyBankVillage::Hide});
                       }});
}
void PagePiggyBankVillage::OnShowBefore() {
  UIBase::OnShowBefore();
  minNotice->setText(localized("str_village_piggy_bank_min_info"));
}

void PopupBoostToast::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupBoostToast::RemainTime>(this);
}
void PopupBoostToast::ShowUseToken(int remainTime) {
  RemainTime->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(remainTime));
}

void ItemBoosterList::fields(engine::Fields& f) {
  f.add<&ItemBoosterList::timeText, &ItemBoosterList::effectObj>(this);
}
void ItemBoosterList::UpdateShopBoostTime(int remainTime) {
  bool isOn = remainTime > 0;
  timeText->setText(isOn ? ProjectUtility::GetTimeStringFormattingTwoDigit(remainTime) : "");
  effectObj->setActive(isOn);
  // A factor of 1 leaves the product in PopupAdsBoosterList unchanged. While time remains the
  // factor is not touched here.
  if (!isOn) BuffValue = 1;
}

void PopupAdsBoosterList::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupAdsBoosterList::valueText, &PopupAdsBoosterList::itemList>(this);
}
void PopupAdsBoosterList::OnShowBefore() {
  UIBase::OnShowBefore();
  // Subscribed anew at each showing; disabled() clears the subscriptions, or RefreshText would run
  // several times for one change.
  for (auto& row : itemList) row->BuffValue.onChange(disposables, [this](float) { RefreshText(); });
  RefreshText();
}
void PopupAdsBoosterList::RefreshText() {
  // Starts at 1 as this is a product: rows with 2, 1 and 1.5 give 3, and no rows give 1.
  float factor = 1;
  for (auto& row : itemList) factor *= row->BuffValue;
  valueText->setText(localized("str_booster_info_popup_desc", formatText("x{0}", factor)));
}

void PopupTicketRecommend::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupTicketRecommend::BuyBtn>(this);
}
void PopupTicketRecommend::loaded() {
  UIBase::loaded();
  // Locks itself at the first press, so a second tap does nothing until OnShowBefore unlocks it
  // for the next showing.
  BuyBtn->onClick.add({this, [this] { BuyBtn->setInteractable(false); }});
}
void PopupTicketRecommend::OnShowBefore() {
  UIBase::OnShowBefore();
  BuyBtn->setInteractable(true);
}

void PopupBoxOpen::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupBoxOpen::ways, &PopupBoxOpen::AdsRemainTime>(this);
}
void PopupBoxOpen::loaded() {
  UIBase::loaded();
  for (auto& way : ways) way->onClick.add({this, &PopupBoxOpen::Hide});
}
void PopupBoxOpen::UpdateAdBoxTime(int seconds) {
  AdsRemainTime->setText(ProjectUtility::GetTimeStringFormattingTwoDigit(seconds));
}
