/*
 * Takes a boost for the sawmill and one for the village while the clock is a year ahead, then sets
 * the clock right and checks that both are cut to the longest time allowed.
 */
#include "framework/NewPlayer.hpp"
#include "framework/TimeSystem.hpp"
#include "shop/BoostSystem.hpp"

namespace {

using BoostSystemTest = NewPlayer;

TEST_F(BoostSystemTest, AnAdOfAWrongClockLastsForADayAtMost) {
  auto& boost = GameRoot::BoostSystem();
  auto playAt = [&boost](GameTime now) {
    TimeSystem::stopAt(now);
    boost.Init();
  };
  playAt(GameTime::of(2027, 3, 2));
  boost.AddEndTime();
  boost.AddVillageEndTime();
  playAt(GameTime::of(2026, 3, 2));
  EXPECT_EQ(boost.RemainBoostTime, boost.ad_income_x2_max_time);
  EXPECT_EQ(boost.RemainVillageBoostTime, boost.ad_income_x2_max_time);
  // A day and one second later.
  playAt(GameTime::of(2026, 3, 3, 0, 0, 1));
  EXPECT_FALSE(boost.IsBoost);
  EXPECT_FALSE(boost.IsVillageBoost);
}

}  // namespace
