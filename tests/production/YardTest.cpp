// The yard at work: wood goes from the trucks' storages through the machines to the wood rooms, money comes in, and
// nothing is lost on the way.
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/UISystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/DelayedCalls.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForkliftBase.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

#include <fmt/core.h>

using namespace engine;

namespace {

struct YardTest : NewPlayer {
  World world;
  Object& canvas = world.root().addChild("WorldCanvas");
  InGameLumberStage* stage = nullptr;

  YardTest() {
    VehicleStatExtention::CalculateUpgradeTable();
    GameRoot::UISystem().WorldCanvas = &canvas;
    GameRoot::setDelayedCalls(&world.root().add<DelayedCalls>());
    mode().StageData.FacilityDataDic.clear();
    GameRoot::InGameSystem().InitStageData(1);
  }
  void open() {
    Object& yard = Prefab::load("Samples/Yard").instantiate(world.root());
    stage = yard.get<InGameLumberStage>();
    yard.setActive(true);
    stage->Set();
    run(3);
  }
  void run(double seconds) {
    for (int frames = int(seconds * 60); frames > 0; --frames) world.frame(1 / 60.f);
  }
  StorageData& wood(int storage) { return *mode().StageData.StorageData.find(storage); }
  InGameTreeStorage& storage(int id) {
    for (auto* one : stage->object.below<InGameTreeStorage>())
      if (one->StorageType == id) return *one;
    throw std::out_of_range("no such storage");
  }
  int units() {  // of all wood in storages and on forklifts
    int sum = 0;
    auto add = [&sum](const WoodRows& wood) {
      for (int row = 0; row < int(wood.TreeList.size()); ++row) sum += wood.GetRowMaxCapacity(row);
    };
    for (auto& entry : mode().StageData.StorageData) add(entry.value);
    for (auto& entry : mode().StageData.VehicleData) add(entry.value);
    return sum;
  }
  void put(int id, int logs, int grade) {
    while (logs-- > 0) ASSERT_TRUE(storage(id).PushTree(1, grade, 1)) << id;
  }
};

TEST_F(YardTest, ALogBecomesABareOneAndPaysOnce) {
  open();
  put(9, 1, 1);
  BigInteger income = stage->GetInGameFacility(101)->income(1);
  run(22);
  EXPECT_EQ(mode().Money.get(), income);
  EXPECT_EQ(wood(11).GetMaxTreeCnt(2), 1);
  run(60);
  EXPECT_EQ(mode().Money.get(), income) << "paid twice";
  EXPECT_EQ(units(), 4);
}

TEST_F(YardTest, AFullOutputStopsAMachineUntilAPieceIsTaken) {
  open();
  for (auto& forklift : stage->PeelerList) forklift->object.setActive(false);
  auto& debarker = *stage->GetInGameFacility(101);
  put(9, 2, 1);
  put(11, 4, 2);
  run(60);
  EXPECT_EQ(debarker.GetState(), InGameFacilityBase::State::WorkingWait);
  EXPECT_EQ(mode().Money.get(), debarker.income(1)) << "the piece that waits has been paid";
  while (storage(11).PopTree(2)) {
  }
  run(0.1);
  EXPECT_EQ(wood(11).GetMaxTreeCnt(2), 1) << "also when the last piece was taken";
  run(30);
  EXPECT_EQ(mode().Money.get(), debarker.income(1) * 2);
  EXPECT_EQ(units(), 6 * 4 - 4 * 4);
}

TEST_F(YardTest, APromotionAndAHiddenMachineKeepTheirPiece) {
  open();
  put(9, 2, 1);
  run(10);
  auto& record = *mode().StageData.FacilityDataDic.find(101);
  record.SpeedLevel = 11;
  auto& debarker = *stage->GetInGameFacility(101);
  debarker.object.setActive(false);
  run(5);
  debarker.object.setActive(true);
  run(60);
  EXPECT_EQ(mode().Money.get(), debarker.income(1) * 2);
  EXPECT_EQ(units(), 2 * 4);
}

// Wood comes and goes all the time, as trucks and buyers move it. Each line must keep delivering, and when everything
// has run dry no wood is missing.
TEST_F(YardTest, AnHourOfAllMachinesLosesNothing) {
  for (int facility : GameRoot::FacilitySystem().FacilityOpenSeqList) FacilitySystem::OpenFacility(facility);
  for (auto& built : mode().StageData.FacilityDataDic) built.value.SpeedLevel = 30;
  for (int group : {5, 7})
    mode().StageData.VehicleUpgradeList.find([=](auto& one) { return one.Index == group; })->ForkliftCount = 2;
  open();
  int logs = 0, sold = 0;
  std::array<int, 4> ofLine{};
  auto sell = [&] {
    for (int room : {28, 29, 30})
      while (auto piece = storage(room).PopTree(5)) ++sold, ++ofLine[size_t(piece->lineIdx)];
  };
  for (int minutes = 0; minutes < 60; minutes += 5) {
    for (int i = 0; i < 30; ++i) {
      for (int yard : {6, 7, 8}) logs += storage(yard).PushTree(1, 1, 1);
      run(10);
      sell();
    }
    if (minutes > 5)
      for (int line : {1, 2, 3})
        EXPECT_GT(ofLine[size_t(line)], 0) << "line " << line << " after " << minutes << " minutes";
    ofLine = {};
  }
  for (int i = 0; i < 120; ++i) {
    run(10);
    sell();
  }
  EXPECT_GT(sold, 400);
  EXPECT_EQ(sold + units(), logs * 4);
}

}  // namespace
