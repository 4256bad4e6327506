/*
 * Runs a tree through its cycle from stump to seedling, young tree, grown tree and back.
 * ChangeState is the centre: it tells the stage, starts the growth timer, writes the state to the
 * record and picks the picture. The looks share one running motion, and stopMotion puts every
 * picture back into its resting pose before another begins. Init has to come first, since it binds
 * the record that growth is counted in.
 */
#include "production/InGameTree.hpp"

#include "economy/ManagerAbilities.hpp"
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "production/Earnings.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "production/WoodHops.hpp"
#include "stage/InGameLumberStage.hpp"

#include <fmt/format.h>

static engine::Known<InGameTree> known{"InGameTree"};

static constexpr int growTimeManager = 26;
static constexpr size_t grownPicture = 3, felledPicture = 4;                   // of TreeStateObj
static constexpr size_t shadowPicture = 2, woodPicture = 3, crownPicture = 4;  // of TreeImgList

void InGameTree::fields(engine::Fields& f) {
  f.add<&InGameTree::TreeStateObj, &InGameTree::TreeImgList, &InGameTree::Falling, &InGameTree::Fx_Leave,
        &InGameTree::LeafParticle>(this);
}

void InGameTree::Init(int forestidx, int order) {
  // A timer left from earlier use must not count on for the newly bound tree.
  growDispose.clear();
  Fx_Leave->setActive(false);
  Order = order;
  ForestIdx = forestidx;
  followManager();
  // Needs Order and ForestIdx, which find or fill the record.
  bindRecord();
  // Restoring a saved stump leaves the grown picture and so starts a fall. This ends it, and the
  // tree appears at rest.
  stopMotion();
}

void InGameTree::followManager() {
  manager_.clear();
  ManagerCardSystem::withCard(growTimeManager, manager_, [this](ManagerCardData& card) {
    card.LevelProperty.subscribe(manager_, [this](int level) { UpdateManagerLevel(level); });
  });
}

// Cats on their way to the tree have forgotten it, and so has the queue for the pile.
static InGameTree::GrowthState restored(int saved) {
  using enum InGameTree::GrowthState;
  auto state = InGameTree::GrowthState(saved);
  // Both become grown trees that may be chosen again. If the reservation were kept, nobody would
  // come for the tree.
  if (state == CompleteGrowthWaitWorker || state == Full) return CompleteGrowth;
  return state == MinedWaitPlanter ? Mined : state;
}

void InGameTree::bindRecord() {
  auto& records = currentStage().ForestTreeData;
  data = records.find(Order);
  if (data) {
    // data is set before this, because growth goes on from the seconds counted in the record.
    ChangeState(restored(data->State));
    return MinedChangeTreeImg(data->TreeIdx);
  }
  // Only some forests start with a kind of their own: forests 2 and 3 at an event, forest 1
  // elsewhere. Event forest 3 gets kind 3, event forest 1 gets kind 1.
  bool ownKind = GameRoot::isEvent() ? ForestIdx == 2 || ForestIdx == 3 : ForestIdx == 1;
  int kind = !ownKind ? 1 : GameRoot::isEvent() ? ForestIdx : GameRoot::ForestSystem().FindForestSelectTreeIdx(1);
  data = &records.add(Order);
  data->Order = Order;
  data->ForestIdx = ForestIdx;
  data->TreeIdx = kind;
  data->State = int(gState);
  MinedChangeTreeImg(kind);
}

// --- growing ---

void InGameTree::UpdateManagerLevel(int) {
  auto* kind = TreeSystem::rowOf(TreeIdx);
  if (!kind) return;
  auto skill = ProjectUtility::GetLegendManagerAbilityValue(growTimeManager);
  float saved = skill ? skill->stat_2 * 0.01f : 0;
  // Starts from the table's time on each call, so repeated calls don't add up. The cut is rounded
  // down: 30 seconds with 25 percent saved loses 7, not 7.5, and leaves 23.
  type1_growtime = float(kind->type1_growtime - int(float(kind->type1_growtime) * saved));
  type2_growtime = float(kind->type2_growtime - int(float(kind->type2_growtime) * saved));
}

void InGameTree::ChangeState(GrowthState state) {
  // Comes before the early return, so even a repeated state ends the falling leaves.
  Fx_Leave->setActive(false);
  if (state == gState) return;
  // Set before the stage is told, so that listeners see the new state. If one reserves the tree at
  // once, the record and the picture below follow that later state.
  gState = state;
  auto* stage = InGameLumberStage::current();
  if (state == GrowthState::Mined && stage) stage->TreeMined();
  if (state == GrowthState::CompleteGrowth && stage) stage->TreeGrowthComplete();
  if (state == GrowthState::Seedlings) grow(type1_growtime, GrowthState::MiddleGrowth);
  if (state == GrowthState::MiddleGrowth) grow(type2_growtime, GrowthState::CompleteGrowth);
  if (data) data->State = int(gState);  // which a listener may have changed
  UpdateSprite();
}

