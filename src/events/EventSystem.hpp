// Seasonal events, played in a sawmill of their own.
#pragma once

namespace Quenfel {
struct SeasonalInfoData;
}
struct GameTime;

class EventSystem {
public:
  void Init();  // without an open event, the one of today opens
  static const Quenfel::SeasonalInfoData* eventAt(const GameTime& time);  // null between two events
  int CurOpenedEventIdx() const { return openEvent_; }                    // a row of SeasonalInfo; -1: none is open
  int CurOpenedEventTheme() const { return openTheme_; }                  // -1: none
  void open(int event, int theme) {
    openEvent_ = event;
    openTheme_ = theme;
  }
  void InitRapid() {}
  void UpdateOneSeconds() {}

private:
  int openEvent_ = -1, openTheme_ = -1;
};
