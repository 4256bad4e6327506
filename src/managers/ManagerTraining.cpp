/*
 * Takes a manager up a level and runs the switches of those who work by themselves. nextStep()
 * puts price and owned cards together; canPay() and payNextStep() build on it, and shortfall()
 * turns what is lacking into gems for payShortfall(). Records come from the player's data, while
 * the switches live in the vehicle and order systems, where setAutomatic() changes them. Payment
 * comes before any change to the card, so a refused one leaves everything as it was.
 */
#include "managers/ManagerTraining.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "production/VehicleSystem.hpp"

#include <algorithm>

using Managers = ManagerCardSystem;

ManagerTraining::Needs ManagerTraining::nextStep(int manager) {
  auto& managers = GameRoot::ManagerCardSystem();
  auto* card = Managers::FindManagerCardData(manager);
  // Without a record the manager is priced as at level 0, with no cards owned.
  int level = card ? card->Level() : 0;
  return {managers.ManagerNeedCard(manager, level), managers.ManagerNeedCost(manager, level),
          card ? card->CardCount() : 0};
}

bool ManagerTraining::canPay(int manager) {
  auto needs = nextStep(manager);
  // The record is asked for too, since nextStep() also answers for a manager the player does not
  // have. The leading colons reach the general canPay(); the bare name would find this function
  // again.
  return Managers::FindManagerCardData(manager) && needs.hasCards() &&
         ::canPay({Config::CurrencyID::Material, needs.bizPoints});
}

// --- a step ---

static void logStep(int manager, const ManagerCardData& card, int place) {
  int stage = ProjectUtility::GetLogStageIdx();
  // Has to run before the step changes the card: a closed card is logged as an unlock, an open one
  // as an upgrade to its level plus one.
  if (card.IsOpen())
    return QfAnalyticsProp::AllEvent("m_manager_upgrade", {{"stage", stage},
                                                           {"idx", manager},
                                                           {"type", 0},
                                                           {"lv", card.Level() + 1},
                                                           ProjectUtility::logMainStage(),
                                                           {"place", place},
                                                           ProjectUtility::logSection()});
  QfAnalyticsProp::AllEvent("m_manager_unlock", {{"stage", stage},
                                                 {"idx", manager},
                                                 {"buy_type", 0},
                                                 ProjectUtility::logMainStage(),
                                                 ProjectUtility::logSection()});
}

static void logBizPoints(int manager, int points) {
  QfAnalyticsProp::AllEvent("m_use_biz", {{"stage", ProjectUtility::GetLogStageIdx()},
                                          {"idx", manager},
                                          {"value", points},
                                          ProjectUtility::logMainStage()});
}

void ManagerTraining::payNextStep(int manager, int place) {
  auto& managers = GameRoot::ManagerCardSystem();
  auto& user = GameRoot::UserData();
  // The caller makes sure that there is a record, as canPay() does; it is not checked here.
  auto& card = *Managers::FindManagerCardData(manager);
  auto needs = nextStep(manager);
  // Cards are checked first, so that no biz points are spent on a step that lacks cards.
  if (!needs.hasCards() || !pay({Config::CurrencyID::Material, needs.bizPoints})) return;
  // Remembered before the level rises, because afterwards nobody could tell whether he worked by
  // himself already.
  bool wasAutomatic = managers.IsManagerStageAutoCheck(manager);

  logStep(manager, card, place);
  card.IsOpenProperty = true;
  // A negative reward takes the cards away; it arrives at AddManagerCardDataMode(), which leaves
  // quests alone for such counts.
  user.SetReward(Config::RewardType::Manager, manager, -needs.cards, true);
  card.LevelProperty = card.Level() + 1;
  if (needs.bizPoints > 0) logBizPoints(manager, needs.bizPoints);
  static constexpr int managersTrained = 15;
  GameRoot::LumberPassSystem().CheckToLumberMission(managersTrained, 1);

  // A better manager goes to work at once. Only subscriptions stay off when the player has switched them off.
  bool isStorage = Managers::originalOf(manager) == Managers::ContractManagerIdx;
  // A storage manager who worked by himself before keeps the player's choice in SubscribeOrder.
  // One who reaches the level with this step is switched on, as is everyone else who has it.
  if (managers.IsManagerStageAutoCheck(manager))
    setAutomatic(manager, isStorage && wasAutomatic ? user.SubscribeOrder : true);
}

