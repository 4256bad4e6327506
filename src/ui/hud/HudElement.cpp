/*
 * Decides whether an element of the HUD is there. Refresh joins the kind of game, the cleared
 * tutorial, the stage reached and the answers of derived classes; reveal is the short way for a
 * tutorial.
 */
#include "ui/hud/HudElement.hpp"

#include "engine/Fields.hpp"
#include "framework/Define.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HudScreen.hpp"

static engine::Known<HudElement> known{"HudElement"};

void HudElement::fields(engine::Fields& f) {
  f.add<&HudElement::tutorial, &HudElement::stage, &HudElement::onlyMain, &HudElement::onlyEvent,
        &HudElement::isAlternative, &HudElement::reveal>(this);
}

void HudElement::Refresh() {
  bool isForced = isAllShown_ && object.above<HudScreen>();
  object.setActive(isHere() && (isForced ? !isAlternative : isOpen() && exists() && isWanted()));
}
// Skips the tutorial, the stage and the kind of game. The next Refresh judges by all of them
// again.
void HudElement::reveal() { object.setActive(exists()); }

bool HudElement::isHere() const {
  bool isElsewhere = (onlyMain && GameRoot::CurGameType != GameType::Main) || (onlyEvent && !GameRoot::isEvent());
  return !isElsewhere;
}

bool HudElement::isOpen() const {
  if (!tutorial.empty() && !GameRoot::TutorialSystem().IsClearTuto(tutorial)) return false;
  if (stage.empty()) return true;
  int needed = 0;
  // Text that doesn't read as a number is looked up as a constant: "12" needs stage 12 directly.
  if (!engine::read(stage, needed)) needed = DefineExtention::plain(stage);
  return mainStage().StageIdx >= needed;
}
