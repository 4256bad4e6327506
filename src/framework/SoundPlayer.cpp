#include "framework/SoundPlayer.hpp"

#include "engine/audio/Audio.hpp"
#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/PrefabFile.hpp"

using engine::Audio;

static constexpr const char* usualMusic = "bgm";  // its volume is that of all music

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

void SoundPlayer::PlaySound(const std::string& key) {
  auto* sound = soundon ? soundDatas.GetData(key) : nullptr;
  if (sound) Audio::current().play(key, {.volume = sound->Volume, .variation = sound->variation});
}
SoundPlayer::LoopSound SoundPlayer::PlayLoopSound(const std::string& key) {
  auto* sound = soundon ? soundDatas.GetData(key) : nullptr;
  return sound ? Audio::current().play(key, {.volume = sound->Volume, .loop = true}) : 0;
}
void SoundPlayer::StopLoopSound(LoopSound sound) { Audio::current().stop(sound); }
void SoundPlayer::SpacePlaySound(const std::string& key, const engine::Object& place) {
  auto* sound = soundon ? soundDatas.GetData(key) : nullptr;
  if (sound)
    Audio::current().playAt(key, place.place.worldPosition(), {.volume = sound->Volume, .variation = sound->variation});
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
