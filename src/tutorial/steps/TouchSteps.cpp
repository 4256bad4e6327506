// Steps that wait until the player touches something.
#include "engine/Fields.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/GameTexts.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialFrame.hpp"

// The hand points at something, and only that can be touched. What stays away for too long is passed over.
class TutorialEntityClickWait : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  float paddingValue = 1.12f;  // how much larger than the target the hole is
  std::string textKey;         // what the cat says to it

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityClickWait;
    TutorialEntity::fields(f);
    f.add<&Step::id, &Step::paddingValue, &Step::textKey>(this);
  }
  void StartEntity() override { look(0); }
  void update(float seconds) override { look(seconds); }

protected:
  virtual void found(engine::Object&) {
    frame().clickobj->Clicked.set({this, [this] { Done(); }});
  }
  virtual void lost() {}

private:
  void look(float seconds) {
    if (Complete) return;
    engine::Object* target = find(id);
    if (target != target_.get()) {
      frame().clear();
      lost();
      target_ = target;
      if (target) {
        frame().pointAt(*target, paddingValue);
        found(*target);
      }
    }
    if (target) frame().say(textKey.empty() ? "" : localized(textKey));
    missing_ = target ? 0 : missing_ + seconds;
    if (missing_ > patience) Done();
  }
  static constexpr float patience = 3;
  engine::Ref<engine::Object> target_;
  float missing_ = 0;
};
static engine::Known<TutorialEntityClickWait> clickWait{"TutorialEntityClickWait"};

// The same for a button that buys again and again while it is held, until it has bought so many times.
class TutorialEntityPresseWaitCount : public TutorialEntityClickWait {
public:
  int targetCount = 1;

  void fields(engine::Fields& f) override {
    TutorialEntityClickWait::fields(f);
    f.add<&TutorialEntityPresseWaitCount::targetCount>(this);
  }

protected:
  void found(engine::Object& target) override {
    targetPress_ = target.get<ButtonPressed>();
    if (!targetPress_) return Done();
    click_ = targetPress_->OnPressed.add({this, [this] {
                                            if (++clickCount_ >= targetCount) Done();
                                          }});
  }
  void lost() override {
    if (targetPress_) targetPress_->OnPressed.remove(click_);
  }
  void disabled() override { lost(); }

private:
  engine::Ref<ButtonPressed> targetPress_;
  engine::Hook<>::Token click_ = 0;
  int clickCount_ = 0;
};
static engine::Known<TutorialEntityPresseWaitCount> presseWaitCount{"TutorialEntityPresseWaitCount"};
