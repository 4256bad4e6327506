// What UserDataSystem grants and counts.
#include "events/EventData.hpp"
#include "game/CurrencyFlight.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

// --- currencies ---

void UserDataSystem::SyncHUDCurrency(int currencyID) {
  using Id = Config::CurrencyID;
  // A negative id stands for all currencies that are tested through this.
  auto wanted = [&](Id id) { return currencyID == id || currencyID < 0; };
  // Whatever is in flight at this moment is held back, so a CurrencyFlight must exist before the
  // HUD is synced, or the counter shows the full amount at once.
  auto landed = [this](Id id) { return CurrencyFlight::landed(id, amountOf(id)); };
  if (wanted(Id::Money)) HUDMoney = landed(Id::Money);
  if (wanted(Id::Cash)) HUDCash = landed(Id::Cash).toInt();
  if (wanted(Id::Material)) HUDMaterial = landed(Id::Material).toInt();
  if (wanted(Id::Nail)) HUDNail = landed(Id::Nail).toInt();
  if (wanted(Id::Paint)) HUDPaint = landed(Id::Paint).toInt();
  if (wanted(Id::BuildCoin)) HUDBuildCoin = landed(Id::BuildCoin).toInt();
  // Ads tickets and village coins compare the id directly, so a negative id leaves their counters
  // alone.
  if (currencyID == Id::AdsTicket) HUDAdsTicket = landed(Id::AdsTicket).toInt();
  if (currencyID == Id::VillageCoin) HUDVillageCoin = landed(Id::VillageCoin);
}

// None means the sawmill being played. Village has no data set of its own and gets the main one,
// like Main.
IUserDataMode& UserDataSystem::modeOf(GameType mode) {
  if (mode == GameType::None) return *CurMode;
  if (mode == GameType::Event) return *eventData;
  return *mainData;
}

// Money and Material come from the sawmill being played, while LumberStar is read from the main
// one wherever the player is.
BigInteger UserDataSystem::amountOf(Config::CurrencyID currency) const {
  using Id = Config::CurrencyID;
  switch (currency) {
    case Id::Money:
      return CurMode->Money;
    case Id::Cash:
      return Cash.get();
    case Id::Material:
      return CurMode->Material.get();
    case Id::Nail:
      return WorkSpaceData->NailProperty.get();
    case Id::Paint:
      return WorkSpaceData->PaintProperty.get();
    case Id::BuildCoin:
      return BuildCoin.get();
    case Id::AdsTicket:
      return AdsTicket.get();
    case Id::LumberStar:
      return mainData->LumberPassData.LumberStarProperty.get();
    case Id::MiniGameTicket:
      return userEventData->MinigameTicket.get();
    case Id::VillageCoin:
      return VillageData->VillageCoinProperty;
    case Id::OneTimeCoin:
      return 0;
  }
  // Reached by numbers that are no enumerator, since a cast from int can produce them.
  return 0;
}

// The mode matters for Money and Material alone; the other currencies exist once for the player.
void UserDataSystem::grantCurrency(int currencyID, const BigInteger& amount, GameType mode) {
  // The sum is made as a BigInteger and turned into an int only at the end.
  auto raise = [&](engine::Property<int>& currency) { currency = (amount + currency.get()).toInt(); };
  auto raiseBig = [&](engine::Property<BigInteger>& currency) { currency = currency + amount; };
  switch (Config::CurrencyID(currencyID)) {
    case Config::CurrencyID::Money:
      return raiseBig(modeOf(mode).Money);
    case Config::CurrencyID::Cash:
      return raise(Cash);
    case Config::CurrencyID::Material:
      return raise(modeOf(mode).Material);
    case Config::CurrencyID::Nail:
      return raise(WorkSpaceData->NailProperty);
    case Config::CurrencyID::Paint:
      return raise(WorkSpaceData->PaintProperty);
    case Config::CurrencyID::BuildCoin:
      return raise(BuildCoin);
    case Config::CurrencyID::AdsTicket:
      return raise(AdsTicket);
    case Config::CurrencyID::LumberStar:
      return raise(mainData->LumberPassData.LumberStarProperty);
    case Config::CurrencyID::MiniGameTicket: {
      auto& tickets = userEventData->MinigameTicket;
      // A negative amount cannot push the tickets below zero: 2 tickets and -5 give 0. The other
      // currencies have no such floor here.
      tickets = std::max(0, (amount + tickets.get()).toInt());
      return;
    }
    case Config::CurrencyID::VillageCoin:
      return raiseBig(VillageData->VillageCoinProperty);
    case Config::CurrencyID::OneTimeCoin:
      return;  // the event's: OneTimeEventSystem counts them
  }
}

