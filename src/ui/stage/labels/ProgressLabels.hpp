// What a place of production has to show: its values one after another, its progress, its time. The place drives its
// labels.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

#include <deque>

class ButtonPressed;

// A queue of values shown one at a time. The label switches itself on in Show and off after the
// last value.
class InGameProduction : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/Production", false};
  struct Sequence {
    std::string title, icon, value;
  };

  engine::Ref<engine::Text> title, value;
  engine::Ref<engine::Image> icon;

  using InGameFloatingUI::Show;
  // Replaces entries still waiting, and their OnEnd is dropped uncalled. An empty list hides the
  // label and calls OnEnd at once.
  void Show(std::deque<Sequence> seqList, engine::Callback<> OnEnd);  // each has its "ShowValue"

  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  void Play();
  // What is still to come; the entry on display has already been taken out.
  std::deque<Sequence> direction;
  engine::Callback<> onEnd;
};

// The bar's value and its colour are independent: UpdateValue never touches the hit state, and
// SetHit never moves the bar.
class InGameProgress : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/Progress", true, 6};

  engine::Ref<engine::Slider> progressImg;
  engine::Ref<engine::Image> Fill;

  void Init(engine::Object& parent) override;
  void UpdateValue(float value);
  void SetHit(bool value);  // it goes faster
  void fields(engine::Fields& f) override;
};

// SetTime writes at once, whereas ShowAni only stores the time and leaves the writing to OnPlay.
class InGameFacilityTimeUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/TimeUI", false};

  engine::Ref<engine::Text> textTime;

  void SetTime(float time);             // seconds
  void ShowAni(float updateTime);       // after a moment it hops to the new time
  void OnPlay() { SetTime(saveTime); }  // for its motion
  void fields(engine::Fields& f) override;

private:
  // Kept from ShowAni through the pause, until OnPlay writes it.
  float saveTime = 0;
};

// Keeps no level or price of its own; it shows what was last pushed into it.
class InGameFarmFacilityUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/FacilityUI", true, 1};

  engine::Ref<engine::Slider> productSlider;
  engine::Ref<engine::Text> productUpgradeValue, facilityLv;
  engine::Ref<ButtonPressed> UpgradeBtn;
  // Called for each press of UpgradeBtn; set by the owner.
  engine::Callback<> clickAction;

  void UpdateLv(int lv, float value);
  void SetUpgradeBtn(bool value);
  void SetUpgradeValue(const std::string& value);
  void fields(engine::Fields& f) override;
  void loaded() override;
};

// Has one bar for work by hand and one for automatic work, and SetAuto decides which of them
// UpdateValue moves.
class InGameFarmProgress : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/FarmProgress", false};

  engine::Ref<engine::Slider> progressImg, autoProgressImg;
  engine::Ref<engine::Image> productImg;
  engine::Ref<engine::Object> AutoObject, NonAutoObject, LvUpObj, FullLvUpObj;
  engine::Ref<engine::Text> productPrice;
  engine::Ref<engine::Button> FacilityUIBtn;
  engine::Callback<> clickAction;

  void UpdateValue(float value);
  void SetProductImg(const std::string& img);
  void SetPrice(const std::string& value);
  void SetAuto(bool value);
  void SetLvUpEnable(int step);  // -1: no; 0: one level; more: all that are left
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  // Has to agree with AutoObject and NonAutoObject, so it is changed through SetAuto only. Until
  // that is first called, UpdateValue moves progressImg.
  bool auto_ = false;
};

// Adds nothing but its path; all behaviour comes from the base class.
class InGameFacilityAddUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/FacilityAddUI", false};
};
class InGameFacilityClickUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/FacilityClickUI", false};
};
