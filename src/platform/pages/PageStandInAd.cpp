/*
 * Opens a page when an ad is displayed and keeps its countdown in step with the ad. connect sets
 * the hook that opens the page; follow then subscribes to secondsLeft, and a negative value hides
 * the page. A click only closes the ad, whose secondsLeft then takes the page away.
 */
#include "platform/pages/PageStandInAd.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/StandInAds.hpp"

static KnownScreen<PageStandInAd> known{"PageStandInAd"};

static constexpr int aboveLoading = 30001;

void PageStandInAd::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageStandInAd::Countdown, &PageStandInAd::OnClickClose>(this);
}

void PageStandInAd::connect() {
  auto& ui = GameRoot::UISystem();
  StandInAds::OnDisplayed.set({&ui, [&ui](StandInAds& ad) {
                                 ui.OpenUI<PageStandInAd>({&ad, [&ad](PageStandInAd& page) { page.follow(ad); }});
                               }});
}

void PageStandInAd::CustomSortingOrder() { canvas().order = aboveLoading; }

void PageStandInAd::follow(StandInAds& ad) {
  ad_ = &ad;
  // An interstitial has no reward, so the countdown's parent is switched off for it.
  Countdown->object.parent()->setActive(ad.hasReward());
  ad.secondsLeft.subscribe(seconds_, [this](int seconds) {
    if (seconds < 0) return Hide();
    Countdown->setText(localized("str_ad_countdown", seconds));
  });
}
void PageStandInAd::OnClickClose() {
  // ad_ is null until follow has run. close itself ignores an ad that is no longer shown.
  if (ad_) ad_->close();
}