// --- rewards ---

void UserDataSystem::grantItem(int itemIdx, int count) {
  // An item that is used up keeps its entry with count 0, because AddCount() stops there. Taking
  // away an item that was never held creates no entry.
  if (auto* item = ItemData.find([&](auto& owned) { return owned.ItemIdx == itemIdx; }))
    item->AddCount(count);
  else if (count > 0)
    ItemData.add(itemIdx, count);
}

// Goes by the sawmill being played, whereas SetReward() chooses the list by the mode it is given.
engine::RecordList<ItemData>& UserDataSystem::items() {
  return GameRoot::isEvent() ? userEventData->ItemData : ItemData;
}

// Grants first, then saves, and syncs the HUD last, so the counter reads the new amount.
void UserDataSystem::SetReward(Config::RewardType rewardType, int rewardIdx, const BigInteger& rewardCnt,
                               bool hudRefresh, GameType mode) {
  using Type = Config::RewardType;
  switch (rewardType) {  // no default: the compiler names a kind that is missing
    case Type::Currency:
      grantCurrency(rewardIdx, rewardCnt, mode);
      break;
    case Type::Box:
    case Type::TimeTrevel:
      mode == GameType::Event ? userEventData->AddSeasonalItem(rewardIdx, rewardCnt.toInt())
                              : grantItem(rewardIdx, rewardCnt.toInt());
      break;
    case Type::WorkerSkin:
      // A skin is owned once; getting it again changes nothing.
      if (!IsHasSkinIdx(rewardIdx)) HasSkinIdxs.add(rewardIdx);
      break;
    case Type::Manager:
    case Type::Card:
    case Type::TreeCard:
    case Type::NoAds:
      // These kinds belong to other systems, which register through grantThrough(). Until one has
      // done so, its reward has no effect, and no error is raised.
      if (auto granter = granters_.find(rewardType); granter != granters_.end())
        granter->second(rewardIdx, rewardCnt.toInt(), mode);
      break;
    case Type::Package:
    case Type::MultiRevenue:
    case Type::ChapterPass:
      break;  // the shop's: ShopSystem::grantPackage
  }
  Save(false);
  if (hudRefresh) SyncHUDCurrency(rewardIdx);
}

void UserDataSystem::grantThrough(Config::RewardType type,
                                  std::function<void(int idx, int count, GameType mode)> grant) {
  // One function for each kind: registering again replaces the earlier one.
  granters_[type] = std::move(grant);
}

// --- costumes ---

// It gets the first free number.
void UserDataSystem::AddCostume(int costumeIdx, int grade, int level) {
  // With numbers 1 and 3 taken, the new costume becomes 2. The number of a costume that is gone
  // can therefore be given out again, so nothing should hold on to it.
  auto owned = [this](int idx) { return CostumeData.find([idx](auto& costume) { return costume.Idx == idx; }); };
  int idx = 1;
  while (owned(idx)) ++idx;
  CostumeData.add(costumeIdx, grade, level).Idx = idx;
}

// Takes the costume's own number, not its costumeIdx. A number that is not owned or is already
// worn leaves the list unchanged.
void UserDataSystem::EquipCostume(int idx) {
  bool owned = CostumeData.find([idx](auto& costume) { return costume.Idx == idx; });
  if (owned && !EquipCostumes.contains(idx)) EquipCostumes.add(idx);
}

// --- items of earlier versions ---

