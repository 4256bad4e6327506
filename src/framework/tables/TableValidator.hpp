// Checks what the game takes for granted about the content of its design tables: rows that name each other, ladders
// without gaps, ranges, weights, texts and sprites. Tables of the right form may still break these rules, so the tests
// and the table tool run it; the game itself does not.
#pragma once
#include "engine/Names.hpp"
#include "framework/Localize.hpp"
#include "framework/Tables.hpp"

#include <set>

#include <fmt/core.h>

class TableValidator {
public:
  explicit TableValidator(const Tables& tables);  // reads the names of all sprites and colours as well

  // All complaints, one each: "assets/tables/ShopData.tsv:12: ...".
  std::vector<std::string> run();

private:
  void checkStages();
  void checkStorages();
  void checkMachines();
  void checkTrees();
  void checkWorkforce();
  void checkOrders();
  void checkMissions();
  void checkManagers();
  void checkManagerLevels();
  void checkManagerStats();
  void checkBoxes();
  void checkWorkshop();
  void checkVillage();
  void checkSkins();
  void checkShop();
  void checkPackages();
  void checkPass();
  void checkDelivery();
  void checkCalendar();
  void checkEventGoals();
  void checkRivals();
  void checkOneTimeEvent();
  void checkCollection();
  void checkConstants();
  void checkTexts();

  template <class T>
  const T& table() const {
    return tables_.get<T>();
  }

  // Runs the rule for each row; complaints within it name the row.
  template <class T, class Rule>
  void each(Rule rule) {
    for (auto& row : table<T>().DataList()) {
      place_ = table<T>().placeOf(row);
      rule(row);
    }
    about<T>();
  }
  // Further complaints are about the table as a whole.
  template <class T>
  void about() {
    place_ = std::string(engine::className<T>());
  }

  template <class... Args>
  void need(bool fine, fmt::format_string<Args...> what, Args&&... args) {
    if (!fine) complaints_.push_back(place_ + ": " + fmt::format(what, std::forward<Args>(args)...));
  }
  template <class T, class Key>
  void needRow(const Key& key, const char* column) {
    bool found = table<T>().GetData(key) != nullptr;
    if constexpr (std::is_same_v<Key, std::pair<int, int>>)
      need(found, "{}: {} has no row {}, {}", column, engine::className<T>(), key.first, key.second);
    else
      need(found, "{}: {} has no row {}", column, engine::className<T>(), key);
  }
  // The column counts from the first row on without gaps.
  template <class T, class Row>
  void needLadder(int Row::*column, int first) {
    each<T>(
        [&, next = first](auto& row) mutable { need(row.*column == next, "expected number {} here", next), ++next; });
    need(!table<T>().DataList().empty(), "no rows");
  }

  void needOneOf(int value, const std::set<int>& known, const char* column);
  static bool rises(const std::vector<int>& levels);  // from each to the next

  void needText(const std::string& key, const char* column);
  void needSprite(const std::string& name, const char* column);
  void needReward(int type, int index, const char* column);
  void needRewards(const std::vector<int>& types, const std::vector<int>& indices, const std::vector<int>& amounts,
                   const char* column);

  const Tables& tables_;
  std::set<std::string> sprites_, colours_;
  std::string place_;
  std::vector<std::string> complaints_;
};
