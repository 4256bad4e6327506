/*
 * Checks the validator of the game's tables from both sides: the real tables must bring no
 * complaint, and a single broken cell must bring the expected one with the right file and row.
 * Each case copies the tables anew, changes one cell in the text of the file, loads the copy and
 * searches all complaints for the expected one. The paths are relative, so the tests must run
 * where assets/tables can be found.
 */
#include "engine/TemporaryFolder.hpp"
#include "engine/Values.hpp"
#include "framework/tables/TableValidator.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>

#include <fmt/format.h>
#include <gtest/gtest.h>

TEST(TableValidator, FindsNothingWrongWithTheGame) {
  Tables tables;
  tables.Load();
  // Joined into one text, so that a failure shows all complaints at once.
  EXPECT_EQ(fmt::format("{}", fmt::join(TableValidator(tables).run(), "\n")), "");
}

// A copy of the game's tables to break something in.
class BrokenTables : public testing::Test {
protected:
  void copyAnew() {
    // The copy below fails on files that already exist, so the last case's copy has to go first.
    // On the first call there is nothing to remove, which is no error.
    std::filesystem::remove_all(tables_);
    std::filesystem::copy("assets/tables", tables_);
  }

  // Writes a cell of the row that begins with this key; returns the row's place.
  std::string change(const std::string& table, const std::string& key, const std::string& column,
                     const std::string& value) {
    std::string file = tables_ + "/" + table + ".tsv";
    std::ifstream in(file);
    std::string line, text;
    std::getline(in, line);
    auto columns = engine::split(line, '\t');
    // The number of tabs before the cell. The column has to be in the header, or place would lie
    // beyond the last cell.
    size_t place = std::find(columns.begin(), columns.end(), column) - columns.begin();
    text = line + "\n";
    // Stays 0 until a row matches, and then keeps later rows with the same beginning from being
    // changed too.
    int found = 0;
    for (int number = 2; std::getline(in, line); ++number) {
      // The tab behind the key keeps 10 from matching row 102. A key of two columns contains a tab
      // itself, as in 4\t1.
      if (!found && line.starts_with(key + "\t")) {
        found = number;
        size_t at = 0;
        // Each turn jumps behind the next tab, so at ends on the first character of the cell, or
        // stays 0 for the first column.
        for (size_t i = 0; i < place; ++i) at = line.find('\t', at) + 1;
        // The cell reaches to the next tab or, in the last column, where find gives npos, to the
        // end of the line. With 102, saw and 5 parted by tabs and place 1, at is 4 and the next
        // tab is at 7, so three characters are replaced.
        line.replace(at, std::min(line.find('\t', at), line.size()) - at, value);
      }
      text += line + "\n";
    }
    // The same file is opened for writing next, which empties it, so reading must be over.
    in.close();
    std::ofstream(file) << text;
    return fmt::format("{}:{}: ", file, found);
  }

  TemporaryFolder folder_;
  // Made from folder_, which must stay declared before it, because members are initialised in that
  // order.
  const std::string tables_ = folder_ / "tables";
};

TEST_F(BrokenTables, AreNamedWithFileAndRow) {
  struct Case {
    const char *table, *key, *column, *value, *complaint;
  };
  for (auto& [table, key, column, value, complaint] : std::initializer_list<Case>{
           {"MachineInfo", "102", "machine_name", "str_none", "machine texts: there is no text 'str_none'"},
           {"MachineInfo", "201", "require_machine_index", "102", "require_machine_index must be 101"},
           {"StageData", "3", "unlock_machine", "999", "unlock_machine: MachineInfo has no row 999"},
           {"StageData", "5", "unlock_manager", "16", "unlock_manager is not new here"},
           {"ManagerCard", "1020", "category", "4", "no box, guest or season pass brings this manager"},
           {"TreeStat", "4\t1", "tree_index", "1", "no box brings cards of this tree"},
           {"ContentsOpen", "6", "open_upgrade_order", "5", "open_upgrade_order must be -1"},
           {"TreeTimeColor", "0\t2", "leaves_color", "Green", "there is no colour 'Green'"},
           {"VehicleStat", "1003", "capacity_up_level4", "41", "the levels of the four steps must rise"},
           {"MachineManagerStage", "3\t101", "need_level_2", "50", "need_level is beyond the card's last level"},
           {"RandomBoxRatio", "4\t1", "reward_idx", "9", "there is no tree of grade 9"},
           {"WorkshopStep", "1\t1", "required_nail", "99999", "it needs more than the workshop can store"},
           {"TreeStorage", "9", "max_quantity", "18", "max_quantity must give each row a multiple of 4"},
           {"Mission", "4", "mission_type", "20", "missions of type 20 cannot be shown or never progress"},
           {"SalesManagerStat", "0", "index18_value", "0", "factors must not be below 1000"},
           {"LegendManagerStat", "26", "level", "0", "a row for level 0 gives the skill to everybody"},
           {"RandomBox", "2", "item_idx", "99", "item_idx: ItemData has no row 99"},
           {"RandomBoxRatio", "6\t4", "reward_idx", "5", "boxes hold money, gems and biz points only"},
           {"SpecialDeliveryReward", "2", "reward_idx", "12", "reward_type: Currency 12 has no picture"},
           {"SpecialDeliveryReward", "2", "value", "29", "a box for 30 gems must not hold only 29"},
           {"ItemData", "10", "icon", "No_Icon", "icon: there is no sprite 'No_Icon'"},
           {"ShopData", "10002", "category_index", "77", "category_index: RandomBox has no row 77"},
           {"PackageData", "100012", "reward_idx", "2", "the lists of rewards differ in length"},
           {"SeasonalInfo", "3", "start_date", "2026-02-02", "start_date and end_date must be dates"},
           {"Define", "workshop_order_dia_second", "value", "0", "workshop_order_dia_second must be 1 to"}}) {
    copyAnew();
    std::string place = change(table, key, column, value);
    Tables tables(tables_);
    tables.Load();
    std::string all = fmt::format("{}", fmt::join(TableValidator(tables).run(), "\n"));
    // One broken cell may bring further complaints, so the expected one only has to be among them.
    // It may also be just the beginning of a message, as in "must be 1 to".
    EXPECT_NE(all.find(place + complaint), all.npos) << place << complaint << "\nfound:\n" << all;
  }
}
