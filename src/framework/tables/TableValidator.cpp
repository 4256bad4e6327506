/*
 * Gathers broken content rules as a list of texts instead of stopping at the first one. The
 * constructor loads the known sprite and colour names once, and run() then goes through the checks
 * in a fixed order. Complaints go through need(), which puts place_ in front of them, so a rule
 * has to run inside each(), or after it or about(), to name the right row or table.
 */
#include "framework/tables/TableValidator.hpp"

#include "engine/platform/Assets.hpp"
#include "framework/RewardLook.hpp"
#include "framework/tables/ShopTables.hpp"

#include <algorithm>
#include <fstream>
#include <functional>
#include <sstream>

#include <fmt/ranges.h>

TableValidator::TableValidator(const Tables& tables) : tables_(tables) {
  std::ifstream list(engine::findAsset("../art/sprites.txt"));
  // The second word is the name, here HUD_Icon_Gem; lines with fewer than two words are skipped.
  // If the file cannot be opened, the set stays empty and each needSprite() call complains.
  for (std::string line; std::getline(list, line);) {  // "icon HUD_Icon_Gem of=gem-stone"
    std::istringstream words(line);
    std::string kind, name;
    if (words >> kind >> name) sprites_.insert(name);
  }
  std::ifstream colours(engine::findAsset("settings/Colours.tsv"));
  // Keeps what stands before the first tab. Without a tab, find() gives npos and substr() takes
  // the whole line.
  for (std::string line; std::getline(colours, line);) colours_.insert(line.substr(0, line.find('\t')));
}

std::vector<std::string> TableValidator::run() {
  // Lets the same validator run again without repeating the complaints of the run before.
  complaints_.clear();
  checkStages();
  checkStorages();
  checkMachines();
  checkTrees();
  checkWorkforce();
  checkOrders();
  checkMissions();
  checkManagers();
  checkManagerLevels();
  checkManagerStats();
  checkBoxes();
  checkWorkshop();
  checkVillage();
  checkSkins();
  checkShop();
  checkPackages();
  checkPass();
  checkDelivery();
  checkCalendar();
  checkEventGoals();
  checkRivals();
  checkOneTimeEvent();
  checkCollection();
  checkConstants();
  checkTexts();
  return complaints_;
}

void TableValidator::needOneOf(int value, const std::set<int>& known, const char* column) {
  need(known.contains(value), "{} must be one of {}", column, fmt::join(known, ", "));
}
bool TableValidator::rises(const std::vector<int>& levels) {
  // Looks for a neighbour pair whose left number is not below the right one: 1, 3, 5 rises, 1, 3,
  // 3 does not. Empty lists and single numbers pass.
  return std::adjacent_find(levels.begin(), levels.end(), std::greater_equal()) == levels.end();
}

void TableValidator::needText(const std::string& key, const char* column) {
  need(table<Localize>().GetData(key), "{}: there is no text '{}'", column, key);
}
void TableValidator::needSprite(const std::string& name, const char* column) {
  need(sprites_.contains(name), "{}: there is no sprite '{}'", column, name);
}

void TableValidator::needReward(int type, int index, const char* column) {
  using Type = Config::RewardType;
  auto& kinds = engine::namesByValue<Type>;
  // The range is tested before the lookup, as the type comes straight from a table. A number
  // without a name gives an empty kind and is refused below like one out of range.
  auto kind = type >= 0 && type < int(kinds.size()) ? kinds[size_t(type)] : "";
  bool isSold = type == Type::Package || type == Type::MultiRevenue || type == Type::ChapterPass;
  if (kind.empty() || isSold) return need(false, "{}: rewards of type {} cannot be granted", column, type);
  auto look = rewardLook(tables_, type, index);
  need(sprites_.contains(look.picture), "{}: {} {} has no picture", column, kind, index);
  need(table<Localize>().GetData(look.name), "{}: {} {} has no name", column, kind, index);
  if (type == Type::Card)
    need(index >= Config::ManagerCategory::Production && index <= Config::ManagerCategory::Village,
         "{}: there is no manager category {}", column, index);
  // Stays null for other reward types and when there is no such row, so the next line tests it
  // before reading reward_type.
  auto* item = type == Type::Box || type == Type::TimeTrevel ? table<Quenfel::ItemData>().GetData(index) : nullptr;
  need(!item || item->reward_type == type, "{}: item {} is no {}", column, index, kind);
}

void TableValidator::needRewards(const std::vector<int>& types, const std::vector<int>& indices,
                                 const std::vector<int>& amounts, const char* column) {
  need(types.size() == indices.size() && types.size() == amounts.size(), "{}: the lists of rewards differ in length",
       column);
  // Stops at the shorter of the two lists it reads, so a difference in length is reported without
  // reading past an end: with 3 types and 2 indices, the first two pairs are still checked.
  for (size_t i = 0; i < std::min(types.size(), indices.size()); ++i) needReward(types[i], indices[i], column);
}

// The languages that players can choose.
static constexpr Config::Language offered[] = {Config::Language::en, Config::Language::ko,  Config::Language::ja,
                                               Config::Language::ru, Config::Language::de,  Config::Language::tw,
                                               Config::Language::es, Config::Language::ptbr};

// The numbers of the places in a text, sorted and without how they are formatted.
static std::string placesIn(const std::string& text) {
  std::string places;
  // "{1:N0} of {0}, {1}" collects "101", which ends as "01". Translations may therefore reorder or
  // repeat places. One digit is read after each brace.
  for (size_t i = 1; i < text.size(); ++i)
    if (text[i - 1] == '{' && text[i] >= '0' && text[i] <= '9') places += text[i];
  std::sort(places.begin(), places.end());
  // unique() only drops equal neighbours, hence the sort before it.
  places.erase(std::unique(places.begin(), places.end()), places.end());
  return places;
}

void TableValidator::checkTexts() {
  each<Localize>([&](auto& row) {
    for (auto language : offered) {
      auto& text = row.texts[language];
      need(!text.empty(), "'{}' is empty in {}", row.idx, Config::languageNames()[language]);
      // An empty translation is also reported here if the English text has places.
      need(placesIn(text) == placesIn(row.texts[Config::Language::en]), "'{}' has other places in {} than in English",
           row.idx, Config::languageNames()[language]);
    }
  });
}
