/*
 * Spends gems and checks how many of them reach the piggy bank, how many fit in and what breaking
 * it pays. Saved gems take time to arrive, so the tests run frames of a world between spending and
 * checking.
 */
#include "engine/World.hpp"
#include "framework/DelayedCalls.hpp"
#include "framework/NewPlayer.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/ShopSystem.hpp"

// A base of its own, listed before NewPlayer, so that the world is built before the player and
// goes after it.
struct WithWorld {
  engine::World world;
};

class PiggyBankTest : protected WithWorld, public NewPlayer {
protected:
  PiggyBankTest() {
    world.root().add<DelayedCalls>();
    GameRoot::UserData().Cash = 1000;
    bank().Init();
    PiggyBankSystem::OnGems.set({&bank(), [](int) {}});
    PiggyBankSystem::OnFull.set({&bank(), [this] { ++timesFull; }});
  }
  PiggyBankSystem& bank() { return GameRoot::PiggyBankSystem(); }
  void spend(int gems) { GameRoot::UserData().Cash = GameRoot::UserData().Cash - gems; }
  void play(float seconds) {
    for (; seconds > 0; seconds -= 0.1f) world.frame(0.1f);
  }
  int timesFull = 0;
};

TEST_F(PiggyBankTest, AThirdOfWhatIsSpentIsSavedUntilItIsFull) {
  // A third, rounded down, is added each time: 10 gives 3, 2 gives nothing, 7 gives 2, 600 gives
  // 200. The next 33 would make 238 and stop at 210, and the last spending changes nothing and
  // must not report a full bank again.
  for (auto [spent, saved] : {std::pair{10, 3}, {2, 3}, {7, 5}, {600, 205}, {100, 210}, {100, 210}}) {
    spend(spent);
    play(2);
    EXPECT_EQ(piggyBankRecord().PiggyBankSaveGem(), saved) << spent;
  }
  EXPECT_EQ(timesFull, 1);

  bank().LevelUp();
  EXPECT_EQ(bank().cap(), 270);
  int gems = GameRoot::UserData().Cash;
  // The higher level raises the limit but adds no gems, so breaking pays the 210 saved before.
  EXPECT_EQ(bank().GetRewardToPiggyBankBreak(), 210);
  EXPECT_EQ(GameRoot::UserData().Cash, gems + 210);
  EXPECT_EQ(piggyBankRecord().PiggyBankSaveGem(), 0);
}

TEST_F(PiggyBankTest, HowMuchFitsInDependsOnItsLevelItsKindAndTheAds) {
  struct Case {
    int version, level;
    bool hasNoAds;
    int cap;
  };
  // Having no ads adds 100 to either kind, and a level as high as 99 still has a limit.
  for (auto& [version, level, hasNoAds, cap] :
       {Case{1, 1, false, 210}, {1, 1, true, 310}, {0, 2, false, 200}, {0, 2, true, 300}, {1, 99, false, 750}}) {
    piggyBankRecord().PiggyBankVersion = version;
    piggyBankRecord().PiggyBankLevelProperty = level;
    GameRoot::ShopSystem().NoAds = hasNoAds;
    EXPECT_EQ(bank().cap(), cap) << version << level << hasNoAds;
  }
}

TEST_F(PiggyBankTest, GemsOnTheirWayArriveBeforeTheSceneGoesAndOnlyOnce) {
  bank().GetToSaveGemByWorkSpace();
  spend(30);
  GameRoot::OnResetScene.run();
  // The 30 spent bring 10 and the call before them 3. No frame has run yet, so the reset itself
  // must deliver them.
  EXPECT_EQ(piggyBankRecord().PiggyBankSaveGem(), 13);
  play(4);
  EXPECT_EQ(piggyBankRecord().PiggyBankSaveGem(), 13) << "arrived twice";
}
