// What the sawmills of a season's rivals are called. They come from all over the world, so each has its own language.
#pragma once
#include "framework/tables/EventTables.hpp"

#include <set>
#include <string>
#include <vector>

class RivalNames {
public:
  using Name = Quenfel::SeasonalRankBotNameData;
  explicit RivalNames(const std::vector<Name>& names) : names_(names) {}

  std::string ofPlayer();  // in the player's language
  std::string next();      // never one that was there before

private:
  const Name& any() const;

  const std::vector<Name>& names_;
  std::set<std::string> taken_;
};
