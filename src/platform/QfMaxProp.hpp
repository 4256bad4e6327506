// The way to every ad with a reward. The caller grants its reward when it hears yes; for players without ads it is
// always yes:
//
//   GameRoot::PluginSystem().ADProp.ShowRewardAD(QfMaxProp::AdRewardType::FreeBox, {this, &PageShop::openBox});
//
// The screen is covered until the answer, which comes in a later frame. When it is no, the player has been told why.
#pragma once
#include "engine/Callback.hpp"
#include "framework/GameTime.hpp"
#include "platform/AdKit.hpp"

#include <memory>
#include <optional>
#include <string>

class QfMaxProp : AdReports {
public:
  enum class AdRewardType {  // what the ad is watched for
    None = -1,
    Offline,
    Booster,
    AdSupply,
    FreeBox,
    StarBox,
    FreeGem,
    WorkShopOrderRefresh,
    FreeMiniGame,
    SpecialDelivery,
    VillageBooster,
    VillageSpeed,
    RapidCat,
    AddWood,
    Speed,
    SpeedSale,
    OpenSlotAd,
    SewingCostumeRefresh,
    AttDoubleGem,
    EventContinueBoost,
    BuildSkip,
    NewOrder,
    OrderRevenue,
    SpecialDeliveryBoxOpen,
    SeasonalMinigameReset,
    SeasonalMinigameMoreChance,
    AdSupplyMaterial,
    SkinAdd,
    // Second names of the same numbers; reports use the first.
    UniqueCustomer = OpenSlotAd,
    EndSewingEvent = SewingCostumeRefresh,
    HelperContinue = AttDoubleGem,
    MarcketingCooltimeReset = EventContinueBoost,
    SewingCostumeRefreshResult = BuildSkip
  };
  enum class AdSkipType { Ads, Ticket };  // how a reward was paid for
  static std::string logName(AdRewardType type);

  QfMaxProp();
  ~QfMaxProp() override;

  void InitializeRewardedAds();
  bool IsRewardAdsInit() const { return isRewardAdsinit; }
  bool IsRewardedAd() const;  // one is ready
  void LoadRewardedAd();
  void ShowRewardAD(AdRewardType type, engine::Callback<bool> OnSuccess);
  bool isPending() const { return adType != AdRewardType::None; }
  void Update(float seconds);

  // --- ads between two sawmills: switched off. Spare: the game doesn't use this yet ---
  enum class AdInterType { None = -1, NextStage };
  void InitializeInterstitialAds();
  bool IsInterstitialAds() const { return isInterstitialAds; }
  void LoadInterstitial() { kit_->loadInterstitial(); }
  void ShowInterstitialAD(AdInterType idx);

  // Whether an ad is ready, whenever that changes.
  engine::Hook<bool> listenerRewardedAd;

  // --- what pages do ---
  static inline engine::Hook<const std::string&> OnFailed;  // says why there is no reward: a key
  static inline engine::Hook<> OnNoAdsDue;                  // time to offer a game without ads

private:
  void OnRewardedAdLoadedEvent() override;
  void OnRewardedAdFailedEvent() override;
  void OnRewardedAdFailedToDisplayEvent() override;
  void OnRewardedAdDisplayedEvent() override;
  void OnRewardedAdDismissedEvent() override;
  void OnRewardedAdReceivedRewardEvent() override;
  void OnRewardedAdRevenuePaidEvent(const AdRevenue& revenue) override;

  void show();
  void failAfter(float seconds, const char* why);
  void finish(bool success);
  void onRewardResult();

  std::unique_ptr<AdKit> kit_;
  bool isRewardAdsinit = false, isInterstitialAds = false;
  GameTime adLoadedTime;
  float reload_ = 0;  // seconds until a load is tried again; 0: no need

  // --- the one request that is pending ---
  AdRewardType adType = AdRewardType::None;
  engine::Callback<bool> OnRewardResult;
  bool isWaitingForLoad_ = false;
  float patience_ = 0;  // seconds until it fails; 0: it waits for the player
  std::string why_;     // it would fail: a key
  std::optional<bool> result_;
};
