// The game's texts in all its languages, by keys such as "str_level".
#pragma once
#include "framework/Config.hpp"
#include "framework/Table.hpp"
#include "framework/TextFormat.hpp"

struct LocalizeData {
  std::string idx;
  // By Config::Language; the columns have the languages' names.
  std::array<std::string, Config::languageNames().size()> texts;

  void fields(engine::Fields& f);
};

class Localize : public Table<LocalizeData, std::string> {};

struct LocalizeExtention {
  // The language of the player, kept in step by the owner of the save.
  static inline int language = Config::Language::en;

  // The text in the player's language, empty when it has none there; "empty!!" and the key when no row has the key.
  static std::string GetString(const Localize& tableData, const std::string& key);

  template <class... Args>
  static std::string GetFormat(const Localize& tableData, const std::string& key, const Args&... args) {
    return formatText(GetString(tableData, key), args...);
  }
};
