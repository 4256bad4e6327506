// Steps that bring in what they explain, or show and hide it.
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Prefab.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HudElement.hpp"
#include "ui/hud/HUDTotal.hpp"
#include "ui/stage/labels/UpgradeLabel.hpp"

// A button of the HUD.
class TutorialEntityHudUIOpen : public TutorialEntity {
public:
  // The empty braces make this the enumerator with value 0 when a file names no button.
  HUDTotal::TutorialButton hudType{};

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityHudUIOpen::hudType>(this);
  }

protected:
  void begin() override {
    // Without a HUDTotal nothing is opened, yet the step still calls Done, so the tutorial goes on
    // instead of waiting for a HUD.
    if (auto* hud = GameRoot::UISystem().GetUI<HUDTotal>()) hud->TutorialOpenBtn(hudType);
    Done();
  }
};
// The string is the name that the step is known by and is independent of the class name. Renaming
// the class is harmless; changing the string is not.
static engine::Known<TutorialEntityHudUIOpen> hudUIOpen{"TutorialEntityHudUIOpen"};

// Does nothing when the village button has no mark, or when the marked object has no HudElement:
// either way button ends up null. A step that is one plain function like this goes through
// TutorialAct and needs no class of its own.
static void showWayToVillage() {
  auto* way = GameRoot::TutorialSystem().GetRegister(TutorialIdent::VillageBtn, true);
  if (auto* button = way ? way->object.get<HudElement>() : nullptr) button->reveal();
}
static engine::Known<TutorialAct<showWayToVillage>> setVillageBtn{"TutorialEntitySetVillageBtn"};

// Parts of the HUD, shown or hidden.
class TutorialEntityUnlockContents : public TutorialEntity {
public:
  // Each flag both shows and hides, so one that is left out hides its parts. With only
  // isShowMission set, MissionBtn and MissionHUD appear while LeftBottom, RightBottom and
  // ManagerShopBtn vanish.
  bool isShowbottomHUD = false, isShowMission = false, isShowManagerShop = false;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityUnlockContents;
    TutorialEntity::fields(f);
    f.add<&Step::isShowbottomHUD, &Step::isShowMission, &Step::isShowManagerShop>(this);
  }

protected:
  void begin() override {
    auto& known = GameRoot::TutorialSystem();
    using enum TutorialIdent;
    // Three flags drive five marks, because the bottom HUD and the mission each consist of two. A
    // part without a mark is passed over and the others are still set.
    for (auto [part, isShown] : {std::pair{LeftBottom, isShowbottomHUD}, std::pair{RightBottom, isShowbottomHUD},
                                 std::pair{MissionBtn, isShowMission}, std::pair{MissionHUD, isShowMission},
                                 std::pair{ManagerShopBtn, isShowManagerShop}})
      if (auto* mark = known.GetRegister(part, true)) mark->object.setActive(isShown);
    Done();
  }
};
static engine::Known<TutorialEntityUnlockContents> unlockContents{"TutorialEntityUnlockContents"};

static void showHud() { GameRoot::UISystem().ScreenAction(true, UIBase::HUDType::All); }
static engine::Known<TutorialAct<showHud>> comebackHud{"TutorialEntityComebackHud"};

// --- labels over the stage ---

class TutorialEntityFloatingUI : public TutorialEntity {
public:
  bool On = false;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityFloatingUI::On>(this);
  }

protected:
  void begin() override {
    // This switches the floating labels as a whole, both ways. With On left at false they go away,
    // and another step with On set has to bring them back.
    GameRoot::UISystem().SetFloatingUIActiveAll(On);
    Done();
  }
};
static engine::Known<TutorialEntityFloatingUI> floatingUI{"TutorialEntityFloatingUI"};

// The template argument limits this to the InGameUpgradeUI labels; other kinds over the stage are
// not asked to hide.
static void hideUpgradeLabels() { GameRoot::UISystem().SetFloatingUITargetAniHide<InGameUpgradeUI>(); }
using HidesUpgrades = engine::Known<TutorialAct<hideUpgradeLabels>>;
// Two names for one act. Each Known object carries a single name, hence an array with an entry for
// each.
static HidesUpgrades hidesUpgrades[] = {
    HidesUpgrades{"TutorialEntityFloatingUIHide"},
    HidesUpgrades{"TutorialEntityCloseFloatingUpgradeUI"},
};

