/*
 * Writes a mission's amounts and share for display, and pays its reward once it can be cleared.
 */
#include "orders/pages/MissionRewards.hpp"

#include "badges/DailyRules.hpp"
#include "economy/RewardEffects.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "orders/MissionData.hpp"
#include "orders/MissionSystem.hpp"
#include "shop/PiggyBankSystem.hpp"

std::string missionAmount(int missionType, const BigInteger& amount) {
  return missionType == MissionSystem::MoneyEarned ? QfUtility::CalculateMoneyToString(amount) : amount.text();
}
// Multiplied before the whole-number division: 3 of 8 gives 300 / 8 = 37, while 3 / 8 first would
// give 0. A goal of 0 counts as reached and is never divided by.
float missionShare(const BigInteger& progress, const BigInteger& goal) {
  return goal > 0 ? float((progress * 100 / goal).toDouble()) : 100;
}

bool takeMissionReward(int mission, engine::Vec2 from) {
  auto& missions = GameRoot::MissionSystem();
  auto* row = Tables::GetTable<Mission>().GetData(mission);
  auto* progress = missions.FindMission(mission);
  // All conditions come before the first effect, so false means that nothing was reported, paid or
  // moved on.
  if (!row || !progress || !progress->IsPossibleClear()) return false;

  auto& stage = currentStage();
  QfAnalyticsProp::AllEvent("m_mission_clear", {{"idx", mission},
                                                {"stage", stage.StageIdx},
                                                {"time", ProjectUtility::GetDiffTimeByStageStartTime()},
                                                {"time2", stage.StagePlayTime()}});
  ProjectUtility::PlayGoodsEffect(row->mission_reward_type, row->mission_reward_index, row->mission_reward,
                                  {.startPos = from});
  GameRoot::PiggyBankSystem().GetToSaveGemByMission();
  // Last, since the report and the payment above still concern the mission that this closes.
  missions.NextMissionIndex(mission);
  return true;
}
