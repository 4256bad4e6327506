/*
 * Turns a tap, real or from the tutorial, into a sound and the OnCallback event, storing the
 * position first so that handlers can read it.
 */
#include "stage/ClickCallback.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"
#include "framework/SoundPlayer.hpp"

static engine::Known<ClickCallback> known{"ClickCallback"};

void ClickCallback::fields(engine::Fields& f) {
  f.add<&ClickCallback::targetTagName, &ClickCallback::OnCallback>(this);
}

void ClickCallback::Click(std::string_view clickedTag, engine::Vec2 position) {
  if (clickedTag == targetTagName) answer(position);
}
void ClickCallback::TutorialClick() { answer(engine::Input::current().position()); }

// It sounds like any button.
void ClickCallback::answer(engine::Vec2 position) {
  touchPosition = position;
  // The event must still fire when no sound player exists.
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound("btn");
  OnCallback();
}
