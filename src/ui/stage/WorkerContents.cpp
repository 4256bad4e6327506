/*
 * Fills the tab where forest cats are trained and hired. Each of its four parts is tied to a
 * function that yields the next offer, and its button sells whatever that function returns.
 * Levels, counts, the revenue boost and the ad's speed are watched while the tab is enabled, and a
 * change writes the texts and offers of the kind concerned anew. A purchase therefore needs no
 * redraw of its own: the changed number brings it.
 */
#include "ui/stage/WorkerContents.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/Earnings.hpp"
#include "production/ForestSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/BoostSystem.hpp"
#include "stage/effects/ItemUpgradeEffect.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/widgets/PurchaseButton.hpp"

#include <algorithm>

static engine::Known<WorkerContents> known{"WorkerContents"};

static StageUnitData& cats() { return currentStage().StageUnitData; }

static Offer nextLumberjack() { return ForestSystem::OfferCat(StageUnitData::WorkerType); }
static Offer nextLumberjackLevel() { return ForestSystem::OfferCatLevel(StageUnitData::WorkerType); }
static Offer nextPlanter() { return ForestSystem::OfferCat(StageUnitData::PlanterType); }
static Offer nextPlanterLevel() { return ForestSystem::OfferCatLevel(StageUnitData::PlanterType); }

// --- one thing to buy ---

void WorkerContents::WorkContents::fields(engine::Fields& f) {
  f.add<&WorkContents::textLevel, &WorkContents::textDesc1, &WorkContents::textDesc2, &WorkContents::btnUpgrade,
        &WorkContents::maxObj, &WorkContents::freeDot>(this);
}
void WorkerContents::WorkContents::show(const std::string& level, const std::string& desc, const std::string& desc2) {
  textLevel->setText(level);
  for (auto& [text, words] : {std::pair(textDesc1, desc), std::pair(textDesc2, desc2)}) {
    // An empty text switches its whole object off, so callers pass "" for a line they don't need.
    text->object.setActive(!words.empty());
    text->setText(words);
  }
}
// Button and maxObj exclude each other. The price is looked at only when there is an offer, and a
// price of 0 lights the dot.
void WorkerContents::WorkContents::offer(const Offer& next) {
  maxObj->setActive(!next.isThere());
  btnUpgrade->object.setActive(next.isThere());
  btnUpgrade->refresh();
  freeDot->setActive(next.isThere() && next.price.amount == 0);
}

// --- the tab ---

void WorkerContents::fields(engine::Fields& f) {
  f.add<&WorkerContents::workerLevel, &WorkerContents::workerHire, &WorkerContents::planterLevel,
        &WorkerContents::planterHire>(this);
}

void WorkerContents::loaded() {
  // The button gets the function and not a finished Offer, so it can ask again once a purchase has
  // changed the price. The log also reads its level or count only when the purchase is reported.
  auto sell = [this](WorkContents& contents, Offer (*offer)(), void (*log)()) {
    contents.btnUpgrade->sell(offer);
    contents.btnUpgrade->OnBought.add({this, [&contents, log] {
                                         log();
                                         ItemUpgradeEffect::sparkle(*contents.btnUpgrade);
                                       }});
  };
  using ProjectUtility::FirstStepLog;
  sell(workerLevel, nextLumberjackLevel, [] { FirstStepLog("m_lumber_upgrade", {{"lv", cats().Worker.level.get()}}); });
  sell(workerHire, nextLumberjack, [] { FirstStepLog("m_lumber_add", {{"count", cats().Worker.count.get()}}); });
  sell(planterLevel, nextPlanterLevel, [] { FirstStepLog("m_planter_upgarde", {{"lv", cats().Planter.level.get()}}); });
  sell(planterHire, nextPlanter, [] { FirstStepLog("m_planter_add", {{"count", cats().Planter.count.get()}}); });
}

