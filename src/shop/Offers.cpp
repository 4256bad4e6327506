// Offers: packages that are there for a while, or once. Here they begin and end; PackageData says what is in them.
#include "engine/driver/Commands.hpp"
#include "events/EventSystem.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

#include <nlohmann/json.hpp>

using Counts = Config::RecordCountKeys;
using Values = Config::RecordKeys;
using Package = Config::PackageIdx;
using EventPackage = Config::EventPackageIdx;

const std::vector<int> ShopSystem::mainBundles{Package::MainTruckAutoPack, Package::MainForkLiftAutoPack,
                                               Package::MainContractAutoPack, Package::MainSpecialAutoPack};
const std::vector<int> ShopSystem::eventBundles{
    EventPackage::PackageEventTruckPackFull, EventPackage::PackageEventTruckPackHot,
    EventPackage::PackageEventForkliftPackFull, EventPackage::PackageEventForkliftPackHot};

static const Quenfel::PackageDataData* rowOf(int pid) { return Tables::GetTable<Quenfel::PackageData>().GetData(pid); }
static bool isMain() { return GameRoot::CurGameType == GameType::Main; }
static bool isAmong(const std::vector<int>& packages, int pid) { return std::ranges::count(packages, pid) > 0; }

// Null if the offer was not begun or is forgotten. One whose time is over but which is kept is
// still found.
static PackageData* started(int pid) { return shopRecord().startedOffer(pid); }

// --- what runs ---

bool ShopSystem::IsPurchasePackagesContains(int pid) const {
  // A no-ads package counts as bought as soon as NoAds is set, whichever package set it.
  return ProjectUtility::isNoAdsPackage(pid) ? NoAds.get() : shopRecord().PurchasePackages.contains(pid);
}
bool ShopSystem::IsActive(int pid) const { return isAmong(ActivePackages, pid); }
bool ShopSystem::IsNoAdsSaleNow() const { return started(Package::PackageNoads34); }

// Doesn't ask for the time that is left, so renew can also restart a kept offer that has ended.
bool ShopSystem::isOffered(int pid) const { return started(pid) && !IsPurchasePackagesContains(pid); }

PackageData* ShopSystem::GetToTimerPackageData(int pid) const {
  // Null for offers without a time limit as well, so null doesn't mean that the offer is inactive.
  // IsActive is asked first because AssignPackage lists just those packages that have a row.
  return IsActive(pid) && rowOf(pid)->time >= 1 ? started(pid) : nullptr;
}

// Builds the list of visible offers anew from the records, without those that are bought, over or
// have no row. Listeners are told when the list is complete, even if it came out the same.
void ShopSystem::AssignPackage() {
  ActivePackages.clear();
  for (auto& offer : shopRecord().activePackageDatas)
    if (!IsPurchasePackagesContains(offer.PackageIdx) && !offer.isOver() && rowOf(offer.PackageIdx))
      ActivePackages.push_back(offer.PackageIdx);
  OnActivePackages.run();
}

static void followClock(PackageData& offer) {
  auto& events = GameRoot::EventSystem();
  auto* package = rowOf(offer.PackageIdx);
  // An event package follows the event's remaining time while the player has joined; other offers,
  // and those without a row, follow their own.
  bool endsWithEvent = package && package->type_idx == int(GameType::Event) && events.IsJoined();
  endsWithEvent ? offer.Update(events.EventTimeProperty) : offer.Update();
}

// The others are kept, though nobody sees them, until they begin anew.
static bool isForgottenWithItsTime(int pid) {
  // The village's pack waits for the player to be in the village, because forgetting it lets
  // endOffers begin the next one with a popup.
  if (pid == Package::VillageAuto) return GameRoot::CurGameType == GameType::Village;
  return pid == Package::PackageWorkSpaceOffer || pid == Package::PackageNoads52 || pid == Package::PackageNoads34 ||
         pid == Package::PackageStarterPack || isAmong(ShopSystem::mainBundles, pid) ||
         isAmong(ShopSystem::eventBundles, pid);
}

