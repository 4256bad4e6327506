// How forklifts drive without getting in each other's way.
#include "engine/Object.hpp"
#include "production/Forklift.hpp"
#include "production/InGameForkliftBase.hpp"
#include "production/InGameForkliftDeliveryWorkSpace.hpp"
#include "stage/InGameLumberStage.hpp"

#include <algorithm>

using engine::Vec2;

static constexpr float looksEvery = 0.1f;  // whether the way is free
static constexpr float patience = 20;      // then it goes all the same
static constexpr float tidy = 3;           // so long it waits rather than come near a pile
// In cells to the right of the middle, tried in this order: right, middle, left.
static constexpr float lanes[] = {0.7f, 0, -0.7f};

// A way without height counts as downwards and one straight up or down as to the right. No way at
// all gives None, which ChangeDir ignores.
static Forklift::Direction directionOf(Vec2 way) {
  using enum Forklift::Direction;
  if (way == Vec2{}) return None;
  if (way.y > 0) return way.x < 0 ? LeftTop : RightTop;
  return way.x < 0 ? LeftBottom : RightBottom;
}
static bool rises(Forklift::Direction direction) {
  return direction == Forklift::Direction::LeftBottom || direction == Forklift::Direction::RightTop;
}

std::vector<const Forklift*> Forklift::others() const {
  std::vector<const Forklift*> all;
  for (auto& one : InGameStage->PeelerList) all.push_back(one.get());
  all.push_back(InGameStage->ForkliftDelivery.get());
  all.push_back(InGameStage->ForkliftWorkSpace.get());
  // Missing and inactive ones cover no ground; the null check has to come before the object is
  // asked.
  std::erase_if(all, [this](auto* one) { return !one || one == this || !one->object.active(); });
  return all;
}

// --- setting out ---

bool Forklift::driveTo(engine::Object& stop, engine::Object& facing, StorageState purpose) {
  Vec2 goal = stop.place.worldPosition();
  return plan({purpose, goal, directionOf(facing.place.worldPosition() - goal), &facing});
}
void Forklift::park() {
  // Idle means parked or already on the way home, so a repeated call doesn't plan again.
  if (storageState != StorageState::Idle) plan({StorageState::Idle, idelWorldPos, InitDirState, {}});
}

// No forklift stops on the lanes: one on its way either turns at once or arrives first.
bool Forklift::plan(Trip trip) {
  bool isDriving = state == State::Run && !isWaiting_;
  // While driving, the cell of the way is used and not the real place, which may be 0.7 cells to
  // the side and so in another cell.
  Vec2 from = isDriving ? lane_.after(driven_).cell : object.place.worldPosition();
  trip.way = InGameStage->Astar->FindPath(from, trip.goal);
  // A refusal leaves the present trip as it is, since setOut changes nothing until it has found a
  // lane.
  if (isDriving) return trip.way && setOut(trip);
  // The purpose and the goal are set while it still waits, so isStopFree already shows the stop as
  // taken to the others. True means here that there is a way, not that it has set out.
  storageState = trip.way ? trip.purpose : StorageState::Idle;
  state = trip.way ? State::Run : State::Idle;
  isWaiting_ = trip.way != nullptr;
  waited_ = 0;
  trip_ = trip;
  return isWaiting_;
}

// Outside a bend of the way there may be a pile.
static bool hasRoomInBends(const InGameAstar::Way& way, const ForkliftLane& lane, const InGameAstar& ground) {
  // The first and the last cell have no bend. A place outside the grid counts as blocked.
  for (size_t i = 1; i + 1 < way.size(); ++i) {
    Vec2 in = way[i]->WorldPos - way[i - 1]->WorldPos, out = way[i + 1]->WorldPos - way[i]->WorldPos;
    auto* node = ground.WorldToNode(lane.places()[i]);
    if (distance(in, out) > 0.01f && (!node || node->isObstacle)) return false;
  }
  return true;
}

