// The yard at work: wood goes from the trucks' storages through the machines to the wood rooms, money comes in, and
// nothing is lost on the way.
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/UISystem.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/StageData.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForkliftBase.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>
#include <map>
#include <ranges>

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
    currentStage().FacilityDataDic.clear();
    GameRoot::InGameSystem().InitStageData(1);
    auto& vehicles = GameRoot::VehicleSystem();
    vehicles.forklift_load_time = DefineExtention::value("forklift_load_time");
    vehicles.forklift_load_time_2 = DefineExtention::value("forklift_load_time_2");
  }
  // Kept out of the constructor, so that a test can first open machines or set levels and counts,
  // and the scene is built on them.
  void open() {
    Object& yard = Prefab::load("Actor/Yard").instantiate(world.root());
    stage = &yard.add<InGameLumberStage>();
    yard.setActive(true);
    for (auto& forklift : stage->PeelerList)
      if (forklift->IsOwned()) forklift->Init(*stage);
    run(3);
  }
  // Counts frames instead of reading the clock, so equal calls play equally many: 0.1 seconds are
  // 6.
  void run(double seconds) {
    for (int frames = int(seconds * 60); frames > 0; --frames) world.frame(1 / 60.f);
  }
  StorageData& wood(int storage) { return *currentStage().StorageData.find(storage); }
  InGameTreeStorage& storage(int id) {
    for (auto* one : stage->object.below<InGameTreeStorage>())
      if (one->StorageType == id) return *one;
    throw std::out_of_range("no such storage");
  }
  int units() {  // of all wood in storages and on forklifts
    int sum = 0;
    // A piece inside a machine is counted nowhere here, so the tests compare sums only once the
    // machines have had time to finish. A log has 4 units, a piece of grade 5 has 1.
    auto add = [&sum](const WoodRows& wood) {
      for (int row = 0; row < int(wood.TreeList.size()); ++row) sum += wood.GetRowMaxCapacity(row);
    };
    for (auto& entry : currentStage().StorageData) add(entry.value);
    for (auto& entry : currentStage().VehicleData) add(entry.value);
    return sum;
  }
  void playAllMachines(int hours);
  // A failed ASSERT ends only put(), not the test that called it.
  void put(int id, int logs, int grade) {
    while (logs-- > 0) ASSERT_TRUE(storage(id).PushTree(1, grade, 1)) << id;
  }
};

TEST_F(YardTest, ALogBecomesABareOneAndPaysOnce) {
  open();
  put(9, 1, 1);
  BigInteger income = stage->GetInGameFacility(101)->income(1);
  run(5);
  EXPECT_EQ(mode().Money.get(), income);
  EXPECT_EQ(wood(11).GetMaxTreeCnt(2), 1);
  run(60);
  EXPECT_EQ(mode().Money.get(), income) << "paid twice";
  EXPECT_EQ(units(), 4);
}

TEST_F(YardTest, InALargeRoomAPictureStandsForSeveralPieces) {
  open();
  auto& room = storage(28);
  auto shown = [&room] {
    return std::ranges::count_if(room.root->below<InGameWood>(), [](auto* wood) { return wood->object.active(); });
  };
  // Every full 25 pieces are shown as 5 pictures and the others one by one: 26 give 5 + 1, 30 give
  // 5 + 5, and 5 alone give 5.
  for (auto [pieces, grade, pictures] :
       {std::tuple(5, 3, 5), {25, 3, 5}, {26, 3, 6}, {1, 5, 1}, {25, 5, 5}, {30, 5, 10}}) {
    put(28, pieces, grade);
    EXPECT_EQ(shown(), pictures) << pieces << " of grade " << grade;
    while (room.PopTree(grade))
      ;
    EXPECT_EQ(shown(), 0);
  }
}

