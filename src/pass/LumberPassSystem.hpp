// The season pass. Whatever the player does earns lumber stars, stars raise the rank, and each rank pays: one reward
// for everybody, a second one for owners of the premium pass. New missions come every day, and a new season follows the
// old one. LumberPassData keeps all of it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/Config.hpp"
#include "framework/GameTime.hpp"

#include <optional>
#include <vector>

class LumberPassData;
namespace Quenfel {
struct LumberPassData;
}

class LumberPassSystem : public engine::Tracked {
public:
  // Seconds until the next missions and the next season; -1 before the first second, or when the season never ends.
  engine::Property<int> MissionResetRemindTime = -1, PassResetRemindTime = -1;
  engine::Property<int> RankUpProperty;  // how often stars have raised the rank in this run
  GameTime ResetTimeToMission;           // Spare
  GameTime ResetTimeToPass;
  engine::Hook<> OnNewRecords;  // the missions, or the whole season, are others now

  void Create();  // a season begins
  void Init();
  void UpdateOneSecond();

  // --- the season: LumberPassSystem.cpp ---
  void ResetToPass(GameTime prevStart);  // ends the one that began then, whatever is left of it
  static int starsPerRank();
  static int lastRank();

  float starPrice() const;                                    // of the stars for one rank, in gems
  bool PurchaseStars(std::optional<engine::Vec2> from = {});  // false: too few gems. They fly from this pixel

  // --- what the ranks pay: PassRewards.cpp ---
  struct Reward : Config::RewardItemData {
    bool isSpecial = false;
  };
  std::optional<Reward> rewardOf(const Quenfel::LumberPassData& tier, bool isPremium) const;  // some have none
  bool claim(int tier, bool isPremium);                                                       // once
  bool CheckToNotification() const;                                       // something can be claimed
  std::vector<int> claimable(bool isPremium) const;                       // tiers
  std::vector<Config::RewardItemData> GetToRepresentativeReward() const;  // six that speak for the premium pass
  int GetToLumberPremiumPassReward(int productIdx, int type) const;       // all of one thing that it brings

  void SetForceShowPackage();  // the special offer follows when the player leaves the page

  // --- missions, by their numbers in the table: LumberPassMissions.cpp ---
  void CheckToLumberMission(int missionIdx, const BigInteger& value);  // the player did this much of it
  void CheckToLumberMissionToOrder();                                  // an order was collected
  void CheckToLumberMissionToCrate(int shopIndex, int boxes = 1);      // card boxes were opened

private:
  void beginSeason();
  void createTiers();
  void repairTiers();
  bool endSeasonInTime();
  void follow();
  void turnIntoRanks(int stars);
  void offerAt(int rank) const;
  void unlockTiers();
  void GetToReward() const;
  void ResetToPackageData(int pid);

  void CreateToMission();
  void ResetTimerToMission();
  void SubscribeToMissionInfo();
  void completeFreeMission();

  engine::Subscriptions disposables, missionDisposables;
};
