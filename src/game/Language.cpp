/*
 * Switches the language in the player's record, the text lookup and the fonts first, and only then
 * refreshes the screens, which would otherwise show the old one. The console command goes the same
 * way.
 */
#include "game/Language.hpp"

#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Localize.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

void changeLanguage(Config::Language language) {
  GameRoot::UserData().Language = language;
  LocalizeExtention::language = language;
  if (Config::IsCreate()) Config::Instance()->UpdateFallbackOrder(language);
  GameRoot::UISystem().ClearDeActiveUI();
  GameRoot::UISystem().RefreshTexts();
}

static engine::Command command{"language", "NAME", [](const engine::Words& words) {
                                 auto& names = Config::languageNames();
                                 auto at = std::find(names.begin(), names.end(), words.text(0));
                                 if (at == names.end()) throw engine::CommandError("no such language");
                                 // The position in the list becomes the enum value, so the names
                                 // must stand in the order of Config::Language.
                                 changeLanguage(Config::Language(at - names.begin()));
                               }};
