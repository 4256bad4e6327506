#include "game/Language.hpp"

#include "engine/driver/Commands.hpp"
#include "framework/Config.hpp"
#include "framework/Localize.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>
#include <cstdlib>

void changeLanguage(Config::Language language) {
  GameRoot::UserData().Language = language;
  LocalizeExtention::language = language;
  if (Config::IsCreate()) Config::Instance()->UpdateFallbackOrder(language);
  GameRoot::UISystem().ClearDeActiveUI();
  GameRoot::UISystem().RefreshTexts();
}

Config::Language deviceLanguage() {
  static const std::vector<std::pair<std::string_view, Config::Language>> offered{
      {"ko", Config::Language::ko},  {"ja", Config::Language::ja}, {"ru", Config::Language::ru},
      {"de", Config::Language::de},  {"es", Config::Language::es}, {"zh_TW", Config::Language::tw},
      {"pt", Config::Language::ptbr}};
  const char* locale = std::getenv("LANG");
  for (auto& [code, language] : offered)
    if (locale && std::string_view(locale).starts_with(code)) return language;
  return Config::Language::en;
}

static engine::Command command{"language", "NAME", [](const engine::Words& words) {
                                 auto& names = Config::languageNames();
                                 auto at = std::find(names.begin(), names.end(), words.text(0));
                                 if (at == names.end()) throw engine::CommandError("no such language");
                                 changeLanguage(Config::Language(at - names.begin()));
                               }};
