/*
 * Reads small tab-separated texts into tables and checks the rows, the lookup by key and the
 * wording of errors. Two table types cover a single key and a key of two columns; the fixture
 * writes each text to a temporary file and reads it from there. The last tests load the game's own
 * tables against a time limit and try a folder that does not exist.
 */
#include "engine/Fields.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/TemporaryFolder.hpp"
#include "framework/BigInteger.hpp"
#include "framework/Localize.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"

#include <chrono>
#include <filesystem>
#include <fstream>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

struct SawData {
  int index = 0;
  std::string name;
  BigInteger cost;
  std::vector<int> parts;
  float speed = 0;

  void fields(engine::Fields& f) {
    // A file must have a column for each member named here, but its header may put them in another
    // order.
    f.add<&SawData::index, &SawData::name, &SawData::cost, &SawData::parts, &SawData::speed>(this);
  }
};
class Saw : public Table<SawData, int> {};

struct StepData {
  int saw = 0, level = 0;
  void fields(engine::Fields& f) { f.add<&StepData::saw, &StepData::level>(this); }
};
// Both columns make up the key: 101, 1 and 101, 2 may stand side by side, but a second 101, 1 is
// an error. A repeated key in Saw is accepted.
class Step : public Table<StepData, std::pair<int, int>> {};

class TableTest : public testing::Test {
protected:
  template <class T>
  T& read(T& table, const std::string& text) {
    folder_.write("Saw.tsv", text);
    table.read(folder_ / "Saw.tsv");
    return table;
  }
  template <class T>
  std::string complaint(const std::string& text) {
    T table;
    try {
      read(table, text);
    } catch (const engine::FileError& error) {
      // The message begins with the path of the file. filename() cuts it down to what follows the
      // last slash, so the expected texts need not know the temporary folder.
      return std::filesystem::path(error.what()).filename();
    }
    return "";
  }

  TemporaryFolder folder_;
};

TEST_F(TableTest, ReadsWhatSpreadsheetsWrite) {
  Saw saws;
  // The text has a byte order mark, Windows line ends, quoted cells with doubled quotes, a space
  // before a number, an escaped line break, rows that end early and a last row of nothing but
  // tabs.
  read(saws,
       "\xEF\xBB\xBFname\tindex\tparts\tcost\tspeed\r\n"
       "\"Big, \"\"red\"\"\"\t 12\t\"1,2,3\"\t123456789012345678901\t1.5\r\n"
       "two\\nlines\t7\r\n"
       "late\t12\r\n\t\t\r\n");
  // The second row with key 12 stays in the list, though the lookup never gives it; the row of
  // tabs is dropped.
  EXPECT_EQ(saws.DataList().size(), 3u);
  const SawData* saw = saws.GetData(12);
  ASSERT_TRUE(saw);
  EXPECT_EQ(saw->name, "Big, \"red\"");  // the first row of a key wins
  EXPECT_EQ(saw->cost.text(), "123456789012345678901");
  EXPECT_THAT(saw->parts, testing::ElementsAre(1, 2, 3));
  EXPECT_EQ(saw->speed, 1.5f);
  EXPECT_EQ(saws.GetData(7)->name, "two\nlines");
  // Row 7 ends after two cells, and the members without a cell keep their defaults.
  EXPECT_EQ(saws.GetData(7)->cost, 0);
  EXPECT_FALSE(saws.GetData(8));
}

TEST_F(TableTest, NamesTheBrokenPlace) {
  const std::string head = "index\tname\tcost\tparts\tspeed\n";
  EXPECT_EQ(complaint<Saw>(head + "1\ta\t5\t\t\n2\tb\t5x\t\t\n"), "Saw.tsv:3: column 'cost': '5x' does not fit");
  EXPECT_EQ(complaint<Saw>("index\tname\tcots\tparts\tspeed\n"),
            "Saw.tsv:1: unknown column 'cots' (did you mean 'cost'?)");
  EXPECT_EQ(complaint<Saw>("index\tname\n"), "Saw.tsv:1: column 'cost' is missing");
  // An empty row between others is an error, unlike the one at the end of the file in the test
  // above.
  EXPECT_EQ(complaint<Saw>(head + "1\n\n2\n"), "Saw.tsv:3: the key '' is no number");
  EXPECT_EQ(complaint<Saw>(head + "1\t\t\t\t\t6\n"), "Saw.tsv:2: more cells than columns");
  EXPECT_EQ(complaint<Step>("saw\tlevel\n101\t1\n101\t2\n101\t1\n"), "Saw.tsv:4: the key 101, 1 is there twice");
}

TEST(Tables, LoadQuickly) {
  using Clock = std::chrono::steady_clock;
  // The fastest of five loads counts, so that one slow moment of the computer does not fail the
  // test.
  auto best = Clock::duration::max();
  for (int i = 0; i < 5; ++i) {
    auto start = Clock::now();
    Tables::Create();
    best = std::min(best, Clock::now() - start);
  }
  EXPECT_LT(std::chrono::duration<double>(best).count(), 0.050);
}

TEST(Tables, AreNotThereWhenOneIsBroken) {
  Tables tables("no/such/folder");
  EXPECT_THROW(tables.Load(), engine::FileError);
}
