/*
 * Runs the popups that offer an ability for an ad. Showing one puts its offer on wait and writes
 * the texts through description() and showGoods(), which the subclasses fill in; the ad button
 * answers through OnClickGet(), which switches the ability on and hides the popup. Hiding is the
 * common end of both ways: OnHideBefore() declines an offer that is still waiting then.
 */
#include "shop/pages/PopupAds.hpp"

#include "engine/ui/Text.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/common/AdsButton.hpp"

static KnownScreen<PopupAdsAddWood> wood{"PopupAdsAddWood"};
static KnownScreen<PopupAdsSpeedMultiple> speed{"PopupAdsSpeedMultiple"};
static KnownScreen<PopupAdsSpeedSale> sale{"PopupAdsSpeedSale"};
// Registered with a setup that gives Hud as the place; open() brings a setup with the place of its
// caller.
static KnownScreen<PopupAdsVIP> vip{"PopupAdsVIP", [](PopupAdsVIP& popup) { popup.SetPlace(PopupAds::Hud); }};
static KnownScreen<PopupAdsMaterial> material{"PopupAdsMaterial"};
static KnownScreen<PopupAdsVillageSpeedMultiple> villageSpeed{"PopupAdsVillageSpeedMultiple"};

static AdsAbilitySystem& abilities() { return GameRoot::AdsAbilitySystem(); }

void PopupAds::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupAds::btnAds, &PopupAds::textDesc, &PopupAds::textValue>(this);
}
void PopupAds::loaded() {
  UIBase::loaded();
  btnAds->Init({this, &PopupAds::OnClickGet}, adType);
}

AdAbilityValues& PopupAds::offer() const { return abilities().GetAbilityValues(type); }
void PopupAds::SetPlace(Place place) { btnAds->place_log = place; }

void PopupAds::OnShowBefore() {
  UIBase::OnShowBefore();
  abilities().SetWait(type);
  btnAds->NoAdsCheck();
  RefreshText();
}
// Writes everything that depends on the language or the offer, so it can run again while the popup
// is open.
void PopupAds::RefreshText() {
  btnAds->SetAdsText(localized("str_ads_reward"));
  textDesc->setText(description());
  showGoods();
}

// The switch has to come before Hide(): hiding looks at the offer's state, and one that is still
// Wait would be declined.
void PopupAds::OnClickGet() {
  abilities().OnOffSwitch(type, true);
  Hide();
}
void PopupAds::OnHideBefore() {
  UIBase::OnHideBefore();
  if (offer().State == AdAbilityState::Wait) abilities().OnOffSwitch(type, false);
}

// --- what each of them says ---

using ProjectUtility::GetTimeStringFormattingShort;

std::string PopupAdsAddWood::description() const { return localized("str_tree_add_text", offer().Value.text()); }
std::string PopupAdsSpeedMultiple::description() const {
  return localized("str_speed_up_text", GetTimeStringFormattingShort(DefineExtention::whole("speed_x2_on_time")));
}
std::string PopupAdsSpeedSale::description() const {
  return localized("str_speed_sale_text", GetTimeStringFormattingShort(AdsAbilitySystem::speedSaleTime()));
}
std::string PopupAdsVIP::description() const { return localized("str_vip_text"); }
std::string PopupAdsMaterial::description() const { return localized("str_material_text"); }
std::string PopupAdsVillageSpeedMultiple::description() const {
  return localized("str_village_area_solve_speed",
                   GetTimeStringFormattingShort(DefineExtention::whole("village_speed_x2_on_time")));
}

// --- and shows ---

void PopupAdsVIP::showGoods() { textValue->setText(QfUtility::CalculateMoneyToString(offer().Value)); }

void PopupAdsVIP::open(Place place) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupAdsVIP>({&ui, [place](PopupAdsVIP& popup) { popup.SetPlace(place); }});
}
// Opens the popup only if the VIP offer is in its Show state, Tuto_7 is cleared and no tutorial is
// running. False means that nothing was opened, for whichever of these reasons, and the caller
// still has to deal with the missing money.
bool PopupAdsVIP::openForLackOfMoney() {
  auto& tutorials = GameRoot::TutorialSystem();
  bool isThere = abilities().VipState() == AdAbilityState::Show;
  if (!isThere || !tutorials.IsClearTuto(TutorialSystem::Tuto_7) || tutorials.IsActive()) return false;
  open(Place::Facility);
  return true;
}

void PopupAdsMaterial::fields(engine::Fields& f) {
  using Popup = PopupAdsMaterial;
  PopupAds::fields(f);
  f.add<&Popup::nailParent, &Popup::paintParent, &Popup::nailValueText, &Popup::paintValueText>(this);
}
// Each material shows only if the offer has some of it: with Value 5 and Value2 0, the nails read
// +5 and the paint is hidden. Its text is set all the same, which nobody sees.
void PopupAdsMaterial::showGoods() {
  nailParent->setActive(offer().Value > 0);
  paintParent->setActive(offer().Value2 > 0);
  nailValueText->setText("+" + offer().Value.text());
  paintValueText->setText("+" + offer().Value2.text());
}
