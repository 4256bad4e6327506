// Steps that only tell something.
#include "engine/Fields.hpp"
#include "engine/ui/Input.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialFrame.hpp"

// The cat says a line; a touch anywhere leads on.
class TutorialEntityConversation : public TutorialEntity {
public:
  std::string descKey;
  bool isFormat = false;  // {0} is how much more the next sawmill earns
  float duration = 0.5f;  // until a touch counts

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityConversation;
    TutorialEntity::fields(f);
    f.add<&Step::descKey, &Step::isFormat, &Step::duration>(this);
  }
  void StartEntity() override {
    look();
    speak();
    after(duration, [this] {
      frame().Next->setActive(true);
      isNext_ = true;
    });
  }
  void update(float) override {
    speak();  // the language may have changed
    if (isNext_ && engine::Input::current().released()) Done();
  }

protected:
  virtual void look() { frame().dimAll(); }

private:
  void speak() { frame().say(isFormat ? localized(descKey, nextWorth()) : localized(descKey)); }
  static int nextWorth() {
    int stage = GameRoot::UserData().CurMode->StageData.StageIdx;
    auto* next = Tables::GetTable<Quenfel::StageData>().GetData(stage + 1);
    return next ? next->stage_money_multiple : 1;
  }
  bool isNext_ = false;
};
static engine::Known<TutorialEntityConversation> conversation{"TutorialEntityConversation"};

// The same about something that can be seen meanwhile.
class TutorialEntityConversationPosition : public TutorialEntityConversation {
public:
  TutorialIdent positionId = TutorialIdent::None;

  void fields(engine::Fields& f) override {
    TutorialEntityConversation::fields(f);
    f.add<&TutorialEntityConversationPosition::positionId>(this);
  }

protected:
  void look() override {
    if (auto* target = find(positionId))
      frame().lookAt(*target, 1);
    else
      frame().dimAll();
  }
};
static engine::Known<TutorialEntityConversationPosition> position{"TutorialEntityConversationPosition"};
