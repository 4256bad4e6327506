/*
 * Checks which music returns after a page's own and how often a repeated sound may begin. Both
 * tests create the shared player if it is not there yet and read the outcome from the current
 * audio.
 */
#include "engine/audio/Audio.hpp"
#include "engine/World.hpp"
#include "framework/SoundPlayer.hpp"

#include <algorithm>

#include <gtest/gtest.h>

// A page plays music of its own while it is shown, and then brings back what played before.
TEST(SoundPlayer, BringsBackTheMusicThatPlayedBeforeAPage) {
  if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
  auto& player = *SoundPlayer::Instance();
  // Recovery must go back exactly one step, to bgm and not to bgm_village, even when the page's
  // music does not exist.
  for (std::string ofPage : {"bgm_world", "bgm", "no such music"}) {
    player.PlayBGM("bgm_village");
    player.PlayBGM("bgm");
    player.PlayBGM(ofPage);
    player.RecoveryBGM();
    EXPECT_EQ(engine::Audio::current().music(), "bgm") << ofPage;
  }
}

TEST(SoundPlayer, TheSameSoundBeginsAgainAfterAMoment) {
  if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
  auto& player = *SoundPlayer::Instance();
  engine::World world;
  auto heardInASecond = [&](const char* sound, auto play) {
    auto heard = [&] { return std::ranges::count(engine::Audio::current().played(), sound); };
    // Only the difference counts, so sounds from earlier tests do not matter.
    auto before = heard();
    for (int frame = 0; frame < 60; ++frame) {
      // Of the 180 calls in 60 frames, 30 are heard for get, one in two frames, and 6 for popup,
      // one in ten.
      for (int i = 0; i < 3; ++i) play(sound);
      world.frame(1 / 60.f);
    }
    return heard() - before;
  };
  EXPECT_EQ(heardInASecond("get", [&](const char* sound) { player.PlaySound(sound); }), 30);
  EXPECT_EQ(heardInASecond("popup", [&](const char* sound) { player.SpacePlaySound(sound, world.root()); }), 6);
}
