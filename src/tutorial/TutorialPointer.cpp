#include "tutorial/TutorialPointer.hpp"

#include "engine/Fields.hpp"
#include "framework/GameTexts.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialFrame.hpp"

void TutorialPointer::fields(engine::Fields& f) {
  using Step = TutorialPointer;
  TutorialEntity::fields(f);
  f.add<&Step::id, &Step::target, &Step::mask, &Step::textKey, &Step::isFormat, &Step::formatStr, &Step::textXAddPos,
        &Step::textYAddPos>(this);
  hole.fields(f);
}

std::string TutorialPointer::caption() const {
  if (textKey.empty() || !isFormat) return textKey.empty() ? std::string() : localized(textKey);
  return localized(textKey, formatStr.empty() ? themeName() : localized(formatStr));
}

void TutorialPointer::present(engine::Object& there) {
  frame().lookAt(there, hole);
  if (canBeTouched()) frame().pointAt(there, hole);
  if (mask) frame().dimAll();
}

void TutorialPointer::look(float seconds) {
  if (Complete) return;
  engine::Object* there = id == TutorialIdent::None ? target.get() : find(id);
  if (there != found_.get() || (!there && missing_ == 0)) {
    frame().clear();
    lost();
    found_ = there;
    if (there) {
      frame().wordsShift = {textXAddPos, textYAddPos};
      found(*there);
    }
  }
  if (Complete) return;
  missing_ = there ? 0 : missing_ + seconds;
  if (there) {
    present(*there);
    frame().balloon->say(caption());
  } else if (missing_ > untilMissed) {
    passOver();
  }
}
