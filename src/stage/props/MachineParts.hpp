// Parts of machines that their clips and their owners drive.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/motion/Animator.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Particles.hpp"
#include "engine/ui/Sprite.hpp"

#include <string>
#include <vector>

class PlayParticles : public engine::Component {
public:
  std::vector<engine::Ref<engine::Particles>> particles;

  void Play();
  void fields(engine::Fields& f) override;
};

// The claw at the end of a line, with what it holds.
class FacilityEndClawTrans : public engine::Component {
public:
  engine::Ref<engine::Sprite> toy_end, toy_bunch;  // one, and a bundle
  engine::Maybe<engine::Object> ClawUITrans;       // Spare; for labels
  engine::Maybe<PlayParticles> effect;

  void SetProductImg(const std::string& endImg, const std::string& bunchImg);
  void PlayEffect();
  void fields(engine::Fields& f) override;
};

// Hands the clips of a workshop on to its cats and its wood.
class FacilityWorkshopCatAniComponent : public engine::Component {
public:
  engine::Maybe<engine::Animator> CharacterAniA, CharacterAniB, CharacterAniC, CharacterAniD, WoodAni;

  void DirectionCharA(std::string aniName) { play(CharacterAniA, aniName); }
  void DirectionCharB(std::string aniName) { play(CharacterAniB, aniName); }
  void DirectionCharC(std::string aniName) { play(CharacterAniC, aniName); }
  void DirectionCharD(std::string aniName) { play(CharacterAniD, aniName); }
  void StartWoodAni(std::string aniName) { play(WoodAni, aniName); }
  void fields(engine::Fields& f) override;

private:
  static void play(engine::Maybe<engine::Animator>& who, const std::string& clip);
};
