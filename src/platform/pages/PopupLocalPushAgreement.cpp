/*
 * Records the player's answer about local notifications as 1 for yes and -1 for no. Agreeing
 * stores the answer and then hides the popup, while any other way of hiding it stores a refusal if
 * no answer is there yet.
 */
#include "platform/pages/PopupLocalPushAgreement.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"

static KnownScreen<PopupLocalPushAgreement> known{"PopupLocalPushAgreement"};

void PopupLocalPushAgreement::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupLocalPushAgreement::agreeBtn>(this);
}
void PopupLocalPushAgreement::loaded() {
  UIBase::loaded();
  agreeBtn->onClick.add({this, &PopupLocalPushAgreement::OnClickAgree});
}

void PopupLocalPushAgreement::OnClickAgree() {
  // Stored before Hide, which would otherwise find the question open and record a refusal.
  GameRoot::PluginSystem().SetInitLocalPush(1);
  Hide();
}
void PopupLocalPushAgreement::Hide() {
  // The popup must be showing: a call to Hide while it is already hidden is no answer from the
  // player.
  if (object.activeSelf() && isDue()) GameRoot::PluginSystem().SetInitLocalPush(-1);
  UIBase::Hide();
}

bool PopupLocalPushAgreement::isDue() { return !GameRoot::PluginSystem().IsInitLocalPush(); }
