// Let a file say how an object looks in each theme of the events. Without an entry for the theme it keeps its own look:
//
//   Icon Picture sprite=HUD_Btn_Seasonal with=EventImageChanger force=yes
//     eventDatas eventIdx=20001 img=Box_SeasonalMark_20001
//     eventDatas eventIdx=20002 img=Box_SeasonalMark_20002
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>
#include <vector>

// What they have in common.
class ThemeChanger : public engine::Component {
public:
  bool force = false;           // outside the event's sawmill too
  bool allEnableCheck = false;  // whenever the object is shown, not only when it is made
  bool useLastReward = false;   // the last event's theme, as long as its rewards wait

  virtual void Apply() = 0;

  void fields(engine::Fields& f) override;
  void created() override { Apply(); }
  void enabled() override;

protected:
  int theme() const;  // -1: none counts here
};

// Spare: the game doesn't use this yet.
class EventStringChanger : public ThemeChanger, public ILocalizeRefresh {
public:
  struct EventData {
    int eventIdx = 0;  // a theme
    std::string key;
    void fields(engine::Fields& f);
  };
  std::vector<EventData> eventDatas;
  std::string originKey;
  std::string baseTextKey;  // a text into which that of the theme is put; empty: none

  void Apply() override;
  void RefreshText() override { Apply(); }
  void fields(engine::Fields& f) override;
  void loaded() override;
  void destroyed() override;
};

class EventImageChanger : public ThemeChanger {
public:
  struct EventData {
    int eventIdx = 0;
    std::string img;
    void fields(engine::Fields& f);
  };
  std::vector<EventData> eventDatas;

  void Apply() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  std::string originSprite_;
};

// Spare: the game doesn't use this yet.
class EventColorChanger : public ThemeChanger {  // of a picture or a text
public:
  struct EventData {
    int eventIdx = 0;
    std::string colorKey;
    void fields(engine::Fields& f);
  };
  std::vector<EventData> eventDatas;

  void Apply() override;
  void fields(engine::Fields& f) override;
};

// Spare: the game doesn't use this yet.
class EventObjectActive : public ThemeChanger {  // shows the objects of the theme and hides all others
public:
  struct EventData {
    int eventIdx = 0;
    std::vector<engine::Ref<engine::Object>> objs;
    void fields(engine::Fields& f);
  };
  std::vector<EventData> eventDatas;

  void Apply() override;
  void fields(engine::Fields& f) override;
};

// Marks the picture of a card box with the sign of the event that is being played, unless its cell is isOnlyMain.
class SeasonalThemeMark : public engine::Component {
public:
  engine::Ref<engine::Image> Box_SeasonalMark;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;

private:
  std::string shown_;
};
