// A week of gifts for coming to work each day. Attendance doesn't advance.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class ItemAttendance : public engine::Component {
public:
  engine::Ref<engine::Button> Btn;
  engine::Ref<engine::Text> DayText, timeText;
  engine::Ref<engine::Object> Check, Reddot;
  engine::Ref<engine::Object> TimeObj;  // how long until this day's gift
  engine::Callback<int> clickCb;

  virtual void Set(int day);
  void UpdateStatus();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Routine countDown();
  int Day = 1;
};

// The last one of the week.
class ItemAttendanceBig : public ItemAttendance {};

class PageAttendance : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageAttendance"};

  engine::Ref<engine::Text> descText;
  std::vector<engine::Ref<ItemAttendance>> AttItems;

  void RefreshAttendance();
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
