/*
 * Puts together the parameters of analytics events and sends them through
 * QfAnalyticsProp::AllEvent. Ads and gems share tellSpending(), which sets the place around the
 * caller's values; time travel and first steps build their own lists.
 */
#include "economy/AnalyticsEvents.hpp"

#include "economy/Unlocks.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"

QfParameter ProjectUtility::logMainStage() { return {"main_stage", mainStage().StageIdx}; }
QfParameter ProjectUtility::logSection() { return {"section", GetSeasonalSection()}; }

// The stage goes before the caller's values; category, main stage and section go after them. The
// list is taken by value, so the caller's own stays as it was.
static void tellSpending(const std::string& name, std::vector<QfParameter> parameters) {
  parameters.insert(parameters.begin(), {"stage", ProjectUtility::GetLogStageIdx()});
  parameters.insert(
      parameters.end(),
      {{"category", int(GameRoot::CurGameType)}, ProjectUtility::logMainStage(), ProjectUtility::logSection()});
  QfAnalyticsProp::AllEvent(name, parameters);
}

void ProjectUtility::ConsumeAdlog(const std::string& adType, bool isTicket) {
  tellSpending("m_ads_reward", {{"idx", adType}, {"type", int(isTicket)}});
}
void ProjectUtility::ConsumeCashLog(int consumeCash, QfAnalyticsProp::LogCostCashType idx) {
  tellSpending("m_use_gem", {{"usegem", consumeCash}, {"usetype", int(idx)}});
}
void ProjectUtility::UseTimeTravelLog(int idx, bool isPaid) {
  QfAnalyticsProp::AllEvent("m_time_travel",
                            {{"stage", GetLogStageIdx()}, logMainStage(), {"idx", idx}, {"type", isPaid ? 2 : 1}});
}
void ProjectUtility::FirstStepLog(const std::string& name, std::vector<QfParameter> parameters) {
  static constexpr int lastStage = 3;
  int stage = mainStage().StageIdx;
  // Stage 3 still reports; stage 4 and the event send nothing.
  if (stage > lastStage || GameRoot::isEvent()) return;
  parameters.insert(parameters.begin(), {"stage", stage});
  QfAnalyticsProp::AllEvent(name, parameters);
}
