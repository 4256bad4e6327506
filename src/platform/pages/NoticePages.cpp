#include "platform/pages/NoticePages.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"

static KnownScreen<PageAttAgreement> agreement{"PageAttAgreement"};
static KnownScreen<PageInterstitialAd> ad{"PageInterstitialAd", [](PageInterstitialAd& page) { page.Set(); }};

void PageAttAgreement::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PageAttAgreement::btnYes>(this);
}
void PageAttAgreement::loaded() {
  UIBase::loaded();
  btnYes->onClick.add({this, [this] { Hide(); }});
}

void PageInterstitialAd::Set() {
  after(1, [this] { Hide(); });
}
