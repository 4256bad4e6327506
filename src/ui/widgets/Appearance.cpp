/*
 * Sets colours, pictures and visibility from the settings and the state of the game. Each
 * component works on the object it sits on, with values a file binds through fields. Some act once
 * in loaded, others again in enabled, so a change of game or progress shows only when one of these
 * runs or a refresh is called.
 */
#include "ui/widgets/Appearance.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Sprite.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<ImageColorSetting> colour{"ImageColorSetting"};
static engine::Known<TextColorSetting> textColour{"TextColorSetting"};
static engine::Known<MoneyIcon> money{"MoneyIcon"};
static engine::Known<EnableByGameMode> mode{"EnableByGameMode"};
static engine::Known<ContentsOpenActive> contents{"ContentsOpenActive"};

void ImageColorSetting::fields(engine::Fields& f) {
  f.add<&ImageColorSetting::keyColor, &ImageColorSetting::SetEventMode, &ImageColorSetting::eventKeyColor>(this);
}
void ImageColorSetting::loaded() {
  if (Config::IsCreate()) UpdateColor();
}
// The event's colour replaces keyColor only outside the main game and only if the theme has an
// entry that isn't empty. An empty keyColor ends it at once, even when event colours are given.
void ImageColorSetting::UpdateColor() {
  if (keyColor.empty()) return;
  std::string key = keyColor;
  if (SetEventMode && !eventKeyColor.empty() && GameRoot::CurGameType != GameType::Main) {
    // In a game that is neither the main one nor an event the present colour stays; keyColor isn't
    // applied either.
    if (!GameRoot::isEvent()) return;
    // Theme 20003 gives 3 - 1 = 2, the third entry. A theme ending in 00 gives 0 - 1, which wraps
    // to a huge size_t, fails the bounds check below and so keeps keyColor.
    size_t theme = size_t(GameRoot::EventSystem().CurOpenedEventTheme() % 100) - 1;  // 20001 is the first
    if (theme < eventKeyColor.size() && !eventKeyColor[theme].empty()) key = eventKeyColor[theme];
  }
  SetImageColor(Config::Instance()->GetImageColor(key));
}
void ImageColorSetting::SetImageColor(engine::Colour colour) {
  if (auto* graphic = object.get<engine::Graphic>()) graphic->colour = colour;
}

void TextColorSetting::fields(engine::Fields& f) { f.add<&TextColorSetting::keyColor>(this); }
void TextColorSetting::loaded() {
  // Without a key, or before the settings exist, the text keeps the colour it was made with.
  if (!keyColor.empty() && Config::IsCreate()) SetTextColor(Config::Instance()->GetTextColor(keyColor));
}
void TextColorSetting::SetTextColor(engine::Colour colour) {
  if (auto* text = object.get<engine::Text>()) text->colour = colour;
}

void MoneyIcon::enabled() {
  std::string picture = ProjectUtility::GetRewardIconImg(Config::RewardType::Currency, Config::CurrencyID::Money);
  // The object may carry an Image on a page or a Sprite on the stage; whichever is there gets the
  // picture.
  if (auto* image = object.get<engine::Image>()) image->setSprite(picture);
  if (auto* sprite = object.get<engine::Sprite>()) sprite->setSprite(picture);
}

void EnableByGameMode::fields(engine::Fields& f) {
  f.add<&EnableByGameMode::targetType, &EnableByGameMode::reverse>(this);
}
// The != flips the answer when reverse is set: with Main and reverse the object hides in the main
// game and shows in the others. It is decided once, on loading.
void EnableByGameMode::loaded() { object.setActive((GameRoot::CurGameType == targetType) != reverse); }

void ContentsOpenActive::fields(engine::Fields& f) {
  f.add<&ContentsOpenActive::openType, &ContentsOpenActive::tutorialIdx, &ContentsOpenActive::reverse,
        &ContentsOpenActive::onlyMain, &ContentsOpenActive::enableCheck, &ContentsOpenActive::Refresh>(this);
}
void ContentsOpenActive::Refresh() {
  // A given tutorialIdx replaces the content check; the two are never combined.
  bool open = tutorialIdx.empty() ? ProjectUtility::ContentsOpenCheck(Config::ContentsOpenType(openType))
                                  : GameRoot::TutorialSystem().IsClearTuto(tutorialIdx);
  // reverse flips only the open check. onlyMain is applied afterwards, so outside the main game
  // the object stays hidden even with reverse.
  object.setActive(open != reverse && (!onlyMain || GameRoot::CurGameType == GameType::Main));
}
void ContentsOpenActive::enabled() {
  if (enableCheck) Refresh();
}