void ShopSystem::endOffers() {
  // Forgetting changes the list that the loop runs over, so the numbers are collected first and
  // removed afterwards.
  std::vector<int> forgotten;
  bool hasEnded = false;
  for (auto& offer : shopRecord().activePackageDatas) {
    int pid = offer.PackageIdx;
    if (IsPurchasePackagesContains(pid)) continue;
    followClock(offer);
    if (!offer.isOver()) continue;
    // A kept offer that is over has left ActivePackages with the first rebuild, so it doesn't
    // cause another one at each later call.
    hasEnded |= IsActive(pid);
    if (isForgottenWithItsTime(pid)) forgotten.push_back(pid);
  }
  for (int pid : forgotten) shopRecord().forgetOffer(pid);
  if (hasEnded) AssignPackage();
  if (isAmong(forgotten, Package::VillageAuto)) CheckVillageAutoPackStack();
}

// --- beginning ---

void ShopSystem::begin(int pid, GameTime start) {
  // The old entry goes first, so a package has one entry and its time starts afresh. The new one
  // is brought up to the clock before AssignPackage asks whether it is over.
  if (!rowOf(pid)) return;
  shopRecord().forgetOffer(pid);
  followClock(shopRecord().activePackageDatas.add(pid, start));
  AssignPackage();
}

void ShopSystem::OpenPackage(int pid, bool availableRepruchase) {
  if (!rowOf(pid)) return;
  // With the purchase still on record AssignPackage would leave the offer out, so a package that
  // can be bought again loses that mark.
  if (availableRepruchase) shopRecord().PurchasePackages.remove(pid);
  begin(pid, TimeSystem::GetCurTime());
}

void ShopSystem::renew(int pid) {
  if (isOffered(pid)) begin(pid, TimeSystem::GetCurTime());
}

static void show(int pid, engine::Callback<> shown = {}) {
  ShopSystem::OnOffer.run(pid, ShopSystem::InAppPurchaseLocation::popup, std::move(shown));
}

// --- bundles for the drivers ---

static void raise(Values record) {
  auto& user = GameRoot::UserData();
  user.SetRecordValue(record, user.GetRecordValue(record) + 1);
}

void ShopSystem::OpenBundlePackage(int pid) {
  if (!isMain()) return;
  OpenPackage(pid, true);
  raise(pid == Package::MainContractAutoPack   ? Values::MainContractAutoOpenCount
        : pid == Package::MainForkLiftAutoPack ? Values::MainForkLiftAutoOpenCount
                                               : Values::MainTruckAutoOpenCount);
  show(pid);
}

// Starting from -1, the first two calls just store 0 and 1. From the third on, times is 2 and the
// real conditions are checked, at every call until the pack opens.
void ShopSystem::CheckBundleSpecialPack() {
  auto& user = GameRoot::UserData();
  if (user.GetRecordValue(Values::IsMainSpecialAutoOpen) != -1) return;
  int times = user.GetRecordValue(Values::MainSpecialAutoOpenCount) + 1;
  if (times <= 1) return user.SetRecordValue(Values::MainSpecialAutoOpenCount, times);
  // The special pack comes after the other three bundles have been opened at least once and while
  // no bundle's time is running.
  for (auto other :
       {Values::MainTruckAutoOpenCount, Values::MainForkLiftAutoOpenCount, Values::MainContractAutoOpenCount})
    if (user.GetRecordValue(other) < 0) return;
  if (std::ranges::any_of(mainBundles, [this](int pid) { return GetToTimerPackageData(pid); })) return;
  OpenBundlePackage(Package::MainSpecialAutoPack);
  // Ends this check for good: the first test above lets it pass only while the record is -1.
  user.SetRecordValue(Values::IsMainSpecialAutoOpen, 1);
}

