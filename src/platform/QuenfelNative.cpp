/*
 * Picks the game's language from the locale in the environment, and can quit the game. locale()
 * finds the text, getLocaleCode and getLocaleCountry cut it up, and deviceLanguage compares the
 * code with the languages on offer. Nothing is cached: each call reads the environment anew.
 */
#include "platform/QuenfelNative.hpp"

#include "engine/App.hpp"

#include <cstdlib>
#include <string_view>

using Language = ConfigTypes::Language;

// "pt_BR.UTF-8"; the first that is set counts.
static std::string_view locale() {
  std::string_view text;
  // A variable that is set but empty doesn't count, so the next one is tried.
  for (auto name : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (const char* set = std::getenv(name); set && text.empty()) text = set;
  return text.substr(0, text.find_first_of(".@"));
}

std::string QuenfelNative::getLocaleCountry() {
  size_t line = locale().find('_');
  return line == std::string_view::npos ? "" : std::string(locale().substr(line + 1));
}
std::string QuenfelNative::getLocaleCode() {
  std::string language(locale().substr(0, locale().find('_')));
  bool hasVariants = language == "pt" || language == "zh";
  return hasVariants ? language + "-" + getLocaleCountry() : language;
}

Language QuenfelNative::deviceLanguage() {
  static constexpr std::pair<std::string_view, Language> offered[]{
      {"ko", Language::ko}, {"ja", Language::ja},    {"ru", Language::ru},  {"de", Language::de},
      {"es", Language::es}, {"zh-TW", Language::tw}, {"pt", Language::ptbr}};
  // The closing dash makes whole parts match: "pt-BR-" starts with "pt-", but "kok-" doesn't start
  // with "ko-". "zh-CN-" fits no row and gives English.
  std::string code = getLocaleCode() + "-";
  for (auto& [name, language] : offered)
    if (code.starts_with(std::string(name) + "-")) return language;
  return Language::en;
}

void QuenfelNative::Exit() { engine::App::current().quit(); }