void UserDataSystem::FixItemData() {
  // No new number is also an old one, so a list that has been converted passes through a second
  // time with the same numbers.
  static const std::unordered_map<int, int> newNumbers = {{10001, 1},  {10002, 2}, {10003, 3}, {10005, 4}, {10006, 5},
                                                          {10004, 6},  {201, 7},   {202, 8},   {203, 9},   {10007, 10},
                                                          {10011, 11}, {204, 12},  {205, 13},  {206, 14}};
  std::vector<std::pair<int, int>> fixed;  // number and count
  for (auto& item : ItemData) {
    auto renamed = newNumbers.find(item.ItemIdx);
    int number = renamed == newNumbers.end() ? item.ItemIdx : renamed->second;
    // The number was already settled by an earlier entry, which keeps the new list free of
    // duplicates.
    if (std::ranges::count(fixed, number, &std::pair<int, int>::first)) continue;
    int count = 0;
    // Entries for the same item are not added up; the larger count wins. For 10001 with 3 followed
    // by 1 with 5, the result is a single item 1 with 5.
    for (auto& same : ItemData)
      if (same.ItemIdx == number || same.ItemIdx == item.ItemIdx) count = std::max(count, same.ItemCount());
    fixed.emplace_back(number, count);
  }
  // Cleared only now, as both loops above read from it.
  ItemData.clear();
  for (auto [number, count] : fixed) ItemData.add(number, count);
}

// --- counters ---

std::string UserDataSystem::recordText(Config::RecordKeys key, const std::string& argument) {
  using Keys = Config::RecordKeys;
  // Just these three keys have a record for each argument, named with "_" and the argument at the
  // end. For all others the argument is ignored and one record serves every call.
  bool one = key != Keys::SeasonalMissionClear && key != Keys::NewAbility && key != Keys::WorkserSkinReddot;
  std::string name(Config::recordName(key));
  return one ? name : name + "_" + argument;
}

std::string UserDataSystem::recordText(Config::RecordCountKeys key, const std::string& argument) {
  using Keys = Config::RecordCountKeys;
  // The same naming for counters, with their own three keys that are split by argument.
  bool one = key != Keys::BuyInAppCash && key != Keys::GetSkinADCount && key != Keys::GameShareCount;
  std::string name(Config::recordName(key));
  return one ? name : name + "_" + argument;
}

void UserDataSystem::SetRecordValue(Config::RecordKeys key, int value, const std::string& argument) {
  // add() gives the entry to write to, so the first call for a name needs no preparation.
  RecordValue.add(recordText(key, argument)) = value;
  Save(false);
}

int UserDataSystem::GetRecordValue(Config::RecordKeys key, const std::string& argument) const {
  auto* value = RecordValue.find(recordText(key, argument));
  // A missing record gives -1, which tells it apart from a stored 0. Missing counters give 0
  // instead.
  return value ? *value : -1;
}

namespace {

// The event's sawmill counts for itself.
Config::RecordCountKeys ofThisSawmill(Config::RecordCountKeys key) {
  using Keys = Config::RecordCountKeys;
  // Adding and reading both pass through here, so callers use the plain key in either sawmill.
  // During the event three keys are exchanged for their Seasonal ones; the rest are shared.
  if (!GameRoot::isEvent()) return key;
  if (key == Keys::TreeCarryCnt) return Keys::SeasonalTreeCarryCnt;
  if (key == Keys::ProductionClearCnt) return Keys::SeasonalProductionClearCnt;
  if (key == Keys::OrderClearCnt) return Keys::SeasonalOrderClearCnt;
  return key;
}

}  // namespace

void UserDataSystem::AddRecordCount(Config::RecordCountKeys key, int count, const std::string& argument) {
  // Counting does not save by itself, unlike SetRecordValue().
  RecordCount.add(recordText(ofThisSawmill(key), argument)) += count;
}

int UserDataSystem::GetRecordCount(Config::RecordCountKeys key, const std::string& argument) const {
  auto* count = RecordCount.find(recordText(ofThisSawmill(key), argument));
  return count ? *count : 0;
}

void UserDataSystem::ResetRecordCount(Config::RecordCountKeys key, const std::string& argument) {
  // Takes the key literally, without ofThisSawmill(), so the Seasonal keys name the event's
  // counters here. A counter that does not exist is not created.
  if (int* count = RecordCount.find(recordText(key, argument))) *count = 0;
}
