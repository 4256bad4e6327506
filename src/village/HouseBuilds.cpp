// The workshop's work for customers: an accepted house grows by some of its steps at a time.
#include "badges/GameNotificationSystem.hpp"
#include "economy/Price.hpp"
#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Define.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Random.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/HouseTables.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <charconv>

using Quenfel::WorkshopStepData;

// Written by SavePlayerPrefs and read by LoadPlayerPrefs. Under other names, times that are
// already saved would not be found.
static constexpr const char *PrefsKey_StartTime = "playerprefskey_order_start",
                            *PrefsKey_StartPlayTime = "playerprefskey_order_play_time";

static int secondsUntil(GameTime& end, int wait) { return StoredTime::secondsLeft(StoredTime::untilReady(end, wait)); }

// --- orders ---

static std::vector<QfParameter> factsOf(const BuildOrderInfo& order) {
  return {{"stage", currentStage().StageIdx}, {"idx", order.orderIdx}, {"time_limit", int(order.isLimit)}};
}

// Needs an accepted order, as CurOrder is read unchecked; both callers make sure of it. Where the
// table has no row for the step reached, 0 percent is sent.
void WorkSpaceSystem::sendProgress(const char* event) const {
  auto& record = workshopRecord();
  auto& order = *record.CurOrder();
  auto* step = Tables::GetTable<WorkshopStep>().GetData({order.orderIdx, record.OrderBuildStep});
  auto facts = factsOf(order);
  facts.emplace_back("proceed", step ? step->complete_percent : 0);
  facts.emplace_back("cnt", record.OrderCompleteList.size());
  facts.emplace_back("paint", record.PaintProperty.get());
  facts.emplace_back("nail", record.NailProperty.get());
  facts.emplace_back("wood", record.TreeCntProperty.get());
  QfAnalyticsProp::AllEvent(event, facts);
}

void WorkSpaceSystem::ForgetRewards() {
  for (auto& order : workshopRecord().OrderList) order.rewardGold = 0;
}

void WorkSpaceSystem::SelectOrder(int pos) {
  auto& record = workshopRecord();
  // Only one order can be under way, and a position outside the list is ignored.
  if (record.CurOrder() || pos < 0 || pos >= int(record.OrderList.size())) return;
  GameTime now = TimeSystem::GetCurTime();
  auto& order = record.OrderList[size_t(pos)];
  auto* house = Tables::GetTable<WorkshopOrder>().GetData(order.orderIdx);
  auto* manager = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::Workspace_Speed_Midx);
  // Step times are worked out anew from this level whenever they are asked for. Keeping it on the
  // order means that a later upgrade can't shift them halfway through a build. 0 stands for a card
  // the player doesn't own.
  order.speedManagerLevel = manager ? manager->Level() : 0;
  if (order.isLimit && house) order.limitBuildEndTime = now.plusSeconds(house->clear_limit_value);
  record.FixRewardGold(order);
  record.OrderBuildStep = record.TargetBuildStep = CurBuildStepProp = 0;
  record.CurBuildState = Idle;
  buildPlayTime = 0;
  acceptedAt_ = now;
  record.SelectOrderIdx = pos;
  // Has to follow the choice above: without a current order watchExpress would look at the offers
  // instead. It sets TimeLimitBuildTime, so that isLate doesn't judge this order by a value left
  // from before.
  watchExpress();
  GameRoot::UserData().Save(false);
  auto facts = factsOf(order);
  facts.emplace_back("cnt", record.OrderCompleteList.size());
  QfAnalyticsProp::AllEvent("m_workshop_order", facts);
}

void WorkSpaceSystem::CancelHouse() {
  if (!workshopRecord().CurOrder()) return;
  // Sent before the order is cancelled, because the facts are read from it.
  sendProgress("m_workshop_stop");
  workshopRecord().CancelOrder();
  GameRoot::UserData().Save(false);
}

// --- steps ---

static void add(WorkshopStepData& steps, const WorkshopStepData& next) {
  // Costs and times add up, while step and percent come from the later one. Steps 3 and 4 with 5
  // and 7 wood become step 4 with 12 wood.
  steps.required_wood += next.required_wood;
  steps.required_nail += next.required_nail;
  steps.required_paint += next.required_paint;
  steps.build_time += next.build_time;
  steps.step = next.step;
  steps.complete_percent = next.complete_percent;
}

