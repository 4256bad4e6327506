// Sounds that files ask for without code of the page: clicks, the sound or music of a popup, sounds of animations.
#pragma once
#include "engine/Component.hpp"

#include <string>

// Every click of the button or toggle on its object sounds. All buttons of the kit have one.
class PlaySoundButtonClick : public engine::Component {
public:
  std::string keySound = "btn";

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void play();
};

// Plays whenever its object is shown: a sound, or music that gives way to the stage's when the object is hidden.
class PlaySoundEnable : public engine::Component {
public:
  std::string keySound;
  bool BGM = false;
  float delay = 0;

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;

private:
  engine::Routine playLater();
  bool playing_ = false;
};

// For whatever a file wires to it: `onDown=PlaySoundDirect`.
// Spare: the game doesn't use this yet.
class PlaySound : public engine::Component {
public:
  std::string soundKey;
  void PlaySoundDirect();
  void fields(engine::Fields& f) override;
};

// The same after a while.
// Spare: the game doesn't use this yet.
class PlaySoundDelay : public engine::Component {
public:
  std::string soundKey;
  float delay = 0;
  void PlaySound();
  void fields(engine::Fields& f) override;
};

// For animators: `at 0.2 call=PlaySound(toast)`.
// Spare: the game doesn't use this yet.
class PlaySoundAnimationKey : public engine::Component {
public:
  bool mute = false;
  void PlaySound(const std::string& key);
  void fields(engine::Fields& f) override;
};
