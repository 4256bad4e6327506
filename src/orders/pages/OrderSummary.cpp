/*
 * Draws one order as a card: the customer, the wood asked for and the reward. The free functions
 * choose the pictures and are used by other order views as well. rewardOf decides which single
 * reward an order stands for, so that the icon, amount and info agree.
 */
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"
#include "ui/rewards/ItemInfo.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

static engine::Known<OrderSummary> known{"OrderSummary"};

// --- faces ---

std::string customerPicture(int customer, bool paysBox) {
  // The box customer has one fixed face, whatever index was drawn for him.
  if (paysBox) return Config::GetUIAvatarImage("Avatar_Cat_CustomerWorkshop_VIP");
  // Indices start at 0 but the pictures at 1, so customer 2 gets picture 3. An index out of range
  // gets the nearest face: -1 gives picture 1.
  int face = std::clamp(customer, 0, customerCount - 1) + 1;
  return Config::GetDynamicImg("Dynamic_Icon_Customers_Event_" + std::to_string(face));
}
std::string customerPicture(const OrderSystem::OrderInfo& order) {
  using Type = OrderSystem::OrderType;
  // Subscriptions and the workshop have fixed faces; the drawn index matters only for the
  // remaining orders.
  if (order.Type == Type::Subscribe) return ProjectUtility::GetContractManagerImg();
  if (order.Type == Type::Workspace) return Config::GetDynamicImg("Dynamic_Icon_Customers_Workshop");
  return customerPicture(order.SelectAvatarIdx, order.Box);
}

// --- what is asked for and paid ---

static Config::RewardItemData rewardOf(const OrderSystem::OrderInfo& order) {
  constexpr auto currency = Config::RewardType::Currency;
  // The order of these checks is the rule: a box hides any material, and a material hides the
  // money. An order with none of them falls through to money, even if that is zero.
  if (order.Box) return {Config::RewardType::Box, Config::ItemId::FreeBox, 1};
  if (order.RewardNail > 0) return {currency, Config::CurrencyID::Nail, order.RewardNail};
  if (order.RewardPaint > 0) return {currency, Config::CurrencyID::Paint, order.RewardPaint};
  return {currency, Config::CurrencyID::Money, order.RewardValue};
}
std::string rewardPicture(const OrderSystem::OrderInfo& order) {
  if (order.Box) return Config::GetDynamicImg("Dynamic_Icon_Box_01");
  return ProjectUtility::GetRewardIconImg(Config::RewardType::Currency, rewardOf(order).rewardIdx);
}

void OrderSummary::fields(engine::Fields& f) {
  f.add<&OrderSummary::imgAvatar, &OrderSummary::imgWood, &OrderSummary::imgRewardIcon, &OrderSummary::textTitle,
        &OrderSummary::textMoney, &OrderSummary::textBiz, &OrderSummary::rewardRoot, &OrderSummary::rewardSecondRoot,
        &OrderSummary::rewardInfo, &OrderSummary::materialFullBtn, &OrderSummary::fullNotiObj>(this);
}

void OrderSummary::Set(const OrderSystem::OrderInfo& order, const std::string& avatar) {
  imgAvatar->setSprite(avatar);
  imgWood->setSprite(ProjectUtility::GetWoodSprite(order.NeedTreeGrade));
  // Twelve logs read as "12 x " and the name of the wood.
  textTitle->setText(std::to_string(order.NeedTreeCnt) + " x " + ProjectUtility::GetWoodName(order.NeedTreeGrade));

  rewardRoot->setActive(order.Type != OrderSystem::OrderType::Workspace);
  // Points stay hidden beside a box, even if the order carries some.
  rewardSecondRoot->setActive(order.RewardBizPoint > 0 && !order.Box);
  textBiz->setText(std::to_string(order.RewardBizPoint));
  auto reward = rewardOf(order);
  imgRewardIcon->setSprite(rewardPicture(order));
  textMoney->setText(QfUtility::CalculateMoneyToShortString(reward.rewardValue));
  rewardInfo->Init(reward.rewardType, reward.rewardIdx);
  bool isMaterial = order.RewardNail > 0 || order.RewardPaint > 0;
  materialFullBtn->setActive(isMaterial && reward.rewardValue >= OrderSystem::materialRoom(reward.rewardIdx));
  fullNotiObj->say(localized("str_order_store_full"));
}
