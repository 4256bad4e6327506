/*
 * Plays lists of named pictures by time. Init turns the frames' durations into end times, Play
 * picks an animation and resets the clock, and PlayFrame, called by update, compares the clock
 * with those end times to show the next picture, begin a new round or go to another animation.
 * curInfo_ is -1 until Play finds a name, and nothing advances before that.
 */
#include "stage/SpriteAnimation.hpp"

#include "engine/Fields.hpp"
#include "framework/Random.hpp"

#include <algorithm>

static engine::Known<SpriteAnimation> known{"SpriteAnimation"};

bool read(std::string_view text, SpriteAnimation::AniSpriteInfo& value) {
  auto words = engine::split(text, ' ');
  if (words.empty() || words.size() > 2 || words[0].empty()) return false;
  value.spriteName = words[0];
  // "Cat_1 0.4" sets both; a name alone leaves frameTime as it was.
  return words.size() == 1 || engine::read(words[1], value.frameTime);
}

void SpriteAnimation::AnimationInfo::fields(engine::Fields& f) {
  f.add<&AnimationInfo::aniName, &AnimationInfo::nextAniName, &AnimationInfo::loop, &AnimationInfo::list>(this);
}
void SpriteAnimation::fields(engine::Fields& f) {
  f.add<&SpriteAnimation::srenderer, &SpriteAnimation::uiImg, &SpriteAnimation::UINativeSize,
        &SpriteAnimation::IsRandomPlayer, &SpriteAnimation::OnAwakePlayAniName, &SpriteAnimation::infos,
        &SpriteAnimation::Play>(this);
}

void SpriteAnimation::loaded() {
  if (!srenderer) srenderer = object.get<engine::Sprite>();
  if (!uiImg) uiImg = object.get<engine::Image>();
  Init();
}
void SpriteAnimation::Init() {
  for (auto& info : infos) {
    info.TotalPlayTime = 0;
    // A running sum: frames of 0.4, 0.1 and 0.1 s end at 0.4, 0.5 and 0.6. The total starts from
    // zero, so Init can be repeated.
    for (auto& frame : info.list) frame.sectionTime = info.TotalPlayTime += frame.frameTime;
  }
}
void SpriteAnimation::enabled() { Play(OnAwakePlayAniName); }

int SpriteAnimation::find(std::string_view aniName) const {
  auto found = std::find_if(infos.begin(), infos.end(), [&](auto& info) { return info.aniName == aniName; });
  return found == infos.end() ? -1 : int(found - infos.begin());
}

void SpriteAnimation::Play(std::string_view aniName) {
  playListSpriteIdx_ = 0;
  deltaTime_ = 0;
  // With an unknown name the picture shown stays too.
  if (int info = find(aniName); info >= 0) {
    curInfo_ = info;
    showFrame(0);
    if (uiImg && UINativeSize) uiImg->setNativeSize();
  }
  isPlay_ = true;
}

void SpriteAnimation::showFrame(int frame) {
  auto& list = infos[size_t(curInfo_)].list;
  if (size_t(frame) >= list.size()) return;
  const std::string& sprite = list[size_t(frame)].spriteName;
  if (srenderer) srenderer->setSprite(sprite);
  if (uiImg) uiImg->setSprite(sprite);
}
void SpriteAnimation::next(int frame) {
  playListSpriteIdx_ = frame;
  showFrame(frame);
  if (auto& list = infos[size_t(curInfo_)].list; !list.empty()) OnChangeSprite.run(list[size_t(frame)].spriteName);
}

// At most one picture further in each call.
void SpriteAnimation::PlayFrame(float timeDelta, engine::Callback<> OnLoopComplete) {
  if (!isPlay_ || curInfo_ < 0) return;
  const AnimationInfo& info = infos[size_t(curInfo_)];
  if (deltaTime_ > info.TotalPlayTime) {
    if (OnLoopComplete) {
      // Cleared before the call, so that the callback can start another animation with Play.
      isPlay_ = false;
      return OnLoopComplete();
    }
    if (!info.loop) {
      // Without a successor the clock stands still and the last picture stays.
      if (!info.nextAniName.empty()) Play(std::string(info.nextAniName));
      return;
    }
    if (IsRandomPlayer && Random::ofLooks(100) < 15) return Play("Idle_2");
    // The excess goes into the next round: 0.65 of 0.6 s leaves 0.05.
    deltaTime_ -= info.TotalPlayTime;
    return next(0);
  }
  bool frameEnds =
      size_t(playListSpriteIdx_) < info.list.size() && deltaTime_ > info.list[size_t(playListSpriteIdx_)].sectionTime;
  // The last frame has no successor; it stays until the total time is exceeded.
  if (frameEnds && size_t(playListSpriteIdx_) + 1 < info.list.size()) next(playListSpriteIdx_ + 1);
  deltaTime_ += timeDelta;
}

void SpriteAnimation::SetFever(bool value) {
  IsRandomPlayer = !value;
  OnAwakePlayAniName = value ? "Idle_2" : "Idle_1";
  Play(OnAwakePlayAniName);
}
void SpriteAnimation::SetForceAniName(const std::string& aniName) {
  // Unlike SetFever this doesn't play at once: the name counts from the next time the object is
  // enabled.
  OnAwakePlayAniName = aniName;
  IsRandomPlayer = false;
}
void SpriteAnimation::StopFirstSprite(std::string_view aniName) {
  // PlayFrame does nothing from here on until Play finds a name.
  if (int info = find(aniName); info >= 0 && !infos[size_t(info)].list.empty()) curInfo_ = -1;
}
void SpriteAnimation::SetSprite(std::string_view aniName, const std::vector<std::string>& sprites) {
  int info = find(aniName);
  if (info < 0) return;
  for (auto& sprite : sprites) infos[size_t(info)].list.push_back({sprite});
  // The appended frames have the default 0.1 s and need end times: two of them turn a total of 0.6
  // into 0.8.
  Init();
}
float SpriteAnimation::GetAniPlayTime(std::string_view aniName) const {
  int info = find(aniName);
  return info < 0 ? 0 : infos[size_t(info)].TotalPlayTime;
}
