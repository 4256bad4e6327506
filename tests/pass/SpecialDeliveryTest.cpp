// The six boxes of a day, and the levels that they raise.
#include "framework/NewPlayer.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/ItemData.hpp"
#include "pass/SpecialDeliveryData.hpp"
#include "pass/SpecialDeliverySystem.hpp"

#include <map>

namespace {

// Fixture with the clock stopped at noon before Init, so that the day of the boxes is known and
// the next one begins at nine the following morning.
class SpecialDeliveryTest : public NewPlayer {
protected:
  SpecialDeliveryTest() {
    TimeSystem::stopAt(GameTime::of(2026, 12, 23, 12));
    system().Init();
  }
  UserDataSystem& user() { return GameRoot::UserData(); }
  SpecialDeliverySystem& system() { return GameRoot::SpecialDeliverySystem(); }
};

TEST_F(SpecialDeliveryTest, SixBoxesADayCompleteTheFirstLevel) {
  user().Cash = 59;
  for (int box = 1; box <= 5; ++box) {
    EXPECT_TRUE(system().OpenBox(box)) << box;
    // Read after the first opening, which may itself change the gems; only the refused second try
    // has to leave them alone.
    int gems = user().Cash;
    EXPECT_FALSE(system().OpenBox(box)) << box;
    EXPECT_EQ(user().Cash, gems) << box;
  }
  user().Cash = 29;
  EXPECT_FALSE(system().OpenBox(6)) << "one gem too few";
  // A refusal for lack of gems must not use up the box.
  EXPECT_TRUE(system().canOpen(6));
  EXPECT_EQ(deliveryRecord().DeliveryExperience(), 5);
  auto premiumBoxes = [this] {
    auto* item = user().ItemData.find([](auto& one) { return one.ItemIdx == Config::ItemId::PremiumBox; });
    return item ? item->ItemCount() : 0;
  };
  // The boxes opened so far may have brought premium boxes by chance, so only the increase counts.
  int before = premiumBoxes();
  user().Cash = 30;
  // The sixth box brings the sixth point of experience, which completes level 1 and starts level 2
  // at 0.
  EXPECT_TRUE(system().OpenBox(6));
  EXPECT_EQ(deliveryRecord().DeliveryLevel(), 2);
  EXPECT_EQ(deliveryRecord().DeliveryExperience(), 0);
  EXPECT_GT(premiumBoxes(), before) << "the level's own reward";
  EXPECT_FALSE(system().OpenBox(7));

  // One minute before nine still belongs to the old day, whatever the date says.
  TimeSystem::stopAt(GameTime::of(2026, 12, 24, 8, 59));
  system().UpdateOneSecond();
  EXPECT_FALSE(system().canOpen(1));
  TimeSystem::stopAt(GameTime::of(2026, 12, 24, 9));
  system().UpdateOneSecond();
  for (int box = 1; box <= 6; ++box) EXPECT_TRUE(system().canOpen(box)) << box;
}

TEST_F(SpecialDeliveryTest, TheLastLevelStays) {
  deliveryRecord().DeliveryLevelProperty = system().lastLevel();
  // One box short of completing the last level. The level then rests at lastLevel() + 1, where
  // further boxes add no experience.
  deliveryRecord().DeliveryExperienceProperty = 43;
  EXPECT_TRUE(system().OpenBox(1));
  EXPECT_EQ(deliveryRecord().DeliveryLevel(), system().lastLevel() + 1);
  EXPECT_TRUE(system().OpenBox(2));
  EXPECT_EQ(deliveryRecord().DeliveryLevel(), system().lastLevel() + 1);
  EXPECT_EQ(deliveryRecord().DeliveryExperience(), 0);
}

TEST_F(SpecialDeliveryTest, RewardsComeAsOftenAsTheTableSays) {
  // With this many draws a share strays by about 0.0016 at most as its standard deviation, so the
  // tolerance of 0.01 hardly ever fails by chance.
  constexpr int draws = 100'000;
  for (int level : {1, 21}) {
    deliveryRecord().DeliveryLevelProperty = level;
    std::map<int, int> drawn;
    for (int i = 0; i < draws; ++i) ++drawn[system().GetToRandomRewardIdx()];
    for (auto& row : Tables::GetTable<SpecialDeliveryRatio>().DataList()) {
      // Ratios are in ten-thousandths, so 250 means 0.025. Level 1 uses the first column, and
      // level 21 has to draw from column 19.
      double wanted = row.level[level == 1 ? 0 : 19] / 10000.;
      EXPECT_NEAR(drawn[row.reward_index] / double(draws), wanted, 0.01) << level << ", " << row.reward_index;
      // The tolerance alone would let up to 1000 draws of an impossible reward pass.
      if (wanted == 0) EXPECT_EQ(drawn[row.reward_index], 0);
    }
  }
}

}  // namespace
