// What each system does when: a row for each. At every moment the rows take their turn from top to bottom, so a row
// stands below those whose work it needs. Boosts and buffs come first: all others count with them.
//
// The few that want every frame are called by GameLoop::update.
#include "badges/GameNotificationSystem.hpp"
#include "badges/TimerSystem.hpp"
#include "events/EventSystem.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/Moment.hpp"
#include "managers/CostumeSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/AttendanceSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "platform/PluginSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AbilitySystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/AdSupplySystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/BuffSystem.hpp"
#include "shop/OpenSlotAdSystem.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/SellerSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <functional>
#include <vector>

namespace {

// One method of one system, ready to be called, with the type of the system already hidden in the
// function. That lets rows of different systems lie in the same list.
struct Call {
  // May name several moments joined with |, so one entry can serve them all.
  Moment when;
  std::function<void()> run;
};
using Row = std::vector<Call>;

// The class behind an accessor: the accessor gives a reference, and the reference is stripped off.
// For &GameRoot::ShopSystem this yields ShopSystem.
template <auto accessor>
using SystemOf = std::remove_reference_t<decltype(accessor())>;

// An entry as it is written in the table. Its method must belong to the system of the row, take
// nothing and return nothing; anything else doesn't compile, so a method can't end up in the row
// of a wrong system.
template <class System>
struct Entry {
  Moment when;
  void (System::*what)();
};

// Turns the typed entries of one system into plain calls and keeps their order. The accessor is a
// template argument, so it is fixed at compile time and the function needs to hold only the
// pointer to the method.
template <auto accessor>
Row row(std::initializer_list<Entry<SystemOf<accessor>>> entries) {
  Row calls;
  // The accessor is asked at each call and not while the row is built. The row therefore holds no
  // pointer to a system, and stays valid when a new root brings new systems.
  for (auto& entry : entries) calls.push_back({entry.when, [what = entry.what] { (accessor().*what)(); }});
  return calls;
}

// Builds the table without touching a system, so it can run before they are ready. Only the later
// calls need a living root.
std::vector<Row> schedule() {
  using enum Moment;
  using Root = GameRoot;
  // Both directions count. Down the rows, EventSystem::Init has its turn at Start before
  // MissionSystem::EventCreate, which needs the theme. Within a row the entries go from left to
  // right, and more than one can match: at NewStage WorkSpaceSystem first runs ForgetRewards and
  // then Init, while at Start it runs Init alone. Swapping those two entries would put the
  // forgetting after the new setup.
  return {
      row<&Root::BoostSystem>({{Start, &BoostSystem::Init}, {EverySecond, &BoostSystem::UpdateOneSeconds}}),
      row<&Root::BuffSystem>({{AnySawmill, &BuffSystem::Create}, {EverySecond, &BuffSystem::UpdateOneSeconds}}),
      row<&Root::TimerSystem>({{EverySecond, &TimerSystem::UpdateOneSeconds}}),
      row<&Root::FacilitySystem>({{AnySawmill, &FacilitySystem::Create}}),
      row<&Root::NavigatorSystem>({{AnySawmill, &NavigatorSystem::Clear}}),
      row<&Root::ManagerCardSystem>(
          {{AnySawmill, &ManagerCardSystem::Create}, {EverySecond, &ManagerCardSystem::UpdateOneSecond}}),
      row<&Root::EventSystem>(
          {{Start | OtherSawmill, &EventSystem::Init}, {EverySecond, &EventSystem::UpdateOneSeconds}}),
      // Asks the drivers' cards who drives by himself.
      row<&Root::VehicleSystem>({{AnySawmill, &VehicleSystem::Create}}),
      // The event's theme decides which missions there are.
      row<&Root::MissionSystem>({{NewPlayer, &MissionSystem::StartMissionOrder},
                                 {AnySawmill, &MissionSystem::Create},
                                 {Start | OtherSawmill, &MissionSystem::EventCreate},
                                 {Start | NewStage, &MissionSystem::Init}}),
      row<&Root::AttendanceSystem>({{NewStage | OtherSawmill, &AttendanceSystem::Init}}),
      row<&Root::TutorialSystem>({{NewStage, &TutorialSystem::ClearRegisiter}}),
      row<&Root::AdSupplySystem>({{Start, &AdSupplySystem::Init}, {EverySecond, &AdSupplySystem::UpdateOneSeconds}}),
      row<&Root::ForestSystem>({{Start | NewStage, &ForestSystem::Create}}),
      row<&Root::TreeSystem>({{AnySawmill, &TreeSystem::Create}}),
      // The village shows the shop's offers.
      row<&Root::ShopSystem>({{Start | OtherSawmill | EnterVillage | LeaveVillage, &ShopSystem::Init},
                              {NewStage, &ShopSystem::AssignPackage},
                              {EverySecond, &ShopSystem::UpdateOneSecond}}),
      row<&Root::SellerSystem>({{Start, &SellerSystem::Init}, {EverySecond, &SellerSystem::UpdateOneSeconds}}),
      row<&Root::AdsAbilitySystem>({{AnySawmill | EnterVillage | LeaveVillage, &AdsAbilitySystem::Init},
                                    {EverySecond, &AdsAbilitySystem::UpdateOneSecond}}),
      row<&Root::VillageSystem>({{Start | EnterVillage, &VillageSystem::Init}}),
      // Badges look at the cards, missions and trees above, and follow those of the place that is played.
      row<&Root::GameNotification>(
          {{FirstScene | NewStage | OtherSawmill | EnterVillage | LeaveVillage, &GameNotificationSystem::Create},
           {EverySecond, &GameNotificationSystem::UpdateOneSeconds}}),
      row<&Root::CostumeSystem>({{FirstScene, &CostumeSystem::RemindOfSkins}}),
      row<&Root::AbilitySystem>({{Start, &AbilitySystem::Init}, {FirstScene, &AbilitySystem::UpdateNotification}}),
      row<&Root::OpenSlotAdSystem>(
          {{Start, &OpenSlotAdSystem::Init}, {EverySecond, &OpenSlotAdSystem::UpdateOneSeconds}}),
      // Its lines depend on the managers' cards.
      row<&Root::OrderSystem>(
          {{FirstScene | NewStage | OtherSawmill, &OrderSystem::Init}, {EverySecond, &OrderSystem::UpdateOneSecond}}),
      row<&Root::WorkSpaceSystem>({{NewStage, &WorkSpaceSystem::ForgetRewards},
                                   {Start | NewStage, &WorkSpaceSystem::Init},
                                   {EverySecond, &WorkSpaceSystem::UpdateOneSecond}}),
      row<&Root::LumberPassSystem>({{NewPlayer, &LumberPassSystem::Create},
                                    {AnySawmill, &LumberPassSystem::Init},
                                    {EverySecond, &LumberPassSystem::UpdateOneSecond}}),
      row<&Root::SpecialDeliverySystem>(
          {{Start | NewStage, &SpecialDeliverySystem::Init}, {EverySecond, &SpecialDeliverySystem::UpdateOneSecond}}),
      row<&Root::PiggyBankSystem>(
          {{Start | NewStage, &PiggyBankSystem::Init}, {EverySecond, &PiggyBankSystem::UpdateOneSecond}}),
      row<&Root::OneTimeEventSystem>({{Start, &OneTimeEventSystem::Create},
                                      {AnySawmill, &OneTimeEventSystem::Init},
                                      {EverySecond, &OneTimeEventSystem::UpdateOneSeconds}}),
      row<&Root::PluginSystem>({{FirstScene, &PluginSystem::ShowAppOpenAdIfAvailable},
                                {FirstScene, &PluginSystem::RecordLogin},
                                {FirstScene | NewStage | OtherSawmill, &PluginSystem::OpenInvites}}),
  };
}

}  // namespace

// Runs what is due at one moment and returns when the last method has returned, so the caller can
// rely on that work being done. A method may itself call this for another moment: the inner round
// then runs to its end before the outer one goes on, and both only read the table.
void GameRoot::callSystems(Moment now) {
  // Built at the first call and kept until the program ends, also across several roots.
  static const std::vector<Row> rows = schedule();
  // Rows without a match are passed over. For FirstScene, the entries that name it run in this
  // order: the badges, the reminder of skins, the abilities' notification, the orders, then the
  // three of PluginSystem.
  for (auto& row : rows)
    for (auto& call : row)
      if (includes(call.when, now)) call.run();
}
