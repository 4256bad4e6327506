#include "production/VehicleSystem.hpp"

#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/InGameTree.hpp"

void VehicleSystem::WaitCompleteTreeAdd(InGameTree& tree, int forestidx) {
  CompleteTreeDic[forestidx].push_back(&tree);
}

InGameTree* VehicleSystem::WaitCompleteTreeRemove(int forestidx) {
  auto& waiting = CompleteTreeDic[forestidx];
  if (waiting.empty()) return nullptr;
  InGameTree* oldest = waiting.front().get();
  waiting.pop_front();
  return oldest;
}

int VehicleSystem::WorkStageClearBuffValue() {
  int sum = 0;
  for (auto& stage : Tables::GetTable<Quenfel::StageData>().DataList())
    if (stage.stage != 1 && stage.stage <= GameRoot::UserData().CurMode->StageData.StageIdx)
      sum += stage.stage_money_multiple;
  return sum == 0 ? 100 : 100 * sum;
}
