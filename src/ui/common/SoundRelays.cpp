/*
 * Passes three kinds of events on to SoundPlayer: a click on a button, a component being enabled,
 * and a call that brings its own key. Each path asks IsCreate before it begins, so without a
 * player nothing starts.
 */
#include "ui/common/SoundRelays.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/SoundPlayer.hpp"

static engine::Known<PlaySoundButtonClick> click{"PlaySoundButtonClick"};
static engine::Known<PlaySoundEnable> shown{"PlaySoundEnable"};
static engine::Known<PlaySoundAnimationKey> animated{"PlaySoundAnimationKey"};

void PlaySoundButtonClick::fields(engine::Fields& f) { f.add<&PlaySoundButtonClick::keySound>(this); }
void PlaySoundButtonClick::loaded() { object.get<engine::Button>()->onClick.add({this, &PlaySoundButtonClick::play}); }
void PlaySoundButtonClick::play() {
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound(keySound);
}

void PlaySoundEnable::fields(engine::Fields& f) {
  f.add<&PlaySoundEnable::keySound, &PlaySoundEnable::BGM, &PlaySoundEnable::delay>(this);
}
void PlaySoundEnable::enabled() {
  if (SoundPlayer::IsCreate()) start(playLater());
}
engine::Routine PlaySoundEnable::playLater() {
  if (delay > 0) co_await engine::seconds(delay);
  if (BGM)
    SoundPlayer::Instance()->PlayBGM(keySound);
  else
    SoundPlayer::Instance()->PlaySound(keySound);
  // Set only once the sound has been started, so a component that is disabled during the delay
  // doesn't recover from music that never began.
  playing_ = true;
}
void PlaySoundEnable::disabled() {
  // The exchange clears the flag, so each start is answered by one RecoveryBGM at most; a plain
  // sound has none.
  if (std::exchange(playing_, false) && BGM) SoundPlayer::Instance()->RecoveryBGM();
}

void PlaySoundAnimationKey::fields(engine::Fields& f) {
  f.add<&PlaySoundAnimationKey::mute, &PlaySoundAnimationKey::PlaySound>(this);
}
void PlaySoundAnimationKey::PlaySound(const std::string& key) {
  if (!mute && SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound(key);
}
