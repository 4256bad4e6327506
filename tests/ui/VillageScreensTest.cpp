/*
 * Types names into the village's name popup and picks statues in the pedestal panel, then compares
 * the saved village record with what was typed or clicked. Both tests go the player's way, through
 * keys and buttons, and write to the record directly only to prepare a case.
 */
#include "engine/ui/Input.hpp"
#include "ui/GameScreen.hpp"
#include "village/pages/PopupBottomSlotVillageStatue.hpp"
#include "village/pages/PopupInputNameVillage.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

#include <algorithm>

using VillageScreens = GameScreen;

TEST_F(VillageScreens, TheNameIsShortAndNeverEmpty) {
  // A name holds twelve characters, counted as letters and not as bytes: thirteen umlauts become
  // twelve. Spaces at the ends go after the cut as well, so "Cat Town by " loses its last one.
  // What is empty by then becomes "Meowville".
  struct {
    const char *typed, *name;
  } cases[] = {{"", "Meowville"},
               {"   ", "Meowville"},
               {"  Cat Town ", "Cat Town"},
               {"Cat Town by the sea", "Cat Town by"},
               {"Äown\2\2\2\bT\6\6\6\6s", "Towns"},
               {"Long Street.\2\2x", "Long Street."},
               {"ÄÖÜÄÖÜÄÖÜÄÖÜÄ", "ÄÖÜÄÖÜÄÖÜÄÖÜ"}};
  for (auto& [typed, name] : cases) {
    villageRecord().villageName.reset();
    ui.OpenUI<PopupInputNameVillage>();
    run(1);
    engine::Input::current().type(std::string(typed) + '\n');
    run(1);
    EXPECT_EQ(villageRecord().villageName, name) << typed;
    EXPECT_EQ(ui.GetOpenPopupCount(), 0);
  }
}

TEST_F(VillageScreens, OnlyStatuesOfTheirOwnersStandOnPedestals) {
  auto& pedestal = villageRecord().VillageStatueDict.add(2, 2, 1);
  VillageSystem::AddStatue(1, true);
  VillageSystem::AddStatue(2, false);
  auto& panel = show(engine::Prefab::load(PopupBottomSlotVillageStatue::path.path));
  panel.get<PopupBottomSlotVillageStatue>()->Init(2);
  auto buttons = panel.below<ItemVillageStatueBtn>();
  ASSERT_EQ(buttons.size(), 5u);
  // Two of the five statues are owned, so three buttons are marked as missing.
  EXPECT_EQ(std::ranges::count(buttons, true, [](auto* button) { return button->NoHas->activeSelf(); }), 3);

  // Buttons count from 0 and statues from 1: this is statue 3, which nobody has given the player,
  // so the pedestal keeps statue 1.
  buttons[2]->OnClickBtn();
  EXPECT_EQ(pedestal.statueindex, 1);
  EXPECT_TRUE(buttons[1]->reddot->activeSelf());
  buttons[1]->OnClickBtn();
  EXPECT_EQ(pedestal.statueindex, 2);
  EXPECT_TRUE(buttons[1]->Selected->activeSelf());
  EXPECT_FALSE(buttons[1]->reddot->activeSelf());
}
