/*
 * Puts objects on TutorialSystem's list so that steps can find them: those with an index as they
 * are created, and those made during the game when AddData names them.
 */
#include "tutorial/TutorialRegister.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<TutorialRegister> known{"TutorialRegister"};

void TutorialRegister::fields(engine::Fields& f) { f.add<&TutorialRegister::index, &TutorialRegister::Target>(this); }

void TutorialRegister::created() {
  if (!Target) Target = &object;
  if (index != TutorialIdent::None) GameRoot::TutorialSystem().AddRegister(*this);
}

void TutorialRegister::AddData(TutorialIdent ident) {
  index = ident;
  Target = &object;
  GameRoot::TutorialSystem().AddRegister(*this);
}
