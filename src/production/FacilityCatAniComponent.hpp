// The two cats of a machine, in the skin that the player chose for them. The clips of the machine's crew tell them what
// to do:
//
//   state Run time=20
//     at 0 call=DirectionCharA(Run)
#pragma once
#include "engine/Component.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Property.hpp"

#include <string>

class FacilityCatAniComponent : public engine::Component {
public:
  engine::Ref<engine::Animator> CharacterAniA, CharacterAniB;

  void LoadChar(int skinIdx);  // a row of VillageCloth
  void DirectionCharA(std::string aniName) { CharacterAniA->play(aniName); }
  void DirectionCharB(std::string aniName) { CharacterAniB->play(aniName); }
  void CuttingWood();  // for the clips of the cutting machine, which stands above

  void fields(engine::Fields& f) override;
  void created() override;

private:
  engine::Subscriptions disposable;
};
