/*
 * Shows a line of speech with its title, whole or letter by letter, and a counter beside it. Both
 * ways of speaking go through finish(), which puts title and line on the screen; typing then swaps
 * in a partly hidden copy that update() renews until it equals the line. A title is only stored
 * when set, so setTitle() has to come before say() or type().
 */
#include "tutorial/TutorialBalloon.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"

#include <fmt/format.h>

static engine::Known<TutorialBalloon> known{"TutorialBalloon"};

static constexpr float secondsALetter = 0.05f;

void TutorialBalloon::fields(engine::Fields& f) {
  using B = TutorialBalloon;
  f.add<&B::arrays, &B::rectText, &B::title, &B::textContext, &B::targetText, &B::targetSlider, &B::Next>(this);
}

void TutorialBalloon::clear() {
  setTitle("");
  say("");
  for (auto* part : {&targetText->object, &targetSlider->object, Next.get()}) part->setActive(false);
}

// --- words ---

void TutorialBalloon::say(const std::string& text) {
  line_ = text;
  finish();
}
void TutorialBalloon::finish() {
  letters_ = -1;
  if (!rectText->activeSelf()) rectText->alpha = 0;  // its animation, which fades it in, begins in the next frame
  rectText->setActive(!line_.empty());
  title->setText(localized(titleKey_));
  textContext->setText(line_);
}

// A "<color=" without its ">" gives npos + 1, which is 0, so it is typed as plain letters.
static size_t tagAt(std::string_view text) {  // its length; 0: a letter
  return text.starts_with("<color=") || text.starts_with("</color>") ? text.find('>') + 1 : 0;
}
// Bytes of the form 10xxxxxx continue a UTF-8 character, so a Korean syllable of three bytes
// counts as one letter and isn't cut apart.
static size_t letterAt(std::string_view text) {
  size_t length = 1;
  while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
  return length;
}

// The whole text, but what comes after the first letters can't be seen.
static std::string typed(std::string_view text, int letters) {
  size_t at = 0;
  while (at < text.size() && letters > 0) {
    size_t tag = tagAt(text.substr(at));
    at += tag ? tag : letterAt(text.substr(at));
    if (!tag) --letters;
  }
  std::string result(text.substr(0, at));
  // "Hi <color=red>you</color>" at 4 letters becomes "Hi <color=red>y<color=#00000000>ou". Later
  // tags are dropped, as they would make the hidden rest visible again.
  if (at < text.size()) result += "<color=#00000000>";
  while (at < text.size()) {
    size_t tag = tagAt(text.substr(at)), length = tag ? tag : letterAt(text.substr(at));
    if (!tag) result += text.substr(at, length);
    at += length;
  }
  return result;
}

void TutorialBalloon::type(const std::string& text) {
  say(text);
  if (text.empty()) return;
  letters_ = 0;
  update(0);
}
void TutorialBalloon::update(float seconds) {
  if (!isTyping()) return;
  // Fractions are carried over: 0.12 seconds make 2.4 letters, of which 2 are shown.
  letters_ += seconds / secondsALetter;
  std::string now = typed(line_, int(letters_));
  if (now == line_) return finish();
  textContext->setText(std::move(now));
}

void TutorialBalloon::setTitle(const std::string& titleKey) {
  titleKey_ = titleKey.empty() ? "str_tuto_name" : titleKey;
}

void TutorialBalloon::count(int done, int wanted) {
  targetText->object.setActive(true);
  targetText->setText(fmt::format("<color=\"#3EA4C8\">{}</color>/{}", done, wanted));
  targetSlider->object.setActive(true);
  targetSlider->set(float(done), float(wanted));
}

// --- arrows ---

void TutorialBalloon::hideArrows() {
  for (auto& arrow : arrays) arrow->setActive(false);
}
void TutorialBalloon::SetDir(arrayDir dir) {
  hideArrows();
  // The direction is the index into arrays; a missing arrow is left out.
  if (size_t(dir) < arrays.size()) arrays[size_t(dir)]->setActive(true);
  object.place.setPivot({0.5f, dir == arrayDir::Top ? 1.f : 0.f});
}
