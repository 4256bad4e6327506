// The orders that are accepted and wait for their turn.
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<WaitView> known{"WaitView"};
static engine::Known<WaitPanel> knownPanel{"WaitPanel"};

void WaitView::fields(engine::Fields& f) {
  f.add<&WaitView::imgProfile, &WaitView::imgWood, &WaitView::imgRewardIcon, &WaitView::textTitle, &WaitView::textMoney,
        &WaitView::objMoney>(this);
}

void WaitView::Set(const OrderSystem::OrderInfo& info) {
  imgProfile->setSprite(customerPicture(info));
  imgWood->setSprite(ProjectUtility::GetWoodSprite(info.NeedTreeGrade));
  textTitle->setText(formatText("x{0}", info.NeedTreeCnt));
  // A workshop order hides the money object; its text is still set below, so a card that is filled
  // anew for another buyer needs no special case.
  objMoney->setActive(info.Type != OrderSystem::OrderType::Workspace);
  imgRewardIcon->setSprite(rewardPicture(info));
  // The first match wins: a box counts as 1, then come nails, then paint. With 20 nails and 5
  // paint the card says 20; 0 means that the order pays in money.
  BigInteger goods = info.Box ? 1 : info.RewardNail > 0 ? info.RewardNail : info.RewardPaint > 0 ? info.RewardPaint : 0;
  textMoney->setText(QfUtility::CalculateMoneyToShortString(goods > 0 ? goods : info.RewardValue));
}

void WaitPanel::fields(engine::Fields& f) { f.add<&WaitPanel::WaitViews>(this); }
void WaitPanel::loaded() {
  orders_ = Rows<WaitView>(*WaitViews);
  auto& orders = GameRoot::OrderSystem();
  // Orders of all three lines wait in the same list, so the panel has to follow each of their
  // states.
  for (auto* line : {&orders.NormalOrderState, &orders.SubscribeOrderState, &orders.WorkspaceOrderState}) follow(*line);
}
void WaitPanel::RefreshText() {
  auto& waiting = GameRoot::OrderSystem().waiting();
  object.setActive(!waiting.empty());
  // The entries are pointers and are dereferenced unchecked, so waiting() must not hold a null.
  orders_.show(waiting, [](WaitView& card, auto* order) { card.Set(*order); });
}
