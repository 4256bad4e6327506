/*
 * Shows the season pass with a banner for the rank and a bar for the stars. Both follow the
 * season's record through subscriptions; the page starts its own when it is shown and drops them
 * when it is hidden. A new rank or the purchase of the premium pass brings up the banner. Once the
 * page is hidden, a special offer that was noted during a claim appears.
 */
#include "pass/pages/PageLumberPass.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/pages/PassPopups.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "ui/popups/InfoComponent.hpp"
#include "ui/widgets/TabSet.hpp"

#include <algorithm>

static KnownScreen<PageLumberPass> known{"PageLumberPass"};
static engine::Known<LumberRankBar> bar{"LumberRankBar"};

void PageLumberPass::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageLumberPass::Tabs, &PageLumberPass::rankUpObj, &PageLumberPass::txt_RankUp, &PageLumberPass::tooltipBnt,
        &PageLumberPass::tooltip>(this);
}
void PageLumberPass::loaded() {
  FullScreenUI::loaded();
  tooltipBnt->onClick.add({this, [this] {
                             tooltip->Set(localized("str_lumberpass_help"));
                             tooltip->Show(&tooltipBnt->object);
                           }});
}

void PageLumberPass::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // Subscriptions from an earlier showing go first, or each change would be told twice.
  disposables.clear();
  // A banner that was cut short never reaches its own reset. Left true, the flag would keep the
  // banner away for good.
  isTelling_ = false;
  Tabs->select(LumberPass);
  // RankUpProperty is only the signal. The rank is read from the record, which therefore has to be
  // raised before the signal comes.
  GameRoot::LumberPassSystem().RankUpProperty.onChange(disposables, [this](int) {
    if (passRecord().LumberPassRankPreperty != 2) tellRank();  // everybody reaches that one
  });
  passRecord().IsPremiumProperty.onChange(disposables, [this](bool) { tellRank(); });
  tellRank();
}

void PageLumberPass::tellRank() {
  // The text changes even while a banner is up, but no second routine starts, since the first
  // would hide the banner too early for it. A rank gained one second in appears in the running
  // banner, which still goes after its three seconds.
  txt_RankUp->setText(localized("str_lumberpass_rank", passRecord().LumberPassRankPreperty.get()));
  if (!isTelling_) start(Co_PlayRankupEffect());
}
engine::Routine PageLumberPass::Co_PlayRankupEffect() {
  isTelling_ = true;
  rankUpObj->setActive(true);
  co_await engine::seconds(3);
  rankUpObj->setActive(false);
  isTelling_ = false;
}

// The special offer that a reward has announced.
void PageLumberPass::OnHideAfter() {
  static constexpr auto record = Config::RecordKeys::ForceShowSpecialPackage;
  FullScreenUI::OnHideAfter();
  disposables.clear();
  // The note is cleared only in the callback, so it stays at 1 until showSpecialOfferAgain runs
  // that.
  if (GameRoot::UserData().GetRecordValue(record) == 1)
    GameRoot::ShopSystem().showSpecialOfferAgain([] { GameRoot::UserData().SetRecordValue(record, -1); });
}

void PageLumberPass::offerPremium(int place_log) {
  auto& ui = GameRoot::UISystem();
  // The callback is tied to the UI system, because this static method has no page to tie it to;
  // the bar calls it as well.
  ui.OpenUI<PopupPackageBase>({&ui, [place_log](PopupPackageBase& popup) {
                                 popup.Init(Config::PackageIdx::PackagePremiumPass,
                                            ShopSystem::InAppPurchaseLocation::popup);
                                 popup.place_log = place_log;
                               }});
}

// --- the bar ---

void LumberRankBar::fields(engine::Fields& f) {
  using Bar = LumberRankBar;
  f.add<&Bar::txt_Rank, &Bar::txt_LumberStarCount, &Bar::rankProgerssSlider, &Bar::btn_purchaseLumberStar,
        &Bar::btn_GetPremiumLumber>(this);
}
void LumberRankBar::loaded() {
  btn_purchaseLumberStar->onClick.add({this, [] { GameRoot::UISystem().OpenUI<PopupPurchaseStar>(); }});
  btn_GetPremiumLumber->onClick.add({this, [] { PageLumberPass::offerPremium(0); }});
}
void LumberRankBar::enabled() {
  // Stars and rank share one method that reads both anew, so when a new rank changes both, the
  // last call leaves the bar right in either order.
  passRecord().LumberStarProperty.onChange(disposables, [this](int) { SetToRankUI(); });
  passRecord().LumberPassRankPreperty.subscribe(disposables, [this](int) { SetToRankUI(); });
  passRecord().IsPremiumProperty.subscribe(
      disposables, [this](bool isPremium) { btn_GetPremiumLumber->object.setActive(!isPremium); });
}

void LumberRankBar::SetToRankUI() {
  int rank = passRecord().LumberPassRankPreperty, wanted = LumberPassSystem::starsPerRank();
  bool isLast = rank >= LumberPassSystem::lastRank();
  // At the last rank the bar is shown full, whatever stars are in the record. If a rank takes 100,
  // it reads 100/100 and the button for buying stars disappears.
  int stars = isLast ? wanted : passRecord().LumberStarProperty.get();
  txt_Rank->setText(isLast ? localized("str_max") : localized("str_lumberpass_rank", rank));
  txt_LumberStarCount->setText(formatText("{0}/{1}", stars, wanted));
  // Only the slider is capped: 130 stars of 100 read 130/100 beside a full bar.
  rankProgerssSlider->set(float(std::min(stars, wanted)), float(wanted));
  btn_purchaseLumberStar->object.setActive(!isLast);
}
