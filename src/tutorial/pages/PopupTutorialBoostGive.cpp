/*
 * Ties the popup's button, icon and texts to their fields and lets the confirm button close it.
 * Nothing here fills in the texts or the picture.
 */
#include "tutorial/pages/PopupTutorialBoostGive.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/UISystem.hpp"

static KnownScreen<PopupTutorialBoostGive> known{"PopupTutorialBoostGive"};

void PopupTutorialBoostGive::fields(engine::Fields& f) {
  using Popup = PopupTutorialBoostGive;
  UIBase::fields(f);
  f.add<&Popup::confirmBtn, &Popup::Icon, &Popup::Time, &Popup::Name, &Popup::Price>(this);
}
void PopupTutorialBoostGive::loaded() {
  UIBase::loaded();
  // The button is used unchecked, so the page must contain one.
  confirmBtn->onClick.add({this, &PopupTutorialBoostGive::Hide});
}