// --- one thing ---

// What the two have in common: the thing, by its mark or of the tutorial's file.
class TutorialThing : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  engine::Maybe<engine::Object> target;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialThing::id, &TutorialThing::target>(this);
  }

protected:
  // Finds the thing and leaves to change what happens to it. Done follows in every case, also when
  // nothing was found, so a missing object can't hold up the tutorial.
  void begin() override {
    auto* mark = GameRoot::TutorialSystem().GetRegister(id, true);
    // The mark takes precedence. If id has one, target is ignored even when it is set, and also
    // when the mark's own Target is empty; then nothing changes. Only when id has no mark does
    // target count.
    if (auto* thing = mark ? mark->Target.get() : target.get()) change(*thing);
    Done();
  }
  // Called at most once for each begin, and only with an object that exists. Overrides must not
  // call Done, since begin does so right after.
  virtual void change(engine::Object& thing) = 0;
};

class TutorialEntityObjActive : public TutorialThing {
public:
  bool isShown = false;  // files write active

  void fields(engine::Fields& f) override {
    TutorialThing::fields(f);
    // Given under an explicit name instead of by its member pointer as the other fields are, so
    // this name stays as it is if the member is renamed.
    f.named("show", isShown);
  }

private:
  void change(engine::Object& thing) override { thing.setActive(isShown); }
};
static engine::Known<TutorialEntityObjActive> objActive{"TutorialEntityObjActive"};

class TutorialEntityAni : public TutorialThing {
public:
  std::string aniName;

  void fields(engine::Fields& f) override {
    // The base has to be called as well, or id and target would no longer be read and the step
    // would find nothing to animate.
    TutorialThing::fields(f);
    f.add<&TutorialEntityAni::aniName>(this);
  }

private:
  void change(engine::Object& thing) override {
    // Only starts the animation. The step is over at once, so a tutorial that should wait for its
    // end needs another step for that. Things without an Animator are left alone.
    if (auto* animator = thing.get<engine::Animator>()) animator->play(aniName);
  }
};
static engine::Known<TutorialEntityAni> ani{"TutorialEntityAni"};

// A copy of something plays beside it and stays until the tutorial ends.
class TutorialEntityEffect : public TutorialEntity {
public:
  engine::Maybe<engine::Object> _effectObj;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityEffect::_effectObj>(this);
  }

protected:
  void begin() override {
    // The copy goes under the step's parent, not under the step, so it doesn't depend on the step
    // staying active. The original may be kept inactive, since only the copy is switched on. The
    // step must have a parent, because it is dereferenced unchecked.
    if (_effectObj) engine::clone(*_effectObj, *object.parent()).setActive(true);
    Done();
  }
};
static engine::Known<TutorialEntityEffect> effect{"TutorialEntityEffect"};

// --- what the tutorial's own file makes of them ---

// Shows the objects of its list; those of IgnoreDeactiveList stay.
static void showList() {}
using Shows = engine::Known<TutorialAct<showList>>;
// All these names share the empty act, so they add nothing of their own to what the base class
// does with the file's lists.
static Shows showsOnly[] = {
    Shows{"TutorialEntityShowAbilityBtn"},   Shows{"TutorialEntityShowBoostBtn"},
    Shows{"TutorialEntityShowBoxBtn"},       Shows{"TutorialEntityShowUpgradeTooltip"},
    Shows{"TutorialEntityHUDAniController"}, Shows{"TutorialEntityInGameCheddar"},
    Shows{"TutorialEntityGiveItem"},
};

// Stays open until something calls its Done: `Button Ok onClick=Step.Done`.
class TutorialOpenEnd : public TutorialEntity {
protected:
  // Deliberately without Done, unlike the other steps here: calling it would end the step before
  // the player has seen it.
  void begin() override {}
};
using Stays = engine::Known<TutorialOpenEnd>;
static Stays staysOpen[] = {
    Stays{"TutorialEntityStageClear"},          Stays{"TutorialEntityFirstOrderFinish"},
    Stays{"TutorialEntityWaitUpgradeDebarker"}, Stays{"TutorialEntityPlayTw"},
    Stays{"TutorialEntityShowStarReward"},      Stays{"TutorialEntityFirstWakeUpLoggingTruck"},
    Stays{"TutorialEntityEmployPlanter"},
};
