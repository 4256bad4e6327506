/*
 * Small components that pass a call on to particles, sprites or animators. Their methods are
 * registered beside their data, so the engine can reach both through fields.
 */
#include "stage/props/MachineParts.hpp"

#include "engine/Fields.hpp"

static engine::Known<PlayParticles> bursts{"PlayParticles"};
static engine::Known<FacilityEndClawTrans> claw{"FacilityEndClawTrans"};
static engine::Known<FacilityWorkshopCatAniComponent> cats{"FacilityWorkshopCatAniComponent"};

void PlayParticles::fields(engine::Fields& f) { f.add<&PlayParticles::particles, &PlayParticles::Play>(this); }
// Starts all the bursts at once; an empty list does nothing.
void PlayParticles::Play() {
  for (auto& one : particles) one->play();
}

void FacilityEndClawTrans::fields(engine::Fields& f) {
  using Claw = FacilityEndClawTrans;
  f.add<&Claw::toy_end, &Claw::toy_bunch, &Claw::ClawUITrans, &Claw::effect, &Claw::PlayEffect>(this);
}
// Both pictures change together, so the single toy and the bundle show the same product.
void FacilityEndClawTrans::SetProductImg(const std::string& endImg, const std::string& bunchImg) {
  toy_end->setSprite(endImg);
  toy_bunch->setSprite(bunchImg);
}
void FacilityEndClawTrans::PlayEffect() {
  if (effect) effect->Play();
}

void FacilityWorkshopCatAniComponent::fields(engine::Fields& f) {
  using Cats = FacilityWorkshopCatAniComponent;
  f.add<&Cats::CharacterAniA, &Cats::CharacterAniB, &Cats::CharacterAniC, &Cats::CharacterAniD, &Cats::WoodAni,
        &Cats::DirectionCharA, &Cats::DirectionCharB, &Cats::DirectionCharC, &Cats::DirectionCharD,
        &Cats::StartWoodAni>(this);
}
// A workshop may lack some of its cats or its wood: a clip for a missing animator is passed over.
void FacilityWorkshopCatAniComponent::play(engine::Maybe<engine::Animator>& who, const std::string& clip) {
  if (who) who->play(clip);
}
