/*
 * Builds names by putting a random row, in one language, into a localized title. ofPlayer and next
 * share the set of taken names, so rivals that are named after the player can't get his name.
 */
#include "events/RivalNames.hpp"

#include "framework/Localize.hpp"
#include "framework/Random.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

#include <fmt/core.h>

using Name = RivalNames::Name;
using Column = std::pair<Config::Language, std::string Name::*>;

// The first entry is also the fallback for a player whose language isn't listed.
static constexpr Column languages[] = {{Config::Language::en, &Name::en},     {Config::Language::ko, &Name::ko},
                                       {Config::Language::ja, &Name::ja},     {Config::Language::es, &Name::es},
                                       {Config::Language::ptbr, &Name::ptbr}, {Config::Language::tw, &Name::tw},
                                       {Config::Language::de, &Name::de},     {Config::Language::ru, &Name::ru}};

// Needs at least one row, as it returns a reference into the list.
const Name& RivalNames::any() const { return names_[size_t(Random::between(0, int(names_.size())))]; }

// The title comes from the column's language, not the player's. Without a title the name stands
// alone.
static std::string sawmillOf(const Name& name, const Column& column) {
  auto* title = Tables::GetTable<Localize>().GetData("str_rank_name");
  return formatText(title ? title->texts[size_t(column.first)] : "{0}", name.*column.second);
}

std::string RivalNames::ofPlayer() {
  auto own = std::ranges::find(languages, GameRoot::UserData().Language, &Column::first);
  return *taken_.insert(sawmillOf(any(), own == std::end(languages) ? languages[0] : *own)).first;
}

// A number helps when all names are taken.
std::string RivalNames::next() {
  // After 100 taken draws the last one gets a number, from 2 upwards, until it is new.
  static constexpr int enoughTries = 100;
  std::string name;
  for (int tries = 0; tries < enoughTries; ++tries) {
    name = sawmillOf(any(), languages[Random::between(0, int(std::size(languages)))]);
    if (taken_.insert(name).second) return name;
  }
  for (int number = 2;; ++number)
    if (auto numbered = fmt::format("{} {}", name, number); taken_.insert(numbered).second) return numbered;
}