bool WorkSpaceSystem::hasMaterials(const WorkshopStepData& steps) const {
  // Wood is kept in the workshop's record, nails and paint are currencies. That is why
  // StartHouseBuild takes them in two places.
  return workshopRecord().TreeCntProperty >= steps.required_wood &&
         canPay({{Config::CurrencyID::Nail, steps.required_nail}, {Config::CurrencyID::Paint, steps.required_paint}});
}

// Joins the next steps into one. While idle it takes as many as the materials cover: after step 2,
// with 10 wood and steps of 4 wood each, steps 3 and 4 need 8, step 5 would make it 12, so the
// result ends at step 4. It returns nothing without an order, when the house is done or when no
// step is left.
std::optional<WorkshopStepData> WorkSpaceSystem::GetTargetStepData() const {
  auto& record = workshopRecord();
  auto* order = record.CurOrder();
  if (!order || record.CurBuildState == Done) return {};
  std::optional<WorkshopStepData> steps;
  for (int k = record.OrderBuildStep + 1;; ++k) {
    auto next = ProjectUtility::GetBuffStepData(order->orderIdx, k, order->speedManagerLevel);
    if (!next) return steps;
    // The first step is taken even if the materials fall short, so a result doesn't mean that it
    // can be paid for.
    if (!steps) {
      steps = next;
      continue;
    }
    auto more = *steps;
    add(more, *next);
    // A running build has already used up its materials, so its extent comes from TargetBuildStep
    // and not from what is left in stock.
    if (record.CurBuildState == Run ? k > record.TargetBuildStep : !hasMaterials(more)) return steps;
    steps = more;
  }
}

void WorkSpaceSystem::StartHouseBuild() {
  watchExpress();  // the player may just have come back, after the customer has left
  auto& record = workshopRecord();
  auto steps = GetTargetStepData();
  // The materials are checked again because the first step comes back unchecked. isLate relies on
  // the time that watchExpress has just refreshed.
  if (record.CurBuildState != Idle || !steps || !hasMaterials(*steps) || isLate()) return;
  if (record.OrderBuildStep > 0) sendProgress("m_workshop_mid");
  // The last point at which the start can be refused. Wood, state and start time change only after
  // it, so a failed payment leaves the build idle.
  if (!pay({{Config::CurrencyID::Nail, steps->required_nail}, {Config::CurrencyID::Paint, steps->required_paint}}))
    return;
  record.TargetBuildStep = steps->step;
  record.StartBuildTime = TimeSystem::GetCurTime();
  record.CurBuildState = Run;
  record.TreeCntProperty = record.TreeCntProperty - steps->required_wood;
  GameRoot::UserData().Save(false);
  refresh();
}

// Finds the step under way from the time that has passed. With steps of 60 and 120 seconds, a
// build time of 180 and 100 left, 80 have passed: 60 cover the first step, 20 fall into the
// second, which has 100 to go. Needs an accepted order.
void WorkSpaceSystem::showStep(double secondsLeft) {
  auto& record = workshopRecord();
  auto& order = *record.CurOrder();
  double done = buildTime() - secondsLeft;
  for (int k = record.OrderBuildStep + 1;; ++k) {
    auto step = ProjectUtility::GetBuffStepData(order.orderIdx, k, order.speedManagerLevel);
    // The time passed covers all the steps there are, so the shown step and its remaining time
    // stay as they were.
    if (!step) return;
    if (done < step->build_time) {
      CurBuildStepProp = k;
      CurStepBuildRemindTime = StoredTime::secondsLeft(step->build_time - done);
      return;
    }
    done -= step->build_time;
  }
}

int WorkSpaceSystem::gemsToSkip() const {
  // Rounds to the nearest unit, and halves to the even one. If a unit were 60 seconds, 90 seconds
  // would count as 2 units and 150 also as 2; 20 seconds round to 0 and are raised to 1 below.
  float units = std::nearbyint(float(CurStepBuildRemindTime) / workshop_order_dia_second);
  return std::max(1, int(units)) * workshop_order_dia;
}
void WorkSpaceSystem::ApplyTimeSkip() {
  if (workshopRecord().CurBuildState != Run || !isBuilt()) return;
  // Takes off only what is left of the present step; later steps of the same run keep their time.
  shorten(CurStepBuildRemindTime);
}

