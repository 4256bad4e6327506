/*
 * Drives the view of the accepted house through its states: waiting for materials, running, done,
 * or late. RefreshText works out the state, switches the buttons to match and passes the next
 * steps to showProgress and showNeeds. showNeeds also remembers in isShort_ what is lacking, for
 * the text that explains a refused build. The buttons hand the real work to WorkSpaceSystem, while
 * payment in gems and the handing out of rewards happen here.
 */
#include "village/pages/HouseProgress.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "managers/Gifts.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/GemPrice.hpp"
#include "ui/widgets/ProgressText.hpp"
#include "village/pages/PageManageWorkShop.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <array>
#include <cmath>

static engine::Known<HouseProgress> known{"HouseProgress"};

void HouseProgress::fields(engine::Fields& f) {
  using View = HouseProgress;
  f.add<&View::Target, &View::Built, &View::Percent, &View::Step, &View::Time, &View::Caution, &View::Price,
        &View::Needs, &View::Warning, &View::Need, &View::Costs, &View::btnBuild, &View::btnSkip, &View::btnCancel,
        &View::btnReward, &View::btnLate, &View::btnAds>(this);
}
void HouseProgress::loaded() {
  btnBuild->onClick.add({this, [] { system().StartHouseBuild(); }});
  // whereToGetIt is asked at the time of the refusal, so it tells what the last showNeeds found
  // missing.
  explainRefusal(*btnBuild, [this] { return whereToGetIt(); });
  btnSkip->onClick.add({this, &HouseProgress::OnClickGemSkip});
  btnCancel->onClick.add({this, &HouseProgress::OnClickCancel});
  btnReward->onClick.add({this, &HouseProgress::OnClickReward});
  btnLate->onClick.add({this, [] { system().EndTimeLimitOrder(); }});
  btnAds->Init({this, [] { system().NextSkipBuildTime(); }}, QfMaxProp::AdRewardType::BuildSkip);
}

void HouseProgress::follow() {
  auto& record = workshopRecord();
  // A value that changes what RefreshText shows has to be in this list, or the view goes stale
  // until another one changes.
  for (auto* value : {&record.CurBuildState, &record.TreeCntProperty, &record.NailProperty, &record.PaintProperty,
                      &system().BuildRemindTime, &system().CurStepBuildRemindTime, &system().TimeLimitBuildTime,
                      &system().SkipRemindTime})
    WorkShopView::follow(*value);
}

// --- what it says ---

void HouseProgress::RefreshText() {
  // showProgress dereferences CurOrder, so nothing below may run without an accepted order.
  if (!workshopRecord().CurOrder()) return;
  int state = workshopRecord().CurBuildState;
  bool isLate = system().isLate();
  auto steps = system().GetTargetStepData();
  // isWaiting includes that steps exist; the uses of *steps below rely on it. A late order is
  // neither waiting nor running, which leaves it the btnLate button and takes away build, skip and
  // cancel.
  bool isWaiting = state == WorkSpaceSystem::Idle && steps && !isLate;
  bool isRunning = state == WorkSpaceSystem::Run && !isLate;

  showProgress();
  Needs->setActive(isWaiting);
  btnBuild->object.setActive(isWaiting);
  btnCancel->object.setActive(state == WorkSpaceSystem::Idle && !isLate &&
                              (workshopRecord().OrderBuildStep > 0 || !steps));  // without steps it is the only way out
  btnSkip->object.setActive(isRunning);
  btnAds->object.setActive(isRunning);
  if (isRunning) showAdSkip(*btnAds);
  btnReward->object.setActive(state == WorkSpaceSystem::Done);
  btnLate->object.setActive(isLate);
  Warning->setActive(isLate || (isWaiting && !system().hasMaterials(*steps)));
  Price->Set(float(system().gemsToSkip()));
  // showNeeds writes Caution too. Waiting and late exclude each other, so neither text overwrites
  // the other.
  if (isWaiting) showNeeds(*steps);
  if (isLate) Caution->setText(localized("str_workshop_express_order_over"));
}

// The share of the house that stands once this step is finished. A step without a row counts as 0.
static int percentAfter(int house, int step) {
  auto* row = Tables::GetTable<WorkshopStep>().GetData({house, step});
  return row ? row->complete_percent : 0;
}

