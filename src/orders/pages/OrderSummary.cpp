#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Icons.hpp"
#include "framework/QfUtility.hpp"
#include "orders/pages/Customers.hpp"
#include "orders/pages/OrderView.hpp"
#include "ui/common/ItemInfo.hpp"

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
        &OrderSummary::textMoney, &OrderSummary::textBiz, &OrderSummary::rewardRoot, &OrderSummary::rewardSecondRoot,
        &OrderSummary::rewardInfo, &OrderSummary::materialFullBtn, &OrderSummary::fullNotiObj>(this);
}

void OrderSummary::Set(const OrderSystem::OrderInfo& order, const std::string& avatar) {
  imgAvatar->setSprite(avatar);
  imgWood->setSprite(ProjectUtility::GetWoodSprite(order.NeedTreeGrade));
  textTitle->setText(std::to_string(order.NeedTreeCnt) + " " + ProjectUtility::GetWoodName(order.NeedTreeGrade));

  rewardRoot->setActive(order.Type != OrderSystem::OrderType::Workspace);
  rewardSecondRoot->setActive(order.RewardBizPoint > 0 && !order.Box);
  textBiz->setText(std::to_string(order.RewardBizPoint));
  auto pay = [&](int type, int index, const std::string& picture, const std::string& amount) {
    imgRewardIcon->setSprite(picture);
    textMoney->setText(amount);
    rewardInfo->Init(type, index);
  };
  auto payCurrency = [&](int currency, const std::string& amount) {
    pay(Config::RewardType::Currency, currency, Config::GetCurrencyImg(currency), amount);
  };
  bool isTooMuch = false;
  auto payMaterial = [&](int material, int amount) {
    payCurrency(material, std::to_string(amount));
    isTooMuch = amount >= OrderSystem::materialRoom(material);
  };
  if (order.Box)
    pay(Config::RewardType::Box, Config::ItemId::FreeBox, Config::GetDynamicImg("Dynamic_Icon_Box_01"), "1");
  else if (order.RewardNail > 0)
    payMaterial(Config::CurrencyID::Nail, order.RewardNail);
  else if (order.RewardPaint > 0)
    payMaterial(Config::CurrencyID::Paint, order.RewardPaint);
  else
    payCurrency(Config::CurrencyID::Money, QfUtility::CalculateMoneyToShortString(order.RewardValue));
  materialFullBtn->setActive(isTooMuch);
  fullNotiObj->Title->setText(localized("str_order_store_full"));
}
