/*
 * Two pages that hide themselves: one at a press of its button, the other after its ad. Set drives
 * the second: it prepares interstitials if needed, waits a second, asks for the ad and hides the
 * page at the end of the frame.
 */
#include "platform/pages/NoticePages.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"

static KnownScreen<PageAttAgreement> agreement{"PageAttAgreement"};
static KnownScreen<PageInterstitialAd> ad{
    "PageInterstitialAd", [](PageInterstitialAd& page) { page.Set(QfMaxProp::AdInterType::NextStage); }};

void PageAttAgreement::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageAttAgreement::btnYes>(this);
}
void PageAttAgreement::loaded() {
  UIBase::loaded();
  btnYes->onClick.add({this, [this] { Hide(); }});
}

void PageInterstitialAd::Set(QfMaxProp::AdInterType adType) {
  // Kept in the page because the ad is asked for a second later, when the parameter is gone.
  AdType = adType;
  auto& ads = GameRoot::PluginSystem().ADProp;
  if (!ads.IsInterstitialAds()) ads.InitializeInterstitialAds();
  GameRoot::WaitTimeAndCallback(1, {this, [this] {
                                      GameRoot::PluginSystem().ADProp.ShowInterstitialAD(AdType);
                                      GameRoot::WaitEndFrameCallback({this, [this] { Hide(); }});
                                    }});
}
