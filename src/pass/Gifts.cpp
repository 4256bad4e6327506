/*
 * Hands out a list of rewards, with a show in give and silently in giveQuietly. Both draw cards of
 * a kind into managers, set aside the boxes that are opened here and grant the rest through
 * SetReward. The contents of boxes are drawn separately: give passes them to OpenCardBox,
 * giveQuietly grants them itself.
 */
#include "pass/Gifts.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/RewardEffects.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "pass/LumberPassSystem.hpp"

#include <map>

using Type = Config::RewardType;
using Item = Config::ItemId;
using Product = Config::ShopProductIdx;

// Nothing else opens these boxes: nobody keeps one.
static int productOf(const Config::RewardItemData& reward) {
  // 0 means that the reward is not opened here. Boxes of other kinds also give 0 and are granted
  // like ordinary rewards.
  if (reward.rewardType != Type::Box) return 0;
  return reward.rewardIdx == Item::RareWoodBox   ? Product::RareWoodBox
         : reward.rewardIdx == Item::EpicWoodBox ? Product::EpicWoodBox
         : reward.rewardIdx == Item::LegendBox   ? Product::LegendBox
                                                 : 0;
}

static void append(Gifts::List& list, const Gifts::List& more) { list.insert(list.end(), more.begin(), more.end()); }

static Gifts::List drawBoxes(const Config::RewardItemData& boxes) {
  Gifts::List drawn;
  // The value is the number of boxes: 3 draws three times and joins the results.
  for (int i = 0; i < boxes.rewardValue.toInt(); ++i)
    append(drawn, ProjectUtility::GetRandomGachaListByBox(boxes.rewardIdx));
  return drawn;
}

static void grant(const Gifts::List& rewards) {
  for (auto& reward : rewards)
    GameRoot::UserData().SetReward(Type(reward.rewardType), reward.rewardIdx, reward.rewardValue, true);
}

// Cards of a kind become the managers that are drawn.
static Gifts::List withoutBoxes(const Gifts::List& rewards) {
  Gifts::List all;
  for (auto& reward : rewards) {
    if (reward.rewardType == Type::Card)
      for (auto& card : ProjectUtility::GetRandomManagerCard(reward.rewardIdx, reward.rewardValue.toInt()))
        all.push_back({Type::Manager, card.rewardIdx, card.rewardValue});
    else if (!productOf(reward))
      all.push_back(reward);
  }
  return all;
}

void Gifts::give(const List& rewards) {
  // Drawing is random, so it is done once and the same list is granted and shown.
  List shown = withoutBoxes(rewards);
  grant(shown);
  // Two rewards with the same box share one entry and so one opening.
  std::map<int, List> boxes;  // by their product
  for (auto& reward : rewards)
    if (int product = productOf(reward)) append(boxes[product], drawBoxes(reward));
  // The list is captured by copy because the callback may run after give has returned.
  engine::Callback<> showTheRest{&GameRoot::LumberPassSystem(), [shown] {
                                   if (!shown.empty()) ProjectUtility::PlayRewardEffect(shown);
                                 }};
  if (boxes.empty()) return showTheRest();
  // Only the first product carries the callback, so the other rewards are shown once, however many
  // kinds of boxes there are.
  for (auto& [product, drawn] : boxes)
    OpenCardBox(product, drawn, product == boxes.begin()->first ? showTheRest : engine::Callback<>());
}

void Gifts::giveQuietly(const List& rewards) {
  grant(withoutBoxes(rewards));
  for (auto& reward : rewards)
    if (productOf(reward)) grant(drawBoxes(reward));
}
