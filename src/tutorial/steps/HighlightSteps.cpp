// Steps that show something without asking for a touch.
#include "engine/Fields.hpp"
#include "engine/motion/Ease.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/World.hpp"
#include "tutorial/TutorialFinishChecker.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialPointer.hpp"

// Cuts the hole for the step that follows.
class TutorialEntityFocus : public TutorialPointer {
public:
  bool IsPadding = false;  // stays and follows the target until the player touches it

  void fields(engine::Fields& f) override {
    TutorialPointer::fields(f);
    f.add<&TutorialEntityFocus::IsPadding>(this);
  }

protected:
  bool canBeTouched() const override { return false; }
  void found(engine::Object&) override {
    if (IsPadding) frame().clickobj->Clicked.set({this, [this] { Done(); }});
  }
  void present(engine::Object& there) override {
    frame().lookAt(there, hole);
    frame().dimAll();
    if (IsPadding) return;
    frame().keep();
    Done();
  }
};
static engine::Known<TutorialEntityFocus> focus{"TutorialEntityFocus"};

// A wide hole closes on something and stays for the step that follows.
class TutorialEntityFocusZoom : public TutorialPointer {
public:
  float zoomOutSize = 3, zoomInSize = 1.6f;  // times the target's size
  engine::Ease zoomEaseType = engine::Ease::OutQuart;
  float zoomedTime = 0;  // seconds before the next step begins
  float zoomAddPaddingY = 0;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityFocusZoom;
    TutorialPointer::fields(f);
    f.add<&Step::zoomOutSize, &Step::zoomInSize, &Step::zoomEaseType, &Step::zoomedTime, &Step::zoomAddPaddingY>(this);
  }

protected:
  void begin() override {
    if (id == TutorialIdent::None) return Done();
    TutorialPointer::begin();
  }
  bool canBeTouched() const override { return false; }
  void found(engine::Object&) override { begun_ = engine::World::current().time(); }
  void present(engine::Object& there) override {
    static constexpr float closing = 0.6f;
    float passed = float(engine::World::current().time() - begun_);
    float closed = engine::eased(zoomEaseType, std::min(passed / closing, 1.f));
    hole.paddingValue = zoomOutSize + (zoomInSize - zoomOutSize) * closed;
    hole.paddingAddYValue = zoomAddPaddingY;
    frame().lookAt(there, hole);
    frame().dimAll();
    if (passed < closing + zoomedTime) return;
    frame().keep();
    Done();
  }

private:
  double begun_ = 0;
};
static engine::Known<TutorialEntityFocusZoom> focusZoom{"TutorialEntityFocusZoom"},
    eventFocusZoom{"TutorialEntityEventFocusZoom"};

// Puts the first object of its list where the target is.
class TutorialEntityWorldPosition : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityWorldPosition::id>(this);
  }

protected:
  void begin() override {
    auto* there = find(id);
    if (there && !activeList.empty()) {
      auto& screen = engine::Screen::current();
      engine::Vec2 place = there->place.worldPosition();
      if (screen.isOnStage(*there) && screen.camera()) place = screen.camera()->toScreen(place);
      activeList[0]->place.setWorldPosition(place);
    }
    Done();
  }
};
static engine::Known<TutorialEntityWorldPosition> worldPosition{"TutorialEntityWorldPosition"};

// --- a thing of the screen above the dim, where the player can use it ---

static engine::Known<TutorialFinishChecker> finishChecker{"TutorialFinishChecker"};

void TutorialFinishChecker::fields(engine::Fields& f) {
  using Checker = TutorialFinishChecker;
  f.add<&Checker::type, &Checker::targetUI, &Checker::targetValue>(this);
}
bool TutorialFinishChecker::IsFinish() {
  if (!targetUI || targetUI->value() < targetValue) return false;
  targetUI->setEnabled(false);
  targetUI->setValue(targetValue);
  return true;
}

// It stays in its place; only a canvas of its own lifts it, which goes with the step, however that ends.
class TutorialEnityForceFrontUI : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEnityForceFrontUI::id>(this);
  }
  void update(float) override {
    if (checker && checker->IsFinish()) Done();
  }
  void disabled() override {
    if (lift_) lift_->object.remove(*lift_);
  }

protected:
  void begin() override {
    frame().dimAll();
    whenThere(id, [this](engine::Object& target) {
      checker = target.get<TutorialFinishChecker>();
      lift_ = &target.add<engine::Canvas>();
      lift_->order = frame().object.get<engine::Canvas>()->order + 1;
    });
  }

private:
  engine::Ref<TutorialFinishChecker> checker;
  engine::Ref<engine::Canvas> lift_;
};
static engine::Known<TutorialEnityForceFrontUI> forceFrontUI{"TutorialEnityForceFrontUI"};
