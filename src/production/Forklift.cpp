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

std::vector<std::string_view> names(Forklift::Direction) {
  return {"LeftTop", "LeftBottom", "RightTop", "RightBottom", "None"};
}

void Forklift::fields(engine::Fields& f) {
  f.add<&Forklift::Front, &Forklift::Back, &Forklift::root, &Forklift::moveSpeed, &Forklift::InitDirState>(this);
  storageFrontTreeList.fields(f);
}

// --- beginning ---

void Forklift::begin(InGameLumberStage& hub, VehicleData* load) {
  InGameStage = &hub;
  idelWorldPos = object.place.worldPosition();
  vehicleData = load;
  if (load) after(picturesAfter, [this] { buildLoad(); });
}

void Forklift::followAds(bool isForSale) {
  auto& ads = GameRoot::AdsAbilitySystem();
  ads.followSpeed(disposable, [this](int factor) { adsSpeedBuffValue = float(factor); });
  if (isForSale) ads.followSaleSpeed(disposable, [this](float factor) { adsSpeedSaleBuffValue = factor; });
}

void Forklift::buildLoad() {
  storageBackTreeList = storageFrontTreeList;
  storageFrontTreeList.order = 1;
  storageBackTreeList.order = -1;
  int rows = vehicleData->MaxRow, units = vehicleData->MaxColCapacity;
  storageFrontTreeList.build(*this, *root.front(), rows, units, [] {});
  storageBackTreeList.build(*this, *root.back(), rows, units, [this] {
    drawLoad();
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
  dirState = Direction::None;
  ChangeDir(InitDirState);
}

// --- each frame ---

void Forklift::update(float seconds) {
  if (state == State::None) return;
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
  if (storageState == StorageState::Idle && (freeTime_ += seconds) >= looksForWorkEvery) {
    freeTime_ = 0;
    FindWork();
  }
}

void Forklift::Move(float seconds) {
  float step = seconds * moveSpeed * SpeedBuff * adsSpeedBuffValue * adsSpeedSaleBuffValue;
  Vec2 at = object.place.worldPosition();
  while (step > 0) {
    Vec2 goal = lane_[nextNode_];
    float rest = distance(at, goal);
    if (step < rest) {
      object.place.setWorldPosition(at + (goal - at) * (step / rest));
      return;
    }
    step -= rest;
    at = goal;
    if (++nextNode_ == MoveNodeList.size()) {
      object.place.setWorldPosition(at);
      return Arrive();
    }
    ChangeDir(MoveNodeList[nextNode_ - 1]->WorldPos, MoveNodeList[nextNode_]->WorldPos);
  }
  object.place.setWorldPosition(at);
}

void Forklift::Arrive() {
  if (storageState == StorageState::Idle) {
    state = State::Idle;
    ChangeDir(InitDirState);
    return;
  }
  state = State::Working;
  workingDeltaTime = 0;
  if (facing_) ChangeDir(object.place.worldPosition(), facing_->place.worldPosition());
  if (auto* piece = nextPiece()) workingTimeTick = loadTime(piece->treeGrade);
}

// Forklifts keep to the right, so they pass each other. They start where they are, and end in the middle of the way.
std::vector<Vec2> Forklift::laneAlong(const InGameAstar::Way& way) const {
  constexpr float width = 0.8f, change = 3;  // in cells: from the middle to the lane, and how long that takes
  auto right = [](Vec2 ahead) { return Vec2{ahead.y * 2, -ahead.x / 2}; };
  Vec2 start = object.place.worldPosition() - way[0]->WorldPos;
  size_t last = way.size() - 1;
  std::vector<Vec2> lane;
  for (size_t i = 0; i <= last; ++i) {
    Vec2 at = way[i]->WorldPos;
    Vec2 in = i > 0 ? at - way[i - 1]->WorldPos : Vec2{}, out = i < last ? way[i + 1]->WorldPos - at : Vec2{};
    bool turns = distance(in, out) > 0.01f;
    Vec2 side = right(turns ? in + out : in) * width;
    float begun = std::min(float(i) / change, 1.f), left = std::min(float(last - i) / change, 1.f);
    lane.push_back(at + (start * (1 - begun) + side * begun) * left);
  }
  return lane;
}

bool Forklift::Run(Vec2 targetpos) {
  Vec2 from = MoveNodeList.empty() ? idelWorldPos : MoveNodeList[std::max<size_t>(nextNode_, 1) - 1]->WorldPos;
  auto* way = InGameStage->Astar->FindPath(from, targetpos);
  if (!way) {
    state = State::Idle;
    return false;
  }
  lane_ = laneAlong(*way);
  MoveNodeList = *way;
  nextNode_ = way->size() > 1 ? 1 : 0;  // the first one is the cell where it stands
  state = State::Run;
  ChangeDir(from, MoveNodeList[nextNode_]->WorldPos);
  return true;
}

bool Forklift::driveTo(engine::Object& stop, engine::Object& facing, StorageState purpose) {
  storageState = purpose;
  facing_ = &facing;
  if (Run(stop.place.worldPosition())) return true;
  storageState = StorageState::Idle;
  return false;
}

void Forklift::park() {
  if (std::exchange(storageState, StorageState::Idle) != StorageState::Idle) Run(idelWorldPos);
}

void Forklift::Work() {
  if (movePiece())
    WorkTween();
  else
    FindWork();
}

bool Forklift::load(InGameTreeStorage& from, int grade) {
  auto* piece = from.GetLastTreeInfo(grade);
  if (!piece || !vehicleData->IsPushable(piece->treeIdx, grade)) return false;
  auto taken = from.PopTree(grade);
  if (!taken) return false;
  int row;
  vehicleData->PushTree(taken->treeIdx, taken->treeGrade, taken->lineIdx, row);
  drawLoad();
  moveWood(taken->lay, seenLoad().spot(row, vehicleData->GetLastJoinIndexByRow(row)));
  return true;
}

std::optional<TakenWood> Forklift::unload() {
  int row;
  auto piece = vehicleData->PopTree(row);
  drawLoad();
  if (!piece) return {};
  return TakenWood{*piece, seenLoad().spot(row, vehicleData->GetRowMaxCapacity(row))};
}

float Forklift::WorkingTimeTick() const { return workingTimeTick / adsSpeedBuffValue / adsSpeedSaleBuffValue; }

// --- looks ---

void Forklift::WorkTween() {
  if (!shake_) {
    shake_ = &engine::sequence(*this).keep();
    for (float height : {0.05f, 0.f}) shake_->moveY(*Front, height, 0.1f).together().moveY(*Back, height, 0.1f);
  }
  shake_->restart();
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->SpacePlaySound("popup", object);
}

void Forklift::ChangeDir(Vec2 from, Vec2 to) {
  Vec2 way = to - from;
  if (way == Vec2{}) return;
  if (way.y > 0)
    ChangeDir(way.x < 0 ? Direction::LeftTop : Direction::RightTop);
  else
    ChangeDir(way.x < 0 ? Direction::LeftBottom : Direction::RightBottom);
}

// The body seems to swing round: it is narrow for a moment.
void Forklift::ChangeDir(Direction direction) {
  if (direction == dirState || direction == Direction::None) return;
  bool isFirst = dirState == Direction::None;
  dirState = direction;
  bool isBack = isBackSeen();
  bool isLeft = direction == Direction::LeftTop || direction == Direction::LeftBottom;
  Front->setActive(!isBack);
  Back->setActive(isBack);
  engine::Object& body = isBack ? *Back : *Front;
  Vec2 scale{isLeft ? 1.f : -1.f, 1};
  body.place.setScale(isFirst ? scale : Vec2{scale.x * 0.6f, 1});
  if (!isFirst) engine::sequence(*this).scale(body, scale, turnTime);
}
