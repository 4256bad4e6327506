/*
 * Fills a card with one order, be it an offer or the accepted house. Set writes the guest, the
 * house and its time, then leaves materials, prizes and the express limit to three helpers. They
 * all read the house through houseOf, so the card's numbers rest on the same manager level, the
 * one kept in the order. The card subscribes to nothing: its numbers are those of the last Set.
 */
#include "village/pages/HouseCard.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/ProgressText.hpp"
#include "village/HouseTables.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <array>

#include <fmt/core.h>

static engine::Known<HouseCard> known{"HouseCard"};

void HouseCard::fields(engine::Fields& f) {
  using Card = HouseCard;
  f.add<&Card::Guest, &Card::House, &Card::Talk, &Card::Name, &Card::BuildTime, &Card::Limit, &Card::Stars,
        &Card::Costs, &Card::Prizes, &Card::Chances, &Card::Express>(this);
}

// The table row with the buffs of the order's own speedManagerLevel applied. An order whose row is
// missing gets default data instead of a failure.
static Quenfel::WorkshopOrderData houseOf(const BuildOrderInfo& order) {
  auto* row = Tables::GetTable<WorkshopOrder>().GetData(order.orderIdx);
  return row ? ProjectUtility::GetBuffOrderData(*row, order.speedManagerLevel) : Quenfel::WorkshopOrderData();
}

void HouseCard::Set(BuildOrderInfo& order, bool isAccepted) {
  // Must come before showPrizes, which reads order.rewardGold. This call is why Set takes the
  // order by a reference that is not const.
  workshopRecord().FixRewardGold(order);
  auto house = houseOf(order);
  Guest->setSprite(Config::GetDynamicImg(order.isLimit ? "Dynamic_Icon_Guest_VIP"
                                                       : fmt::format("Dynamic_Icon_Guest_{:02}", order.npcIdx)));
  Talk->setText(localized((order.isLimit ? "str_workshop_order_fast_guest_" : "str_workshop_order_guest_") +
                          std::to_string(order.scriptIdx)));
  House->setSprite(Config::GetUIHouseImg(house.image));
  Name->setText(localized(house.name));
  BuildTime->setText(localized("str_build_time", ProjectUtility::GetTimeStringFormattingShort(house.build_time)));
  // The first `grade` stars light up: a grade of 3 shows stars 0, 1 and 2 and hides the rest.
  for (size_t i = 0; i < Stars.size(); ++i) Stars[i]->setActive(int(i) < house.grade);
  showMaterials(order, isAccepted);
  showPrizes(order);
  showLimit(order, isAccepted);
}

// What is in stock and what is already in its walls.
void HouseCard::showMaterials(const BuildOrderInfo& order, bool isAccepted) {
  auto& stock = workshopRecord();
  auto house = houseOf(order);
  std::array delivered = {stock.TreeCntProperty.get(), stock.NailProperty.get(), stock.PaintProperty.get()};
  bool isRunning = stock.CurBuildState == WorkSpaceSystem::Run;
  // An offer has used nothing yet. During a run the materials of all steps up to TargetBuildStep
  // have already left the stock, so they count as delivered before those steps are finished;
  // otherwise only the finished steps count.
  int used = !isAccepted ? 0 : isRunning ? stock.TargetBuildStep : stock.OrderBuildStep;
  for (int k = 1; k <= used; ++k)
    if (auto step = ProjectUtility::GetBuffStepData(order.orderIdx, k, order.speedManagerLevel)) {
      delivered[0] += step->required_wood;
      delivered[1] += step->required_nail;
      delivered[2] += step->required_paint;
    }
  std::array needed = {house.required_wood, house.required_nail, house.required_paint};
  // With 5 wood in stock and two steps that took 10 each, 25 of 40 is shown. A larger stock is
  // capped at the need, so 60 would read 40 of 40.
  for (size_t i = 0; i < needed.size(); ++i)
    Costs[i]->SetValue(std::to_string(std::min(delivered[i], needed[i])), std::to_string(needed[i]),
                       delivered[i] >= needed[i]);
}

void HouseCard::showPrizes(const BuildOrderInfo& order) {
  using Type = Config::RewardType;
  auto house = houseOf(order);
  // An express order multiplies gold, coins and counted extras: 500 gold at a time_limit_value of
  // 2 is shown as 1000.
  int factor = order.isLimit ? house.time_limit_value : 1;
  Prizes[0]->Set(Type::Currency, Config::CurrencyID::Money, order.rewardGold * factor);
  Prizes[1]->Set(Type::Currency, Config::CurrencyID::BuildCoin, house.jelly_reward * factor);
  for (size_t i = 2; i < Prizes.size(); ++i) {
    // The first two prizes are fixed, so extra reward k sits in slot k + 2 while its chance sits
    // in Chances[k]. Slots past the end of the list, or with a type of 0, are hidden.
    size_t k = i - 2;
    bool isShown = k < house.reward_type.size() && house.reward_type[k] > 0;
    Prizes[i]->object.setActive(isShown);
    if (!isShown) continue;
    // A box is shown as one, whatever its count or the express factor.
    int count = house.reward_type[k] == Type::Box ? 1 : house.reward_count[k] * factor;
    Prizes[i]->Set(house.reward_type[k], house.reward_index[k], count);
    Chances[k]->setText(std::to_string(house.reward_percent[k]) + "%");
  }
}

// Before it is accepted: how long the offer stands. Then: how long the customer waits for his house.
void HouseCard::showLimit(const BuildOrderInfo& order, bool isAccepted) {
  auto& system = GameRoot::WorkSpaceSystem();
  bool isDone = workshopRecord().CurBuildState == WorkSpaceSystem::Done;
  bool isOver = isAccepted && (isDone || system.TimeLimitBuildTime == 0);
  Express->setActive(order.isLimit && !isOver);
  if (!order.isLimit) return;
  // The running clock counts only once the order is accepted; an offer shows the full time from
  // the table, next to the time left to accept it.
  int seconds = isAccepted ? system.TimeLimitBuildTime.get() : houseOf(order).clear_limit_value;
  std::string build =
      localized("str_workshop_express_order_time", ProjectUtility::GetTimeStringFormattingShort(seconds));
  std::string accept = localized("str_workshop_express_order_limit",
                                 ProjectUtility::GetTimeStringFormattingShort(system.TimeLimitAcceptTime));
  Limit->setText(isAccepted ? build : accept + " · " + build);
}