// The duration is held by reference, so a manager's new level counts for growth already under way.
// Pass a member here, never a temporary.
void InGameTree::grow(const float& duration, GrowthState next) {
  growDispose.clear();
  if (!data) return;
  engine::World::current().every(1, growDispose, [this, &duration, next] {
    // The seconds are counted in the record, not in the timer, so a restored tree goes on where it
    // was.
    if (!data || float(++data->growTime) < duration) return;
    // The old timer goes before ChangeState, which may put the next step's timer into the same
    // growDispose. The other way round, that new timer would be cancelled.
    growDispose.clear();
    data->growTime = 0;
    ChangeState(next);
  });
}

void InGameTree::StartGrowth() {
  int kind = GameRoot::ForestSystem().FindForestSelectTreeIdx(ForestIdx);
  if (data) data->TreeIdx = kind;
  // The kind is settled before the state changes, so the seedling appears with the right picture
  // and time.
  MinedChangeTreeImg(kind);
  ChangeState(GrowthState::Seedlings);
}

bool InGameTree::becomeLog() {
  auto lies = InGameLumberStage::current()->CreateWood(TreeIdx, ForestIdx);
  // Without room nothing has changed yet, so the call can be repeated later.
  if (!lies) return false;
  engine::Vec2 place = object.place.worldPosition(), trunk{fallsRight ? 1.f : -1.f, 0};
  // Asked before Mined() below, which changes the state and may start a motion.
  bool hasFallen = gState == GrowthState::Full && !motion_;
  float after = hasFallen ? 0 : fallTime;
  // A tree that already lies gives its log at once from the felled picture. Otherwise the log
  // starts one unit to the side of the fall, after the half second that the fall takes: from (3,
  // 2) to the left, that is (2, 2).
  moveWood(hasFallen ? WoodSpot(*TreeStateObj[felledPicture]->find("Log")) : WoodSpot(place + trunk), *lies, after);
  earnInForest(GameRoot::VehicleSystem().InGameWorkerValue * TreeSystem::gradeOf(TreeIdx), place, after);
  Mined();
  GameRoot::LumberPassSystem().CheckToLumberMission(2, 1);
  GameRoot::MissionSystem().AddActiveQuestTypeValue(MissionSystem::TreesCut, 1, -1);
  return true;
}

void InGameTree::Full() {
  ChangeState(GrowthState::Full);
  if (InGameLumberStage::current()) GameRoot::VehicleSystem().WaitCompleteTreeAdd(*this, ForestIdx);
}

// --- looks ---

// The first kind grows everywhere, so each stage has its own.
static bool isOfStage(int treeidx) { return treeidx == 1 && !GameRoot::isEvent(); }

std::string InGameTree::pictureOf(int treeidx, std::string_view part) {
  auto& config = *Config::Instance();
  // Outside events kind 1 with part "4" gives "Stage_Pine_4", and kind 2 gives "Tree_02_4". At an
  // event the table's first key comes before the number.
  if (isOfStage(treeidx)) return config.GetStageImg(fmt::format("Stage_Pine_{}", part));
  std::string theme;
  if (GameRoot::isEvent()) theme = fmt::format("{}_", TreeSystem::GetTreeTableFirstKey());
  return config.GetTreeImg(fmt::format("Tree_{}{:02}_{}", theme, treeidx, part));
}

void InGameTree::MinedChangeTreeImg(int treeidx) {
  if (treeidx == 0) return;
  // A kind without a row falls back to kind 1, while 0 above leaves everything as it was.
  TreeIdx = TreeSystem::rowOf(treeidx) ? treeidx : 1;
  auto* kind = TreeSystem::rowOf(TreeIdx);
  if (!kind) return;
  // The growth times depend on TreeIdx, so they are worked out again once it is set. The argument
  // is not used.
  UpdateManagerLevel(0);
  auto& config = *Config::Instance();
  auto leaves = isOfStage(TreeIdx) ? fmt::format("Stage_{}_Leaves", currentStage().StageIdx) : kind->leaves_color;
  if (LeafParticle) LeafParticle->colour = config.GetImageColor(leaves);
  static constexpr std::pair<size_t, const char*> parts[] = {{0, "1"},        {1, "2"}, {3, "3_Wood"},
                                                             {4, "3_Leaves"}, {5, "4"}, {7, "4"}};
  for (auto [slot, part] : parts) TreeImgList[slot]->setSprite(pictureOf(TreeIdx, part));
  TreeImgList[shadowPicture]->setSprite(config.GetTreeImg("Tree_Shadow"));
  TreeImgList[6]->colour = config.GetImageColor(kind->default_color);
}

