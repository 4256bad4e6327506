/*
 * Keeps a list of running buffs and folds their values into one number for the code that asks.
 * UpdateOneSeconds recounts the remaining time and drops what has run out; the sums don't look at
 * the time themselves, so an ended buff counts until that call.
 */
#include "shop/BuffSystem.hpp"

#include "framework/TimeSystem.hpp"

using Info = BuffSystem::BuffInfo;

// Goes from the back, because a removal moves the later entries down and a forward loop would skip
// one.
static void removeAll(engine::RecordList<Info>& buffs, auto isMeant) {
  for (size_t i = buffs.size(); i-- > 0;)
    if (isMeant(buffs[i])) buffs.removeAt(i);
}

void BuffSystem::UpdateOneSeconds() {
  for (auto& buff : BuffList)
    if (!buff.Infinity) buff.RemainTime = buff.EndTime.wholeSecondsSince(TimeSystem::GetCurTime());
  // Buffs for good keep the 0 that AddBuff gave them, so they stay; a timed one with 0 whole
  // seconds left stays too.
  removeAll(BuffList, [](auto& buff) { return buff.RemainTime < 0; });
}

void BuffSystem::AddBuff(BuffType type, int buffIdx, float value, BuffTarget target, int targetIdx, int seconds) {
  GameTime end = TimeSystem::GetCurTime().plusSeconds(seconds);
  auto* running = BuffList.find([=](auto& buff) {
    return buff.Type == type && buff.BuffIdx == buffIdx && buff.TargetType == target && buff.TargetIdx == targetIdx;
  });
  if (running)
    running->EndTime = end;
  else
    BuffList.add(buffIdx, type, target, targetIdx, value, seconds == 0, end, 0);
}
void BuffSystem::RemoveBuff(int buffIdx, int targetIdx) {
  removeAll(BuffList, [=](auto& buff) { return buff.BuffIdx == buffIdx && buff.TargetIdx == targetIdx; });
}
bool BuffSystem::HasBuff(int buffIdx, int targetIdx) const {
  return BuffList.find([=](auto& buff) { return buff.BuffIdx == buffIdx && buff.TargetIdx == targetIdx; });
}

// --- what they come to ---

static float sumUp(const engine::RecordList<Info>& buffs, BuffSystem::BuffType type, auto isMeant) {
  bool isFactor = BuffSystem::IsMultiple(type);
  // Factors start at 1 and multiply: 2 and 1.5 give 3. StaffObjectValue starts at 1 but adds, so
  // 0.2 and 0.3 give 1.5; other types add from 0.
  float result = isFactor || type == BuffSystem::StaffObjectValue ? 1 : 0;
  for (auto& buff : buffs)
    if (buff.Type == type && isMeant(buff)) result = isFactor ? result * buff.Value : result + buff.Value;
  return result;
}
float BuffSystem::GetValueTarget(BuffType type, BuffTarget target) const {
  return sumUp(BuffList, type, [target](auto& buff) { return buff.TargetType == target; });
}
float BuffSystem::GetValueIdx(BuffType type, int buffIdx) const {
  return sumUp(BuffList, type, [buffIdx](auto& buff) { return buff.BuffIdx == buffIdx; });
}
