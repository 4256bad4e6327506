/*
 * Works out which machine can come next, what building or raising one costs, and what a piece of
 * wood earns there. Ownership and levels are read afresh from currentStage().FacilityDataDic at
 * each call, and prices and conditions come from the tables; the build order is the one thing kept
 * in the object. An Offer joins a price, an obstacle text and a callback that changes the records,
 * and comes back empty when there is nothing to sell. Create must run when the sawmill changes,
 * because the event's machines have shifted numbers.
 */
#include "production/FacilitySystem.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "economy/Unlocks.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/TreeSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

// Null when the table has no such row; the callers take that as nothing to build or to sell.
static const Quenfel::MachineInfoData* machineOf(int facility) {
  return Tables::GetTable<Quenfel::MachineInfo>().GetData(facility);
}

int FacilitySystem::SeasonalFacilityIdx() { return GameRoot::isEvent() ? 10000 : 0; }

void FacilitySystem::Create() {
  // Begins again from the numbers of a fresh object, since the shift is added in place. Without
  // this a second call in the event would make 20101 out of 10101.
  FacilityOpenSeqList = FacilitySystem().FacilityOpenSeqList;
  for (int& facility : FacilityOpenSeqList) facility += SeasonalFacilityIdx();
}

bool FacilitySystem::IsOpenFacility(int facilityidx) { return currentStage().FacilityDataDic.contains(facilityidx); }

// Goes by the last record alone: after 201 comes 202, after 203 comes 102. It gives 0 when nothing
// is built, when the order is at its end, or when the stage is still too low for the next machine.
int FacilitySystem::NextOpenFacility() const {
  auto& built = currentStage().FacilityDataDic;
  if (built.empty()) return 0;
  auto last = std::find(FacilityOpenSeqList.begin(), FacilityOpenSeqList.end(), built.last().key);
  // A last machine that is missing from the order leads back to its first entry.
  auto next = last == FacilityOpenSeqList.end() ? FacilityOpenSeqList.begin() : last + 1;
  auto* machine = next == FacilityOpenSeqList.end() ? nullptr : machineOf(*next);
  return machine && currentStage().StageIdx >= machine->require_stage ? *next : 0;
}

// More than a question: when the required machine is built and has the level asked for, the
// machine on the loaded stage is also switched to Plant, whether or not the money is there.
// Callers must expect that change.
bool FacilitySystem::IsOpenFacilityConditionCheck(int facilityidx) {
  auto* machine = machineOf(facilityidx);
  auto* required = machine ? currentStage().FacilityDataDic.find(machine->require_machine_index) : nullptr;
  if (!required || currentStage().StageIdx < machine->require_stage) return false;
  int level = machine->require_machine_upgrade_level;
  // -1 asks for no level at all. With 0 the status is left alone, and only the offer decides the
  // result.
  if (level == -1 || (level > 0 && required->Level >= level)) {
    auto* stage = InGameLumberStage::current();
    auto* facility = stage ? stage->GetInGameFacility(facilityidx) : nullptr;
    if (facility) facility->SetOpenStatus(InGameFacilityBase::OpenStatus::Plant);
  }
  return OfferFacility(facilityidx).canBuy();
}

// The machine on the stage hears of its new record and begins to work.
void FacilitySystem::OpenFacility(int facilityidx) {
  currentStage().FacilityDataDic.add(facilityidx, facilityidx, 1, 1);
}

int FacilitySystem::CurFacilityLineCheck(int lineidx) {
  int canting = lineidx + 200 + SeasonalFacilityIdx();
  for (int facility : {canting + 200, canting + 100})
    if (IsOpenFacility(facility)) return facility;
  return canting;
}

// --- what the player buys ---

std::string FacilitySystem::obstacleOf(const Quenfel::MachineInfoData& machine) {
  // The stage is checked before the required machine, so only the first thing missing is named. A
  // required index without a row in the table is no obstacle.
  if (IsOpenFacility(machine.index)) return "";
  if (currentStage().StageIdx < machine.require_stage) return localized("str_need_new_sawmill", machine.require_stage);
  auto* before = machineOf(machine.require_machine_index);
  if (!before || IsOpenFacility(before->index)) return "";
  return localized("str_need_machine", localized(before->machine_name));
}

