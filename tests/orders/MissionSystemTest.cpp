/*
 * Checks how missions fill their slots, count progress and survive a change of stage. start()
 * creates the mission records, and the slots are the array MissionOrderArray, in which 0 is an
 * empty place. Some missions read their value from the sawmill when asked, while others add up
 * what is reported to them, in part only while they are in a slot. The tests therefore change
 * machines, cats or money directly, or send reports, and then read the mission. Rows are looked up
 * by type, so most tests don't depend on the numbers in the design table.
 */
#include "framework/NewPlayer.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/StageData.hpp"
#include "orders/MissionSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <gmock/gmock.h>

using testing::ElementsAre;

class MissionSystemTest : public NewPlayer {
protected:
  MissionSystem& missions() { return GameRoot::MissionSystem(); }
  MissionData& mission(int index) { return *missions().FindMission(index); }

  // The first mission of this kind in the design table.
  static const Quenfel::MissionData& rowOf(int type) {
    for (auto& row : Tables::GetTable<Mission>().DataList())
      if (row.mission_type == type) return row;
    // A table without this type must stop the test, since there is no row to refer to.
    throw std::runtime_error("the game has no such mission");
  }
  int progress(int type) { return mission(rowOf(type).index).MissionValue().toInt(); }

  void start() {
    // The order matters: the slots are started first, and Create then works on them.
    missions().StartMissionOrder();
    missions().Create();
  }
};

TEST_F(MissionSystemTest, TheNextMissionTakesTheSlotOfAClearedOne) {
  start();
  for (int cleared : {1, 4}) missions().ClearMission(cleared);
  mode().MissionOrderArray = {2, 3, 5};
  // After 5 comes 6: mission 4 is cleared and 5 is in a slot already. The remaining ones move up
  // and the new one goes to the end.
  EXPECT_EQ(missions().NextMissionIndex(3), 6);
  EXPECT_THAT(mode().MissionOrderArray, ElementsAre(2, 5, 6));
  EXPECT_TRUE(mission(3).IsMissionClear());
  EXPECT_EQ(missions().NextMissionIndex(3), 0);  // it is in no slot any more
  EXPECT_THAT(mode().MissionOrderArray, ElementsAre(2, 5, 6));
}

TEST_F(MissionSystemTest, TheVeryLastMissionEndsLikeAllOthers) {
  start();
  for (auto& [index, mission] : mode().MissionDataDic)
    if (index != 2) mission.IsMissionClearProperty = true;
  // The last open mission, with no successor. It still has to be cleared, and 0 tells that nothing
  // follows.
  mode().MissionOrderArray = {0, 0, 2};
  EXPECT_EQ(missions().NextMissionIndex(2), 0);
  EXPECT_TRUE(mission(2).IsMissionClear());
  EXPECT_EQ(missions().FirstClearMissionOrder(), 0);
}

TEST_F(MissionSystemTest, FollowsWhatThePlayerHas) {
  start();
  auto& level = rowOf(MissionSystem::FacilityLevel);
  ASSERT_EQ(level.mission_object_idx, 101);
  // Nobody reports this change. The mission must read the level itself when it is asked.
  currentStage().FacilityDataDic.find(101)->Level = 7;
  EXPECT_EQ(mission(level.index).MissionValue(), 7);

  auto& built = rowOf(MissionSystem::FacilityBuilt);
  EXPECT_EQ(mission(built.index).MissionValue(), 0);
  build(built.mission_object_idx);
  EXPECT_EQ(mission(built.index).MissionValue(), 1);

  currentStage().StageUnitData.Worker.count = 3;
  currentStage().StageUnitData.Planter.count = 2;
  // Lumberjacks and planters count together, 3 + 2.
  EXPECT_EQ(progress(MissionSystem::CatsHired), 5);
}

TEST_F(MissionSystemTest, APromotionReachesAnyGoal) {
  start();
  auto& row = rowOf(MissionSystem::FacilityGrade);
  build(row.mission_object_idx);
  auto& facility = *currentStage().FacilityDataDic.find(row.mission_object_idx);
  EXPECT_FALSE(mission(row.index).IsPossibleClear());
  // Far above what the goal needs, since a goal is reached by at least its grade and not by
  // exactly that one.
  facility.SpeedLevel = 10000;
  EXPECT_TRUE(mission(row.index).IsPossibleClear());
}

