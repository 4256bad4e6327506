// Steps that tell something. A touch completes a line that is still being typed, the next one leads on.
#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialFrame.hpp"

#include <limits>

// What all of them have in common.
class TutorialTalk : public TutorialEntity {
public:
  void update(float seconds) override {
    if (!isTalking_) return;  // what it talks about is still on its way
    auto& balloon = *frame().balloon;
    if (std::string now = line(); now != line_) balloon.say(line_ = now);  // the language has changed
    bool isTouched = pace_.isTouchable && engine::Input::current().released();
    if (balloon.isTyping()) {
      if (isTouched) balloon.finish();
      return;
    }
    read_ += seconds;
    if (read_ >= pace_.end || (isTouched && read_ >= pace_.touch)) return Done();
    balloon.Next->setActive(pace_.isTouchable && read_ >= pace_.touch);
  }

protected:
  static constexpr float never = std::numeric_limits<float>::max();
  struct Pace {  // seconds after the line stands there
    float touch = 0, end = never;
    bool isTouchable = true;
  };
  virtual std::string line() const = 0;
  void talk(const std::string& title, bool isTyped, Pace pace) {
    isTalking_ = true;
    pace_ = pace;
    line_ = line();
    frame().balloon->setTitle(title);
    isTyped ? frame().balloon->type(line_) : frame().balloon->say(line_);
  }

private:
  bool isTalking_ = false;
  Pace pace_;
  std::string line_;
  float read_ = 0;
};

// The cat says a line.
class TutorialEntityConversation : public TutorialTalk {
public:
  std::string titleKey, descKey;
  bool ani = false;         // types it
  bool isFormat = false;    // {0} is how much more the next sawmill earns, in an event its theme
  bool isReward = false;    // or how much comes with the next sawmill
  bool isAutoNext = false;  // needs no touch
  float duration = 1;       // until a touch counts, or until it goes on by itself
  bool dim = true;          // darkens everything else
  bool waitHands = false;   // a hand shows that the player is to touch
  float waitTime = 1.5f;    // after so long

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityConversation;
    TutorialEntity::fields(f);
    f.add<&Step::titleKey, &Step::descKey, &Step::ani, &Step::isFormat, &Step::isReward, &Step::isAutoNext,
          &Step::duration, &Step::dim, &Step::waitHands, &Step::waitTime>(this);
  }

protected:
  void begin() override {
    if (dim) frame().dimAll();
    talk(titleKey, ani, {ani || isAutoNext ? 0 : duration, isAutoNext ? duration : never, !isAutoNext});
    if (waitHands && !isAutoNext) after(waitTime, [this] { frame().handObj->setActive(!Complete); });
  }
  std::string line() const override {
    if (!isFormat) return localized(descKey);
    if (!GameRoot::isEvent()) return localized(descKey, ofNextStage());
    return themeName().empty() ? "" : localized(descKey, themeName());
  }

  std::string ofNextStage() const {
    int stage = currentStage().StageIdx;
    auto* next = Tables::GetTable<Quenfel::StageData>().GetData(stage + 1);
    if (!next) return "";
    return std::to_string(isReward ? next->entrance_reward_count : VehicleSystem::incomeFactorOf(next->stage));
  }
};
static engine::Known<TutorialEntityConversation> conversation{"TutorialEntityConversation"};

// The same, always about the next sawmill. The VIP visitor comes with it.
class TutorialEntityConversationWithAction : public TutorialEntityConversation {
  void begin() override {
    TutorialEntityConversation::begin();
    GameRoot::AdsAbilitySystem().ForceShow(AdsAbilitySystem::Vip);
  }
  std::string line() const override { return isFormat ? localized(descKey, ofNextStage()) : localized(descKey); }
};
static engine::Known<TutorialEntityConversationWithAction> withAction{"TutorialEntityConversationWithAction"};

// The same about something that can be seen meanwhile.
class TutorialEntityConversationPosition : public TutorialTalk {
public:
  TutorialIdent positionId = TutorialIdent::None;
  std::string TitleKey, TextKey;
  bool bTextAni = false;    // types it
  bool IsAutoNext = false;  // needs no touch
  float AutoNextTime = 2;   // until a touch counts, and once more until it goes on by itself
  engine::Vec2 Padding;     // moves the balloon

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityConversationPosition;
    TutorialEntity::fields(f);
    f.add<&Step::positionId, &Step::TitleKey, &Step::TextKey, &Step::bTextAni, &Step::IsAutoNext, &Step::AutoNextTime,
          &Step::Padding>(this);
  }

protected:
  void begin() override {
    whenThere(positionId, [this](engine::Object& target) {
      frame().wordsShift = Padding;
      frame().lookAt(target, {1});
      float readable = bTextAni ? 0 : AutoNextTime;
      talk(TitleKey, bTextAni, {readable, IsAutoNext ? readable + AutoNextTime : never});
    });
  }
  std::string line() const override { return localized(TextKey); }
};
static engine::Known<TutorialEntityConversationPosition> position{"TutorialEntityConversationPosition"};

// The view moves to something, and a few words beside it stay for the step that follows.
class TutorialEntitySetMessage : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  std::string titleKey, descKey;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntitySetMessage;
    TutorialEntity::fields(f);
    f.add<&Step::id, &Step::titleKey, &Step::descKey>(this);
  }

protected:
  void begin() override {
    whenThere(id, [this](engine::Object& target) {
      if (auto* camera = GameRoot::InGameSystem().camera())
        camera->FocusPosition(middleOf(target), camera->zoomOutSize);
      start(write(&target));
    });
  }

private:
  engine::Routine write(engine::Ref<engine::Object> target) {
    co_await engine::seconds(0.5);
    if (target) frame().lookAt(*target, {1});
    frame().balloon->setTitle(titleKey);
    frame().balloon->say(localized(descKey));
    frame().keep();
    Done();
  }
};
static engine::Known<TutorialEntitySetMessage> setMessage{"TutorialEntitySetMessage"};
