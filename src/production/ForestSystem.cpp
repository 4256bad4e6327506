#include "production/ForestSystem.hpp"

#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

void ForestSystem::AddForest(int forestidx) {
  auto& forests = GameRoot::UserData().CurMode->StageData.PurchaseForestList;
  if (!forests.find([&](auto& one) { return one.ForestIndex == forestidx; })) forests.add(forestidx, 1);
}
