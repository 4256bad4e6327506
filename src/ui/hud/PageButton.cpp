/*
 * Gives a HudElement a tap that opens a screen by name. The name is asked of pageNow at each tap,
 * so a derived class can lead elsewhere from one tap to the next.
 */
#include "ui/hud/PageButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

static engine::Known<PageButton> known{"PageButton"};

void PageButton::fields(engine::Fields& f) {
  HudElement::fields(f);
  f.add<&PageButton::page>(this);
}
void PageButton::loaded() {
  HudElement::loaded();
  // Needs a Button on the same object.
  object.get<engine::Button>()->onClick.add({this, &PageButton::open});
}

void PageButton::open() { GameRoot::UISystem().openNamed(pageNow()); }
