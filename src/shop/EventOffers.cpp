// Offers of the event's sawmill. Most begin when a machine is built there.
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>

using Package = Config::EventPackageIdx;
using Location = ShopSystem::InAppPurchaseLocation;

static const Quenfel::PackageDataData* rowOf(int pid) { return Tables::GetTable<Quenfel::PackageData>().GetData(pid); }
static StageData& eventStage() { return GameRoot::UserData().eventData->StageData; }

// --- what begins them ---

void ShopSystem::SubscribeToOpenPackage() {
  // Pairs of a facility and the package that its building opens: when 10301 is added to the
  // dictionary, PackageEventBoostPack is opened.
  static constexpr std::pair<int, int> byFacility[] = {{10201, Package::PackageEventSpecialOffer},
                                                       {10301, Package::PackageEventBoostPack},
                                                       {10401, Package::PackageEventProPack},
                                                       {10402, Package::PackageEventPowerPack},
                                                       {10403, Package::PackageEventUltimatePack}};
  auto& facilities = eventStage().FacilityDataDic;
  // With no facility yet nothing is subscribed, not even the managers' levels below, so this has
  // to be called once the event's stage has some.
  if (facilities.empty()) return;
  auto& first = *rowOf(Package::PackageEventStarterPack);
  // The starter pack's row names both the facility (condition_idx) and the level
  // (condition_first_value) that open it. The level must match exactly; a higher one does not open
  // it.
  auto follow = [this, wanted = first.condition_first_value](FacilityData& facility) {
    facility.Level.subscribe(disposables, [this, wanted](int level) {
      if (level == wanted) OpenEventPackage(Package::PackageEventStarterPack);
    });
  };
  // The facility may stand already or be built later. Both ways lead to the same follow, so the
  // level is watched in either case.
  if (auto* facility = facilities.find(first.condition_idx)) follow(*facility);
  facilities.onAdd(disposables, [this, follow, wanted = first.condition_idx](int idx, FacilityData& facility) {
    if (idx == wanted) follow(facility);
    for (auto& [built, package] : byFacility)
      if (built == idx) OpenEventPackage(package);
  });
  if (!GameRoot::isEvent()) return;
  static constexpr int levelOfHelp = 3;
  auto helpAt = [this](int manager, void (ShopSystem::*open)()) {
    // The card's level is watched from the moment there is a card. Reaching level 3 opens the hot
    // package; a change to level 4 does nothing.
    ManagerCards::withCard(manager, disposables, [this, open](ManagerCardData& card) {
      card.LevelProperty.onChange(disposables, [this, open](int level) {
        if (level == levelOfHelp) (this->*open)();
      });
    });
  };
  helpAt(1000 + ManagerCards::TruckManagerIdx, &ShopSystem::OpenEventPackageTruckHot);
  helpAt(1000 + ManagerCards::ForkLiftManagerIdx, &ShopSystem::OpenEventPackageForkLiftHot);
}

// --- how they begin ---

static void show(int pid, Location location = Location::popup, engine::Callback<> shown = {}) {
  ShopSystem::OnOffer.run(pid, location, std::move(shown));
}

// True once the player's milestone order has reached the number of reward rows for the current
// theme: with 10 rows, 9 is too few and 10 is enough.
static bool hasMileStones() {
  auto& rewards = Tables::GetTable<SeasonalReward>().DataList();
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  auto steps = std::ranges::count(rewards, theme, &Quenfel::SeasonalRewardData::theme_index);
  return eventRecord().MileStoneOrderProperty >= steps;
}

// Two packages have rules of their own: the lucky wood offer goes to its own method, and the super
// package asks for the milestones instead of a running event. The rest need the event and a number
// from PackageEventSpecialOffer to PackageEventUltimatePack.
void ShopSystem::OpenEventPackage(int pid) {
  if (pid == Package::PackageEventLuckyWoodSpecialOffer) return OpenEventPackageLuckyWoodSpecialOffer(Location::popup);
  if (pid == Package::PackageEventSuperPackage) {
    if (!hasMileStones()) return;
  } else if (!GameRoot::isEvent() || pid < Package::PackageEventSpecialOffer ||
             pid > Package::PackageEventUltimatePack) {
    return;
  }
  // An entry that was begun or a purchase blocks the starter pack, so reaching the level again
  // does not restart its time.
  if (pid == Package::PackageEventStarterPack &&
      (shopRecord().startedOffer(Package::PackageEventStarterPack) ||
       shopRecord().PurchasePackages.contains(Package::PackageEventStarterPack)))
    return;
  // Relies on the order of the package numbers: those after the starter pack, up to the ultimate
  // one, need the facility of their row to stand. This also holds when the package is opened by
  // number and not by building.
  bool needsFacility = pid > Package::PackageEventStarterPack && pid <= Package::PackageEventUltimatePack;
  if (needsFacility && !eventStage().FacilityDataDic.contains(rowOf(pid)->condition_idx)) return;
  begin(pid, TimeSystem::GetCurTime());
  // The record is written by the callback that goes with the popup, not here. The special offer
  // begins without a popup.
  if (pid == Package::PackageEventStarterPack)
    show(pid, Location::popup, [] { GameRoot::UserData().SetRecordValue(Config::RecordKeys::EventStartPackShow, 1); });
  else if (pid != Package::PackageEventSpecialOffer)
    show(pid);
}

// Begins with an empty start time instead of the present one. False means it was bought already,
// and then no popup may follow.
bool ShopSystem::beginLuckyWood() {
  if (shopRecord().PurchasePackages.contains(Package::PackageEventLuckyWoodSpecialOffer)) return false;
  begin(Package::PackageEventLuckyWoodSpecialOffer, {});
  return true;
}
void ShopSystem::OpenEventPackageLuckyWoodSpecialOffer(Location location) {
  if (beginLuckyWood()) show(Package::PackageEventLuckyWoodSpecialOffer, location);
}

void ShopSystem::OpenEventPackageTruckFull() {
  begin(Package::PackageEventTruckPackFull, TimeSystem::GetCurTime());
  show(Package::PackageEventTruckPackFull);
}
void ShopSystem::OpenEventPackageForkLiftFull() {
  begin(Package::PackageEventForkliftPackFull, TimeSystem::GetCurTime());
  show(Package::PackageEventForkliftPackFull);
}

// It takes the place of the full package, unless that was bought.
void ShopSystem::beginHot(int hot, int full) {
  // Both packages are meant for the same driver, so the full one is forgotten before the hot one
  // begins and the two are not offered side by side.
  if (shopRecord().PurchasePackages.contains(full)) return;
  shopRecord().forgetOffer(full);
  begin(hot, TimeSystem::GetCurTime());
  show(hot);
}
void ShopSystem::OpenEventPackageTruckHot() {
  beginHot(Package::PackageEventTruckPackHot, Package::PackageEventTruckPackFull);
}
void ShopSystem::OpenEventPackageForkLiftHot() {
  beginHot(Package::PackageEventForkliftPackHot, Package::PackageEventForkliftPackFull);
}
