// One tree of a forest: a stump that waits for a planter, a seedling that grows in two steps, a grown tree that waits
// for a lumberjack, or a felled one that waits for room on the pile. It remembers its state in the player's records.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Particles.hpp"
#include "engine/ui/Sprite.hpp"

#include <string>
#include <string_view>
#include <vector>

class TreeData;

class InGameTree : public engine::Component {
public:
  enum class GrowthState {
    Mined,
    MinedWaitPlanter,
    Seedlings,
    MiddleGrowth,
    CompleteGrowth,
    CompleteGrowthWaitWorker,
    Full
  };

  static constexpr float fallTime = 0.5f;  // seconds until it hits the ground

  int Order = 0;                                          // its number among all trees of the stage
  std::vector<engine::Ref<engine::Object>> TreeStateObj;  // stump, seedling, young, grown, felled: one is shown
  std::vector<engine::Ref<engine::Sprite>> TreeImgList;   // seedling, young, shadow, wood, leaves, stump, log, stump
  engine::Ref<engine::Sprite> Falling;                    // shows the grown tree while it falls
  engine::Ref<engine::Object> Fx_Leave;                   // falling leaves
  engine::Maybe<engine::Particles> LeafParticle;
  GrowthState gState = GrowthState::CompleteGrowth;
  float type1_growtime = 8, type2_growtime = 8;  // seconds as a seedling and as a young tree
  int ForestIdx = 1;
  int TreeIdx = 1;          // its kind
  bool fallsRight = false;  // away from the cat that fells it

  void Init(int forestidx, int order);
  void ChangeState(GrowthState state);
  void StartGrowth();  // as the kind that its forest plants
  void WaitPlanter() { ChangeState(GrowthState::MinedWaitPlanter); }
  void WaitWorker() { ChangeState(GrowthState::CompleteGrowthWaitWorker); }
  void MiddleGrowth() { ChangeState(GrowthState::MiddleGrowth); }
  void CompleteGrowth() { ChangeState(GrowthState::CompleteGrowth); }
  void Mined() { ChangeState(GrowthState::Mined); }
  bool becomeLog();  // felled: its log comes to the pile, it pays and counts. False: the pile has no room
  void Full();       // then it waits for a truck that makes some

  bool IsMining() const { return gState == GrowthState::CompleteGrowth; }  // may be felled
  bool IsGrowthing() const { return gState == GrowthState::Mined; }        // may be planted
  GrowthState State() const { return gState; }
  int GetTreeIdx() const { return TreeIdx; }
  int GetForestIdx() const { return ForestIdx; }

  void ShakeTree();  // a blow of the axe
  void ActiveSprite(bool isactive);
  void MinedChangeTreeImg(int treeidx);
  void UpdateSprite();
  void UpdateManagerLevel(int level);
  static std::string pictureOf(int treeidx, std::string_view part);  // "Tree_01_3_Wood"

  void fields(engine::Fields& f) override;

private:
  void bindRecord();
  void followManager();
  void grow(const float& duration, GrowthState next);
  void fall();
  void tilt(float degrees);
  void hitGround();
  void sprout();
  void stopMotion();

  engine::Ref<TreeData> data;
  engine::Subscriptions growDispose, manager_;
  engine::Ref<engine::Sequence> motion_;
  int shown_ = 3;  // of TreeStateObj
};