// Offers the contract bundle one time, from stage 2 on, to a player who has the contract manager's
// card but for whom CheckManagerAuto is still false.
void ShopSystem::leaveOrders() {
  static constexpr int firstStage = 2, manager = ManagerCardSystem::ContractManagerIdx;
  auto& user = GameRoot::UserData();
  bool isNew = user.GetRecordValue(Values::MainContractAutoOpenCount) < 0;
  bool isHired = ManagerCardSystem::FindManagerCardData(manager);
  if (!isMain() || currentStage().StageIdx < firstStage || !isNew || !isHired) return;
  if (GameRoot::ManagerCardSystem().CheckManagerAuto(manager, 0)) return;
  OpenBundlePackage(Package::MainContractAutoPack);
  // OpenBundlePackage has just raised the count from below 0; setting it to 1 keeps isNew false
  // from now on.
  user.SetRecordValue(Values::MainContractAutoOpenCount, 1);
}

// For other packages the manager is 0, and the answer is false without asking the card system.
bool ShopSystem::IsOneMorePack(int pid) const {
  int manager = pid == Package::MainTruckAutoPack      ? ManagerCardSystem::TruckManagerIdx
                : pid == Package::MainForkLiftAutoPack ? ManagerCardSystem::ForkLiftManagerIdx
                : pid == Package::MainContractAutoPack ? ManagerCardSystem::ContractManagerIdx
                                                       : 0;
  return manager && GameRoot::ManagerCardSystem().CheckManagerAuto(manager, 0);
}

// --- the other offers of the sawmill ---

bool ShopSystem::OpenWorkSpacePackage() {
  static constexpr int mostOnOneStage = 3;
  auto& user = GameRoot::UserData();
  // An unset record is below 0 and counts as no opening. The pack opens at 0, 1 and 2 and is
  // refused at 3.
  int times = std::max(0, user.GetRecordValue(Values::MaterialPackOpenCount));
  bool hasBuilt = !workshopRecord().OrderCompleteList.empty();
  if (!isMain() || GetToTimerPackageData(Package::PackageWorkSpaceOffer) || times >= mostOnOneStage || !hasBuilt)
    return false;
  OpenPackage(Package::PackageWorkSpaceOffer, true);
  user.SetRecordValue(Values::MaterialPackOpenCount, times + 1);
  show(Package::PackageWorkSpaceOffer);
  return true;
}

// Once for each player. The HUD shows it.
void ShopSystem::OpenNoAdsTimePackage() {
  // Any of the three packages blocks the sale as long as its entry exists, even if its time is
  // over.
  bool isRunning =
      started(Package::PackageNoadsOrigin) || started(Package::PackageNoads52) || started(Package::PackageNoads34);
  if (NoAds || shopRecord().NoAdsFirstSale || !isMain() || !DefineExtention::plain("no_ads_product_onoff") || isRunning)
    return;
  // Marked as used when it begins, not when it is seen or bought, so a second call does nothing.
  shopRecord().NoAdsFirstSale = true;
  OpenPackage(DefineExtention::plain("noads_package_type") == 1 ? Package::PackageNoads34 : Package::PackageNoads52,
              false);
}

void ShopSystem::OpenSpecialOfferPackage() {
  static constexpr int leastRank = 3;
  auto& user = GameRoot::UserData();
  // The record changes in the popup's callback, not on opening, so the offer counts as new until
  // that callback has run.
  bool isNew = user.GetRecordValue(Values::SpecialOfferPackage) == -1;
  if (!isMain() || passRecord().LumberPassRankPreperty < leastRank || !isNew) return;
  OpenPackage(Package::PackageSpecialOffer, true);
  show(Package::PackageSpecialOffer, [] { GameRoot::UserData().SetRecordValue(Values::SpecialOfferPackage, 2); });
}

void ShopSystem::showSpecialOfferAgain(engine::Callback<> shown) {
  // If the offer was not begun or is bought, nothing is shown and the callback is not run either.
  if (!isOffered(Package::PackageSpecialOffer)) return;
  renew(Package::PackageSpecialOffer);
  show(Package::PackageSpecialOffer, std::move(shown));
}

void ShopSystem::OpenManagementExpert() {
  if (isMain() && GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9))
    OpenPackage(Package::PackageManagementExpert, false);
}

void ShopSystem::OpenStarterPackPackage() {
  if (!isMain()) return;
  OpenPackage(Package::PackageStarterPack, false);
  show(Package::PackageStarterPack, [] { GameRoot::UserData().SetRecordValue(Values::StartPackShow, 1); });
}

