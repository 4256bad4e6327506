#include "managers/CardBoxReward.hpp"

#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "stage/InGameSystem.hpp"

void GrantCardBox(int product, const std::vector<Config::RewardItemData>& rewards) {
  GameRoot::LumberPassSystem().CheckToLumberMissionToCrate(product);
  auto& missions = GameRoot::MissionSystem();
  if (GameRoot::CurGameType == GameType::Main)
    missions.AddPassiveQuestTypeValueToCrate(1);
  else
    missions.AddActiveQuestTypeValue(MissionSystem::BoxesOpened, 1, -1);
  for (auto& reward : rewards)
    GameRoot::UserData().SetReward(Config::RewardType(reward.rewardType), reward.rewardIdx, reward.rewardValue, true);
}

void ShowCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose) {
  bool isSeen = GameRoot::InGameSystem().CurInGame && !OnCardBoxOpened.empty();
  isSeen ? OnCardBoxOpened.run(product, rewards, onClose) : onClose();
}

void OpenCardBox(int product, const std::vector<Config::RewardItemData>& rewards, engine::Callback<> onClose) {
  GrantCardBox(product, rewards);
  ShowCardBox(product, rewards, std::move(onClose));
}