void WorkerContents::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  GameRoot::AdsAbilitySystem().followSpeed(disposable, [this](int factor) {
    adsSpeedBuffValue = factor;
    RefreshText();
  });
  // The boost is in both lists because it is a factor of both incomes. The number of lumberjacks
  // matters beyond the hiring part too, as it shortens the time shown for their work.
  auto& boost = GameRoot::BoostSystem().MultiRevenue;
  for (auto* number : {&cats().Worker.level, &cats().Worker.count, &boost})
    number->onChange(disposable, [this](int) { showLumberjacks(); });
  for (auto* number : {&cats().Planter.level, &cats().Planter.count, &boost})
    number->onChange(disposable, [this](int) { showPlanters(); });
}

void WorkerContents::disabled() {
  // Drops all that enabled has subscribed; otherwise each return to the tab would add another set
  // of handlers.
  disposable.clear();
  UISystem::RemoveLocalizeRefresh(*this);
}
void WorkerContents::RefreshText() {
  showLumberjacks();
  showPlanters();
}

// The income of this level, and what the next one adds.
std::string WorkerContents::incomeText(const BigInteger& perMinute, const BigInteger& atNextLevel) const {
  // The stage clear buff is a percentage, hence the division by 100. With 600 a minute, a speed of
  // 2, a boost of 3, a buff of 110 and a forest factor of 1 this is 600 * 2 * 3 * 110 / 100 =
  // 3960. The gain is taken from the plain values, since these factors apply to both levels alike.
  BigInteger money = perMinute * adsSpeedBuffValue * GameRoot::BoostSystem().MultiRevenue.get() *
                     GameRoot::VehicleSystem().WorkStageClearBuffValue() / 100 * forestFactor();
  return localized("str_income_minute_2", QfUtility::CalculateMoneyToShortString(money)) + "  " +
         gainText(perMinute, atNextLevel);
}

void WorkerContents::showLumberjacks() {
  auto& levels = Tables::GetTable<BarkmoorUpgrade>();
  auto& hires = Tables::GetTable<WorkcatHire>();
  int level = cats().Worker.level, count = cats().Worker.count;

  // A level without a row leaves this part as it was, while the hiring part below is still
  // refreshed. On the last row the next income is passed as 0, for which gainText returns nothing.
  if (auto* row = levels.GetData(level)) {
    auto* nextRow = levels.GetData(level + 1);
    // Productivity is in thousandths of a second and is shared by all cats: 6000 with 3 cats at
    // speed 2 gives 6 / 6 = 1 second. The max avoids a division by zero when there are no cats;
    // the line is left empty then.
    float seconds = float(row->productivity) / 1000 / float(std::max(1, count) * adsSpeedBuffValue);
    workerLevel.show(localized("str_level", level), incomeText(row->income_show, nextRow ? nextRow->income_show : 0),
                     count ? localized("str_productivity", tenths(seconds)) : "");
    workerLevel.offer(nextLumberjackLevel());
  }
  workerHire.show(localized("str_quantity", count, hires.DataList().back().barkmoor_quantity), "", "");
  workerHire.offer(nextLumberjack());
}

// Money a minute.
static BigInteger plantingIncome(const Quenfel::TreeplantcatUpgradeData& row) {
  // Income is in thousandths for each plant_time seconds: 5000 every 10 seconds is 5000 * 60 / 10
  // / 1000 = 30. The max keeps a time of 0 from dividing by zero, and the 1000 comes last so that
  // less is lost to rounding.
  return row.income * 60 / std::max(1, row.plant_time) / 1000;
}

void WorkerContents::showPlanters() {
  auto& levels = Tables::GetTable<TreeplantcatUpgrade>();
  auto& hires = Tables::GetTable<WorkcatHire>();
  int level = cats().Planter.level, count = cats().Planter.count;

  if (auto* row = levels.GetData(level)) {
    auto* nextRow = levels.GetData(level + 1);
    planterLevel.show(localized("str_level", level),
                      incomeText(plantingIncome(*row), nextRow ? plantingIncome(*nextRow) : 0), "");
    planterLevel.offer(nextPlanterLevel());
  }
  planterHire.show(localized("str_quantity", count, hires.DataList().back().treeplantcat_quantity), "", "");
  planterHire.offer(nextPlanter());
}
