/*
 * Changes a stage's counts and records, and finds the stage that is being played through the user
 * data. A count and its record grow together: a new cat or truck is counted first, and the new
 * count becomes its number. Play time lies among the user data's named values, under a key chosen
 * by comparing the stage's address with the event's.
 */
#include "game/StageData.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

void StageUnitData::InGameUnitData::ChangeForestIdx(float x, float y, int forest) {
  Xpos = x;
  Ypos = y;
  CurForestIdx = forest;
}

void StageUnitData::UnitData::AddUnit() {
  count = count + 1;
  cats_.push_back({.Order = count});
}

void StageUnitData::UnitData::ClearData() {
  level = 1;
  count = 0;
}

std::string StageData::VehicleJoinKey(int idx, int order) { return std::to_string(idx) + "_" + std::to_string(order); }

void StageData::AddTruck() {
  ++TruckCount;
  // When TruckCount goes from 2 to 3, a record with Index 3 that is already there is kept, logs
  // included.
  if (!trucks_.find([&](auto& truck) { return truck.Index == TruckCount; })) trucks_.add(TruckCount);
}

namespace {

Config::RecordKeys playTimeKey(const StageData& stage) {
  auto* event = GameRoot::UserData().eventData.get();
  return event && &event->StageData == &stage ? Config::RecordKeys::EventStagePlayTime
                                              : Config::RecordKeys::StagePlayTime;
}

}  // namespace

int StageData::StagePlayTime() const { return GameRoot::UserData().GetRecordValue(playTimeKey(*this)); }
void StageData::setStagePlayTime(int seconds) { GameRoot::UserData().SetRecordValue(playTimeKey(*this), seconds); }

StageData& currentStage() { return GameRoot::UserData().CurMode->StageData; }
StageData& mainStage() { return GameRoot::UserData().mainData->StageData; }
std::vector<TreeInfoData>& packedWood() { return currentStage().OrderData.PackagingStorageTreeList; }
