/*
 * Looks for the step's target in each update, tells subclasses through lost and found when it
 * changes, and shows the hole and caption around it. Two clocks run beside this: missing_ passes
 * the step over when the target is absent or unusable for too long, and unseen_ makes keepInView
 * bring it into view.
 */
#include "tutorial/TutorialPointer.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialFrame.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

using engine::Box;
using engine::Object;
using engine::Screen;

void TutorialPointer::fields(engine::Fields& f) {
  using Step = TutorialPointer;
  TutorialEntity::fields(f);
  f.add<&Step::id, &Step::target, &Step::mask, &Step::textKey, &Step::isFormat, &Step::formatStr, &Step::textXAddPos,
        &Step::textYAddPos>(this);
  hole.fields(f);
}

std::string TutorialPointer::caption() const {
  // A plain key is just translated. With isFormat on, the text of formatStr goes into it, or the
  // theme's name if formatStr is empty.
  if (textKey.empty() || !isFormat) return textKey.empty() ? std::string() : localized(textKey);
  return localized(textKey, formatStr.empty() ? themeName() : localized(formatStr));
}

void TutorialPointer::present(Object& there) {
  frame().lookAt(there, hole);
  if (canBeTouched()) frame().pointAt(there, hole);
  if (mask) frame().dimAll();
}

bool TutorialPointer::answers(const Object& there) {
  return engine::Input::isAnswered(there, {.position = Screen::current().boxOf(there).center()});
}

void TutorialPointer::look(float seconds) {
  if (Complete) return;
  // A target once found is kept while it is shown under its id. Asking for the id anew could give
  // another object with the same id and make the hole jump.
  bool isStillThere = found_ && GameRoot::TutorialSystem().isShown(id, *found_);  // though others may have come
  Object* there = isStillThere ? found_.get() : id == TutorialIdent::None ? target.get() : find(id);
  // The second condition clears the frame also when nothing has been found yet. So lost may be
  // called with nothing found before it.
  if (there != found_.get() || (!there && missing_ == 0)) {
    frame().clear();
    lost();
    found_ = there;
    if (there) {
      frame().wordsShift = {textXAddPos, textYAddPos};
      found(*there);
    }
  }
  // Subclasses may have completed the step in found or lost.
  if (Complete) return;
  // One usable frame sets the clock back to zero. A target that is there but unusable is still
  // shown while the clock runs.
  missing_ = there && isUsable(*there) ? 0 : missing_ + seconds;
  if (missing_ > untilMissed) return passOver();
  if (!there) return;
  engine::AnyRef alive(this);
  if (id != TutorialIdent::None) keepInView(*there, seconds);
  if (!alive) return;  // a page over it has ended the tutorial as it closed
  present(*there);
  frame().balloon->say(caption());
}

// --- what is out of view ---

// All that were opened after its own; those on the stage and the HUD have none.
static std::vector<engine::Ref<UIBase>> popupsOver(const Object& there) {
  // A copy, so the list of open popups can change while the caller hides these. With A, B and C
  // open and the target on B, C is left; if its page isn't among them, all three are.
  auto popups = GameRoot::UISystem().openPopupList;
  auto own = std::ranges::find_if(popups, [page = there.above<UIBase>()](auto& popup) { return popup.get() == page; });
  if (own != popups.end()) popups.erase(popups.begin(), own + 1);
  return popups;
}

// The middle of the touch box decides: it must lie within the list, if there is one, and on the
// screen, with no popup over it.
bool TutorialPointer::isSeen(const Object& there) const {
  auto& screen = Screen::current();
  engine::Vec2 middle = hole.around(there).touch.center();
  auto* list = there.above<engine::ScrollView>();
  bool isInList = !list || screen.boxOf(list->object).contains(middle);
  return isInList && Box{{}, screen.pixels()}.contains(middle) && popupsOver(there).empty();
}

void TutorialPointer::keepInView(Object& there, float seconds) {
  static constexpr float patience = 1;  // it may be on its way
  unseen_ = isSeen(there) ? 0 : unseen_ + seconds;
  if (unseen_ < patience) return;
  // Starting again from zero leaves the scroll or the camera another second before the next try.
  unseen_ = 0;
  // Hiding a popup can end the tutorial and this step with it, so members mustn't be used before
  // this is asked.
  engine::AnyRef alive(this);
  for (auto& popup : popupsOver(there))
    if (popup) popup->Hide();
  if (!alive) return;
  auto* camera = GameRoot::InGameSystem().camera();
  // A list comes first, as its entries need scrolling; other things off the stage get the HUD
  // back, and those on it get the camera at its present zoom.
  if (auto* list = there.above<engine::ScrollView>())
    list->scrollTo(there, 2);
  else if (!Screen::current().isOnStage(there))
    GameRoot::UISystem().ScreenAction(true, UIBase::HUDType::All);
  else if (camera)
    camera->FocusPosition(middleOf(there), camera->ZoomSize());
}