// --- the finished house ---

std::vector<Config::RewardItemData> WorkSpaceSystem::drawRewards() const {
  using Type = Config::RewardType;
  using Currency = Config::CurrencyID;
  auto* order = workshopRecord().CurOrder();
  auto* row = order ? Tables::GetTable<WorkshopOrder>().GetData(order->orderIdx) : nullptr;
  if (!row) return {};
  // Comes before rewardGold is read for the list below.
  workshopRecord().FixRewardGold(*order);
  auto house = ProjectUtility::GetBuffOrderData(*row, order->speedManagerLevel);
  // An express order multiplies its rewards: with a time_limit_value of 2, 300 gold become 600.
  int factor = order->isLimit ? house.time_limit_value : 1;
  std::vector<Config::RewardItemData> rewards{
      {Type::Currency, Currency::Money, order->rewardGold * factor},
      {Type::Currency, Currency::BuildCoin, house.jelly_reward * factor},
      {Type::Currency, Currency::LumberStar, DefineExtention::whole("workshop_lumber_star") * factor}};
  // The four reward lists belong together by position, so they must be equally long. The draw
  // isn't kept: calling this twice can give different extras.
  for (size_t i = 0; i < house.reward_type.size(); ++i) {
    int type = house.reward_type[i];
    if (type < 0 || Random::between(0, 100) >= house.reward_percent[i]) continue;
    // A box is given once, whatever its count or the express factor.
    rewards.push_back({type, house.reward_index[i], type == Type::Box ? 1 : house.reward_count[i] * factor});
  }
  return rewards;
}

void WorkSpaceSystem::sendDone() const {
  // Must run while the order is still current, so completeHouse calls it before CancelOrder.
  auto& order = *workshopRecord().CurOrder();
  auto facts = factsOf(order);
  facts.emplace_back("time", GetOrderRealStartTime());
  facts.emplace_back("time2", buildPlayTime);
  for (auto& card : Tables::GetTable<Quenfel::ManagerCard>().DataList()) {
    if (card.category != Config::ManagerCategory::Workspace) continue;
    auto* owned = ManagerCardSystem::FindManagerCardData(card.index);
    // Cards the player doesn't own are sent too, with level 0, so each report names the same cards
    // for a given table.
    facts.emplace_back("manager_" + std::to_string(card.index) + "_lv", owned ? owned->Level() : 0);
  }
  auto* house = Tables::GetTable<WorkshopOrder>().GetData(order.orderIdx);
  facts.emplace_back("grade", house ? house->grade : 0);
  QfAnalyticsProp::AllEvent("m_workshop_done", facts);
}

void WorkSpaceSystem::completeHouse() {
  auto& record = workshopRecord();
  if (auto* order = record.CurOrder()) {
    sendDone();
    // Copied before the hook runs, so nothing after it needs the order itself.
    int house = order->orderIdx;
    // Listeners run before the house joins the completed list and the village, so they still see
    // both without it.
    OnHouseCompleted.run(house);
    record.OrderCompleteList.push_back(house);
    villageRecord().AddHouse(house);
    GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::VillageEnableHouseBuild);
  }
  GameRoot::MissionSystem().AddActiveQuestTypeValue(MissionSystem::HousesBuilt, 1, -1);
  record.CancelOrder();
}

// --- the village ---

void WorkSpaceSystem::StartVillageTutorial() {
  static constexpr auto village = TutorialSystem::Tuto_16;
  auto& tutorials = GameRoot::TutorialSystem();
  bool isDue = GameRoot::CurGameType == GameType::Main && workshopRecord().HasHousesToSpare();
  if (isDue && !tutorials.IsClearTuto(village)) tutorials.StartTutorial(village, false);
}

// --- offers ---

