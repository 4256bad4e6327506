// Over the stage: whether a manager works by himself.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameManagerSlot : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameManagerSlot", false, 2};
  enum class Status { None, AutoOn, AutoOff, PossibleAuto };

  engine::Ref<engine::Button> Btn;
  engine::Ref<engine::Object> AutoPossible, AutoObj, UnAutoObj;
  engine::Ref<engine::Object> DoctorPlusObj;  // turns while he works by himself

  void Set(int managerIdx);
  void SetAuto(bool on);
  Status status() const { return CurStauts; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void SetStatus();
  void OnClick();
  int ManagerIdx = -1;
  bool IsAuto = false;
  Status CurStauts = Status::None;
  engine::Subscriptions disposables_;
};

class InGameManagerUnLockUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameManagerUnLockUI", true, 15};

  void Set(int /*buffidx*/) { Hide(); }
};

// A place of the stage that has such a slot.
class InGameManagementDoctorGroup : public engine::Component {
public:
  engine::Ref<engine::Object> StatusUITrans;
  engine::Ref<InGameManagerSlot> SlotUI;

  void LoadManagerSlot();

  void fields(engine::Fields& f) override;
};
