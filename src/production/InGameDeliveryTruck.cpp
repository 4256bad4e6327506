/*
 * Moves the delivery trucks through Idle, Run1, Working, Run2 and back to Idle, and decides when
 * the next one sets out. The manager's update() starts an idle truck when packed wood and a buyer
 * are there and no truck is coming or loading. From then on the truck's own update() leads it from
 * state to state by deltaTime, which ChangeState() sets to zero. The wood stays in the stage's
 * store while it is being loaded and is taken out and counted in AddTree(), just before the truck
 * leaves. Init() must come first, since it sets the hub and the times.
 */
#include "production/InGameDeliveryTruck.hpp"

#include "economy/ManagerAbilities.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/Earnings.hpp"
#include "production/InGameForkliftDelivery.hpp"
#include "production/InGamePath.hpp"
#include "production/TruckLook.hpp"
#include "production/WoodHops.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

static engine::Known<InGameDeliveryTruck> truck{"InGameDeliveryTruck"};
static engine::Known<InGameDeliveryTruckManager> manager{"InGameDeliveryTruckManager"};

static constexpr float loadingShows = 1;  // seconds
static constexpr float tutorialStop = 8;  // seconds on its way

void InGameDeliveryTruck::fields(engine::Fields& f) {
  f.add<&InGameDeliveryTruck::ComePath, &InGameDeliveryTruck::GoPath, &InGameDeliveryTruck::Look>(this);
}

void InGameDeliveryTruck::Init(InGameLumberStage& hub) {
  hub_ = &hub;
  ComePath->totalTime = GoPath->totalTime = DefineExtention::value("delivery_truck_speed");
  workingTime = DefineExtention::value("delivery_truck_get_tree_time");
  // Dropping the old subscriptions first keeps a second Init() from answering each change twice.
  disposables_.clear();
  GameRoot::AdsAbilitySystem().followSaleSpeed(disposables_, [this](float factor) { adsSpeedSaleBuffValue = factor; });
  ChangeState(State::Idle);
  hub.ForkliftDelivery->CanBeWoken.subscribe(disposables_, [this](bool isKnown) { object.setActive(isKnown); });
}

// --- driving ---

void InGameDeliveryTruck::ChangeState(State to) {
  state = to;
  deltaTime = 0;
  isLoading_ = false;
  Look->object.setActive(to != State::Idle);  // the place where it waits may be in view
  // A truck that loads keeps its place at the end of ComePath. The other states put it at the
  // start of their way.
  if (to == State::Working) return;
  curPath = to == State::Run2 ? GoPath : ComePath;
  placeAt(0);
}

void InGameDeliveryTruck::placeAt(float fraction) {
  Look->face(curPath->directionAt(fraction));
  object.place.setWorldPosition(curPath->GetPathByRatio(fraction));
}
// With a totalTime of 10 s and a factor of 2, 4 s on the way give 0.8.
float InGameDeliveryTruck::travelled() const { return deltaTime * adsSpeedSaleBuffValue / curPath->totalTime; }

void InGameDeliveryTruck::update(float seconds) {
  if (TutorialOn || state == State::Idle || state == State::None) return;
  deltaTime += seconds;
  if (state == State::Working) {
    if (!isLoading_ && deltaTime >= workingTime - loadingShows) showLoading();
    if (deltaTime < workingTime) return;
    // This comes before the change of state, which would already move the truck to the start of
    // GoPath and set isLoading_ back.
    AddTree();
    return ChangeState(State::Run2);
  }
  placeAt(std::min(travelled(), 1.f));
  if (travelled() >= 1) ChangeState(state == State::Run1 ? State::Working : State::Idle);
}

void InGameDeliveryTruck::TutorialSet() {
  ChangeState(State::Run1);
  TutorialOn = true;
  // This must follow ChangeState(), which zeroes the timer. The truck is placed by hand because
  // update() does nothing while TutorialOn is set; afterwards it drives on from here.
  deltaTime = tutorialStop;
  placeAt(std::min(travelled(), 1.f));
}

// --- loading ---

// Packed wood is for buyers. When the workshop's order has begun meanwhile, it stays for the next buyer.
static bool hasBuyer() {
  auto* order = GameRoot::OrderSystem().CurWorkOrder;
  return order && order->Type != OrderSystem::OrderType::Workspace;
}

// In units. His manager may learn more at any time.
static int capacity() {
  int units = int(DefineExtention::value("delivery_truck_size"));
  auto manager = ProjectUtility::GetSaleManagerAbilityValue(ManagerCardSystem::MaxCapacity_Midx);
  // Whole numbers round down: 25 units and an OrderMax of 10 give 25 + 2 = 27.
  return manager ? units + units * manager->OrderMax / 100 : units;
}

