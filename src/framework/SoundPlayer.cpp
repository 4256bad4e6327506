#include "framework/SoundPlayer.hpp"

#include "engine/audio/Audio.hpp"
#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/World.hpp"

#include <cmath>

using engine::Audio;
using engine::World;

static constexpr const char* usualMusic = "bgm";             // its volume is that of all music
static constexpr double apart = 0.025, apartOnStage = 0.16;  // seconds until the same sound may begin again

void SoundPlayer::SoundData::fields(engine::Fields& f) {
  f.add<&SoundData::soundKey, &SoundData::Volume, &SoundData::variation>(this);
}

void SoundPlayer::Load() {
  std::string file = engine::findAsset("settings") + "/SoundPlayer.tsv";
  soundDatas.read(file);
  soundDatas.Load();
  for (auto& sound : soundDatas.DataList())
    if (soundDatas.GetData(sound.soundKey) != &sound)
      throw engine::FileError(file + ": the key '" + sound.soundKey + "' is there twice");
}

// Null while effects are off, or when the same sound has only just begun: one on top of the other clips, and a busy
// yard would rattle.
const SoundPlayer::SoundData* SoundPlayer::due(const std::string& key, double pause) const {
  auto last = begun_.find(key);
  bool isEarly = last != begun_.end() && std::abs(World::current().realTime() - last->second) < pause;
  return soundon && !isEarly ? soundDatas.GetData(key) : nullptr;
}
void SoundPlayer::begun(const std::string& key, Sound sound) {
  if (sound) begun_[key] = World::current().realTime();
}

void SoundPlayer::PlaySound(const std::string& key) {
  if (auto* sound = due(key, apart))
    begun(key, Audio::current().play(key, {.volume = sound->Volume, .variation = sound->variation}));
}
SoundPlayer::LoopSound SoundPlayer::PlayLoopSound(const std::string& key) {
  auto* sound = soundon ? soundDatas.GetData(key) : nullptr;
  return sound ? Audio::current().play(key, {.volume = sound->Volume, .loop = true}) : 0;
}
void SoundPlayer::StopLoopSound(LoopSound sound) { Audio::current().stop(sound); }
void SoundPlayer::SpacePlaySound(const std::string& key, const engine::Object& place) {
  if (auto* sound = due(key, apartOnStage))
    begun(key, Audio::current().playAt(key, place.place.worldPosition(),
                                       {.volume = sound->Volume, .variation = sound->variation}));
}

void SoundPlayer::PlayBGM(const std::string& key) {
  auto* sound = soundDatas.GetData(key);
  musicBefore_ = music_;  // also when there is no such music, and the present one goes on
  if (!sound) return;
  music_ = key;
  Audio::current().playMusic(key);
  Audio::current().setMusicVolume(sound->Volume);
}
void SoundPlayer::RecoveryBGM() {
  if (!musicBefore_.empty()) PlayBGM(std::string(musicBefore_));
}
void SoundPlayer::BgmSwitch(bool value) { Audio::current().muteMusic(!value); }
void SoundPlayer::SetBGMVolume(float volume) { Audio::current().setMusicVolume(volume == -1 ? BGM_VOLUME() : volume); }
float SoundPlayer::BGM_VOLUME() const {
  auto* sound = soundDatas.GetData(usualMusic);
  return sound ? sound->Volume : 1;
}
