// The one way to hand over what a table or a letter promises. A row says "ten cards of some manager", "two boxes" or
// "the money of an hour"; here the cards are drawn, the boxes that nobody keeps are opened, and all of it is the
// player's at once. Pages show it afterwards, if at all: nothing is lost with a page that never came up.
//
//   auto given = Gifts::grant({{row.reward_type, row.reward_idx, row.value}}, {.sawmill = GameType::Main});
//   GameRoot::UserData().Save(false);
//   Gifts::show(given);
#pragma once
#include "managers/CardBoxReward.hpp"

#include <vector>

namespace Gifts {

using List = std::vector<Config::RewardItemData>;
void add(List& list, const Config::RewardItemData& reward);  // to those of its kind

enum class Opened { LegendBoxes, WoodBoxesToo, AllBoxes };

// What differs from giver to giver.
struct Terms {
  GameType sawmill = GameType::None;    // whose cards, money and boxes these are; None: where the player is
  Opened opened = Opened::LegendBoxes;  // at once; the shop opens the others
  bool isMoneyInMinutes = false;        // money is what that sawmill earns in that many minutes
  bool isOneManager = false;            // all cards of a kind are of one manager; else each is drawn by itself
  bool isCountedNow = true;             // by the HUD; else when a page has shown it
};

struct Given {
  List rewards;                  // without the opened boxes; cards are those of the managers who were drawn
  std::vector<OpenedBox> boxes;  // one of each kind, with everything that was in them

  bool empty() const { return rewards.empty() && boxes.empty(); }
};

Given grant(const List& rewards, Terms terms = {});

void show(const Given& given);  // the boxes one after the other, then everything else side by side
void showBoxes(const std::vector<OpenedBox>& boxes, engine::Callback<> onClose = {});

// Earlier versions put legend boxes among the things that the shop opens, and it knows none.
bool areLegendBoxesLeft();
Given openLeftLegendBoxes();

}  // namespace Gifts
