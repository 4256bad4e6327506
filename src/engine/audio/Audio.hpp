// Sounds and music. The clips are <assets>/sound/NAME.wav or .ogg. Until `open` was called, or without a sound device,
// everything works the same but stays silent; what would be heard is written down for tests.
#pragma once
#include "engine/Geometry.hpp"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct SoundOptions {
  float volume = 1;
  float variation = 0;  // 0.1: a pitch up to a tenth lower or higher, another one each time
  bool loop = false;    // until it is stopped
};

class Audio {
public:
  using Sound = int;  // 0: none

  static Audio& current();
  Audio();
  ~Audio();

  bool open();            // the sound device; without one, one warning
  void step(double now);  // once a frame, in seconds: when the device has gone, another one follows
  void pause(bool on);    // everything, until the player is back

  // A sound that is missing gives one warning and 0. Any number may play at once.
  Sound play(std::string_view name, SoundOptions options = {});
  // From a place: quieter with the distance from the listener, and from its side. Nothing beyond `reach` is heard.
  Sound playAt(std::string_view name, Vec2 place, SoundOptions options = {});
  void stop(Sound sound);
  bool isPlaying(Sound sound) const;
  void setListener(Vec2 place, float reach);

  // One piece of music, over and over, from its start.
  void playMusic(std::string_view name);
  void setMusicVolume(float volume);
  float musicVolume() const;
  void muteMusic(bool mute);  // it keeps running
  const std::string& music() const;

  // The names of the last sounds, oldest first.
  const std::vector<std::string>& played() const;

private:
  struct Mixer;
  std::unique_ptr<Mixer> mixer_;
};

}  // namespace engine
