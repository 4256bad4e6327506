/*
 * Fills the rows of the text table and looks up a key in the player's language.
 */
#include "framework/Localize.hpp"

#include "engine/Fields.hpp"

void LocalizeData::fields(engine::Fields& f) {
  f.add<&LocalizeData::idx>(this);
  auto& names = Config::languageNames();
  // The order of languageNames() decides the place in texts, which GetString() reads by language
  // number.
  for (size_t i = 0; i < names.size(); ++i) f.named(names[i], texts[i]);
}

std::string LocalizeExtention::GetString(const Localize& tableData, const std::string& key) {
  const LocalizeData* row = tableData.GetData(key);
  if (!row) return "empty!!" + key;
  // A language number outside the columns falls back to English.
  bool known = language >= 0 && language < int(row->texts.size());
  return row->texts[known ? language : int(Config::Language::en)];
}
