/*
 * Opens a named screen when pressed and decides whether its button is there at all.
 */
#include "ui/common/PageButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<PageButton> known{"PageButton"};

void PageButton::fields(engine::Fields& f) {
  f.add<&PageButton::page, &PageButton::tutorial, &PageButton::onlyMain, &PageButton::reveal>(this);
}

void PageButton::loaded() {
  object.get<engine::Button>()->onClick.add({this, &PageButton::open});
  Refresh();
}

void PageButton::Refresh() {
  // All three conditions must hold: a known screen, the tutorial over or none named, and the right
  // game type.
  bool isShownYet = tutorial.empty() || GameRoot::TutorialSystem().IsClearTuto(tutorial);
  bool isHere = !onlyMain || GameRoot::CurGameType == GameType::Main;
  object.setActive(UISystem::isKnown(page) && isShownYet && isHere);
}
// Passes over the tutorial and the game type, but the next Refresh applies both again.
void PageButton::reveal() { object.setActive(UISystem::isKnown(page)); }

void PageButton::open() { GameRoot::UISystem().openNamed(page); }
