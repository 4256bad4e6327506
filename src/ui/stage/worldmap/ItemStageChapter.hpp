// A part of the world map: seven sawmills on a road, and the truck that drives from one to the next.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

// One sawmill on the map.
class ItemStageWorldSpot : public engine::Component {
public:
  engine::Ref<engine::Button> stageBtn;
  engine::Ref<engine::Image> Picture;
  engine::Ref<engine::Text> Name;
  engine::Ref<engine::Object> lockObject, playingIcon, EnterUITrans;  // where the bubble of a spot goes
  engine::Callback<int, engine::Object&> OnClick;

  int Stage = 0;
  bool isLock = false;

  void SetStage(int stage);
  void OnClickStage();

  void fields(engine::Fields& f) override;
  void loaded() override;
};

class ItemStageChapter : public engine::Component {
public:
  static constexpr int spotsEach = 7;
  static int of(int stage) { return (stage - 1) / spotsEach + 1; }

  engine::Ref<engine::Object> moveCarRect, clearHideObj;
  std::vector<engine::Ref<engine::Object>> moveTransList;  // the road, P_0 to P_7: one before each spot, and its end
  std::vector<engine::Ref<ItemStageWorldSpot>> spotList;
  float moveDuration = 2;  // seconds of a drive
  int Chapter = 1;

  void Init(int chapter, engine::Callback<int, engine::Object&> onClick);
  void SetActiveHideObj(bool value) { clearHideObj->setActive(value); }
  ItemStageWorldSpot* GetSpot(int stage) const;  // null: it's on another part

  void SetMoveTrans(int stage);  // the road from this sawmill to the next one
  const std::vector<engine::Ref<engine::Object>>& road() const { return curMoveTrans; }
  engine::Vec2 carAt(float share) const;  // of the drive, in the world

  void fields(engine::Fields& f) override;

private:
  std::vector<engine::Ref<engine::Object>> curMoveTrans;
};
