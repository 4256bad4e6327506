// The pieces of the pairs game's page: a card that turns over, and the panel on which a reward is shown.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/ui/Pointer.hpp"
#include "engine/ui/Widgets.hpp"
#include "events/PairsGame.hpp"

class ItemArticle;
class ItemArticleTotal;
class TweenScriptComponent;
namespace engine {
class Sequence;
}

class ItemMiniGame : public engine::Component {
public:
  engine::Ref<engine::Object> Turned;  // what turns over; the card itself keeps its place
  engine::Ref<ItemArticle> article;
  engine::Ref<engine::Button> cardBtn;
  engine::Ref<engine::Image> cardBack;  // the card lies face down while it is shown
  engine::Ref<engine::Object> matchingFxObj, matchingIdleObj;
  engine::Ref<TweenScriptComponent> idleTween;
  bool IsFlipNow = false;

  void Init(int idx, engine::Callback<int> select);
  void Set(const MiniGameRewardInfo& info);
  void SetMatched(bool on, bool celebrates = false);
  void SetFlip(bool front, bool isAni);
  void KillFlip();  // where it is
  void SetIdleAnim(bool start);
  void CardSelect();  // not again in this try
  bool IsBack() const;
  bool isMatched() const;

  // To this point of the screen and back to its place.
  void gather(engine::Vec2 pixel, float time);

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;

private:
  void showBack(bool on);
  int Index = 0;
  engine::Callback<int> selectEvent;
  engine::Ref<engine::Sequence> flipSeq, way_;
};

// All cards together: a tutorial points at them and hands on what touches them. A finger between them means the nearest
// one that can be turned.
class CardTable : public engine::Component, public engine::PointerTarget {
public:
  bool answers(const engine::Pointer& pointer) const override;
  void pointerClick(const engine::Pointer& pointer) override;

private:
  ItemMiniGame* cardAt(engine::Vec2 pixel) const;
};

class ItemRewardMinigame : public engine::Component {
public:
  engine::Ref<ItemArticleTotal> item;
  engine::Ref<engine::Animator> anim;

  void Set(bool isFirst, const MiniGameRewardInfo& reward);
  void SetPosition(float posX);
  void StartFlying();  // called by its motion: it goes a moment later

  void fields(engine::Fields& f) override;

private:
  engine::Routine goSoon();
};