void WorkSpaceSystem::RefreshOrderList() {
  // The accepted order is remembered by its position in OrderList, and a new list could put
  // another house there.
  if (workshopRecord().CurOrder()) return;
  workshopRecord().ResetOrderList(false);
  GameRoot::UserData().Save(false);
}
void WorkSpaceSystem::SetRefreshCoolTime() {
  workshopRecord().OrderRefreshTime = TimeSystem::GetCurTime();
  GameRoot::UserData().Save(false);
  countWaits();
}

// --- express orders ---

bool WorkSpaceSystem::isLate() const {
  auto& record = workshopRecord();
  auto* order = record.CurOrder();
  // TimeLimitBuildTime is also 0 for ordinary orders, so isLimit has to be asked first.
  if (!order || !order->isLimit || TimeLimitBuildTime > 0 || record.CurBuildState == Done) return false;
  // Past the deadline an idle order is lost, but a run whose target passes isWhole may still
  // finish.
  return record.CurBuildState == Idle || !isWhole(record.TargetBuildStep);
}

void WorkSpaceSystem::EndTimeLimitOrder() {
  if (!isLate()) return;
  // Cancelled before the list is replaced, since the choice is a position in the old one.
  workshopRecord().CancelOrder();
  workshopRecord().ResetOrderList(true);
  GameRoot::UserData().Save(false);
}

// Refreshes one of two countdowns: the time left to build once an order is accepted, otherwise the
// time left to accept the express offer. Only the first express offer in the list is watched.
void WorkSpaceSystem::watchExpress() {
  auto& record = workshopRecord();
  if (!record.IsOpenWorkSpace()) return;
  auto& houses = Tables::GetTable<WorkshopOrder>();
  if (auto* order = record.CurOrder()) {
    auto* house = order->isLimit ? houses.GetData(order->orderIdx) : nullptr;
    TimeLimitBuildTime = house ? secondsUntil(order->limitBuildEndTime, house->clear_limit_value) : 0;
    return;
  }
  auto offer = std::ranges::find(record.OrderList, true, &BuildOrderInfo::isLimit);
  if (offer == record.OrderList.end()) return;
  auto* house = houses.GetData(offer->orderIdx);
  int seconds = house ? secondsUntil(offer->limitAcceptEndTime, house->accept_time_limit) : 0;
  TimeLimitAcceptTime = seconds;
  // An offer whose time has run out, or whose house is not in the table, brings a new list.
  if (seconds == 0) record.ResetOrderList(true);
}

// --- blueprints ---

Offer WorkSpaceSystem::OfferBlueprint(const Quenfel::WorkshopOrderData& house) {
  // An empty offer comes back if the house is already unlocked or if the house it depends on
  // hasn't been built often enough.
  if (workshopRecord().IsUnlocked(house) ||
      workshopRecord().HousesBuilt(house.lock_target_index) < house.lock_order_value)
    return {};
  // Nothing is unlocked until this callback runs. It copies the index, because `house` is only a
  // reference and may be gone by then.
  return {{Config::CurrencyID::BuildCoin, house.lock_jelly_cost}, "", [idx = house.index] {
            workshopRecord().UnLockOrderList.push_back(idx);
            GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::EnableBlueprintUnlock);
            QfAnalyticsProp::AllEvent("m_house_unlock", {{"stage", currentStage().StageIdx}, {"idx", idx}});
          }};
}

// --- how long it took ---

int WorkSpaceSystem::GetOrderRealStartTime() const {
  return acceptedAt_ ? TimeSystem::GetCurTime().wholeSecondsSince(acceptedAt_) : 0;
}
void WorkSpaceSystem::SavePlayerPrefs() const {
  auto& preferences = engine::App::current().preferences();
  // Kept as text, which LoadPlayerPrefs turns back into a number.
  preferences.set(PrefsKey_StartTime, std::to_string(acceptedAt_.ticks));
  preferences.set(PrefsKey_StartPlayTime, buildPlayTime);
}
void WorkSpaceSystem::LoadPlayerPrefs() {
  auto& preferences = engine::App::current().preferences();
  std::string ticks = preferences.text(PrefsKey_StartTime);
  acceptedAt_ = {};
  // from_chars leaves its target alone when the text holds no number, so the value cleared above
  // then stands.
  std::from_chars(ticks.data(), ticks.data() + ticks.size(), acceptedAt_.ticks);
  buildPlayTime = preferences.number(PrefsKey_StartPlayTime);
}