TEST_F(YardTest, ABoosterDoublesWhatAMachinePays) {
  GameRoot::BoostSystem().MultiRevenue = 2;
  open();
  put(9, 1, 1);
  run(22);
  EXPECT_EQ(mode().Money.get(), MachineInfoExtention::GetMachineValue(101, 1) * 2);
}

TEST_F(YardTest, AnOutfitThatIsOwnedHelpsItsMachine) {
  constexpr int strawHat = 101;
  // The tables outlive a single test, so the row changed here has to be put back at the end. The
  // checks in between are EXPECTs, which go on after a failure, so a failed one does not skip the
  // restoring line.
  auto& outfit = const_cast<Quenfel::VillageClothData&>(*Tables::GetTable<VillageCloth>().GetData(strawHat));
  const auto shipped = outfit;
  outfit.stat_value = 100;
  GameRoot::UserData().SetReward(Config::RewardType::WorkerSkin, strawHat, 1, false);
  open();
  BigInteger usual = MachineInfoExtention::GetMachineValue(101, 1);
  // A stat_value of 100 is a hundred per cent on top, hence twice the income.
  EXPECT_EQ(stage->GetInGameFacility(101)->income(1), usual * 2);

  // The same outfit now shortens the work instead, in a yard that is already open, and the income
  // falls back to the usual.
  outfit.stat_type = Config::SkinStatType::OptimizeTime;
  put(9, 1, 1);
  run(14);  // others take 20 seconds
  EXPECT_EQ(mode().Money.get(), usual);
  outfit = shipped;
}

// Always fed and emptied, a machine pays what its panel promises, on slow computers too.
TEST_F(YardTest, EachMachineKeepsThePromiseOfItsPanel) {
  open();
  // Forklifts would move wood as well, and feeding and emptying would no longer be the test's
  // alone.
  for (auto& forklift : stage->PeelerList) forklift->object.setActive(false);
  for (int id : {101, 201, 301, 401}) {
    if (!FacilitySystem::IsOpenFacility(id)) FacilitySystem::OpenFacility(id);
    auto& machine = *stage->GetInGameFacility(id);
    // A push in every frame keeps the input from running dry and is simply refused when there is
    // no room. The output is cleared each time, so nothing holds the machine up. frames is the
    // number per second: 15 stands for a slow computer.
    auto work = [&](int seconds, int frames) {
      for (int frame = 0; frame < seconds * frames; ++frame) {
        machine.inputStorage->PushTree(1, machine.inputTreeGrade, 1);
        world.frame(1.f / float(frames));
        while (machine.outputStorage->PopTree(machine.outputTreeGrade)) {
        }
      }
    };
    for (auto [speedLevel, frames] : {std::pair(1, 60), {30, 60}, {30, 15}}) {
      currentStage().FacilityDataDic.find(id)->SpeedLevel = speedLevel;
      // Lets the machine get going at the new level before the count starts. The 600 seconds after
      // it are ten minutes, hence the factor 10 on the promise.
      work(10, frames);
      BigInteger before = mode().Money;
      work(600, frames);
      double paid = (mode().Money.get() - before).toDouble(), promised = machine.incomeOfMinute().toDouble() * 10;
      EXPECT_NEAR(paid / promised, 1, 0.05) << id << " at speed level " << speedLevel << ", frames: " << frames;
    }
    // What is left over must not pay during the count of the next machine.
    while (machine.inputStorage->PopTree(machine.inputTreeGrade)) {
    }
    run(30);
  }
}

