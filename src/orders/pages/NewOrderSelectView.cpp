/*
 * Shows the offers in OrderSystem::ReadyNormalOrder as tabs and lets the player accept, decline or
 * watch an ad for the selected one. NormalOrderState drives it: on SelectWait the customers are
 * drawn, the view is switched on and the first tab is selected, which leads to Set. Nothing is
 * copied here: a refusal is a flag in the shared offer, and each redraw reads it again. Once no
 * offer is left, the OrderSystem is told to reset.
 */
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Random.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/TabSet.hpp"

#include <algorithm>

static engine::Known<NewOrderSelectView> known{"NewOrderSelectView"};

void NewOrderSelectView::fields(engine::Fields& f) {
  using View = NewOrderSelectView;
  f.add<&View::Tabs, &View::miniAvatar, &View::workspaceIcons, &View::Offer, &View::textConversation, &View::btnAccept,
        &View::btnRefuse, &View::btnPrev, &View::btnNext, &View::BtnRoot, &View::objRefuse, &View::objGoodDeal,
        &View::NextOffers, &View::VipObjs, &View::adsBtn, &View::adsAccept, &View::obj15x>(this);
}

void NewOrderSelectView::loaded() {
  // Every change of tab goes through the TabSet and comes back as Set, so the buttons below only
  // select and never draw by themselves.
  Tabs->onSelect.add({this, &NewOrderSelectView::Set});
  btnAccept->onClick.add({this, [this] { accept(Tabs->selected()); }});
  btnRefuse->onClick.add({this, &NewOrderSelectView::OnClickRefuse});
  // No bounds are checked here or for the next button; Set disables each of them at its end of the
  // row.
  btnPrev->onClick.add({this, [this] { Tabs->select(Tabs->selected() - 1); }});
  btnNext->onClick.add({this, [this] { Tabs->select(Tabs->selected() + 1); }});
  GameRoot::OrderSystem().NormalOrderState.subscribe(disposables, [this](State state) {
    object.setActive(false);  // other offers come with buttons that have just appeared
    // The customers are needed before the view is switched on, because being shown runs
    // RefreshText, which already draws their faces and words.
    if (state == State::SelectWait) receiveCustomers();
    object.setActive(state == State::SelectWait);
    if (state == State::SelectWait) Tabs->select(0);
  });
  // A hidden view can skip this, as it is filled anew when it is shown.
  GameRoot::ShopSystem().NoAds.onChange(disposables, [this](bool) {
    if (object.active()) RefreshText();
  });
}

// -1: all are declined.
static int firstLeft() {
  // The index of the first offer not refused: with the flags true, false, false it is 1.
  auto& offers = GameRoot::OrderSystem().ReadyNormalOrder;
  auto left = std::ranges::find(offers, false, &OrderSystem::OrderInfo::refuse);
  return left == offers.end() ? -1 : int(left - offers.begin());
}

// --- customers: new ones with every three offers ---

static std::array<int, 3> threeDifferent(int from, int end) {
  // A number that was drawn before is drawn again in the same place: 4, 4, 7, 2 gives 4, 7, 2. The
  // range has to hold at least three different numbers, or the loop does not end.
  std::array<int, 3> drawn;
  for (auto next = drawn.begin(); next != drawn.end();) {
    *next = Random::between(from, end);
    if (std::find(drawn.begin(), next, *next) == next) ++next;
  }
  return drawn;
}

// They stay the same when the page is opened again.
void NewOrderSelectView::receiveCustomers() {
  auto& offers = GameRoot::OrderSystem().ReadyNormalOrder;
  // Talks are drawn from 1 upwards, so a first offer with 0 has no customer yet. Faces and talks
  // hold three entries each, which is the most offers this can serve.
  if (offers[0].Talk > 0) return;
  auto faces = threeDifferent(0, customerCount), talks = threeDifferent(1, customerTalks + 1);
  for (size_t i = 0; i < offers.size(); ++i) std::tie(offers[i].SelectAvatarIdx, offers[i].Talk) = {faces[i], talks[i]};
}

// --- one offer ---

// Whoever comes back sees an offer that can be accepted.
void NewOrderSelectView::RefreshText() {
  // With no tab selected the first one counts. When every offer is refused, firstLeft gives -1 and
  // the shown one is simply drawn as refused.
  int shown = std::max(0, Tabs->selected()), left = firstLeft();
  if (left >= 0 && GameRoot::OrderSystem().ReadyNormalOrder[size_t(shown)].refuse) return Tabs->select(left);
  Set(shown);
}

// Money with points has a sign of its own.
static std::string offerPicture(const OrderSystem::OrderInfo& offer) {
  // Without money the picture is that of the box or material itself.
  if (offer.RewardValue == BigInteger(0)) return rewardPicture(offer);
  bool isEvent = GameRoot::isEvent();
  return Config::GetDynamicImg(isEvent ? "Dynamic_Icon_OrderGoods_02" : "Dynamic_Icon_OrderGoods_01");
}

