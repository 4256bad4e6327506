// The shop's day: at one hour of the day everything free or limited is there again. Its pages sell the goods, and
// ShopData keeps what has been taken. It also begins and ends the offers, and grants what is bought in the store.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "framework/ConfigTypes.hpp"
#include "framework/GameTime.hpp"

#include <string>
#include <vector>

class PackageData;

class ShopSystem : public engine::Tracked {
public:
  enum class InAppPurchaseLocation {  // where the player bought something
    none = -1,
    shop,
    popup,
    costume,
    goods,
    hud,
    stall,
    rapidcat,
    treat,
    sewing,
    oth_prod,
    skin
  };
  enum class ShopOpenLocation { hud, gem, town, manager, mission };  // from where the player entered the shop

  engine::Property<bool> NoAds;                                     // bought: no ads any more
  InAppPurchaseLocation curLocation = InAppPurchaseLocation::none;  // Spare
  ShopOpenLocation shopOpenLocation = ShopOpenLocation::hud;

  // --- the day: seconds until what is free or limited is there again; -1 before the first second ---
  engine::Property<int> FreeGemRemindTime = -1, FreeBoxRemindTime = -1, FreeMiniGameTimeProperty = -1;
  engine::Property<int> VillageRemindResetTime = -1;  // stays -1 while the workshop is closed
  engine::Property<int> AdBoxTimeProperty = -1;       // until an ad opens the next card box; below 1: now
  engine::Property<int> AdMiniGameTimeProperty = -1;  // until one brings the next mini-game ticket
  GameTime ResetTime;                                 // when the next day begins

  void Init();
  void UpdateOneSecond();
  void ResetTimer();
  void updateTimes();  // after an ad was watched

  bool isFreeBoxLeft() const;
  bool isAdBoxReady() const;

  // --- the store: StoreGrants.cpp ---
  // Grants at once and saves; `onSuccess` pays what the product holds. Pages ask the player first: askToPurchase().
  void InappPurchase(const std::string& productId, int itemIdx, InAppPurchaseLocation location,
                     const engine::Callback<>& onSuccess);
  // Everything in the package is the player's. `place_log` says where the season pass was bought.
  void grantPackage(int pid, int place_log = 0);
  static std::vector<ConfigTypes::RewardItemData> giftsIn(int pid);  // what that brings at once, to be shown

  // --- offers: Offers.cpp ---
  std::vector<int> ActivePackages;  // running and not bought, in the order of their start
  engine::Hook<> OnActivePackages;  // they have changed
  static const std::vector<int> mainBundles, eventBundles;

  void AssignPackage();  // looks at the running offers anew
  bool IsActive(int pid) const;
  bool isOffered(int pid) const;                      // has begun and isn't bought; its time may be over
  PackageData* GetToTimerPackageData(int pid) const;  // an active offer that ends; null: there is none
  bool IsPurchasePackagesContains(int pid) const;
  bool IsNoAdsSaleNow() const;
  bool IsOneMorePack(int pid) const;  // a bundle whose manager already works by himself is offered again

  bool openOffer(int pid);  // as the game would begin it; false: it never does
  void OpenPackage(int pid, bool availableRepruchase);
  void renew(int pid);  // the time of one that is offered begins anew
  void OpenBundlePackage(int pid);
  void CheckBundleSpecialPack();  // after the other bundles
  void leaveOrders();             // the contract bundle, when the player closes the orders' page
  bool OpenWorkSpacePackage();
  void OpenNoAdsTimePackage();
  void OpenSpecialOfferPackage();
  void showSpecialOfferAgain(engine::Callback<> shown = {});
  void OpenManagementExpert();
  void OpenStarterPackPackage();
  bool CheckOpenVillageStarterPack();
  void OpenVillageAutoPack();
  void CheckVillageAutoPackStack();

  // --- offers of the event: EventOffers.cpp ---
  void OpenEventPackage(int pid);
  void OpenEventPackageTruckFull();
  void OpenEventPackageTruckHot();
  void OpenEventPackageForkLiftFull();
  void OpenEventPackageForkLiftHot();
  void OpenEventPackageLuckyWoodSpecialOffer(InAppPurchaseLocation location);
  bool beginLuckyWood();  // that offer without its popup; false: it was bought

  // What pages do: they show an offer once nothing else is open. The callback runs as it comes up.
  static inline engine::Hook<int, InAppPurchaseLocation, engine::Callback<>> OnOffer;

private:
  void begin(int pid, GameTime start);
  void endOffers();
  void SubscribeToOpenPackage();
  void beginHot(int hot, int full);

  engine::Subscriptions disposables;
};