TEST_F(YardTest, AFullOutputStopsAMachineUntilAPieceIsTaken) {
  open();
  for (auto& forklift : stage->PeelerList) forklift->object.setActive(false);
  auto& debarker = *stage->GetInGameFacility(101);
  put(9, 2, 1);
  // With the output full, the machine has to hold on to its finished piece. That piece is paid
  // already, and the second log pays only after the room is cleared.
  while (storage(11).PushTree(1, 2, 1)) {
  }
  run(60);
  EXPECT_EQ(debarker.GetState(), InGameFacilityBase::State::WorkingWait);
  EXPECT_EQ(mode().Money.get(), debarker.income(1)) << "the piece that waits has been paid";
  while (storage(11).PopTree(2)) {
  }
  run(0.1);
  EXPECT_EQ(wood(11).GetMaxTreeCnt(2), 1) << "also when the last piece was taken";
  run(30);
  EXPECT_EQ(mode().Money.get(), debarker.income(1) * 2);
  EXPECT_EQ(units(), 2 * 4);
}

TEST_F(YardTest, APromotionOrAHiddenMachineNeitherLosesNorRepeatsAPiece) {
  open();
  put(9, 2, 1);
  run(10);
  currentStage().FacilityDataDic.find(101)->SpeedLevel = 11;
  auto& debarker = *stage->GetInGameFacility(101);
  // 100 rounds of 0.7 seconds make 70 seconds, so the interruptions are spread over the work on
  // both logs.
  for (int i = 0; i < 100; ++i) {  // in every moment of its work
    debarker.object.setActive(false);
    debarker.object.setActive(true);
    run(0.7);
  }
  EXPECT_EQ(mode().Money.get(), debarker.income(1) * 2);
  EXPECT_EQ(units(), 2 * 4);
}

TEST_F(YardTest, AForkliftSharesItsLoadAmongTheMachines) {
  for (int canting : {201, 202, 203}) FacilitySystem::OpenFacility(canting);
  // Level 40 lets the forklift take all 7 logs at once.
  currentStage().VehicleUpgradeList.find([](auto& group) { return group.Index == 4; })->Level = 40;
  struct Case {
    int logs;
    std::vector<int> parts;
  };
  open();
  auto& forklift = *stage->PeelerList[2];
  // Only whole logs are shared out, and the first machines get the remainder: 7 among three is 3,
  // 2, 2, and 2 is 1, 1, 0.
  for (auto& [logs, parts] : {Case{7, {3, 2, 2}}, Case{2, {1, 1, 0}}}) {
    put(13, logs, 2);
    while (forklift.GetStorageState() != InGameForkliftBase::StorageState::Pop) run(0.1);
    // When the forklift starts to unload, each input already knows how many logs are meant for it.
    std::vector<int> found;
    for (int input : {16, 17, 18}) found.push_back(storage(input).DecidedGetTreeCount);
    EXPECT_EQ(found, parts) << logs;
    // Time enough to deliver everything, so the next case starts with an empty forklift.
    run(300);
    EXPECT_EQ(forklift.CurGetTreeCount(), 0);
  }
}

// It carries four logs, and each time there is room for six.
TEST_F(YardTest, WhoFillsUpAtTwoMachinesTakesAsMuchFromEach) {
  FacilitySystem::OpenFacility(102);
  open();
  // What fits in is what has been taken since the last call, so fill both refills a storage and
  // counts.
  auto fill = [&](int id) {
    int logs = 0;
    while (storage(id).PushTree(1, 2, 1)) ++logs;
    return logs;
  };
  for (int room : {13, 14, 15}) fill(room);
  std::map<int, int> taken;
  for (int round = 0; round < 8; ++round) {
    for (int debarked : {11, 12}) taken[debarked] += fill(debarked);
    for (int i = 0; i < 6; ++i) storage(13).PopTree(2);
    run(60);
  }
  EXPECT_GT(taken[11], 20);
  // The 4 is one load, so neither machine may be ahead by more than that.
  EXPECT_NEAR(taken[11], taken[12], 4);
}

