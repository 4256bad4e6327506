/*
 * Sends the player on to the review through the plugin system and closes itself.
 */
#include "platform/pages/PopupReview.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/ServiceSettings.hpp"

static KnownScreen<PopupReview> known{"PopupReview"};

void PopupReview::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupReview::ReviewBtn>(this);
}
void PopupReview::loaded() {
  UIBase::loaded();
  ReviewBtn->onClick.add({this, &PopupReview::OnClickReview});
}

void PopupReview::OnShowBefore() {
  UIBase::OnShowBefore();
  // Looked up at each showing, not once in loaded(), so the button follows the current setting and
  // is hidden while no store page is set.
  ReviewBtn->object.setActive(!serviceSetting("store_page").empty());
}

void PopupReview::OnClickReview() {
  GameRoot::PluginSystem().StartReview();
  Hide();
}
