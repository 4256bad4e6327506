// A map of the events' themes, and what belongs to it.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/common/PageBases.hpp"

#include <string>
#include <vector>

// A bubble that says of a theme that it comes next.
class EventMapInfo : public engine::Component {
public:
  engine::Ref<engine::Object> leftTail, rightTail;
  engine::Ref<engine::Text> notice;
  engine::Ref<engine::Button> backDim;

  void Show(int theme, float yH);
  void Hide() { object.setActive(false); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// One theme on the map. One without a number is still to be thought of.
class ItemEventMap : public engine::Component {
public:
  int MapIdx = -1;  // the theme
  engine::Ref<engine::Image> Icon;
  engine::Ref<engine::Text> Name, RemainTime;
  engine::Ref<engine::Object> DescRoot, TimeRoot, CompObj;
  engine::Ref<engine::Button> EnterBtn;
  engine::Ref<engine::Animator> anim;
  engine::Callback<> EnterAction;
  engine::Callback<int, float> InfoAction;  // the theme, and how high its row is

  void Set();
  void SetComplete(engine::Callback<> done);  // it is over now
  void SetAble(engine::Callback<> done);      // it begins now

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void click();
  void showTime(int seconds);
  engine::Routine play(std::string state, engine::Callback<> done);
  engine::Subscriptions disposables;
};

class PageEventMap : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageEventMap"};

  std::vector<engine::Ref<ItemEventMap>> Maps, PrepareSpot;  // those that are there, and room for others
  engine::Ref<engine::ScrollView> Scroll;
  engine::Ref<engine::Text> Desc;
  engine::Ref<EventMapInfo> mapInfo;
  engine::Ref<engine::Button> ScheduleBtn;

  void OpenNextTheme();
  void OnClickShowInfo(int theme, float height);
  void OnClickSchedule();

  void OnShowBefore() override;
  void OnShowAfter() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  engine::Subscriptions disposables;
};

// Which themes there are. Nothing without an event.
class PopupEventTeaser : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventTeaser"};
  void OnShowAfter() override;
};

// Darkens the stage, below all other screens.
class PageEventDim : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageEventDim"};
  void enabled() override;
};
