// A button of a menu that can be locked. Its lock opens with the state UnLock of its animator, and only then it works.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class BottomComponent : public engine::Component {
public:
  engine::Ref<engine::Button> btn;
  engine::Ref<engine::Object> lockObj;
  engine::Maybe<engine::Animator> lockAni;
  engine::Maybe<engine::Object> TimeObj;  // there while it isn't locked

  void Set(bool locked);
  void Lock();
  void UnLock();
  bool LockState() const { return lockState; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void free();
  bool lockState = false;
};