// A new stage forgets the progress, and by then the second construction may be done.
TEST_F(MissionSystemTest, AConstructionCountsAlsoAfterTheNextOne) {
  workshopRecord().ConstructionCntProerty = 2;
  start();
  auto& row = rowOf(MissionSystem::ConstructionDone);
  // The mission asks for construction 1 while 2 are done, so the comparison must accept a higher
  // number.
  ASSERT_EQ(row.mission_object_idx, 1);
  EXPECT_TRUE(mission(row.index).IsPossibleClear());
}

TEST_F(MissionSystemTest, CountsEarningsOnlyInASlot) {
  start();
  int index = rowOf(MissionSystem::MoneyEarned).index;
  mode().MissionOrderArray = {0, 0, 0};
  // Earned while the mission is in no slot, so these 1000 must not count.
  mode().Money = 1000;
  mode().MissionOrderArray = {0, 0, index};
  // Only rises count: down to 400 adds nothing, 500 adds 100, down to 100 adds nothing and 150
  // adds 50, together 150.
  for (int money : {400, 500, 100, 150}) mode().Money = money;
  EXPECT_EQ(mission(index).MissionValue(), 150);
}

TEST_F(MissionSystemTest, CountsReportsForTheMissionsTheyFit) {
  start();
  auto& row = rowOf(MissionSystem::PiecesStored);
  int grade = row.mission_object_idx;
  mode().MissionOrderArray = {1, 2, row.index};
  // Of the three reports this one alone fits: the right grade, at a machine that counts.
  missions().AddActiveQuestTypeValueToTree(22, grade);
  missions().AddActiveQuestTypeValueToTree(22, grade + 1);  // other wood
  missions().AddActiveQuestTypeValueToTree(28, grade);      // a save room
  EXPECT_EQ(mission(row.index).MissionValue(), 1);

  missions().AddPassiveQuestTypeValueToCrate(1);  // counts without a slot
  EXPECT_EQ(progress(MissionSystem::BoxesOpened), 1);
}

TEST_F(MissionSystemTest, ANewStageKeepsOnlyWhatAddsUp) {
  start();
  auto& trees = rowOf(MissionSystem::TreesCut);
  mission(trees.index).MissionValueProperty = 4;
  // These kinds collect over several stages, so their 4 must survive. The cut trees belong to the
  // stage and start again at 0.
  std::array addUp{MissionSystem::PiecesStored, MissionSystem::MaterialsGained, MissionSystem::MoneyEarned,
                   MissionSystem::BoxesOpened, MissionSystem::OrdersCollected};
  for (int type : addUp) mission(rowOf(type).index).MissionValueProperty = 4;
  missions().StageClearMissionInit();
  EXPECT_EQ(mission(trees.index).MissionValue(), 0);
  for (int type : addUp) EXPECT_EQ(progress(type), 4) << type;
}

// Its button is green: the machines of the new stage don't take that back. What the player hasn't seen yet is about
// them.
TEST_F(MissionSystemTest, AMissionThatIsReachedStaysSoOnANewStage) {
  start();
  // References to the level, so the change further down is seen as the machine of the new stage.
  auto& debarker = currentStage().FacilityDataDic.find(101)->Level;
  debarker = 30;
  currentStage().StageUnitData.Worker.count = 9;
  int cats = rowOf(MissionSystem::CatsHired).index;
  mode().MissionOrderArray = {2, 3, cats};
  // Missions 2 and the one for cats are in a slot and reached at this moment, which is what has to
  // be kept.
  missions().StageClearMissionInit();
  // The new stage starts small. Read from the sawmill alone, both missions would fall back below
  // their goals.
  debarker = 1;
  currentStage().StageUnitData.Worker.count = 1;
  missions().Create();
  EXPECT_TRUE(mission(2).IsPossibleClear());
  EXPECT_TRUE(mission(cats).IsPossibleClear());
  EXPECT_EQ(mission(5).MissionValue(), 1);  // the debarker's next level
}

TEST_F(MissionSystemTest, EveryMissionHasAText) {
  for (auto& row : Tables::GetTable<Mission>().DataList()) {
    std::string text = missions().GetMissionDesc(row.index);
    EXPECT_FALSE(text.empty()) << row.index;
    // A brace left in the text is a placeholder that no value has filled.
    EXPECT_EQ(text.find_first_of("{}"), std::string::npos) << text;
    EXPECT_EQ(text.find("empty!!"), std::string::npos) << text;
  }
  EXPECT_EQ(missions().GetMissionDesc(2), "Raise Debarker 1 to level 5");
  // An unknown number gives an empty text instead of failing.
  EXPECT_EQ(missions().GetMissionDesc(100000), "");
}