int InGameDeliveryTruck::freight() const {
  if (!hasBuyer()) return 0;
  int room = capacity();
  auto& packed = packedWood();
  int pieces = 0;
  // Counts from the end of the list and takes a piece as long as some room is left, so the last
  // one may go over it: with room for 10 and pieces of 4 units, it takes 3.
  for (int units = 0; units < room && pieces < int(packed.size()); ++pieces)
    units += TreeInfoData::units(packed[packed.size() - size_t(pieces) - 1].treeGrade);
  return pieces;
}

// Piece by piece, the last one early enough to land before it drives off.
int InGameDeliveryTruck::piecesAboard() const {
  // If a hop took 0.5 s and workingTime were 5 s, the share at 4.25 s would be 0.25 / 0.5, so 4 of
  // 8 pieces would be aboard. Before loading shows, the share can be negative, and isLoading_
  // keeps it out.
  float share = (deltaTime - workingTime + loadingShows) / (loadingShows - WoodHops::time);
  return isLoading_ ? int(std::min(share, 1.f) * float(freight())) : 0;
}
engine::Vec2 InGameDeliveryTruck::bed() const { return object.place.worldPosition() + engine::Vec2{-0.4f, 0.7f}; }

void InGameDeliveryTruck::AddTree() {
  if (!hasBuyer()) return;
  // Asked once before the loop, because freight() looks at the packed wood anew with each call.
  int pieces = freight();
  for (int left = pieces; left > 0; --left) hub_->GetDeliveryWood();
  auto& orders = GameRoot::OrderSystem();
  if (!orders.CollectNeedValue(pieces) || orders.PrevOrder->Type != OrderSystem::OrderType::Subscribe) return;
  // A subscription has just been paid.
  if (hub_->ForkliftDelivery->NotWorking()) showMoney(orders.PrevOrder->RewardValue, object.place.worldPosition());
}

// It sinks a little under what is put into it.
void InGameDeliveryTruck::showLoading() {
  // Set even when there is nothing to load, or update() would call this again in each frame until
  // the truck leaves.
  isLoading_ = true;
  if (!hasBuyer() || !hub_->IsDeliveryData()) return;
  auto& motion = engine::sequence(*this);
  for (int parcel = 0; parcel < 3; ++parcel)
    motion.scale(Look->object, {1.02f, 0.96f}, 0.12f).scale(Look->object, 1, 0.18f);
}

// --- sending ---

void InGameDeliveryTruckManager::fields(engine::Fields& f) { f.add<&InGameDeliveryTruckManager::InGameTrucks>(this); }

void InGameDeliveryTruckManager::Init(InGameLumberStage& hub) {
  hub_ = &hub;
  for (auto& truck : InGameTrucks) truck->Init(hub);
}

// The next one sets out when the one before it leaves the packaging point.
void InGameDeliveryTruckManager::update(float) {
  if (!hub_ || !hub_->IsDeliveryData() || !hasBuyer()) return;
  using State = InGameDeliveryTruck::State;
  // A truck that stands still for the tutorial is in Run1, so it holds the others back, too.
  bool isOneThere = std::ranges::any_of(InGameTrucks, [](auto& truck) {
    return truck->CurState() == State::Run1 || truck->CurState() == State::Working;
  });
  if (!isOneThere) StartTruck();
}
void InGameDeliveryTruckManager::StartTruck() {
  // The first idle truck in the list goes. When none is idle nothing happens, and the next frame
  // tries again.
  for (auto& truck : InGameTrucks)
    if (truck->CurState() == InGameDeliveryTruck::State::Idle)
      return truck->ChangeState(InGameDeliveryTruck::State::Run1);
}

InGameDeliveryTruck* InGameDeliveryTruckManager::atThePackagingPoint() const {
  auto found = std::ranges::find(InGameTrucks, InGameDeliveryTruck::State::Working,
                                 [](auto& truck) { return truck->CurState(); });
  return found == InGameTrucks.end() ? nullptr : found->get();
}

void InGameDeliveryTruckManager::TutorialSet() {
  for (auto& truck : InGameTrucks) truck->object.setActive(true);
  // The list must hold at least one truck, as at(0) throws on an empty one.
  InGameTrucks.at(0)->TutorialSet();
}
void InGameDeliveryTruckManager::TutorialEnd() { InGameTrucks.at(0)->TutorialEnd(); }
