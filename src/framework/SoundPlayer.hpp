// The game's sounds by key, and its music. Obeys the player's options: effects on or off, music muted or not.
#pragma once
#include "framework/SingletonAsset.hpp"
#include "framework/Table.hpp"

#include <map>

namespace engine {
class Object;
}

class SoundPlayer : public SingletonAsset<SoundPlayer> {
public:
  struct SoundData {
    std::string soundKey;  // also the name of its clip
    float Volume = 1;
    float variation = 0;  // of its pitch, so that a sound heard often does not tire

    void fields(engine::Fields& f);
  };
  using LoopSound = int;  // 0: none

  void Load();

  bool soundon = true;  // effects
  void EffectSwitch(bool value) { soundon = value; }

  void PlaySound(const std::string& key);
  LoopSound PlayLoopSound(const std::string& key);  // until StopLoopSound
  void StopLoopSound(LoopSound sound);
  void SpacePlaySound(const std::string& key, const engine::Object& place);  // from a thing on the stage

  void PlayBGM(const std::string& key);
  void RecoveryBGM();  // the music that played before the present one
  void BgmSwitch(bool value);
  void SetBGMVolume(float volume = -1);  // -1: as usual
  float BGM_VOLUME() const;

private:
  using Sound = int;  // 0: not heard
  const SoundData* due(const std::string& key, double pause) const;
  void begun(const std::string& key, Sound sound);

  class SoundTable : public Table<SoundData, std::string> {};
  SoundTable soundDatas;
  std::map<std::string, double> begun_;  // when each was heard last
  std::string music_, musicBefore_;
};
