/*
 * Sells income boosts for ads and gives a card box once enough ads have been watched. Two sources
 * drive the display: the remaining boost time goes to showTime(), and the box's countdown to
 * UpdateBox(); both end in showAdButton(), since the button depends on the time as well as on the
 * box. The village's popup runs the same code, with isOfVillage() choosing the timer, the record,
 * the box and the ad type.
 */
#include "shop/pages/PopupAdsBooster.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "managers/CardBoxReward.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/AdsButton.hpp"

static KnownScreen<PopupAdsBooster> known{"PopupAdsBooster"};
static KnownScreen<PopupAdsBoosterVillage> village{"PopupAdsBoosterVillage"};

static BoostSystem& boost() { return GameRoot::BoostSystem(); }
static constexpr int hour = 3600;

void PopupAdsBooster::fields(engine::Fields& f) {
  using Popup = PopupAdsBooster;
  UIBase::fields(f);
  f.add<&Popup::textTitle, &Popup::textDesc, &Popup::textMulti, &Popup::textRemindTime, &Popup::textRewardDesc,
        &Popup::textRemindNextTime, &Popup::sliderProgress, &Popup::rewardRoot, &Popup::checkRoot, &Popup::check,
        &Popup::BoxTop, &Popup::BoxTopOpened, &Popup::btnReward, &Popup::btnAds>(this);
}
void PopupAdsBooster::loaded() {
  UIBase::loaded();
  using Type = QfMaxProp::AdRewardType;
  btnReward->onClick.add({this, &PopupAdsBooster::OnClickReward});
  // isOfVillage() is virtual and can be asked here; in the constructor, the base class would
  // answer for the village too.
  btnAds->Init({this, &PopupAdsBooster::OnClickAds}, isOfVillage() ? Type::VillageBooster : Type::Booster);
  btnAds->whyNot = [this] { return textDesc->text(); };
}

// --- what is shown ---

void PopupAdsBooster::OnShowBefore() {
  UIBase::OnShowBefore();
  btnAds->NoAdsCheck();
  rewardRoot->setActive(GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9));
  RefreshText();
  // Showing the popup again without disabling it in between would otherwise leave the old
  // subscriptions in place beside the new ones.
  disposables.clear();
  remaining().subscribe(disposables, [this](int seconds) { showTime(seconds); });
  GameRoot::ShopSystem().FreeBoxRemindTime.subscribe(disposables, [this](int) { UpdateBox(); });
}

void PopupAdsBooster::RefreshText() {
  std::string factor = localized("str_income_x", boost().ad_income_multiple);
  // Whole hours, rounded down: 7200 seconds read as 2, and 5400 as 1.
  textTitle->setText(localized("str_desc_ad_income", boost().ad_income_x2_on_time / hour));
  textDesc->setText(localized("str_ad_income_max_time", boost().ad_income_x2_max_time / hour));
  textMulti->setText(formatText("x{0}", boost().ad_income_multiple));
  btnAds->SetAdsText(factor);
  textRewardDesc->setText(localized(isOfVillage() ? "str_village_ad_income_box_desc" : "str_ad_income_box_desc",
                                    boost().ad_income_box_need_value));
  UpdateBox();
}

engine::Property<int>& PopupAdsBooster::remaining() const {
  return isOfVillage() ? boost().RemainVillageBoostTime : boost().RemainBoostTime;
}
void PopupAdsBooster::showTime(int seconds) {
  // A negative rest counts as an empty bar, and below one second the text is blank.
  sliderProgress->set(float(std::max(0, seconds)), float(boost().ad_income_x2_max_time));
  textRemindTime->setText(seconds < 1 ? "" : ProjectUtility::GetTimeStringFormattingShort(seconds));
  showAdButton();
}

// An ad that would add next to nothing is offered only while it counts for the box.
void PopupAdsBooster::showAdButton() {
  // Full means that less than an hour of room is left: with a maximum of 28800 seconds, 25201 is
  // full and 25200 isn't. A full boost keeps the button on only while the box is untaken and ads
  // for it are lacking.
  bool isFull = remaining() > boost().ad_income_x2_max_time - hour;
  btnAds->Interactable(!isFull || (!isBoxTaken() && adsWatched() < boost().ad_income_box_need_value));
}

// Key of the box's record. The village's popup uses Village wherever the player is; the other one
// follows the current game type.
GameType PopupAdsBooster::place() const { return isOfVillage() ? GameType::Village : GameRoot::CurGameType; }
bool& PopupAdsBooster::isBoxTaken() const { return shopRecord().boostReward(place()); }
int PopupAdsBooster::adsWatched() const { return shopRecord().boostGiftCnt(place()); }

void PopupAdsBooster::UpdateBox() {
  int watched = adsWatched();
  // The box is in one of three states. With 3 ads needed, 2 watched show the row of marks with two
  // of them set, 3 show the reward button, and a taken box shows the open lid and the time until
  // the next one.
  bool isTaken = isBoxTaken(), isReady = !isTaken && watched >= boost().ad_income_box_need_value;
  checkRoot->setActive(!isTaken && !isReady);
  btnReward->object.setActive(isReady);
  for (size_t i = 0; i < check.size(); ++i) check[i]->setActive(int(i) < watched);
  BoxTop->setActive(!isTaken);
  BoxTopOpened->setActive(isTaken);
  textRemindNextTime->object.setActive(isTaken);
  textRemindNextTime->setText(localized("str_ad_income_x2_next_time", ProjectUtility::GetTimeStringFormattingLong(
                                                                          GameRoot::ShopSystem().FreeBoxRemindTime)));
  showAdButton();
}

// --- what is taken ---

void PopupAdsBooster::OnClickAds() {
  static constexpr int minute = 60;
  // Must be read before the time is added, which changes the rest. The limit is tighter than the
  // button's: the toast comes only when less than a minute of room is left, and the ad still
  // counts for the box.
  bool isFull = remaining() > boost().ad_income_x2_max_time - minute;
  if (isFull) toastText(textDesc->text());
  isOfVillage() ? boost().AddVillageEndTime() : boost().AddEndTime();
  if (!isBoxTaken()) shopRecord().AddBoostAds();
  UpdateBox();
}

void PopupAdsBooster::OnClickReward() {
  if (isBoxTaken()) return;
  // Writes to the record through the reference. It is set before the box opens, so a second click
  // returns above and gives no second box.
  isBoxTaken() = true;
  int box = isOfVillage() ? Config::ShopProductIdx::VillageBox : Config::ShopProductIdx::PremiumBox;
  OpenCardBox(box, ProjectUtility::GetRandomGachaListByShopIdx(box));
  UpdateBox();
  QfAnalyticsProp::AllEvent("m_booster_box", {{"stage", ProjectUtility::GetLogStageIdx()},
                                              ProjectUtility::logMainStage(),
                                              {"category", int(GameRoot::CurGameType)}});
}
