/*
 * Turns rows of the manager tables into plain values for one card at one level. The static helpers
 * each read one table, scale its whole numbers to factors and return nothing when there is no row.
 * managerAbilityAt picks the helper by the card's type and wraps the result in the common variant,
 * while the typed getters call their helper directly. Both ways take the player's level from
 * levelOf, unless the caller names a level. productionMultiple and withLegend feed the income
 * calculation and stay with BigInteger amounts.
 */
#include "economy/ManagerAbilities.hpp"

#include "economy/ManagerCards.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"

#include <algorithm>

// A card that is not owned gives 0, or 1 with `next`, so a preview shows what the first level
// would bring.
static int levelOf(int managerIdx, bool next) {
  auto* card = ManagerCards::FindManagerCardData(managerIdx);
  return (card ? card->Level() : 0) + int(next);
}

// The event sawmill has values of its own.
static std::pair<int, int> inThisGame(int level) { return {GameRoot::isEvent(), level}; }

// Empty means that the table has no row for this level; 0 means that the row is there but the
// facility has no column in it. Callers that multiply by the result treat the two differently:
// empty leaves the amount alone, 0 wipes it out.
static std::optional<BigInteger> productionMultipleAt(int facility, int level) {
  auto* stat = Tables::GetTable<ProductionManagerStat>().GetData(inThisGame(level));
  if (!stat) return {};
  static constexpr int columns[] = {101, 102, 201, 202, 203, 301, 302, 303, 401, 402, 403};
  int inMainSawmill = Config::machineKind(facility) * 100 + Config::machineLine(facility);
  auto at = std::find(std::begin(columns), std::end(columns), inMainSawmill);
  return at == std::end(columns) ? BigInteger(0) : stat->mutiple[size_t(at - columns)];
}

static ManagerAbilities::ManagerArgs productionArgs(const Quenfel::ManagerCardData& card, int level) {
  auto multiple = productionMultipleAt(card.manager_machine, level);
  if (!multiple) return {};
  // Thousandths become a factor here, 1500 becoming 1.5. productionMultiple hands out the raw
  // thousandths instead.
  return ManagerAbilities::ProductionManagerArgs{multiple->toDouble() / 1000};
}

static ManagerAbilities::ManagerArgs driveArgs(const Quenfel::ManagerCardData& card, int level) {
  auto* stat = Tables::GetTable<DriveManagerStat>().GetData(inThisGame(level));
  if (!stat) return {};
  // The event copies have numbers of their own, so they are traced back first: 1012 is handled as
  // 12. A drive card other than these two has no values.
  switch (ManagerCards::originalOf(card.index)) {
    case ManagerCards::TruckManagerIdx:
      return ManagerAbilities::DriveManagerArgs{float(stat->index12_speed_UI) / 1000, stat->index12_capacity};
    case ManagerCards::ForkLiftManagerIdx:
      return ManagerAbilities::DriveManagerArgs{float(stat->index13_speed) / 1000, stat->index13_capacity};
    default:
      return {};
  }
}

// No card number is needed, because a single row per game and level holds all storage values.
static ManagerAbilities::ManagerArgs storageArgs(int level) {
  auto* stat = Tables::GetTable<StorageManagerStat>().GetData(inThisGame(level));
  if (!stat) return {};
  return ManagerAbilities::StorageManagerArgs{stat->index14_storage_max, stat->index14_storage_add_value,
                                              stat->index14_max_quantity, float(stat->index14_value) / 1000,
                                              stat->index14_frequency};
}

// One row covers all sales cards, with a column or two for each skill. The caller gets the whole
// row and has to pick the field that belongs to its card.
static std::optional<ManagerAbilities::SaleManagerArgs> saleArgs(int level) {
  auto* stat = Tables::GetTable<SalesManagerStat>().GetData(inThisGame(level));
  if (!stat) return {};
  return ManagerAbilities::SaleManagerArgs{float(stat->index15_value) / 1000, stat->index16_value, stat->index17_value,
                                           float(stat->index18_value) / 1000, stat->index19_value};
}

// Rows are found by card and level, without the event flag, so a legendary card has the same
// values in both sawmills. stat_2 is stored in hundredths: 150 becomes 1.5.
static std::optional<ManagerAbilities::LegendManagerArgs> legendArgs(int managerIdx, int level) {
  auto* stat = Tables::GetTable<LegendManagerStat>().GetData({managerIdx, level});
  if (!stat) return {};
  return ManagerAbilities::LegendManagerArgs{stat->stat_1, float(stat->stat_2) / 100};
}