void InGameTree::ActiveSprite(bool isactive) {
  stopMotion();
  // No picture counts as shown now, so UpdateSprite draws even when the state is the same, and
  // takes no change for a fall.
  shown_ = -1;
  for (auto& picture : TreeStateObj) picture->setActive(false);
  if (isactive) UpdateSprite();
}

void InGameTree::UpdateSprite() {
  // Indexed by GrowthState. A reserved stump or tree shares its picture with the free one, so
  // reserving redraws nothing.
  static constexpr int pictures[] = {0, 0, 1, 2, 3, 3, 4};
  int picture = pictures[size_t(gState)];
  if (picture == shown_ || size_t(picture) >= TreeStateObj.size()) return;
  stopMotion();
  // shown_ must change before the fall begins: at its end stopMotion reads it to decide that the
  // grown tree is hidden.
  int before = std::exchange(shown_, picture);
  for (size_t i = 0; i < TreeStateObj.size(); ++i) TreeStateObj[i]->setActive(int(i) == picture);
  if (before == int(grownPicture)) return fall();
  if (gState != GrowthState::Mined && gState != GrowthState::Full) sprout();
}

void InGameTree::ShakeTree() {
  Fx_Leave->setActive(true);
  stopMotion();
  float away = fallsRight ? -1.f : 1.f;
  auto& tree = *TreeStateObj[grownPicture];
  // Leans first to the side of the fall, then a little back, then upright, in 0.27 seconds. The
  // leaves turned on above outlast stopMotion only because the grown picture is shown.
  motion_ = &engine::sequence(*this).lean(tree, 2.5f * away, 0.05f).lean(tree, -1.2f * away, 0.1f).lean(tree, 0, 0.12f);
}

// Over the stump, which is there already. It bounces once, and its leaves scatter.
void InGameTree::fall() {
  auto& tree = *TreeStateObj[grownPicture];
  tree.setActive(true);
  TreeImgList[shadowPicture]->object.setActive(false);
  // Takes 1.13 seconds in all: 0.5 to fall, 0.18 for the bounce, 0.2 lying and 0.25 fading. The
  // closing stopMotion hides the tree and makes it opaque again for its next growth.
  motion_ = &engine::sequence(*this)
                 .value(0, 84, fallTime, {this, &InGameTree::tilt}, engine::Ease::InCubic)
                 .call({this, &InGameTree::hitGround})
                 .moveY(tree, 0.12f, 0.09f)
                 .moveY(tree, 0, 0.09f, engine::Ease::InQuad)
                 .wait(0.2f)
                 .fade(tree, 0, 0.25f)
                 .call({this, &InGameTree::stopMotion});
}
// It only leans at first, then it is shown as it was drawn falling: a picture that is turned has stairs for edges.
void InGameTree::tilt(float degrees) {
  static constexpr float leansUntil = 22;
  const bool leans = degrees < leansUntil;
  const float side = fallsRight ? -1.f : 1.f;
  // Once the drawn pictures take over, the lean goes back to 0, or they would be turned as well.
  // tilt(0) therefore gives the upright look, which stopMotion relies on.
  TreeStateObj[grownPicture]->place.setLean(leans ? degrees * side : 0);
  for (size_t part : {woodPicture, crownPicture}) TreeImgList[part]->object.setActive(leans);
  Falling->object.setActive(!leans);
  if (leans) return;
  // The pictures are used as drawn for a fall to the left and mirrored for one to the right.
  Falling->object.place.setScale({side, 1});
  // With 60 degrees the second picture shows; the third comes from 74 up to the final 84.
  Falling->setSprite(pictureOf(TreeIdx, degrees < 52 ? "3_Falling_1" : degrees < 74 ? "3_Falling_2" : "3_Falling_3"));
}
void InGameTree::hitGround() {
  Fx_Leave->setActive(true);
  if (auto* sounds = SoundPlayer::Instance()) sounds->SpacePlaySound("effect_tree_fall", object);
}
void InGameTree::sprout() {
  auto& plant = *TreeStateObj[size_t(shown_)];
  plant.place.setScale(0.6f);
  // OutBack grows a little past full size before it settles.
  motion_ = &engine::sequence(*this).scale(plant, 1, 0.45f, engine::Ease::OutBack);
}
void InGameTree::stopMotion() {
  // Stopped first, or the sequence would go on changing the values reset below.
  if (motion_) motion_->kill();
  // A sprout that was cut short would otherwise stay small.
  for (auto& picture : TreeStateObj) picture->place.setScale(1);
  auto& tree = *TreeStateObj[grownPicture];
  tree.place.setPosition({});
  tilt(0);
  tree.alpha = 1;
  bool stands = shown_ == int(grownPicture);
  tree.setActive(stands);
  TreeImgList[shadowPicture]->object.setActive(true);
  // A standing tree keeps its leaves, so blows of the axe can follow each other without a gap.
  if (!stands) Fx_Leave->setActive(false);
}
