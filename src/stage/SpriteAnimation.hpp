// Steps through pictures on a sprite of the stage or on an image of a page. Each animation has a name and frames with
// times of their own; it goes round, leads to another one, or rests on its last frame.
//
//   SpriteAnimation Cat OnAwakePlayAniName=Idle_1
//     infos aniName=Idle_1 list="Cat_1 0.4, Cat_2 0.1, Cat_3 0.1"
//     infos aniName=Idle_2 nextAniName=Idle_1 loop=no list="Cat_4 0.3, Cat_5 0.3"
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Sprite.hpp"

#include <string>
#include <string_view>
#include <vector>

class SpriteAnimation : public engine::Component {
public:
  struct AniSpriteInfo {
    std::string spriteName;
    float frameTime = 0.1f;
    float sectionTime = 0;  // when it ends, counted from the first frame
  };
  struct AnimationInfo {
    std::string aniName = "idle", nextAniName;
    bool loop = true;
    std::vector<AniSpriteInfo> list;
    float TotalPlayTime = 0;
    void fields(engine::Fields& f);
  };

  engine::Maybe<engine::Sprite> srenderer;  // where it is shown: either of them
  engine::Maybe<engine::Image> uiImg;
  bool UINativeSize = true;        // the image takes the size of each animation's first picture
  bool IsRandomPlayer = true;      // now and then "Idle_2" comes in between two rounds
  std::string OnAwakePlayAniName;  // begins whenever the object is shown
  std::vector<AnimationInfo> infos;
  engine::Hook<const std::string&> OnChangeSprite;

  void Play(std::string_view aniName);  // an unknown name only starts the running one's time anew
  void PlayFrame(float timeDelta, engine::Callback<> OnLoopComplete = {});
  void SetFever(bool value);                         // Spare; the second idle all the time
  void SetForceAniName(const std::string& aniName);  // Spare
  void StopFirstSprite(std::string_view aniName);    // Spare
  void SetSprite(std::string_view aniName, const std::vector<std::string>& sprites);  // Spare; appends them
  float GetAniPlayTime(std::string_view aniName) const;
  std::string GetFirstAniName() const { return infos.empty() ? "" : infos.front().aniName; }      // Spare
  std::string CurAniName() const { return curInfo_ < 0 ? "" : infos[size_t(curInfo_)].aniName; }  // Spare

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void update(float seconds) override { PlayFrame(seconds); }

private:
  void Init();
  int find(std::string_view aniName) const;
  void showFrame(int frame);
  void next(int frame);

  int curInfo_ = -1;  // which of `infos` plays
  int playListSpriteIdx_ = 0;
  float deltaTime_ = 0;
  bool isPlay_ = false;
};
bool read(std::string_view text, SpriteAnimation::AniSpriteInfo& value);  // a name and its seconds
