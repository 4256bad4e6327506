/*
 * Components that carry a sound key from a file to the SoundPlayer. The click relay puts itself
 * into the call list of its button when loaded, others wait to be called by name, and
 * PlaySoundEnable follows the showing and hiding of its object. Requests through the helper play
 * are dropped while there is no SoundPlayer yet.
 */
#include "framework/SoundRelays.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/SoundPlayer.hpp"

static engine::Known<PlaySoundButtonClick> click{"PlaySoundButtonClick"};
static engine::Known<PlaySound> wired{"PlaySound"};
static engine::Known<PlaySoundDelay> late{"PlaySoundDelay"};
static engine::Known<PlaySoundEnable> shown{"PlaySoundEnable"};
static engine::Known<PlaySoundAnimationKey> animated{"PlaySoundAnimationKey"};

static void play(const std::string& key) {
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound(key);
}

void PlaySoundButtonClick::fields(engine::Fields& f) {
  f.add<&PlaySoundButtonClick::keySound, &PlaySoundButtonClick::play>(this);
}
// Before all that the click does: it may end the scene, and the button with it.
void PlaySoundButtonClick::loaded() {
  // The object needs one of the two; a toggle goes before a button.
  auto* toggle = object.get<engine::Toggle>();
  auto& calls = (toggle ? toggle->onClick : object.get<engine::Button>()->onClick).calls;
  // When the list already starts with this component, a second entry would sound twice for each
  // click.
  bool isCopied = !calls.empty() && calls.front().target == this;
  if (!isCopied) calls.insert(calls.begin(), {this, "play", ""});
}
// The colons reach the function of this file, which the method of the same name hides.
void PlaySoundButtonClick::play() { ::play(keySound); }

void PlaySound::fields(engine::Fields& f) { f.add<&PlaySound::soundKey, &PlaySound::PlaySoundDirect>(this); }
void PlaySound::PlaySoundDirect() { play(soundKey); }

void PlaySoundDelay::fields(engine::Fields& f) {
  f.add<&PlaySoundDelay::soundKey, &PlaySoundDelay::delay, &PlaySoundDelay::PlaySound>(this);
}
void PlaySoundDelay::PlaySound() {
  after(delay, [this] { play(soundKey); });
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
  playing_ = true;
}
void PlaySoundEnable::disabled() {
  // The flag is up only once playLater is past its delay, so an object hidden earlier leaves the
  // music alone. The exchange lowers it for the next showing.
  if (std::exchange(playing_, false) && BGM) SoundPlayer::Instance()->RecoveryBGM();
}

void PlaySoundAnimationKey::fields(engine::Fields& f) {
  f.add<&PlaySoundAnimationKey::mute, &PlaySoundAnimationKey::PlaySound>(this);
}
void PlaySoundAnimationKey::PlaySound(const std::string& key) {
  if (!mute) play(key);
}
