/*
 * Keeps a countdown for each offer on a slot. The begin times in OpenTimeDict are the source;
 * RemainTimeProperty is worked out from them and follows through the subscriptions made in Init.
 * UpdateOneSeconds recounts and ends what has run out.
 */
#include "shop/OpenSlotAdSystem.hpp"

#include "economy/Unlocks.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/OpenSlotAdData.hpp"

#include <algorithm>

static auto& starts() { return GameRoot::UserData().OpenSlotAdData->OpenTimeDict; }
// An offer that began 45 seconds ago has 120 - 45 = 75 left; past its end the result is negative.
static int secondsLeft(GameTime start) {
  int passed = TimeSystem::GetCurTime().wholeSecondsSince(start);
  return OpenSlotAdSystem::machineopen_ad_gem_limit_time - passed;
}

void OpenSlotAdSystem::Init() {
  Disposables.clear();
  RemainTimeProperty.clear();
  for (auto& [slot, start] : starts()) RemainTimeProperty.add(slot) = secondsLeft(start);
  starts().onAdd(Disposables, [this](int slot, GameTime& start) { RemainTimeProperty.add(slot) = secondsLeft(start); });
  starts().onRemove(Disposables, [this](int slot, GameTime&) { RemainTimeProperty.remove(slot); });
}

void OpenSlotAdSystem::ShowOpenSlotAd(int menuIdx) {
  if (ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType::openslot_ad))
    starts().add(menuIdx, TimeSystem::GetCurTime());
}
bool OpenSlotAdSystem::OpenGemCheck(int idx) const {
  auto* left = RemainTimeProperty.find(idx);
  return left && *left > 0;
}

void OpenSlotAdSystem::TimeRefresh() {
  for (auto& [slot, start] : starts()) RemainTimeProperty.add(slot) = secondsLeft(start);
}

void OpenSlotAdSystem::UpdateOneSeconds() {
  TimeRefresh();
  // Collected first, because removing a start also removes its entry from RemainTimeProperty, the
  // map being walked here.
  std::vector<int> over;
  for (auto& [slot, left] : RemainTimeProperty)
    if (left < 1) over.push_back(slot);
  for (int slot : over) starts().remove(slot);
}

void OpenSlotAdSystem::AddAdTimes() {
  static constexpr int longer = 30;
  for (auto& [slot, start] : starts()) start = start.plusSeconds(std::min(longer, secondsLeft(start)));
  // The starts changed in place, with no add or remove to pass that on.
  TimeRefresh();
}
