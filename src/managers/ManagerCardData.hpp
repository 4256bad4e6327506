// One manager card of a sawmill.
#pragma once
#include "engine/Ref.hpp"
#include "game/SavedProperty.hpp"

// A record can exist before its manager is opened: the first cards create it closed and at level
// 0, and the first paid step opens it.
class ManagerCardData : public engine::Tracked {
public:
  const int ManagerIdx;
  SavedProperty<int> CardCountProperty;
  SavedProperty<int> LevelProperty;
  SavedProperty<bool> IsOpenProperty;

  ManagerCardData(int managerIdx, int cardCount, int level, bool isOpen)
      : ManagerIdx(managerIdx), CardCountProperty(cardCount), LevelProperty(level), IsOpenProperty(isOpen) {
    // A new record asks to be saved even if none of its values changes afterwards.
    requestSave();
  }

  int CardCount() const { return CardCountProperty; }
  int Level() const { return LevelProperty; }
  bool IsOpen() const { return IsOpenProperty; }
};
