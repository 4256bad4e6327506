// Seasonal events, played in a sawmill of their own.
#pragma once

namespace Quenfel {
struct SeasonalInfoData;
}
struct GameTime;

class EventSystem {
public:
  void Init();  // opens the event of today
  static const Quenfel::SeasonalInfoData* eventAt(
      const GameTime& time);  // null between two events; developers may give dates of their own
  int CurOpenedEventIdx() const { return openEvent_; }    // a row of SeasonalInfo; -1: none is open
  int CurOpenedEventTheme() const { return openTheme_; }  // -1: none
  bool isEnableEnter() const { return openEvent_ > 0; }
  void open(int event, int theme) {
    openEvent_ = event;
    openTheme_ = theme;
  }
  void InitRapid() {}
  void UpdateOneSeconds() { Init(); }

private:
  int openEvent_ = -1, openTheme_ = -1;
};