void HouseProgress::showProgress() {
  auto& record = workshopRecord();
  int house = record.CurOrder()->orderIdx, state = record.CurBuildState;
  int built = percentAfter(house, record.OrderBuildStep);
  auto steps = system().GetTargetStepData();
  int target = steps ? steps->complete_percent : 100;
  float share = 0;
  // BuildRemindTime and build_time both cover the whole batch of steps, not just the one under
  // way. With 20% built, a target of 50% and 25 of 100 seconds left, the share is 0.75 and the bar
  // stands at 20 + 0.75 * 30 = 42.5, shown as 43%.
  if (state == WorkSpaceSystem::Run && steps)
    share = 1 - float(system().BuildRemindTime) / float(std::max(1, steps->build_time));
  float now = state == WorkSpaceSystem::Done ? 100 : float(built) + share * float(target - built);
  Target->set(float(target), 100);
  Built->set(now, 100);
  Percent->setText(std::to_string(int(std::lround(now))) + "%");

  auto* row = Tables::GetTable<WorkshopOrder>().GetData(house);
  // A run names the step under way; otherwise it is the number of finished steps out of max_step.
  int current = state == WorkSpaceSystem::Run ? system().CurBuildStepProp.get() : record.OrderBuildStep;
  Step->setText(state == WorkSpaceSystem::Run ? localized("str_step_build", current)
                                              : localized("str_step", current, row ? row->max_step : current));
  int seconds = state == WorkSpaceSystem::Run ? system().BuildRemindTime.get() : steps ? steps->build_time : 0;
  std::string time = ProjectUtility::GetTimeStringFormattingShort(seconds);
  Time->object.setActive(state != WorkSpaceSystem::Done);
  Time->setText(localized(state == WorkSpaceSystem::Run ? "str_remain_build_time" : "str_build_time", time));
}

// Paint takes precedence over the others, then wood and nails together. The nail text is also the
// fallback when nothing is missing; RefreshText turns Warning off once hasMaterials agrees.
static const char* whatIsMissing(bool wood, bool nails, bool paint) {
  if (paint) return "str_workshop_caution_paint";
  if (wood && nails) return "str_workshop_caution_wood_nail";
  return wood ? "str_workshop_caution_wood" : "str_workshop_caution_nail";
}

void HouseProgress::showNeeds(const Quenfel::WorkshopStepData& steps) {
  std::array needed = {steps.required_wood, steps.required_nail, steps.required_paint};
  std::array stock = {workshopRecord().TreeCntProperty.get(), workshopRecord().NailProperty.get(),
                      workshopRecord().PaintProperty.get()};
  for (size_t i = 0; i < needed.size(); ++i) {
    isShort_[i] = stock[i] < needed[i];
    // A material that these steps do not take gets no row, though its stock is still compared.
    Need[i]->setActive(needed[i] > 0);
    Costs[i]->SetValue(std::to_string(stock[i]), std::to_string(needed[i]), !isShort_[i]);
  }
  btnBuild->setInteractable(system().hasMaterials(steps));
  Caution->setText(localized(whatIsMissing(isShort_[0], isShort_[1], isShort_[2])));
}

// Names one source at a time: paint first, then wood, then nails. With both wood and nails short
// it points to the wood.
std::string HouseProgress::whereToGetIt() const {
  auto& [wood, nails, paint] = isShort_;
  return localized(paint ? "str_workshop_where_paint" : wood ? "str_workshop_where_wood" : "str_workshop_where_nails");
}

// --- its buttons ---

void HouseProgress::OnClickGemSkip() {
  if (workshopRecord().CurBuildState != WorkSpaceSystem::Run) return;
  // ApplyTimeSkip charges nothing itself, so the gems must be paid before it; a refused payment
  // leaves the step running. It ends the current step only, and a batch of several may go on.
  if (!payGems(system().gemsToSkip(), QfAnalyticsProp::LogCostCashType::WorkspaceSkip)) return;
  system().ApplyTimeSkip();
}

void HouseProgress::OnClickCancel() {
  askToConfirm("str_build_cancel", {&system(), [] { system().CancelHouse(); }});
}

// Everything is the player's at once; a box is opened on top of it. After the very first house the stage shows it off.
void HouseProgress::OnClickReward() {
  // Rewards are drawn only while the house waits to be collected. Completed comes after the draw,
  // because the order that the rewards depend on goes with it.
  if (workshopRecord().CurBuildState != WorkSpaceSystem::Done) return;
  // Has to be read before Completed collects this house, or the first one might no longer count as
  // the first.
  bool isFirst = workshopRecord().OrderCompleteList.empty();
  auto& place = btnReward->object.place;
  engine::Vec2 button = place.toWorld(place.box().center());
  Gifts::List boxes;
  // Boxes are gathered to be granted and opened together; other rewards fly from the middle of the
  // button, whose place is taken in world coordinates beforehand.
  for (auto& reward : system().drawRewards())
    if (reward.rewardType == Config::RewardType::Box)
      boxes.push_back(reward);
    else
      ProjectUtility::PlayGoodsEffect(reward.rewardType, reward.rewardIdx, reward.rewardValue, {.startPos = button});
  Gifts::showBoxes(Gifts::grant(boxes, {.sawmill = GameType::Main, .opened = Gifts::Opened::AllBoxes}).boxes);
  system().Completed();
  if (isFirst) PageManageWorkShop::showOnStage();
}
