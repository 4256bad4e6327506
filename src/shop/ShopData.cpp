/*
 * Keeps the counters of what the player took from the shop, and the clocks of the offers that are
 * running. Main sawmill, event and village have separate fields, and the accessors choose among
 * them by the place given or the one being played. The counters are refilled from outside, by
 * ShopSystem::ResetTimer(), while the methods here count them down and stamp the time.
 * shopRecord() hands out the one record that belongs to the player.
 */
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
  // Without a row or a time of at least a minute, EndTime stays unset, which isOver() reads as an
  // offer without end.
  if (!package || package->time < 1) return;
  EndTime = StartTime.plusMinutes(package->time);
  Update();
}

void PackageData::Update(int mostSeconds) {
  double seconds = EndTime.secondsSince(TimeSystem::GetCurTime());
  // The upper bound is raised to at least 0 because std::clamp needs its bounds in order. With 90
  // seconds to go and a cap of 60 it stores 60; with 0.6 to go the cast gives 0, and the offer is
  // over.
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
  // The pause before the next ticket is counted from this time, and the daily refill looks at it
  // too.
  AdMiniGameCoinChargeTime = TimeSystem::GetCurTime();
}

PackageData* ShopData::startedOffer(int package) const {
  return activePackageDatas.find([package](auto& offer) { return offer.PackageIdx == package; });
}
void ShopData::forgetOffer(int package) {
  // Goes from the back so that a removal doesn't shift entries that are still to be looked at;
  // duplicates go as well.
  for (size_t i = activePackageDatas.size(); i-- > 0;)
    if (activePackageDatas[i].PackageIdx == package) activePackageDatas.removeAt(i);
}

engine::Property<int>& ShopData::boxesForTickets() { return GameRoot::isEvent() ? SeasonalAdBoxCount : AdBoxCount; }
GameTime& ShopData::boxChargeTime() { return GameRoot::isEvent() ? SeasonalAdBoxChargeTime : AdBoxChargeTime; }
int& ShopData::freeBoxesTaken() { return GameRoot::isEvent() ? SeasonalDailyFreeBoxCnt : DailyFreeBoxCnt; }

// Count and time must come from the same sawmill, so both go through accessors that ask whether
// the event is being played.
void ShopData::DecreaseADCnt() {
  auto& count = boxesForTickets();
  count = count - 1;
  boxChargeTime() = TimeSystem::GetCurTime();
}

bool& ShopData::boostReward(GameType place) {
  if (place == GameType::Village) return VillageBoostReward;
  return place == GameType::Event ? SeasonalBoostReward : BoostReward;
}
int& ShopData::boostGiftCnt(GameType place) {
  if (place == GameType::Village) return VillageBoostGiftCnt;
  return place == GameType::Event ? SeasonalBoostGiftCnt : BoostGiftCnt;
}

void ShopData::ResetBoost(GameType gameType) {
  boostReward(gameType) = false;
  boostGiftCnt(gameType) = 0;
  // Runs last, so that whoever listens finds the gift and its count already cleared.
  OnResetBoost.run(gameType);
}
void ShopData::RewardBoost() { boostReward(GameRoot::CurGameType) = true; }
void ShopData::AddBoostAds() { ++boostGiftCnt(GameRoot::CurGameType); }
int ShopData::boostGifts() { return boostReward(GameRoot::CurGameType) ? 0 : boostGiftCnt(GameRoot::CurGameType); }

void ShopData::VillageSubtraction(int idx) {
  if (idx >= 0 && idx < int(VillageManagerPurchaseCnt.size())) --VillageManagerPurchaseCnt[idx];
}

// Candidates are the opened production managers with an index up to 999. Each slot draws one of
// them; with two candidates the first two slots are filled and the third becomes -1 in both lists.
void ShopData::SetVillageReset() {
  auto& cards = Tables::GetTable<Quenfel::ManagerCard>();
  std::vector<int> managers;
  for (auto& owned : GameRoot::UserData().mainData->ManagerCardData) {
    auto* card = cards.GetData(owned.ManagerIdx);
    if (owned.ManagerIdx <= 999 && owned.IsOpen() && card && card->category == Config::ManagerCategory::Production)
      managers.push_back(owned.ManagerIdx);
  }
  // The record may hold lists of another length; the loop below writes to three entries of each.
  VillageManagerSlots.resize(3, -1);
  VillageManagerPurchaseCnt.resize(3, -1);
  for (int slot = 0; slot < 3; ++slot) {
    if (managers.empty()) {
      VillageManagerSlots[slot] = VillageManagerPurchaseCnt[slot] = -1;
    } else if (auto* row = Tables::GetTable<VillageShop>().GetData(slot + 1)) {
      auto drawn = managers.begin() + Random::between(0, int(managers.size()));
      VillageManagerSlots[slot] = *drawn;
      VillageManagerPurchaseCnt[slot] = row->puchase_limit;
      // A drawn manager leaves the list, so the next slot can't draw the same entry again.
      managers.erase(drawn);
    }
  }
}

ShopData& shopRecord() { return *GameRoot::UserData().ShopData; }
