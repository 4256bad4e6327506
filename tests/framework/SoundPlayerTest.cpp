#include "engine/audio/Audio.hpp"
#include "framework/SoundPlayer.hpp"

#include <gtest/gtest.h>

// A page plays music of its own while it is shown, and then brings back what played before.
TEST(SoundPlayer, BringsBackTheMusicThatPlayedBeforeAPage) {
  if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
  auto& player = *SoundPlayer::Instance();
  for (std::string ofPage : {"bgm_world", "bgm", "no such music"}) {
    player.PlayBGM("bgm_village");
    player.PlayBGM("bgm");
    player.PlayBGM(ofPage);
    player.RecoveryBGM();
    EXPECT_EQ(engine::Audio::current().music(), "bgm") << ofPage;
  }
}
