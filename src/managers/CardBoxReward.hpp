// A card box that the player opens: everything in it is granted at once, then a page shows it.
#pragma once
#include "engine/Callback.hpp"
#include "framework/Config.hpp"
#include "game/GameType.hpp"

#include <memory>
#include <vector>

class UnseenMoney;

struct OpenedBox {
  using Rewards = std::vector<Config::RewardItemData>;
  int product = 0;  // its row of ShopData
  Rewards rewards;
  Rewards news;  // the cards of it that the player had none of before
  // What the counters leave out until the player has seen it, or nobody is going to show it.
  std::shared_ptr<UnseenMoney> unseen = nullptr;

  bool isNew(const Config::RewardItemData& reward) const;
  void reveal() const;
};

// Shows what was in a box; `onClose` runs when the player has seen it.
using CardBoxPage = engine::Hook<const OpenedBox&, engine::Callback<>>;
inline CardBoxPage OnCardBoxOpened;

// `product` is the box's row of ShopData. The box counts for the season pass and the missions. What is in it belongs to
// this sawmill; None: the one that is played.
OpenedBox GrantCardBox(int product, const std::vector<Config::RewardItemData>& rewards,
                       GameType sawmill = GameType::None);
void ShowCardBox(const OpenedBox& box, engine::Callback<> onClose = {});
// Both at once.
void OpenCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose = {});