// --- of the village ---

bool ShopSystem::CheckOpenVillageStarterPack() {
  // endOffers keeps this entry after its time, so the pack begins once and later calls return
  // false.
  if (started(Package::VillageStarter) || !rowOf(Package::VillageStarter)) return false;
  begin(Package::VillageStarter, {});
  return true;
}
void ShopSystem::OpenVillageAutoPack() {
  GameRoot::UserData().AddRecordCount(Counts::VillageAutoPackCount, 1);
  CheckVillageAutoPackStack();
}
// Packs that were earned while one is running wait as a count. With 2 waiting, the end of the
// running one brings the next through endOffers and leaves 1.
void ShopSystem::CheckVillageAutoPackStack() {
  auto& user = GameRoot::UserData();
  auto* running = GetToTimerPackageData(Package::VillageAuto);
  if (user.GetRecordCount(Counts::VillageAutoPackCount) < 1 || (running && running->RemainTimeProperty > 0)) return;
  OpenPackage(Package::VillageAuto, true);
  user.AddRecordCount(Counts::VillageAutoPackCount, -1);
  show(Package::VillageAuto);
}

// --- by number ---

bool ShopSystem::openOffer(int pid) {
  // Tells whether the number is in the list, not whether the offer opened: a method that finds its
  // conditions unmet still gives true.
  auto openFrom = [pid](std::initializer_list<std::pair<int, void (ShopSystem::*)()>> offers) {
    for (auto& [offer, open] : offers)
      if (offer == pid) return (GameRoot::ShopSystem().*open)(), true;
    return false;
  };
  // The workshop's offer is the one that passes on its own result, so here false can also mean
  // that its conditions are not met.
  if (pid == Package::PackageWorkSpaceOffer) return OpenWorkSpacePackage();
  if (pid == Package::VillageStarter) {
    if (CheckOpenVillageStarterPack()) show(pid);
  } else if (isAmong(mainBundles, pid)) {
    OpenBundlePackage(pid);
  } else if (pid >= EventPackage::PackageEventLuckyWoodSpecialOffer && pid <= EventPackage::PackageEventSuperPackage) {
    OpenEventPackage(pid);
  } else {
    return openFrom({{Package::PackageSpecialOffer, &ShopSystem::OpenSpecialOfferPackage},
                     {Package::PackageNoads52, &ShopSystem::OpenNoAdsTimePackage},
                     {Package::PackageNoads34, &ShopSystem::OpenNoAdsTimePackage},
                     {Package::PackageManagementExpert, &ShopSystem::OpenManagementExpert},
                     {Package::PackageStarterPack, &ShopSystem::OpenStarterPackPackage},
                     {Package::VillageAuto, &ShopSystem::OpenVillageAutoPack},
                     {EventPackage::PackageEventTruckPackFull, &ShopSystem::OpenEventPackageTruckFull},
                     {EventPackage::PackageEventTruckPackHot, &ShopSystem::OpenEventPackageTruckHot},
                     {EventPackage::PackageEventForkliftPackFull, &ShopSystem::OpenEventPackageForkLiftFull},
                     {EventPackage::PackageEventForkliftPackHot, &ShopSystem::OpenEventPackageForkLiftHot}});
  }
  return true;
}

// The error comes for a number that openOffer doesn't know or a workshop offer that is refused;
// other refusals pass silently.
static engine::Command offer{"offer", "PACKAGE", [](const engine::Words& words) {
                               if (!GameRoot::ShopSystem().openOffer(words.whole(0)))
                                 throw engine::CommandError("the game doesn't offer this package now");
                             }};

// Seconds that are left of each running offer.
static engine::StateReport report{"offers", [](auto& into) {
                                    auto& shop = GameRoot::ShopSystem();
                                    for (int pid : shop.ActivePackages) {
                                      // Offers without a time limit have no timer and are reported
                                      // as -1.
                                      auto* timed = shop.GetToTimerPackageData(pid);
                                      into[std::to_string(pid)] = timed ? timed->RemainTimeProperty.get() : -1;
                                    }
                                  }};