// Nobody declines his first buyer. And only money is paid by the piece: for paint or a box a bigger order is a worse
// one.
void NewOrderSelectView::showNextOffers() {
  auto& orders = GameRoot::OrderSystem();
  auto& shown = orders.ReadyNormalOrder[size_t(std::max(0, Tabs->selected()))];
  bool hasSold = GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
  bool payMore = orders.WouldPayMore();
  NextOffers->object.setActive(hasSold && shown.RewardValue > 0 && (payMore || orders.WouldAskForMore()));
  // If the next offers would both pay more and ask for more, the better price is what gets
  // mentioned.
  NextOffers->setText(localized(payMore ? "str_order_decline_price" : "str_order_decline"));
}

void NewOrderSelectView::Set(int idx) {
  showNextOffers();
  auto& offers = GameRoot::OrderSystem().ReadyNormalOrder;
  // All tabs are redrawn, not just the selected one, since a refusal greys a tab the player may
  // have left. The three lists of widgets need an entry for each offer.
  for (size_t i = 0; i < offers.size(); ++i) {
    miniAvatar[i]->setSprite(customerPicture(offers[i]));
    miniAvatar[i]->grey = workspaceIcons[i]->grey = offers[i].refuse;
    workspaceIcons[i]->setSprite(offerPicture(offers[i]));
    VipObjs[i]->setActive(offers[i].Box);
  }
  auto& offer = offers[size_t(idx)];
  Offer->Set(offer, customerPicture(offer));
  textConversation->setText(offer.Box ? localized("order_vip_mention_" + std::to_string(1 + offer.Talk % 2))
                                      : localized("order_mention_" + std::to_string(offer.Talk)));
  objGoodDeal->setActive(offer.GoodDeal);
  BtnRoot->setActive(!offer.refuse);
  objRefuse->setActive(offer.refuse);
  showAds(idx);
  // With three offers, index 0 disables the way back and index 2 the way on, as 2 + 1 is no longer
  // below 3.
  btnPrev->setInteractable(idx > 0);
  btnNext->setInteractable(idx + 1 < int(offers.size()));
}

// --- buttons ---

void NewOrderSelectView::accept(int idx) {
  auto& orders = GameRoot::OrderSystem();
  orders.SelectNormalOrder(idx, orders.ReadyNormalOrder[size_t(idx)].SelectAvatarIdx);
}

void NewOrderSelectView::showAds(int idx) {
  auto& offer = GameRoot::OrderSystem().ReadyNormalOrder[size_t(idx)];
  // What pays neither a box nor nails nor paint counts as money; only that can be doubled or carry
  // the sign for players without ads.
  bool isMoney = !offer.Box && offer.RewardNail <= 0 && offer.RewardPaint <= 0, hasNoAds = GameRoot::ShopSystem().NoAds;
  obj15x->object.parent()->setActive(isMoney && hasNoAds);
  obj15x->setText(formatText("x{0}", DefineExtention::value("order_15x_no_ads")));
  // A box offer swaps the plain accept button for the one with the ad. The doubling button needs a
  // money offer that is neither refused nor doubled yet, and a player who still sees ads.
  btnAccept->object.setActive(!offer.Box);
  adsAccept->object.setActive(offer.Box);
  adsBtn->object.setActive(!offer.refuse && isMoney && !offer.DoubleReward && !hasNoAds);
  // The offer that was tapped, whatever is open when the ad is over.
  auto watched = [idx, &offer] {
    // The offers may have been settled while the ad was running; then neither the reward nor the
    // selection is touched. The doubling has to come before accept, which hands the offer on.
    if (GameRoot::OrderSystem().NormalOrderState != State::SelectWait) return;
    if (!offer.Box) offer.WatchAd();
    accept(idx);
  };
  // Both buttons are set up again at each Set, because the callback is tied to the offer of this
  // index.
  for (auto& [button, text] : {std::pair(adsAccept, "str_accept"), {adsBtn, "str_income_x2"}}) {
    button->NoAdsCheck();
    button->SetAdsText(localized(text));
    button->Init({this, watched}, QfMaxProp::AdRewardType::OrderRevenue);
  }
}

// The next offer that is left comes up by itself.
void NewOrderSelectView::OnClickRefuse() {
  auto& orders = GameRoot::OrderSystem();
  // The flag must be set before the search, or the same offer would be found again. Refusing the
  // last tab leads back to the first one still left: flags false, true, true give 0.
  orders.ReadyNormalOrder[size_t(Tabs->selected())].refuse = true;
  int left = firstLeft();
  left < 0 ? orders.ResetNormalOrder() : Tabs->select(left);
}
