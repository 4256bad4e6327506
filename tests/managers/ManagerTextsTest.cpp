/*
 * Compares the texts about managers with the exact wording a player reads, for cards at level 2
 * and for one manager without a card.
 */
#include "framework/NewPlayer.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerTexts.hpp"

using ManagerTexts = NewPlayer;

TEST_F(ManagerTexts, TellWhatTrainingChanges) {
  constexpr int machine = 1, forklift = 13, yard = 14, workshopForklift = 15;
  static const struct {
    int manager;
    std::vector<std::string> lines;
  } cases[] = {
      {machine, {"Income x3"}},
      {forklift, {"Load 32", "Speed x2"}},
      {yard, {"Storage 1215"}},  // how often subscriptions come and what they pay never changes
      {workshopForklift, {"Load 8", "Speed x1"}},
  };
  for (auto& [manager, lines] : cases) {
    // The cards stay for the checks after the loop, so the forklift's driver is at level 2 there
    // too.
    mode().ManagerCardData.add(manager, 0, 2, true);
    std::vector<std::string> told;
    for (auto& effect : managerEffects(manager)) told.push_back(effect.now);
    // Compares the whole list, so an extra line fails as well as a wrong one.
    EXPECT_EQ(told, lines);
  }
  EXPECT_EQ(managerSummary(ManagerCardSystem::Legend_Gem_Manager_Midx), "Finds 5 gems every 24h") << "not hired yet";
  EXPECT_EQ(driverSummary(forklift, 1), "Load 32   Speed x2") << "as on his own page";
  // The factor 3 applies to the speed, from x2 to x6, and leaves the load at 32.
  EXPECT_EQ(driverSummary(forklift, 3), "Load 32   Speed x6") << "while an ad lets him hurry";
}
