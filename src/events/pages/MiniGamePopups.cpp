/*
 * Offers one more try in return for an ad. Init stores what the caller wants done, and OnClickAds
 * runs it, so Init has to come before the button is used.
 */
#include "events/pages/MiniGamePopups.hpp"

#include "engine/Fields.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "ui/widgets/AdsButton.hpp"

static KnownScreen<PopupMoreChance> more{"PopupMoreChance"};
static KnownScreen<PopupSeasonalMiniGameInfo> info{"PopupSeasonalMiniGameInfo"};

void PopupMoreChance::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMoreChance::adsBtn>(this);
}
void PopupMoreChance::loaded() {
  UIBase::loaded();
  adsBtn->Init({this, &PopupMoreChance::OnClickAds}, QfMaxProp::AdRewardType::SeasonalMinigameMoreChance);
}
void PopupMoreChance::Init(engine::Callback<> reward) {
  rewardAction = std::move(reward);
  adsBtn->SetAdsText(localized("str_ads_reward"));
  adsBtn->NoAdsCheck();
}
void PopupMoreChance::OnClickAds() {
  // The reward comes before Hide, because offerExtraTry compares the chance as soon as the popup
  // has closed.
  rewardAction();
  Hide();
}
