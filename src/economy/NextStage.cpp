/*
 * Looks up the price of a stage, in money and build coins, and either tests or charges both
 * together.
 */
#include "economy/NextStage.hpp"

#include "economy/Price.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"

// Asks for a stage's price by `canPay`, or charges it by `pay`.
static bool settle(int stage, bool (*how)(std::initializer_list<Price>)) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stage);
  return row && how({{Config::CurrencyID::Money, row->stage_build_cost_1},
                     {Config::CurrencyID::BuildCoin, row->stage_build_cost_2}});
}

bool TryGetUnlockStage(int& targetStageIdx) {
  // The next stage counts from the main sawmill. Past the last stage there is no row, so settle
  // returns false and the target becomes -1.
  int next = mainStage().StageIdx + 1;
  bool isThere = Tables::GetTable<Quenfel::StageData>().GetData(next), isPayable = settle(next, canPay);
  targetStageIdx = !isThere ? -1 : isPayable ? next : currentStage().StageIdx;
  return isPayable;
}

bool payForStage(int stage) { return settle(stage, pay); }
