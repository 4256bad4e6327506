// The shop's counters and the offers that are running.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Collections.hpp"
#include "engine/RecordList.hpp"
#include "engine/Ref.hpp"
#include "framework/GameTime.hpp"
#include "game/GameType.hpp"

#include <limits>

// One offer that ends after a while.
class PackageData : public engine::Tracked {
public:
  const int PackageIdx;
  GameTime StartTime, EndTime;
  engine::Property<int> RemainTimeProperty;  // seconds
  engine::Property<int> BuyCntProperty;

  PackageData(int packageIdx, GameTime startTime);
  void Create();
  void Update(int mostSeconds = std::numeric_limits<int>::max());               // what it belongs to may end sooner
  bool isOver() const { return EndTime.ticks != 0 && RemainTimeProperty < 1; }  // many have no end
  void BuyPackage();                                                            // Spare
};

class ShopData {
public:
  engine::RecordList<PackageData> activePackageDatas;
  PackageData* startedOffer(int package) const;  // it may be over; null when it never began
  void forgetOffer(int package);
  engine::ObservableList<int> PurchasePackages;
  engine::Property<GameTime> DailyBuyTime;  // Spare
  GameTime LoginShowPopupTime;              // Spare
  int LoginShowPopupLastIdx = 0;            // Spare

  // Boxes, gems and mini-game coins for an ad: what is left and when the last one was taken.
  GameTime AdBoxChargeTime;
  engine::Property<int> AdBoxCount;
  GameTime AdMiniGameCoinChargeTime;
  engine::Property<int> AdMiniGameCoinCount;
  GameTime SeasonalAdBoxChargeTime;
  engine::Property<int> SeasonalAdBoxCount;
  GameTime FreeGemResetTime;
  int FreeGemCnt = 1;
  engine::Property<bool> FreeGemProperty;  // Spare

  // The gift for watching several boost ads.
  int BoostGiftCnt = 0, SeasonalBoostGiftCnt = 0, VillageBoostGiftCnt = 0;
  bool BoostReward = false, SeasonalBoostReward = false, VillageBoostReward = false;
  GameTime VillageBoostRewardResetTime;
  bool NoAdsFirstSale = false;

  GameTime DailyFreeBoxResetTime, DailyMiniGameCoinResetTime;
  int DailyFreeBoxCnt = 0;
  GameTime SeasonalDailyFreeBoxResetTime;
  GameTime SeasonalDailyMiniGameCoinResetTime;  // Spare
  int SeasonalDailyFreeBoxCnt = 0;
  int DailyMiniGameCnt = 0;

  // The village shop's manager cards: -1 for an empty slot.
  std::vector<int> VillageManagerSlots = {-1, -1, -1};
  std::vector<int> VillageManagerPurchaseCnt = {-1, -1, -1};
  GameTime VillageManagerResetTime;

  // Of the sawmill that is being played.
  engine::Property<int>& boxesForTickets();  // left today
  GameTime& boxChargeTime();
  int& freeBoxesTaken();

  void ResetADCnt(int maxCnt, int type);  // type 0: of the main sawmill, else of the event
  void ReSetMiniGameAdCnt(int maxCnt) { AdMiniGameCoinCount = maxCnt; }
  void DecreaseMiniGameADCnt();
  void DecreaseADCnt();
  void ResetFreeGemCnt(int maxCnt) { FreeGemCnt = maxCnt; }
  void DecreaseFreeGemCnt() { --FreeGemCnt; }

  bool& boostReward(GameType place);  // whether the gift was taken there
  int& boostGiftCnt(GameType place);  // ads watched for it
  void ResetBoost(GameType gameType);
  engine::Hook<GameType> OnResetBoost;  // the HUD looks at the gift again
  void RewardBoost();                   // Spare
  void AddBoostAds();
  int boostGifts();  // ads watched for it where the player is; 0 once it was taken

  void VillageSubtraction(int idx);
  void SetVillageReset();  // draws three managers for the village shop
};

ShopData& shopRecord();  // the player's