// --- gems for what is missing ---

// 0: it is never sold.
static int gemsForOneCard(const Quenfel::ManagerCardData& card, bool isFirst) {
  if (card.purchase_possible != 1 || card.grade == Config::ManagerGrade::Legend) return 0;
  // The first card of a manager goes by grade alone, so category and type matter only for later
  // ones.
  if (isFirst)
    return card.grade == Config::ManagerGrade::Rare ? Managers::rare_production_manager_purchase_dia
                                                    : Managers::epic_sales_manager_purchase_dia;
  // Village and workshop come before the grades, otherwise their epic managers would get the price
  // of sales managers.
  if (card.category == Config::ManagerCategory::Village) {
    if (card.manager_type == Config::ManagerType::VillageManage)
      return Managers::epic_village_manage_manager_purchase_dia;
    return card.manager_type == Config::ManagerType::VillageEstate ? Managers::epic_village_estate_manager_purchase_dia
                                                                   : 0;
  }
  if (card.category == Config::ManagerCategory::Workspace) return Managers::workshop_manager_purchase_dia;
  if (card.grade == Config::ManagerGrade::Epic) return Managers::epic_sales_manager_purchase_dia;
  return card.grade == Config::ManagerGrade::Rare ? Managers::rare_production_manager_purchase_dia : 0;
}

ManagerTraining::Shortfall ManagerTraining::shortfall(int manager) {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  if (!row) return {};
  // For a manager without a record this is the price of the very first step.
  auto needs = nextStep(manager);
  bool isFirst = !Managers::FindManagerCardData(manager);
  Shortfall lack;
  lack.isForSale = row->purchase_possible == 1 || row->grade == Config::ManagerGrade::Legend;  // these lack only cards
  // With 10 cards needed and 7 owned, 3 are missing; at 20 gems each that makes 60.
  if (int cards = needs.cards - needs.ownedCards; cards > 0) {
    int price = gemsForOneCard(*row, isFirst);
    lack.missing.push_back({Config::RewardType::Manager, manager, cards});
    lack.gems += cards * price;
    // A price of 0 means that the cards cannot be bought, which overrules the answer given above.
    lack.isForSale = price > 0;
    if (isFirst) return lack;  // he asks for biz points only once he is there
  }
  if (int points = needs.bizPoints - GameRoot::UserData().CurMode->Material; points > 0) {
    lack.missing.push_back({Config::RewardType::Currency, Config::CurrencyID::Material, points});
    // The price is for a thousand points and is rounded up: 1500 points at 3 gems make 4500, and
    // with 999 added the division gives 5.
    lack.gems += (points * Managers::manager_purchase_biz_dia + 999) / 1000;
  }
  return lack;
}

static void logBoughtCards(int manager, int cards, int place) {
  auto* card = Managers::FindManagerCardData(manager);
  int stage = ProjectUtility::GetLogStageIdx();
  // Several cards count as an upgrade, whether or not the manager is open. A single card is logged
  // as an unlock only while he is closed.
  if (cards > 1)
    return QfAnalyticsProp::AllEvent("m_manager_upgrade", {{"stage", stage},
                                                           {"idx", manager},
                                                           {"type", 1},
                                                           {"lv", (card ? card->Level() : 0) + 1},
                                                           {"place", place},
                                                           ProjectUtility::logMainStage(),
                                                           ProjectUtility::logSection()});
  if (!card || !card->IsOpen())
    QfAnalyticsProp::AllEvent("m_manager_unlock", {{"stage", stage},
                                                   {"idx", manager},
                                                   {"buy_type", 1},
                                                   ProjectUtility::logMainStage(),
                                                   ProjectUtility::logSection()});
}