// Takes the first lane that suits. For 3 seconds a side lane near a pile is passed over; the
// middle is exempt. After 20 seconds traffic no longer holds it back, so the right lane is taken.
// One that is driving has waited 0 seconds, so it turns only onto a free lane.
bool Forklift::setOut(const Trip& trip) {
  for (float right : lanes) {
    ForkliftLane lane(*trip.way, object.place.worldPosition(), trip.goal, right);
    if (right != 0 && waited_ < tidy && !hasRoomInBends(*trip.way, lane, *InGameStage->Astar)) continue;
    if (!isFree(lane, trip.arrival) && waited_ < patience) continue;
    trip_ = trip;
    storageState = trip.purpose;
    lane_ = std::move(lane);
    driven_ = waited_ = 0;
    // Kept for the whole trip: the others foresee its places with this speed, and a boost in
    // between would make them wrong.
    speed_ = MoveSpeed();
    isWaiting_ = false;
    return true;
  }
  return false;
}

void Forklift::Move(float seconds) {
  if (isWaiting_) {
    float before = waited_;
    waited_ += seconds;
    // Looks on the first frame and then whenever a tenth of a second is passed: from 0.08 to 0.11
    // the count goes from 0 to 1. This spares the costly check in the other frames.
    bool looks = before == 0 || int(before / looksEvery) != int(waited_ / looksEvery);
    if (!looks || !setOut(trip_)) return;
  }
  driven_ += seconds * speed_;
  auto now = lane_.after(driven_);
  object.place.setWorldPosition(now.place);
  // The place was set before this, and the lane ends at its goal, so overshooting in a long frame
  // does no harm.
  if (driven_ >= lane_.length()) return Arrive();
  ChangeDir(directionOf(now.ahead));
}

// --- looking ahead ---

float Forklift::drivesFor() const {
  // One that waits counts as standing, because it has no lane yet that others could foresee.
  return state == State::Run && !isWaiting_ ? (lane_.length() - driven_) / speed_ : 0;
}

ForkliftSpot Forklift::spotIn(float seconds) const {
  float left = drivesFor();
  if (left <= 0) return {object.place.worldPosition(), rises(dirState)};
  auto then = lane_.after(driven_ + speed_ * seconds);
  // From its arrival on it is turned as it will stand at the stop, which may cover other ground
  // than driving did.
  return {then.place, rises(seconds < left ? directionOf(then.ahead) : trip_.arrival)};
}

// Compares both forklifts at the same moments, not just their lines, so lanes may cross if they
// are used at different times. Speeds must be above 0, since they divide.
bool Forklift::isFree(const ForkliftLane& lane, Direction arrival) const {
  constexpr float step = 0.1f, clearance = 0.12f;  // of the world, of the ground
  float speed = MoveSpeed(), mine = lane.length() / speed;
  for (auto* other : others()) {
    // Those who stand nearer already must not come nearer still.
    float enough = std::min(clearance, spotIn(0).gapTo(other->spotIn(0)) - 0.01f);
    // The faster of the two moves 0.1 per tick: at speeds 1 and 2 a tick is 0.05 seconds. The end
    // lies a tick behind the later arrival, so that the places where both come to rest are
    // compared too.
    float tick = step / std::max(speed, other->speed_), end = std::max(mine, other->drivesFor()) + tick;
    for (float seconds = 0; seconds < end; seconds += tick) {
      auto then = lane.after(speed * seconds);
      ForkliftSpot spot{then.place, rises(seconds < mine ? directionOf(then.ahead) : arrival)};
      if (spot.gapTo(other->spotIn(seconds)) < enough) return false;
    }
  }
  return true;
}

bool Forklift::isStopFree(const engine::Object& stop) const {
  Vec2 place = stop.place.worldPosition();
  return std::ranges::none_of(others(), [place](auto* other) {
    // A stop is taken from the planning of a trip until its work is done. One that only drives
    // past doesn't count, but one that stands there does, even without a purpose.
    bool heads = other->storageState != StorageState::Idle && distance(other->trip_.goal, place) < 0.1f;
    return heads || (other->drivesFor() <= 0 && distance(other->object.place.worldPosition(), place) < 0.1f);
  });
}
