/*
 * Builds the developers' panel out of the list of cheats and runs them, by button or by the
 * "cheat" command. When the window is created, two templates are copied for each group and a
 * button for each cheat; a click hands the text of the input field to the cheat, and a refusal is
 * shown in ItemInfos. The command uses the same list but takes its argument from the command line.
 * It insists on a window because some cheats reach for CheatWindow::current() themselves.
 */
#include "debug/CheatWindow.hpp"

#include "debug/Cheats.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/TimeSystem.hpp"

#include <algorithm>
#include <array>
#include <string_view>

#include <fmt/core.h>

static engine::Known<CheatWindow> known{"CheatWindow"};

static engine::Ref<CheatWindow> theWindow;
CheatWindow* CheatWindow::current() { return theWindow.get(); }

void CheatWindow::fields(engine::Fields& f) {
  using Window = CheatWindow;
  f.add<&Window::inputField, &Window::ItemInfos, &Window::curTimeCheat, &Window::cGroup_Main, &Window::cGroup_Event,
        &Window::GroupTitle, &Window::GroupButtons, &Window::inputField_EventStart, &Window::inputField_EventEnd,
        &Window::inputField_EventTheme, &Window::Show, &Window::OnClick_Hide, &Window::OnClick_SetEventDetail,
        &Window::OnClick_RemoveEventDate>(this);
}
void CheatWindow::loaded() { theWindow = this; }
void CheatWindow::created() { addButtons(); }
void CheatWindow::enabled() {
  ItemInfos->setText("");
  showTime();
}

// --- commands ---

static void use(CheatWindow& window, const Cheat& cheat) {
  bool isDone = cheat.run(window.inputField->text());
  // A refused argument stays in the field so it can be corrected; an accepted one is removed only
  // for cheats that ask for it.
  if (isDone && cheat.clears) window.inputField->setText("");
  window.ItemInfos->setText(isDone ? "" : fmt::format("{}: write what it needs above", cheat.caption));
}

void CheatWindow::addButtons() {
  // The group number is the index, so the order here must match the groups of Cheat. A new group
  // without a title would leave a null pointer at the end.
  static constexpr std::array<const char*, Cheat::GroupCount> titles{
      "Currencies", "Yard", "Cards", "Progress", "Village and workshop", "Events", "System"};
  for (int group = 0; group < Cheat::GroupCount; ++group) {
    engine::clone(*GroupTitle).get<engine::Text>()->setText(titles[size_t(group)]);
    engine::Object& buttons = engine::clone(*GroupButtons);
    // The button inside the template is the pattern for the others, so it must stay until the
    // group is complete.
    engine::Object& first = *buttons.children()[0];
    for (auto& cheat : Cheat::all()) {
      if (cheat.group != group) continue;
      engine::Object& button = engine::clone(first);
      button.name = cheat.name;
      button.below<engine::Text>()[0]->setText(cheat.caption);
      // The handler keeps a reference to the cheat, which works because Cheat::all returns a
      // static list that never changes. The time is written again after each click, since a cheat
      // may have shifted the clock.
      button.get<engine::Button>()->onClick.add({this, [this, &cheat] {
                                                   use(*this, cheat);
                                                   showTime();
                                                 }});
    }
    first.destroy();
  }
  // The templates go last, as each group is cloned from them.
  GroupTitle->destroy();
  GroupButtons->destroy();
}

static engine::Command command{"cheat", "NAME [ARGUMENT]", [](const engine::Words& words) {
                                 if (!CheatWindow::current())
                                   throw engine::CommandError("there is no panel: start the game with --developer");
                                 auto& all = Cheat::all();
                                 auto cheat = std::ranges::find(all, words.text(0),
                                                                [](auto& one) { return std::string_view(one.name); });
                                 if (cheat == all.end())
                                   throw engine::CommandError("the panel knows no " + words.text(0));
                                 // A missing argument is passed as empty text, so the cheat
                                 // decides whether it can do without one. The input field and
                                 // ItemInfos are not touched.
                                 if (!cheat->run(words.size() > 1 ? words.text(1) : ""))
                                   throw engine::CommandError("the argument does not fit");
                               }};

// --- showing ---

void CheatWindow::showTime() {
  curTimeCheat->setText("시간추가\n현재" + ProjectUtility::GetTimeStringFormattingShort(int(TimeSystem::addedTime())));
}

void CheatWindow::Show() { object.setActive(true); }
void CheatWindow::OnClick_Hide() {
  // The first press on the page of dates only leads back to the commands; the next one closes the
  // panel.
  if (cGroup_Event->activeSelf())
    turnTo(*cGroup_Main, *cGroup_Event);
  else
    object.setActive(false);
}

void CheatWindow::turnTo(engine::Object& page, engine::Object& other) {
  constexpr float time = 0.2f;
  // A turn still under way is stopped first. Otherwise its last step could hide the very page that
  // is now being shown.
  if (turning_) turning_->kill();
  // Made transparent before it becomes active, so it does not flash up at full strength.
  page.alpha = 0;
  page.setActive(true);
  // Both pages fade at once, in real time because GameSpeed can slow the world down to 0. Only
  // afterwards is the old page made inactive; doing it sooner would cut its fade short.
  auto& steps = engine::sequence(*this).realTime().fade(page, 1, time).together().fade(other, 0, time);
  steps.call({&other, [&other] { other.setActive(false); }});
  turning_ = &steps;
}
