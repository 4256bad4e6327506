// Lists of a page that would leave much of it empty are drawn larger, with everything in them, up to 1.35 times. The
// page frame of the kit sees to that for each ScrollView on it, so pages do nothing for it.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

// Beside the ScrollView. A list whose cards come and go while it is open says how high it usually is: it keeps one size
// in each window, and what the player taps stays where it was.
class RoomyList : public engine::Component {
public:
  float usual = 0;  // units; 0: it is as high as now

  void fields(engine::Fields& f) override;
  void loaded() override;
  void arrange(engine::Axis axis) override;
  bool isLaidOut() const { return room_ > 0; }
  float spare() const;  // room below its content; less than 0: some of it is out of sight

private:
  void grow(float factor);
  bool fits() const { return spare() >= 0; }
  bool overflows() const;
  std::vector<float> letters() const;  // how large each text is seen
  void settle();

  engine::ScrollView* view_ = nullptr;
  float factor_ = 1;
  float room_ = 0, used_ = 0;  // for which the factor was chosen
};

// On the page frame, whose picture at the foot shows below lists that leave room for it.
class RoomyLists : public engine::Component {
public:
  engine::Ref<engine::Object> Foot;
  engine::Maybe<engine::Object> AboveFoot;  // what isn't a list: while it is shown, it mustn't hide the cat
  bool hasFoot = true;                      // else the page fills its room itself

  void fields(engine::Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;

private:
  std::vector<engine::Ref<RoomyList>> lists_;
  std::vector<engine::Ref<engine::ScrollView>> others_;  // whose length is set by code
};
