// A short motion of one object, told in a file as a list of steps that follow each other. Code plays and restarts it.
//
//   Image Star sprite=Common_Icon_Star with=TweenScriptComponent OnEnablePlay=yes
//     Tweens TweenType=Scale To=1.3 Duration=0.15 EaseType=OutBack
//     Tweens TweenType=Scale To=1 Duration=0.1
#pragma once
#include "engine/Component.hpp"
#include "engine/Event.hpp"
#include "engine/motion/Ease.hpp"
#include "engine/motion/Sequence.hpp"

#include <vector>

class TweenScriptComponent : public engine::Component {
public:
  enum class Type {
    Position,
    LocalPosition,
    Alpha,
    MoveY,
    MoveX,
    DelayCallback,
    LocalMoveY,
    LocalMoveX,
    Scale,
    ScaleY,
    ScaleX,
    Rotation
  };
  enum class Loop { Once, Restart, Yoyo };
  struct TweenInfo {
    Type TweenType = Type::Position;
    float Value = 0;  // of the steps with one number; degrees for a rotation
    engine::Vec2 To;  // of those with two
    float Duration = 0, Delay = 0;
    engine::Ease EaseType = engine::Ease::OutQuad;
    std::vector<engine::Vec2> customCurve;  // times and how far it is then, both from 0 to 1; instead of EaseType
    engine::Event Callback;                 // at its end

    void fields(engine::Fields& f);
  };

  std::vector<TweenInfo> Tweens;
  Loop LoopType = Loop::Once;
  bool AutoPlay = true;
  bool OnEnablePlay = false;  // from the beginning whenever the object is shown

  void Play();
  void Pause();
  void Restart();
  void InitStart() { Restart(); }                              // Spare
  void InitPause();                                            // stands at the first values
  void AddCallback(engine::Callback<> callback);               // Spare; at the end of each round
  void SetId(const std::string& id);                           // by which World::sequences ends or completes it
  void InitSequence();                                         // anew, from the steps as they are now
  engine::Sequence* GetSequence() const { return seq.get(); }  // Spare

  void fields(engine::Fields& f) override;
  void created() override;
  void enabled() override;

private:
  void build();
  void addStep(TweenInfo& step);

  engine::Ref<engine::Sequence> seq;
};
