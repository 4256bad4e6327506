/*
 * Drives a forklift's cycle of work and shows its load. Once begin has a load and its pictures are
 * built, update looks for work through FindWork, moves the forklift along its trip, and after
 * Arrive hands over one piece per tick through Work. When movePiece has nothing left, FindWork is
 * asked at once for the next trip. vehicleData is the true load and both piles are only pictures
 * of it, so each change of it is followed by drawLoad.
 */
#include "production/Forklift.hpp"

#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameLumberStage.hpp"

using engine::Vec2;

static constexpr float looksForWorkEvery = 0.5f, picturesAfter = 0.5f, turnTime = 0.12f;

static float loadTime(int grade) {
  auto& vehicles = GameRoot::VehicleSystem();
  return grade >= Config::TreeGrade::Cut ? vehicles.forklift_load_time_2 : vehicles.forklift_load_time;
}

void Forklift::fields(engine::Fields& f) {
  f.add<&Forklift::Front, &Forklift::Back, &Forklift::root, &Forklift::moveSpeed, &Forklift::InitDirState>(this);
  storageFrontTreeList.fields(f);
}

// --- beginning ---

void Forklift::begin(InGameLumberStage& hub, VehicleData* load) {
  InGameStage = &hub;
  // The place where it stands now becomes its parking place, so it must be set before this call.
  idelWorldPos = object.place.worldPosition();
  vehicleData = load;
  // Without a load the state stays None, and update then does nothing.
  if (load) after(picturesAfter, [this] { buildLoad(); });
}

void Forklift::followAds(bool isForSale) {
  auto& ads = GameRoot::AdsAbilitySystem();
  ads.followSpeed(disposable, [this](int factor) { adsSpeedBuffValue = float(factor); });
  if (isForSale) ads.followSaleSpeed(disposable, [this](float factor) { adsSpeedSaleBuffValue = factor; });
}

void Forklift::buildLoad() {
  // Only the front pile is read by fields. The copy hands its settings to the back pile and has to
  // be made before either is built.
  storageBackTreeList = storageFrontTreeList;
  storageFrontTreeList.order = 1;
  storageBackTreeList.order = -1;
  int rows = vehicleData->MaxRow, units = vehicleData->MaxColCapacity;
  storageFrontTreeList.build(*this, *root.front(), rows, units, [] {});
  storageBackTreeList.build(*this, *root.back(), rows, units, [this] {
    drawLoad();
    // Leaving None here lets update begin, so no work is looked for before this pile can show it.
    state = State::Idle;
  });
}

void Forklift::drawLoad() {
  storageFrontTreeList.draw(*vehicleData);
  storageBackTreeList.draw(*vehicleData);
}

void Forklift::ClearStorage() {
  if (!vehicleData) return;
  vehicleData->Clear();
  drawLoad();
}

void Forklift::enabled() {
  // Forgetting the old direction makes ChangeDir set the picture at once, without a swing. If it
  // were kept, an equal direction would return early.
  dirState = Direction::None;
  ChangeDir(InitDirState);
}

// --- each frame ---

void Forklift::update(float seconds) {
  if (state == State::None) return;
  // The pause stops driving, working and the search alike; their timers go on from where they
  // were.
  if (StopTime > 0) {
    StopTime -= seconds;
    return;
  }
  if (state == State::Run) {
    Move(seconds);
  } else if (state == State::Working && (workingDeltaTime += seconds) >= WorkingTimeTick()) {
    workingDeltaTime = 0;
    Work();
  }
  // Idle here is the purpose of the trip, not the state, so it also looks for work on its way to
  // the parking place.
  if (storageState == StorageState::Idle && (freeTime_ += seconds) >= looksForWorkEvery) {
    freeTime_ = 0;
    FindWork();
  }
}

void Forklift::Arrive() {
  ChangeDir(trip_.arrival);
  if (storageState == StorageState::Idle) {
    state = State::Idle;
    return;
  }
  state = State::Working;
  // The first piece also takes a full tick. Its grade sets the length; if there is no piece, the
  // former length stays.
  workingDeltaTime = 0;
  if (auto* piece = nextPiece()) workingTimeTick = loadTime(piece->treeGrade);
}

void Forklift::Work() {
  if (movePiece())
    WorkTween();
  else
    FindWork();
}

bool Forklift::load(InGameTreeStorage& from, int grade) {
  auto* piece = from.GetLastTreeInfo(grade);
  // Room is checked before the piece is popped, for a piece taken out and then refused would be
  // lost.
  if (!piece || !vehicleData->IsPushable(piece->treeIdx, grade)) return false;
  auto taken = from.PopTree(grade);
  if (!taken) return false;
  int row;
  vehicleData->PushTree(taken->treeIdx, taken->treeGrade, taken->lineIdx, row);
  drawLoad();
  // The spot is asked for after the push, since only then are the row and the piece's place in it
  // known.
  moveWood(taken->lay, seenLoad().spot(row, vehicleData->GetLastJoinIndexByRow(row)));
  return true;
}

std::optional<TakenWood> Forklift::unload() {
  int row;
  auto piece = vehicleData->PopTree(row);
  drawLoad();
  // The row counts only if a piece came out, hence the check before it is used.
  if (!piece) return {};
  return TakenWood{*piece, seenLoad().spot(row, vehicleData->GetRowMaxCapacity(row))};
}

// Both factors shorten the time: 0.3 seconds with factors 2 and 1.5 become 0.1.
float Forklift::WorkingTimeTick() const { return workingTimeTick / adsSpeedBuffValue / adsSpeedSaleBuffValue; }

// --- looks ---

void Forklift::WorkTween() {
  // Built once and then restarted, so quick pieces begin the shake anew and don't pile up several
  // on the same body.
  if (!shake_) {
    shake_ = &engine::sequence(*this).keep();
    for (float height : {0.05f, 0.f}) shake_->moveY(*Front, height, 0.1f).together().moveY(*Back, height, 0.1f);
  }
  shake_->restart();
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->SpacePlaySound("effect_forklift", object);
}

// The body seems to swing round: it is narrow for a moment.
void Forklift::ChangeDir(Direction direction) {
  if (direction == dirState || direction == Direction::None) return;
  bool isFirst = dirState == Direction::None;
  // Has to be set before isBackSeen, which reads it.
  dirState = direction;
  bool isBack = isBackSeen();
  bool isLeft = direction == Direction::LeftTop || direction == Direction::LeftBottom;
  Front->setActive(!isBack);
  Back->setActive(isBack);
  engine::Object& body = isBack ? *Back : *Front;
  Vec2 scale{isLeft ? 1.f : -1.f, 1};
  // Both pictures look to the left, so a negative width mirrors them to the right. A turn starts
  // at 0.6 of the width and grows to the full one.
  body.place.setScale(isFirst ? scale : Vec2{scale.x * 0.6f, 1});
  if (!isFirst) engine::sequence(*this).scale(body, scale, turnTime);
}
