// Steps that wait until the player touches something.
#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/Define.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialPointer.hpp"

// The hand points at something, and only that can be touched.
class TutorialEntityClickWait : public TutorialPointer {
protected:
  bool isUsable(const engine::Object& there) const override { return answers(there); }
  void found(engine::Object&) override {
    frame().clickobj->Clicked.set({this, [this] { Done(); }});
  }
};
static engine::Known<TutorialEntityClickWait> clickWait{"TutorialEntityClickWait"},
    clickWaitWithAction{"TutorialEntityClickWaitWithAction"}, eventClickWait{"TutorialEntityEventClickWait"};

// The same, and the words are about something else, which is seen, too.
class TutorialEntityClickWaitBgMask : public TutorialEntityClickWait {
public:
  TutorialIdent maskID = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialEntityClickWait::fields(f);
    f.add<&TutorialEntityClickWaitBgMask::maskID>(this);
  }

protected:
  void present(engine::Object& target) override {
    if (auto* seen = find(maskID)) frame().lookAt(*seen, {1.02f});
    frame().pointAt(target, hole);
    frame().dimAll();
  }
};
static engine::Known<TutorialEntityClickWaitBgMask> clickWaitBgMask{"TutorialEntityClickWaitBgMask"};

// So many touches, each of which the target feels. After the first one the dim and the hand go.
class TutorialEntityWaitClickCount : public TutorialPointer {
public:
  int _clickCount = 1;

  void fields(engine::Fields& f) override {
    TutorialPointer::fields(f);
    f.add<&TutorialEntityWaitClickCount::_clickCount>(this);
  }

protected:
  void found(engine::Object&) override {
    frame().clickobj->Clicked.set({this, [this] {
                                     ++_count;
                                     mask = false;
                                     frame().maskTrans->setActive(false);
                                     if (_count >= _clickCount) Done();
                                   }});
  }
  void present(engine::Object& there) override {
    TutorialPointer::present(there);
    frame().handObj->setActive(_count == 0);
  }

private:
  int _count = 0;
};
static engine::Known<TutorialEntityWaitClickCount> waitClickCount{"TutorialEntityWaitClickCount"};

// A touch anywhere, or only here.
class TutorialEntityClickAny : public TutorialEntity {
public:
  engine::Maybe<engine::Object> ClickAble;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityClickAny::ClickAble>(this);
  }
  void update(float) override {
    auto& input = engine::Input::current();
    if (!input.released()) return;
    if (!ClickAble || engine::Screen::current().boxOf(*ClickAble).contains(input.position())) Done();
  }

protected:
  void begin() override {}
};
static engine::Known<TutorialEntityClickAny> clickAny{"TutorialEntityClickAny"};

// Something is shown, and a touch anywhere leads on.
class TutorialEntityClickAnyMask : public TutorialPointer {
public:
  void update(float seconds) override {
    TutorialPointer::update(seconds);
    if (engine::Input::current().released()) Done();
  }

protected:
  bool canBeTouched() const override { return false; }
};
static engine::Known<TutorialEntityClickAnyMask> clickAnyMask{"TutorialEntityClickAnyMask"};

// A button that buys again and again while it is held, until it has bought often enough. The balloon counts.
class TutorialEntityPresseWaitCount : public TutorialPointer {
public:
  int targetCount = 1;

  void fields(engine::Fields& f) override {
    TutorialPointer::fields(f);
    f.add<&TutorialEntityPresseWaitCount::targetCount>(this);
  }
  void disabled() override { lost(); }

protected:
  bool isUsable(const engine::Object& there) const override { return answers(there); }
  void found(engine::Object& target) override {
    mask = DefineExtention::plain("tutorial_mask") != 0;
    targetPress_ = target.get<ButtonPressed>();
    if (!targetPress_) return Done();
    click_ = targetPress_->OnPressed.add({this, &TutorialEntityPresseWaitCount::Click});
    frame().balloon->count(clickCount_, targetCount);
  }
  void lost() override {
    if (targetPress_) targetPress_->OnPressed.remove(click_);
    targetPress_ = nullptr;
  }

private:
  void Click() {
    frame().balloon->count(++clickCount_, targetCount);
    if (clickCount_ >= targetCount) Done();
  }
  engine::Ref<ButtonPressed> targetPress_;
  engine::Hook<>::Token click_ = 0;
  int clickCount_ = 0;
};
static engine::Known<TutorialEntityPresseWaitCount> presseWaitCount{"TutorialEntityPresseWaitCount"};
