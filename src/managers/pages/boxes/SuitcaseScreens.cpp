/*
 * Holds three separate popups about boxes, each filled by its own method from what the caller
 * hands over or sets. Both level popups draw through ItemSuitcaseRatio, which writes one level and
 * marks it if it is the current one. The popup with the ad also reports to the analytics when the
 * plain button closes it.
 */
#include "managers/pages/boxes/SuitcaseScreens.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/widgets/Icons.hpp"

#include <fmt/core.h>

static KnownScreen<PopupStarBoxOpen> knownStar{
    "PopupStarBoxOpen", [](PopupStarBoxOpen& popup) { popup.RefreshTicketBtn(GameRoot::UserData().AdsTicket); }};
static KnownScreen<PopupSuitcaseLevelInfo> knownLevels{"PopupSuitcaseLevelInfo",
                                                       [](PopupSuitcaseLevelInfo& popup) { popup.Set(); }};
static KnownScreen<PopupToastSuitcaseLevelUp> knownToast{"PopupToastSuitcaseLevelUp",
                                                         [](PopupToastSuitcaseLevelUp& toast) { toast.Show(2); }};
static engine::Known<ItemSuitcaseRatio> knownRow{"ItemSuitcaseRatio"};

// --- a box for an ad ---

void PopupStarBoxOpen::fields(engine::Fields& f) {
  using Popup = PopupStarBoxOpen;
  UIBase::fields(f);
  f.add<&Popup::norGetBtn, &Popup::adsBtn, &Popup::adsTicketObj, &Popup::ticketCountText>(this);
}
void PopupStarBoxOpen::loaded() {
  UIBase::loaded();
  norGetBtn->onClick.add({this, &PopupStarBoxOpen::OnClickNormal});
}
// Shows either the ticket or the ad button: with 0 tickets the ad button, from 1 on the ticket.
void PopupStarBoxOpen::RefreshTicketBtn(int ticket) {
  adsTicketObj->setActive(ticket > 0);
  adsBtn->setActive(ticket < 1);
  ticketCountText->setText(std::to_string(ticket));
}
void PopupStarBoxOpen::OnClickNormal() {
  // Logged as taken without an ad, so ads_view is 0.
  SendLog(false);
  Hide();
}
void PopupStarBoxOpen::SendLog(bool showAds) {
  QfAnalyticsProp::AllEvent("m_star_reward",
                            {{"stage", ProjectUtility::GetLogStageIdx()}, {"ads_view", showAds ? 1 : 0}});
}
// Types 1 to 3 are cards and 4 and 5 are material and cash; any other type gives an empty name.
// Only cards look different with an ad: type 2 then becomes Dynamic_Icon_Cards_Gatcha_2, otherwise
// it takes the picture of grade 2.
std::string PopupStarBoxOpen::GetBoxRewardImg(int type, bool isAds) {
  if (type >= 1 && type <= 3)
    return isAds ? Config::GetDynamicImg(fmt::format("Dynamic_Icon_Cards_Gatcha_{}", type))
                 : Config::GetGradeCardImg(type);
  if (type != 4 && type != 5) return "";
  return ProjectUtility::GetRewardIconImg(Config::RewardType::Currency,
                                          type == 4 ? Config::CurrencyID::Material : Config::CurrencyID::Cash);
}

// --- levels ---

void ItemSuitcaseRatio::fields(engine::Fields& f) {
  f.add<&ItemSuitcaseRatio::LevelText, &ItemSuitcaseRatio::CurrentObj>(this);
}
void ItemSuitcaseRatio::SetLevel(int level, bool isCurrent) {
  LevelText->setText(localized("str_level", level));
  CurrentObj->setActive(isCurrent);
}

void PopupSuitcaseLevelInfo::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupSuitcaseLevelInfo::Scroll, &PopupSuitcaseLevelInfo::LevelItem>(this);
}
// Reads CurLevel, so that has to be set first. The scroll position is set anew on each call.
void PopupSuitcaseLevelInfo::Set() {
  LevelItem->SetLevel(CurLevel, true);
  Scroll->setPosition({0, 1});
}

void PopupToastSuitcaseLevelUp::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupToastSuitcaseLevelUp::Prev, &PopupToastSuitcaseLevelUp::Current>(this);
}
// Fills both rows from the level that was reached: 2 gives 1 on the left out side and 2 as the
// current one. The lowest level that makes sense is therefore one above the first.
void PopupToastSuitcaseLevelUp::Show(int level) {
  Prev->SetLevel(level - 1, false);
  Current->SetLevel(level, true);
}