// The level alone finds the row, so cards of the three workshop types read the same row when their
// levels are equal.
static std::optional<ManagerAbilities::WorkSpaceManagerArgs> workshopArgs(int level) {
  auto* stat = Tables::GetTable<WorkShopManagerStat>().GetData(level);
  if (!stat) return {};
  return ManagerAbilities::WorkSpaceManagerArgs{stat->index22_value,
                                                float(stat->index23_value) / 1000,
                                                stat->index24_value,
                                                stat->workshop_wood_capacity,
                                                stat->workshop_nail_capacity,
                                                stat->workshop_paint_capacity,
                                                float(stat->index15_speed) / 1000,
                                                stat->index15_capacity};
}

// Like the legendary cards, these have a row for each card and level; the income is in hundredths,
// the time is passed on unscaled.
static std::optional<ManagerAbilities::VillageManagerArgs> villageArgs(int managerIdx, int level) {
  auto* stat = Tables::GetTable<VillageManagerStat>().GetData({managerIdx, level});
  if (!stat) return {};
  return ManagerAbilities::VillageManagerArgs{float(stat->income_stat) / 100, stat->time_stat};
}

template <class Args>
static ManagerAbilities::ManagerArgs anyKind(const std::optional<Args>& args) {
  // The default variant holds std::monostate, so an empty optional arrives as a card without
  // values.
  return args ? ManagerAbilities::ManagerArgs(*args) : ManagerAbilities::ManagerArgs();
}

// The level goes to the tables as given, without a check against the highest one; past the end
// there is no row and the result is empty.
ManagerAbilities::ManagerArgs ProjectUtility::managerAbilityAt(int managerIdx, int level) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(managerIdx);
  if (!card) return {};
  switch (card->manager_type) {
    case Config::ManagerType::Debarker:
    case Config::ManagerType::Sawmill:
    case Config::ManagerType::Cutting:
    case Config::ManagerType::Sanding:
      return productionArgs(*card, level);
    case Config::ManagerType::Drive:
      return driveArgs(*card, level);
    case Config::ManagerType::Storage:
      return storageArgs(level);
    case Config::ManagerType::Sale:
      return anyKind(saleArgs(level));
    case Config::ManagerType::Super:
      return anyKind(legendArgs(managerIdx, level));
    case Config::ManagerType::Workspace:
    case Config::ManagerType::ForkLift:
    case Config::ManagerType::WorkspaceStorage:
      return anyKind(workshopArgs(level));
    case Config::ManagerType::VillageEstate:
    case Config::ManagerType::VillageManage:
      return anyKind(villageArgs(managerIdx, level));
    default:
      return {};
  }
}

// --- at the level of the player's card ---

ManagerAbilities::ManagerArgs ProjectUtility::GetManagerAbilityValue(int managerIdx, bool next) {
  return managerAbilityAt(managerIdx, levelOf(managerIdx, next));
}
// The index serves only to find the level. The card's type is not checked, so another kind of card
// would get the sales values of its level.
std::optional<ManagerAbilities::SaleManagerArgs> ProjectUtility::GetSaleManagerAbilityValue(int managerIdx, bool next) {
  return saleArgs(levelOf(managerIdx, next));
}
std::optional<ManagerAbilities::LegendManagerArgs> ProjectUtility::GetLegendManagerAbilityValue(int managerIdx,
                                                                                                bool next) {
  return legendArgs(managerIdx, levelOf(managerIdx, next));
}
// With a level given, `next` has no effect and the player's card is not looked up.
std::optional<ManagerAbilities::WorkSpaceManagerArgs> ProjectUtility::GetWorkSpaceManagerAbilityValue(int managerIdx,
                                                                                                      bool next,
                                                                                                      int level) {
  return workshopArgs(level == -1 ? levelOf(managerIdx, next) : level);
}
std::optional<ManagerAbilities::VillageManagerArgs> ProjectUtility::GetVillagManagerAbilityValue(int managerIdx,
                                                                                                 bool next) {
  return villageArgs(managerIdx, levelOf(managerIdx, next));
}

// Goes from the facility to its manager and on to the player's card, which in the event sawmill is
// the copy if there is one. An unknown facility and a card that is not owned both come back empty.
std::optional<BigInteger> ProjectUtility::productionMultiple(int facility) {
  auto* machine = Tables::GetTable<MachineInfo>().GetData(facility);
  auto* card = machine ? ManagerCards::FindManagerCardData(machine->machine_manger_index) : nullptr;
  if (!card) return {};
  return productionMultipleAt(facility, card->Level());
}

// BigInteger is multiplied by a whole number, so the factor goes through thousandths: 1.25 becomes
// 1250 and turns 200 into 250. Without a row for the card's level the amount is returned
// unchanged.
BigInteger ProjectUtility::withLegend(const BigInteger& amount, int managerIdx) {
  auto legend = GetLegendManagerAbilityValue(managerIdx);
  return legend ? amount * int(legend->stat_2 * 1000) / 1000 : amount;
}