static void logShortfall(int manager, const ManagerTraining::Shortfall& lack, int place) {
  using Spent = QfAnalyticsProp::LogCostCashType;
  int cards = 0, points = 0;
  // shortfall() lists cards and points at most once each, so the amounts can be assigned instead
  // of added.
  for (auto& need : lack.missing)
    (need.rewardType == Config::RewardType::Manager ? cards : points) = need.rewardValue.toInt();
  auto* card = Managers::FindManagerCardData(manager);
  bool isFirst = cards == 1 && (!card || !card->IsOpen());
  if (cards > 0) logBoughtCards(manager, cards, place);
  // Gems for biz points alone have their own kind of expense.
  if (cards == 0) return ProjectUtility::ConsumeCashLog(lack.gems, Spent::ManagerCoinInsuf);
  if (isFirst) ProjectUtility::ConsumeCashLog(lack.gems, Spent::Managerfirstbuy);
  if (cards > 1)
    ProjectUtility::ConsumeCashLog(lack.gems, points > 0 ? Spent::ManagerCardandCoin : Spent::ManagerCardInsuf);
  if (points > 0) logBizPoints(manager, points);
}

bool ManagerTraining::payShortfall(int manager, const Shortfall& lack, int place) {
  // The sale is checked before the payment, so that a card with a price of 0 is not taken for a
  // free one.
  if (!lack.isForSale || !pay({Config::CurrencyID::Cash, lack.gems})) return false;
  logShortfall(manager, lack, place);
  // True means only that the gems are paid. The missing cards and points are not granted here, nor
  // is the step taken.
  return true;
}

// --- working by himself ---

bool ManagerTraining::worksAlone(int manager) {
  // The forklift's manager works by himself too, but has no switch for the player.
  return hasSwitch(manager) || Managers::originalOf(manager) == Managers::ForkLiftManagerIdx;
}
bool ManagerTraining::hasSwitch(int manager) {
  // Compared by the original index, so that a manager's counterpart in another sawmill is treated
  // alike.
  int kind = Managers::originalOf(manager);
  return kind == Managers::TruckManagerIdx || kind == Managers::ContractManagerIdx ||
         kind == Managers::Workspace_ForkLift_Midx;
}

// Null for those who only improve something.
static engine::Property<bool>* automation(int manager) {
  // The returned property belongs to its system and is only borrowed here.
  auto& vehicles = GameRoot::VehicleSystem();
  switch (Managers::originalOf(manager)) {
    case Managers::TruckManagerIdx:
      return &vehicles.IsTruckAutoProperty;
    case Managers::ForkLiftManagerIdx:
      return &vehicles.IsDeliveryAutoProperty;
    case Managers::ContractManagerIdx:
      return &GameRoot::OrderSystem().IsSubscribeOrderAutoProperty;
    case Managers::Workspace_ForkLift_Midx:
      return &vehicles.IsDeliveryWorkspaceAutoProperty;
    default:
      return nullptr;
  }
}
bool ManagerTraining::isAutomatic(int manager) {
  auto* works = automation(manager);
  // Someone who only improves something has no property and is never automatic.
  return works && *works;
}
void ManagerTraining::followAutomatic(int manager, engine::Subscriptions& set, std::function<void()> changed) {
  // For managers without automatic work nothing is subscribed, so `changed` is never called.
  if (auto* works = automation(manager)) works->onChange(set, [changed = std::move(changed)](bool) { changed(); });
}

bool ManagerTraining::collectsRent(int manager) {
  auto* row = Tables::GetTable<VillageManagerAuto>().GetData(manager);
  auto* card = Managers::FindManagerCardData(manager);
  // Rent goes by a level in a table of its own, apart from the stage. Without a row or a card he
  // collects nothing.
  return row && card && card->Level() >= row->auto_level;
}

void ManagerTraining::setAutomatic(int manager, bool on) {
  auto& vehicles = GameRoot::VehicleSystem();
  switch (Managers::originalOf(manager)) {
    case Managers::TruckManagerIdx:
      return vehicles.TruckManagerAuto(on);
    case Managers::ForkLiftManagerIdx:
      return vehicles.DeliveryManagerAuto(on);
    case Managers::ContractManagerIdx:
      // The choice is stored before the orders are checked, so that the check finds the new value;
      // payNextStep() reads it again after later trainings.
      GameRoot::UserData().SubscribeOrder = on;
      return GameRoot::OrderSystem().CheckAutoOrder();
    case Managers::Workspace_ForkLift_Midx:
      return vehicles.WorkspaceDeliveryManagerAuto(on);
    default:
      return;
  }
}
