#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Icons.hpp"
#include "framework/QfUtility.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"

#include <algorithm>

static engine::Known<OrderSummary> known{"OrderSummary"};

// --- faces ---

std::string customerPicture(int customer, bool paysBox) {
  if (paysBox) return Config::GetUIAvatarImage("Avatar_Cat_CustomerWorkshop_VIP");
  int face = std::clamp(customer, 0, customerCount - 1) + 1;
  return Config::GetDynamicImg("Dynamic_Icon_Customers_Event_" + std::to_string(face));
}
std::string customerPicture(const OrderSystem::OrderInfo& order) {
  using Type = OrderSystem::OrderType;
  if (order.Type == Type::Subscribe) return ProjectUtility::GetContractManagerImg();
  if (order.Type == Type::Workspace) return Config::GetCommonImg("Common_Icon_Hammer");
  return customerPicture(order.SelectAvatarIdx, order.Box);
}

// --- what is asked for and paid ---

void OrderSummary::fields(engine::Fields& f) {
  f.add<&OrderSummary::imgAvatar, &OrderSummary::imgWood, &OrderSummary::imgRewardIcon, &OrderSummary::textTitle,
        &OrderSummary::textMoney, &OrderSummary::textBiz, &OrderSummary::rewardRoot, &OrderSummary::rewardSecondRoot>(
      this);
}

void OrderSummary::Set(const OrderSystem::OrderInfo& order, const std::string& avatar) {
  imgAvatar->setSprite(avatar);
  imgWood->setSprite(ProjectUtility::GetWoodSprite(order.NeedTreeGrade));
  textTitle->setText(std::to_string(order.NeedTreeCnt) + " " + ProjectUtility::GetWoodName(order.NeedTreeGrade));

  rewardRoot->setActive(order.Type != OrderSystem::OrderType::Workspace);
  rewardSecondRoot->setActive(order.RewardBizPoint > 0 && !order.Box);
  textBiz->setText(std::to_string(order.RewardBizPoint));
  auto pay = [&](const std::string& picture, const std::string& amount) {
    imgRewardIcon->setSprite(picture);
    textMoney->setText(amount);
  };
  if (order.Box)
    pay(Config::GetDynamicImg("Dynamic_Icon_Box_01"), "1");
  else if (order.RewardNail > 0)
    pay(Config::GetCurrencyImg(Config::CurrencyID::Nail), std::to_string(order.RewardNail));
  else if (order.RewardPaint > 0)
    pay(Config::GetCurrencyImg(Config::CurrencyID::Paint), std::to_string(order.RewardPaint));
  else
    pay(Config::GetCurrencyImg(Config::CurrencyID::Money), QfUtility::CalculateMoneyToShortString(order.RewardValue));
}
