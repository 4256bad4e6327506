// One costume that the player owns. Costumes last for this run only.
#pragma once
#include "engine/Ref.hpp"

class CostumeData : public engine::Tracked {
public:
  static constexpr int HighestGrade = 11;  // Config::CostumeGrade::Mystic

  int Idx = 0;          // among the owned ones
  int CostumeIdx = -1;  // its kind
  int CostumeGrade = 1;
  int CostumeLevel = 1;

  CostumeData() = default;
  CostumeData(int costumeIdx, int grade, int level)
      : CostumeIdx(costumeIdx), CostumeGrade(grade), CostumeLevel(level) {}

  void LevelUp() { ++CostumeLevel; }
  void GradeUp() { GradeUp(CostumeGrade + 1); }
  void GradeUp(int target) {
    if (CostumeGrade == HighestGrade) return;
    CostumeGrade = target;
    ResetLevel();
  }
  void ResetLevel() { CostumeLevel = 1; }
};