// The last canter earns by far the most.
TEST_F(YardTest, EachMachineHasItsTurnHoweverSmallTheLoads) {
  for (int canting : {201, 202, 203}) FacilitySystem::OpenFacility(canting);
  auto& group = *currentStage().VehicleUpgradeList.find([](auto& one) { return one.Index == 4; });
  group.ForkliftCount = 2;
  open();
  for (int level : {1, 20, 40}) {
    group.Level = level;
    // The zeros are put in first, so that a line that gets nothing counts as the least instead of
    // being absent.
    std::map<int, int> came{{1, 0}, {2, 0}, {3, 0}};  // by line
    for (int i = 0; i < 120; ++i) {
      for (int room : {13, 14}) storage(room).PushTree(1, 2, 1);
      run(15);
      // A canted piece may still lie behind its machine or already be in a wood room; lineIdx
      // tells its line in either place.
      for (int canted : {19, 20, 21, 28, 29, 30})
        while (auto piece = storage(canted).PopTree(3)) ++came[piece->lineIdx];
    }
    auto [least, most] = std::ranges::minmax(came | std::views::values);
    EXPECT_GT(least, most * 4 / 5) << "level " << level;
  }
}

TEST_F(YardTest, CutPiecesAreFetchedByFoursFromTheLastMachineOfALine) {
  FacilitySystem::OpenFacility(201);
  open();
  put(19, 1, 3);
  run(30);
  EXPECT_EQ(wood(28).GetMaxTreeCnt(3), 1) << "a single log is fetched";
  // With 301 open, storage 22 and no longer 19 is the end of the line. Its cut pieces wait until
  // there are four: three stay where they are, and the fourth sets the forklift off.
  FacilitySystem::OpenFacility(301);
  run(1);
  put(22, 3, 4);
  run(30);
  EXPECT_EQ(wood(22).GetTreeCount(), 3);
  put(22, 1, 4);
  run(30);
  EXPECT_EQ(wood(22).GetTreeCount(), 0);
}

// Wood comes and goes all the time, as trucks and buyers move it. Each line must keep delivering, and when everything
// has run dry no wood is missing.
void YardTest::playAllMachines(int hours) {
  auto& records = currentStage();
  for (int facility : GameRoot::FacilitySystem().FacilityOpenSeqList) FacilitySystem::OpenFacility(facility);
  for (auto& built : records.FacilityDataDic) built.value.SpeedLevel = 30;
  for (auto& group : records.VehicleUpgradeList) group.ForkliftCount = 2;
  open();
  int logs = 0, sold = 0;
  std::array<int, 4> ofLine{};
  auto goOn = [&](bool bring) {
    // The && skips the push when bring is false, and only logs that found room are counted.
    for (int yard : {6, 7, 8}) logs += bring && storage(yard).PushTree(1, 1, 1);
    run(10);
    for (int room : {28, 29, 30})
      while (auto piece = storage(room).PopTree(5)) ++sold, ++ofLine[size_t(piece->lineIdx)];
  };
  for (int minutes = 0; minutes < hours * 60; minutes += 10) {
    // Cleared every ten minutes, so a line that stops later can't hide behind what it delivered
    // before.
    ofLine = {};
    for (int i = 0; i < 60; ++i) goOn(true);
    for (int line : {1, 2, 3}) EXPECT_GT(ofLine[size_t(line)], 0) << "line " << line << " after " << minutes;
  }
  auto works = [](auto& facility) { return facility->GetState() != InGameFacilityBase::State::Idle; };
  // No more wood comes in; 360 rounds of 10 seconds give the machines an hour at most to run dry.
  for (int i = 0; i < 360 && std::ranges::any_of(stage->FacilityList, works); ++i) goOn(false);
  // Each log is 4 units and each sold piece 1, so the sold pieces and what still lies about must
  // add up to the logs brought. After 10 logs and 37 pieces sold, for example, 3 units must be
  // left.
  EXPECT_EQ(sold + units(), logs * 4);
}
TEST_F(YardTest, AllMachinesKeepWorkingAndLoseNothing) { playAllMachines(1); }
TEST_F(YardTest, AllMachinesKeepWorkingLong) { playAllMachines(10); }

}  // namespace
