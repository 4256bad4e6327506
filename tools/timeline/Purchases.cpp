#include "Purchases.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/VehicleStatExtention.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/FacilitySystem.hpp"

#include <algorithm>

#include <fmt/core.h>

using Vehicles = Config::VehicleUpgradeType;

namespace {

class Offers {
public:
  std::vector<Purchase> list;

  void addAll() {
    for (auto& [id, facility] : stage_.FacilityDataDic) {
      addIncome(facility);
      addSpeed(facility);
    }
    addFacility();
    addCats();
    addVehicles();
    addForest();
  }

private:
  // A number that rises by one.
  template <class Number>
  void raise(const std::string& name, const BigInteger& price, Number& number, bool isNew = false) {
    auto up = [&number] { number = number + 1; };
    list.push_back({name, price, price, up, up, [&number] { number = number - 1; }, isNew});
  }

  // One level, and all levels up to the next leap.
  void addIncome(FacilityData& facility) {
    int last = Tables::GetTable<MachineInfo>().GetData(facility.Index)->income_max_level, now = facility.Level;
    if (now >= last) return;
    auto priceAt = [&](int level) {
      return MachineInfoExtention::GetMachineUpgradeData(facility.Index, level)->UpgradePrice;
    };
    std::string name = fmt::format("facility {} income", facility.Index);
    raise(name, priceAt(now), facility.Level);
    int leap = MachineInfoExtention::GetLimitLevel(now).next;
    BigInteger whole;
    for (int level = now; level < leap; ++level) whole += priceAt(level);
    list.push_back({name, priceAt(now), whole, [&facility] { facility.AddLevel(); },
                    [&facility, leap] { facility.Level = leap; }, [&facility, now] { facility.Level = now; }});
  }

  void addSpeed(FacilityData& facility) {
    int level = facility.SpeedLevel;
    if (level >= MachineInfoExtention::GetProgressingMaxLv(facility.Index)) return;
    if (MachineInfoExtention::IsPromote(level, facility.Index) &&
        managerLevel(facility) < GameRoot::ManagerCardSystem().ManagerLvCondition(facility.Index, level))
      return;
    raise(fmt::format("facility {} speed", facility.Index),
          MachineInfoExtention::GetProgressUpgradeData(facility.Index, level)->ProgressingUpgradePrice,
          facility.SpeedLevel);
  }
  static int managerLevel(const FacilityData& facility) {
    int manager = Tables::GetTable<MachineInfo>().GetData(facility.Index)->machine_manger_index;
    auto* card = ManagerCardSystem::FindManagerCardData(manager);
    return card ? card->Level() : 0;
  }

  // A new facility shares the wood with the others, so it is worth its price only with some levels.
  void addFacility() {
    auto& built = stage_.FacilityDataDic;
    auto& machines = Tables::GetTable<MachineInfo>().DataList();
    int first = FacilitySystem::SeasonalFacilityIdx();  // the event's machines have numbers of their own
    auto next = std::find_if(machines.begin(), machines.end(),
                             [&](auto& row) { return row.index > first && !built.contains(row.index); });
    if (next == machines.end() || next->require_stage > stage_.StageIdx || next->index > first + 10000) return;
    int id = next->index;
    BigInteger whole = next->require_build_cost;
    for (int level = 1; level < 100; ++level) {
      whole += MachineInfoExtention::GetMachineUpgradeData(id, level)->UpgradePrice;
      int leap = MachineInfoExtention::GetLimitLevel(level).next;
      if (leap != level + 1) continue;
      list.push_back({fmt::format("facility {}", id), next->require_build_cost, whole,
                      [&built, id] { built.add(id, id, 1, 1); }, [&built, id, leap] { built.add(id, id, leap, 1); },
                      [&built, id] { built.remove(id); }, true});
    }
  }

  void addCats() {
    auto &worker = stage_.StageUnitData.Worker, &planter = stage_.StageUnitData.Planter;
    auto& hire = Tables::GetTable<WorkcatHire>();
    if (auto* row = hire.GetData(worker.count + 1))
      raise(fmt::format("lumberjack {}", worker.count + 1), row->lumber_hire_need_cost, worker.count, true);
    if (auto* row = hire.GetData(planter.count + 1))
      raise(fmt::format("planter {}", planter.count + 1), row->treeplant_hire_need_cost, planter.count, true);

    auto& chopping = Tables::GetTable<BarkmoorUpgrade>();
    if (chopping.GetData(worker.level + 1))
      raise("lumberjack training", chopping.GetData(worker.level)->train_need_cost, worker.level);
    auto& planting = Tables::GetTable<TreeplantcatUpgrade>();
    if (planting.GetData(planter.level + 1))
      raise("planter training", planting.GetData(planter.level)->train_need_cost, planter.level);
  }

  void addVehicles() {
    auto& sold = Tables::GetTable<VehiclePurchase>();
    if (stage_.TruckCount < sold.GetData(1)->max_amount)
      raise(fmt::format("truck {}", stage_.TruckCount + 1), ProjectUtility::GetTruckCost(stage_.TruckCount + 1),
            stage_.TruckCount, true);
    struct Forklift {
      int vehicle;
      Vehicles group;
      int sold;  // row of the second one; 0: there is only one
    };
    for (auto& [vehicle, group, second] : {Forklift{1001, Vehicles::ForkLift_1001_Upgrade, 0},
                                           {1002, Vehicles::ForkLift_1002_Upgrade, 0},
                                           {1003, Vehicles::ForkLift_1003_Upgrade, 2},
                                           {1004, Vehicles::ForkLift_1004_Upgrade, 3}}) {
      auto* data = stage_.VehicleUpgradeList.find([&](auto& entry) { return entry.Index == group; });
      if (data->Level < Tables::GetTable<VehicleStat>().GetData(vehicle)->max_level)
        raise(fmt::format("forklift {}", vehicle), VehicleStatExtention::GetVehiclePrice(vehicle, data->Level),
              data->Level);
      if (second && data->ForkliftCount < 2)
        raise(fmt::format("second forklift {}", vehicle), sold.GetData(second)->need_cost, data->ForkliftCount, true);
    }
  }

  void addForest() {
    auto& bought = stage_.PurchaseForestList;
    int next = int(bought.size()) + 1;
    if (auto* forest = Tables::GetTable<Quenfel::ForestData>().GetData(next))
      list.push_back({fmt::format("forest {}", next), forest->purchase_cost, forest->purchase_cost,
                      [&bought, next] { bought.add(next, 1); }, [&bought, next] { bought.add(next, 1); },
                      [&bought] { bought.removeAt(bought.size() - 1); }, true});
  }

  StageData& stage_ = GameRoot::UserData().CurMode->StageData;
};

}  // namespace

std::vector<Purchase> purchases() {
  Offers offers;
  offers.addAll();
  return std::move(offers.list);
}
