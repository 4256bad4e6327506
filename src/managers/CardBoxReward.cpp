/*
 * Grants everything in a card box at once, but holds its money back from the counters until the
 * player has seen it. GrantCardBox counts the box for pass and missions, notes which cards are
 * new, grants the rewards and returns an OpenedBox. ShowCardBox hands that to the page. Copies of
 * an OpenedBox share one UnseenMoney, so revealing one reveals all, and the last copy to go
 * reveals what is left.
 */
#include "managers/CardBoxReward.hpp"

#include "game/CurrencyFlight.hpp"
#include "game/PlayedAs.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "production/TreeSystem.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>
#include <iterator>
#include <list>
#include <set>
#include <utility>

class UnseenMoney {
public:
  ~UnseenMoney() { reveal(); }
  void add(int currency, const BigInteger& amount) {
    held_.emplace_back(currency, amount);
    currencies_.insert(currency);
  }
  // The flights are dropped before the counters are synced. The set is emptied by the exchange, so
  // a second call, such as the destructor's, syncs nothing.
  void reveal() {
    held_.clear();
    for (int currency : std::exchange(currencies_, {}))
      if (user_) user_->SyncHUDCurrency(currency);
  }

private:
  std::list<CurrencyFlight> held_;
  std::set<int> currencies_;
  engine::Ref<UserDataSystem> user_ = &GameRoot::UserData();
};

void OpenedBox::reveal() const {
  if (unseen) unseen->reveal();
}

bool OpenedBox::isNew(const Config::RewardItemData& reward) const {
  return std::ranges::any_of(
      news, [&](auto& one) { return one.rewardType == reward.rewardType && one.rewardIdx == reward.rewardIdx; });
}

static bool isUnknown(const Config::RewardItemData& reward) {
  switch (reward.rewardType) {
    case Config::RewardType::Manager:
    case Config::RewardType::Card:
      return !ManagerCardSystem::FindManagerCardData(reward.rewardIdx);
    case Config::RewardType::TreeCard:
      return !TreeSystem::FindTreeSkinData(reward.rewardIdx);
    case Config::RewardType::WorkerSkin:
      return !GameRoot::UserData().IsHasSkinIdx(reward.rewardIdx);
    default:
      return false;
  }
}

OpenedBox GrantCardBox(int product, const std::vector<Config::RewardItemData>& rewards, GameType sawmill) {
  GameRoot::LumberPassSystem().CheckToLumberMissionToCrate(product);
  auto& missions = GameRoot::MissionSystem();
  if (GameRoot::isEvent())
    missions.AddActiveQuestTypeValue(MissionSystem::BoxesOpened, 1, -1);
  else
    missions.AddPassiveQuestTypeValueToCrate(1);
  OpenedBox box{product, rewards, {}, std::make_shared<UnseenMoney>()};
  {
    // Must run before the rewards are granted, or no card would be new any more. The block ends
    // PlayedAs before CurMode is compared below.
    PlayedAs there(sawmill);
    std::ranges::copy_if(rewards, std::back_inserter(box.news), isUnknown);
  }
  auto& user = GameRoot::UserData();
  bool isHere = &user.modeOf(sawmill) == user.CurMode;
  for (auto& reward : rewards) {
    // Only money of the data set being played is held back. A box for the main sawmill opened
    // during the event adds nothing here.
    if (isHere && reward.rewardType == Config::RewardType::Currency)
      box.unseen->add(reward.rewardIdx, reward.rewardValue);
    user.SetReward(Config::RewardType(reward.rewardType), reward.rewardIdx, reward.rewardValue, true, sawmill);
  }
  return box;
}

void ShowCardBox(const OpenedBox& box, engine::Callback<> onClose) {
  bool isSeen = GameRoot::InGameSystem().CurInGame && !OnCardBoxOpened.empty();
  // Without a stage or a page the callback runs at once, so a chain of boxes goes on.
  isSeen ? OnCardBoxOpened.run(box, onClose) : onClose();
}

void OpenCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose) {
  // The box is a temporary: unless the page keeps a copy, its money is revealed when this
  // statement ends.
  ShowCardBox(GrantCardBox(product, rewards), std::move(onClose));
}
