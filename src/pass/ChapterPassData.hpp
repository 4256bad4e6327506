// Stages whose chapter-pass rewards were taken. Lasts for this run only.
#pragma once
#include <vector>

struct ChapterPassData {
  std::vector<int> ReceiveStagePass, ReceiveStageNormal, ReceiveBonus;

  void Clear() { *this = {}; }
  // Spare
  bool IsNewbie() const { return ReceiveStagePass.empty() && ReceiveStageNormal.empty() && ReceiveBonus.empty(); }
};
