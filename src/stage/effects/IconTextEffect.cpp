/*
 * Shows an earned amount as "+" and text, with a coin sound and, if asked for, the "Show" clip.
 * The sawmill version first chooses between two coins and then hands on to the village version.
 */
#include "stage/effects/IconTextEffect.hpp"

#include "engine/Fields.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"

static engine::Known<VillageIconTextEffect> village{"VillageIconTextEffect"};
static engine::Known<IconTextEffect> sawmill{"IconTextEffect"};

void VillageIconTextEffect::fields(engine::Fields& f) {
  Effect::fields(f);
  f.add<&VillageIconTextEffect::mainobj, &VillageIconTextEffect::text>(this);
}
void IconTextEffect::fields(engine::Fields& f) {
  VillageIconTextEffect::fields(f);
  f.add<&IconTextEffect::seasonalobj>(this);
}

void VillageIconTextEffect::SetText(const std::string& amount, bool playAni) {
  if (auto* sounds = SoundPlayer::Instance()) sounds->SpacePlaySound("effect_get_coin", object);
  text->setText("+" + amount);
  if (playAni && ani) ani->play("Show");
}

void IconTextEffect::SetText(const std::string& amount, bool playAni) {
  // Both are set at each call, so an effect used again after an event begins or ends changes its
  // coin.
  mainobj->setActive(!GameRoot::isEvent());
  seasonalobj->setActive(GameRoot::isEvent());
  VillageIconTextEffect::SetText(amount, playAni);
}
