/*
 * Asks the systems of the game for their offers, keeps those that are for sale, and turns each
 * into a Purchase that can be tried, undone or really bought. Trying changes just the numbers in
 * the stage data that income is measured from, while buying goes through the offer's own handOver.
 * The closures point into that live data, so a list describes the moment it was made and is built
 * anew for each decision.
 */
#include "Purchases.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/VehicleSystem.hpp"

#include <fmt/core.h>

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
  static bool isForSale(const Offer& offer) { return offer.isThere() && offer.obstacle.empty(); }

  // Something of which there is one more then.
  template <class Number>
  void raise(const std::string& name, const Offer& offer, Number& number, bool isNew = false) {
    if (!isForSale(offer)) return;
    // The price stands there twice because a single step is also the whole. number is captured by
    // reference and must live in the stage data, since the list outlives Offers.
    list.push_back({name, offer.price.amount, offer.price.amount, offer.handOver, [&number] { number = number + 1; },
                    [&number] { number = number - 1; }, isNew});
  }

  // One level, and all levels up to the next leap.
  void addIncome(FacilityData& facility) {
    Offer offer = FacilitySystem::OfferLevel(facility.Index);
    if (!isForSale(offer)) return;
    std::string name = fmt::format("facility {} income", facility.Index);
    raise(name, offer, facility.Level);
    int now = facility.Level, leap = MachineInfoExtention::GetLimitLevel(now).next;
    // raiseTo() really lifts the facility, as an offer depends on the present level. From level 7
    // to a leap at 10 it adds the prices offered at 7, 8 and 9; then the level has to go back to
    // 7.
    BigInteger whole = raiseTo(facility, leap);
    facility.Level = now;
    // The trial jumps to the leap, yet handOver and the first price are those of one level.
    list.push_back({name, offer.price.amount, whole, offer.handOver, [&facility, leap] { facility.Level = leap; },
                    [&facility, now] { facility.Level = now; }});
  }
  // Returns what the levels on the way cost.
  static BigInteger raiseTo(FacilityData& facility, int level) {
    BigInteger cost;
    for (; facility.Level < level; facility.AddLevel()) cost += FacilitySystem::OfferLevel(facility.Index).price.amount;
    return cost;
  }

  void addSpeed(FacilityData& facility) {
    raise(fmt::format("facility {} speed", facility.Index), FacilitySystem::OfferSpeedLevel(facility.Index),
          facility.SpeedLevel);
  }

  // A new facility shares the wood with the others, so it is worth its price only with some levels.
  void addFacility() {
    int id = GameRoot::FacilitySystem().NextOpenFacility();
    Offer offer = FacilitySystem::OfferFacility(id);
    if (!isForSale(offer)) return;
    auto& built = stage_.FacilityDataDic;
    BigInteger whole = offer.price.amount;
    // Built for the moment, so that its levels can be priced. The closures below take the id and
    // not this reference, because the facility is removed again at the end.
    auto& facility = built.add(id, id, 1, 1);
    for (int level = 2; level <= 100; ++level) {
      whole += raiseTo(facility, level);
      // Makes one entry for each leap up to level 100. They differ in the whole price and the
      // level tried, but each sells the same bare facility.
      if (MachineInfoExtention::GetLimitLevel(level - 1).next != level) continue;
      list.push_back({fmt::format("facility {}", id), offer.price.amount, whole, offer.handOver,
                      [&built, id, level] { built.add(id, id, level, 1); }, [&built, id] { built.remove(id); }, true});
    }
    // Otherwise the sawmill would keep, and earn with, a facility that nobody has paid for.
    built.remove(id);
  }

  void addCats() {
    using enum StageUnitData::UnitTypes;
    auto &worker = stage_.StageUnitData.Worker, &planter = stage_.StageUnitData.Planter;
    // Hiring counts as new and training does not, so the two have different limits for buying at
    // once.
    raise(fmt::format("lumberjack {}", worker.count + 1), ForestSystem::OfferCat(WorkerType), worker.count, true);
    raise(fmt::format("planter {}", planter.count + 1), ForestSystem::OfferCat(PlanterType), planter.count, true);
    raise("lumberjack training", ForestSystem::OfferCatLevel(WorkerType), worker.level);
    raise("planter training", ForestSystem::OfferCatLevel(PlanterType), planter.level);
  }

  void addVehicles() {
    using enum Config::VehicleUpgradeTypes::Type;
    raise(fmt::format("truck {}", stage_.TruckCount + 1), VehicleSystem::OfferVehicle(Truck_Purchase),
          stage_.TruckCount, true);
    for (auto& group : stage_.VehicleUpgradeList) {
      // Relies on the order of the enum: what lies outside the forklifts' range is skipped before
      // forkliftOf() is asked.
      if (group.Index < ForkLift_1001_Upgrade || group.Index > ForkLift_1004_Add) continue;
      Offer offer = VehicleSystem::OfferVehicle(group.Index);
      int vehicle = VehicleSystem::forkliftOf(group.Index)->index;
      if (group.Index == ForkLift_1003_Add || group.Index == ForkLift_1004_Add)
        raise(fmt::format("second forklift {}", vehicle), offer, group.ForkliftCount, true);
      else
        raise(fmt::format("forklift {}", vehicle), offer, group.Level);
    }
  }

  void addForest() {
    auto& bought = stage_.PurchaseForestList;
    int next = int(bought.size()) + 1;
    Offer offer = GameRoot::ForestSystem().OfferForest(next);
    if (!isForSale(offer)) return;
    // Giving back removes the last entry, so it has to follow its own trial before another forest
    // is added.
    list.push_back({fmt::format("forest {}", next), offer.price.amount, offer.price.amount, offer.handOver,
                    [&bought, next] { bought.add(next, 1); }, [&bought] { bought.removeAt(bought.size() - 1); }, true});
  }

  // Bound anew in each call of purchases(), so it follows a switch from the stages to the event.
  StageData& stage_ = GameRoot::UserData().CurMode->StageData;
};

}  // namespace

std::vector<Purchase> purchases() {
  Offers offers;
  offers.addAll();
  // A member is not moved by itself on return; without std::move the list and all its closures
  // would be copied.
  return std::move(offers.list);
}