bool FacilitySystem::isGift(const Quenfel::MachineInfoData& machine) {
  // IsFull is known only to the machine on the loaded stage, so without one the full price holds.
  // The count of 1 ends the gift as soon as a second machine is built.
  auto* hub = InGameLumberStage::current();
  auto* before = hub ? hub->GetInGameFacility(machine.require_machine_index) : nullptr;
  return before && before->IsFull && currentStage().FacilityDataDic.size() == 1;
}

Offer FacilitySystem::OfferFacility(int facilityidx) {
  auto* machine = machineOf(facilityidx);
  if (!machine || IsOpenFacility(facilityidx)) return {};
  BigInteger cost = isGift(*machine) ? 0 : machine->require_build_cost;
  return {{Config::CurrencyID::Money, cost}, obstacleOf(*machine), [facilityidx] { OpenFacility(facilityidx); }};
}

Offer FacilitySystem::OfferLevel(int facilityidx) {
  auto* machine = machineOf(facilityidx);
  auto* owned = currentStage().FacilityDataDic.find(facilityidx);
  if (!machine || !owned || owned->Level >= machine->income_max_level) return {};
  // The row of the present level holds the price of the step to the next one: going from 4 to 5 is
  // paid by row 4.
  auto* level = MachineInfoExtention::GetMachineUpgradeData(facilityidx, owned->Level);
  if (!level) return {};
  // The callback keeps a pointer to the record, so the offer must not outlive it.
  return {{Config::CurrencyID::Money, level->UpgradePrice}, "", [owned] { owned->AddLevel(); }};
}

static std::string obstacleOfPromotion(const Quenfel::MachineInfoData& machine, int speedLevel) {
  if (!MachineInfoExtention::IsPromote(speedLevel, machine.index)) return "";
  int needed = GameRoot::ManagerCardSystem().ManagerLvCondition(machine.index, speedLevel);
  auto* card = ManagerCardSystem::FindManagerCardData(machine.machine_manger_index);
  auto* manager = Tables::GetTable<Quenfel::ManagerCard>().GetData(machine.machine_manger_index);
  // A manager whose card the player doesn't have counts as level 0.
  bool isGoodEnough = (card ? card->Level() : 0) >= needed;
  return isGoodEnough || !manager ? "" : localized("str_manager_need_level", localized(manager->name), needed);
}

Offer FacilitySystem::OfferSpeedLevel(int facilityidx) {
  auto* machine = machineOf(facilityidx);
  auto* owned = currentStage().FacilityDataDic.find(facilityidx);
  if (!machine || !owned || owned->SpeedLevel >= machine->progressing_max_level) return {};
  auto* level = MachineInfoExtention::GetProgressUpgradeData(facilityidx, owned->SpeedLevel);
  return {{Config::CurrencyID::Money, level->ProgressingUpgradePrice},
          obstacleOfPromotion(*machine, owned->SpeedLevel),
          [owned] { owned->AddSpeedLevel(); }};
}

// --- what a machine earns ---

BigInteger FacilitySystem::IncomeOfPiece(int facilityidx, int treeIdx) {
  // With a value of 1000 after the boost, skins of 20 and buff values of 2 and 150, a piece brings
  // (1000 + 200) * 2 * 150 / 100 = 3600. The skins add a percentage of the boosted value, while
  // the buffs multiply the sum.
  auto* owned = currentStage().FacilityDataDic.find(facilityidx);
  if (!owned) return 0;
  BigInteger value =
      MachineInfoExtention::GetMachineValue(facilityidx, owned->Level) * GameRoot::BoostSystem().MultiRevenue.get();
  int skins = ProjectUtility::GetHasWorkerSkinStat(Config::SkinStatType::IncreaseIncome, facilityidx);
  return (value + value * skins / 100) * TreeSystem::GetBaseBuffValue(treeIdx, true) *
         TreeSystem::GetPassiveBuffValue(facilityidx, true) / 100;
}
