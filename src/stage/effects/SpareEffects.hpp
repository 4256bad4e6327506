// Effects, most of them only particles, so their class says no more than where their file is. `do effect NAME` shows
// them.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Text.hpp"
#include "stage/Effect.hpp"
#include "stage/SpriteAnimation.hpp"

#include <string>

// Coins that fly off; in the event its medals.
class ClickEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/Click", true};
  engine::Ref<engine::Object> mainobj, seasonalobj;

  void Play(engine::Vec2 worldPos, engine::Object* followTrans) override;
  void fields(engine::Fields& f) override;
};
struct FacilityInfluencerEffect : ClickEffect {
  static constexpr EffectPath path{"Effect/FacilityInfluencerEffect"};
};
struct FacilityUpgradeEffect : ClickEffect {
  static constexpr EffectPath path{"Effect/FacilityUpgrade"};
};
struct GetGoldEffect : ClickEffect {
  static constexpr EffectPath path{"Effect/GetGold", true};
};

// Words that rise over a machine.
class ClickFacilityEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/ClickFacility", false, true};
  engine::Ref<engine::Text> text;

  void SetText(const std::string& words);
  void fields(engine::Fields& f) override;
};

// A die that is thrown. It is seen only while one of its animations plays.
class DiceEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/Skill/Dice"};
  engine::Ref<SpriteAnimation> dice;

  void PlayAnimation(const std::string& key);
  void fields(engine::Fields& f) override;
  void enabled() override;
};

// Dust that is blown to a place of the screen.
class DustEffect : public Effect {
public:
  static constexpr EffectPath path{"Effect/Dust", true};
  engine::Callback<> OnEnd;  // once, when it has arrived
  float duration = 0.5f;     // seconds

  void StartAni(engine::Vec2 targetScreenPos);
  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  engine::Vec2 StartPos, EndPos;
  float timeDelta = 0;
  bool isFlying_ = false;
};

struct ClickEffect02 : Effect {
  static constexpr EffectPath path{"Effect/Click02", true};
};
struct DirectMakeEffect : Effect {
  static constexpr EffectPath path{"Effect/MenuComplete"};
};
struct FacilityEarnGoldEffect : Effect {
  static constexpr EffectPath path{"Effect/FacilityEarnGold"};
};
struct FacilityEndChangeClawSecond : Effect {
  static constexpr EffectPath path{"Effect/FacilityEndChangeClawSecond"};
};
struct FacilityEndChangeClawThird : Effect {
  static constexpr EffectPath path{"Effect/FacilityEndChangeClawThird"};
};
struct FacilityLvUpEffect : Effect {
  static constexpr EffectPath path{"Effect/FacilityLvUp", false, true};
};
struct FacilityOpenEffect : Effect {
  static constexpr EffectPath path{"Effect/FacilityOpen"};
};
struct FacilitySlotEffect : Effect {
  static constexpr EffectPath path{"Effect/SlotCitizen"};
};
struct SlotClearEffect : Effect {
  static constexpr EffectPath path{"Effect/SlotClear"};
};
struct StageClearEffect : Effect {
  static constexpr EffectPath path{"Effect/StageClear", true};
};
struct StageOpenEffect : Effect {
  static constexpr EffectPath path{"Effect/StageOpen", true};
};
struct StarTrailEffect : Effect {
  static constexpr EffectPath path{"Effect/StarTrail"};
};
struct UpgradeEffect : Effect {
  static constexpr EffectPath path{"Effect/SlotUpgrade", true};
};
struct WorldStageopenEffect : Effect {
  static constexpr EffectPath path{"Effect/WorldStageOpen", false, true};
};
