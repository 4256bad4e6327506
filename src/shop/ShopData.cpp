#include "shop/ShopData.hpp"

#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

PackageData::PackageData(int packageIdx, GameTime startTime) : PackageIdx(packageIdx), StartTime(startTime) {
  Create();
}

void PackageData::Create() {
  auto* package = Tables::GetTable<Quenfel::PackageData>().GetData(PackageIdx);
  if (!package || package->time < 1) return;
  EndTime = StartTime.plusMinutes(package->time);
  Update();
}

void PackageData::Update(int mostSeconds) {
  double seconds = EndTime.secondsSince(TimeSystem::GetCurTime());
  RemainTimeProperty = int(std::clamp(seconds, 0.0, double(std::max(0, mostSeconds))));
}

void PackageData::BuyPackage() {
  BuyCntProperty = BuyCntProperty + 1;
  StartTime = GameTime::of(1970, 1, 1);
  RemainTimeProperty = -1;
}

void ShopData::ResetADCnt(int maxCnt, int type) { (type == 0 ? AdBoxCount : SeasonalAdBoxCount) = maxCnt; }

void ShopData::DecreaseMiniGameADCnt() {
  AdMiniGameCoinCount = AdMiniGameCoinCount - 1;
  AdMiniGameCoinChargeTime = TimeSystem::GetCurTime();
}

engine::Property<int>& ShopData::boxesForTickets() { return GameRoot::isEvent() ? SeasonalAdBoxCount : AdBoxCount; }
GameTime& ShopData::boxChargeTime() { return GameRoot::isEvent() ? SeasonalAdBoxChargeTime : AdBoxChargeTime; }
int& ShopData::freeBoxesTaken() { return GameRoot::isEvent() ? SeasonalDailyFreeBoxCnt : DailyFreeBoxCnt; }

void ShopData::DecreaseADCnt() {
  auto& count = boxesForTickets();
  count = count - 1;
  boxChargeTime() = TimeSystem::GetCurTime();
}

void ShopData::ResetBoost(GameType gameType) {
  if (gameType == GameType::Main) {
    BoostReward = false;
    BoostGiftCnt = 0;
  } else if (gameType == GameType::Event) {
    SeasonalBoostReward = false;
    SeasonalBoostGiftCnt = 0;
  } else if (gameType == GameType::Village) {
    VillageBoostReward = false;
    VillageBoostGiftCnt = 0;
  }
  OnResetBoost.run(gameType);
}

void ShopData::RewardBoost() {
  if (GameRoot::CurGameType == GameType::Main) BoostReward = true;
  if (GameRoot::CurGameType == GameType::Event) SeasonalBoostReward = true;
  if (GameRoot::CurGameType == GameType::Village) VillageBoostReward = true;
}

void ShopData::AddBoostAds() {
  if (GameRoot::CurGameType == GameType::Main)
    ++BoostGiftCnt;
  else if (GameRoot::CurGameType == GameType::Village)
    ++VillageBoostGiftCnt;
  else
    ++SeasonalBoostGiftCnt;
}

int ShopData::boostGifts() const {
  switch (GameRoot::CurGameType) {
    case GameType::Main:
      return BoostReward ? 0 : BoostGiftCnt;
    case GameType::Event:
      return SeasonalBoostReward ? 0 : SeasonalBoostGiftCnt;
    case GameType::Village:
      return VillageBoostReward ? 0 : VillageBoostGiftCnt;
    default:
      return 0;
  }
}

void ShopData::VillageSubtraction(int idx) {
  if (idx >= 0 && idx < int(VillageManagerPurchaseCnt.size())) --VillageManagerPurchaseCnt[idx];
}

void ShopData::SetVillageReset() {
  auto& cards = Tables::GetTable<Quenfel::ManagerCard>();
  std::vector<int> managers;
  for (auto& owned : GameRoot::UserData().mainData->ManagerCardData) {
    auto* card = cards.GetData(owned.ManagerIdx);
    if (owned.ManagerIdx <= 999 && owned.IsOpen() && card && card->category == Config::ManagerCategory::Production)
      managers.push_back(owned.ManagerIdx);
  }
  VillageManagerSlots.resize(3, -1);
  VillageManagerPurchaseCnt.resize(3, -1);
  for (int slot = 0; slot < 3; ++slot) {
    if (managers.empty()) {
      VillageManagerSlots[slot] = VillageManagerPurchaseCnt[slot] = -1;
    } else if (auto* row = Tables::GetTable<VillageShop>().GetData(slot + 1)) {
      auto drawn = managers.begin() + Random::between(0, int(managers.size()));
      VillageManagerSlots[slot] = *drawn;
      VillageManagerPurchaseCnt[slot] = row->puchase_limit;
      managers.erase(drawn);
    }
  }
}

ShopData& shopRecord() { return *GameRoot::UserData().ShopData; }
