/*
 * Checks lookups that must give an answer even when a language, a row or a text is absent, first
 * with small tables written for the test and then with the fixed names and numbers in Config. The
 * language is a shared static, so a test that changes it has to set it back.
 */
#include "engine/TemporaryFolder.hpp"
#include "framework/Define.hpp"
#include "framework/Localize.hpp"

#include <gtest/gtest.h>

template <class T>
static void fill(T& table, const std::string& text) {
  // The folder lives only as long as this call, so the table has to read the whole file before it
  // returns.
  TemporaryFolder folder;
  folder.write("table.tsv", text);
  table.read(folder / "table.tsv");
}

TEST(Localize, SpeaksThePlayersLanguage) {
  std::string head = "idx", row = "str_level", other = "str_saw";
  // One column for each language, each with its own name in the text, so a wrong column shows at
  // once. The saw has an empty cell for de.
  for (auto name : Config::languageNames()) {
    head += "\t" + std::string(name);
    row += "\tlevel {0} " + std::string(name);
    other += name == "de" ? "\t" : "\tsaw";
  }
  Localize texts;
  fill(texts, head + "\n" + row + "\n" + other + "\n");

  struct Case {
    int language;
    const char* expected;
  };
  // Numbers outside the list of languages fall back to English.
  for (auto [language, expected] : std::vector<Case>{{Config::Language::ko, "level 3 ko"},
                                                     {Config::Language::ua, "level 3 ua"},
                                                     {40, "level 3 en"},
                                                     {-1, "level 3 en"}}) {
    LocalizeExtention::language = language;
    EXPECT_EQ(LocalizeExtention::GetFormat(texts, "str_level", 3), expected);
  }
  LocalizeExtention::language = Config::Language::de;
  // An empty cell stays empty and doesn't fall back; only a key without a row gives the marker
  // with its name.
  EXPECT_EQ(LocalizeExtention::GetString(texts, "str_saw"), "");
  EXPECT_EQ(LocalizeExtention::GetFormat(texts, "str_axe", 3), "empty!!str_axe");
  // Later tests in the same process would otherwise speak German.
  LocalizeExtention::language = Config::Language::en;
}

TEST(Define, HoldsThousandths) {
  Define constants;
  fill(constants, "index\tvalue\tisPlain\nwait\t999\tno\nshare\t-1\tno\n");
  // Values are whole thousandths: 999 is 0.999, and a name without a row reads as zero.
  EXPECT_EQ(DefineExtention::FValue(constants, "wait"), 0.999f);
  EXPECT_EQ(DefineExtention::FValue(constants, "share"), -0.001f);
  EXPECT_EQ(DefineExtention::FValue(constants, "none"), 0.0f);
  constants.change("wait", 2000);
  constants.change("none", 5);
  EXPECT_EQ(DefineExtention::FValue(constants, "wait"), 2.0f);
}

TEST(Config, KeepsTheWordsOfTheSave) {
  // The identifier's spelling is itself the text of the record, so these words must stay as they
  // are.
  EXPECT_EQ(Config::recordName(Config::RecordKeys::WorkserSkinReddot), "WorkserSkinReddot");
  EXPECT_EQ(Config::recordName(Config::RecordCountKeys::HeartBeartCount), "HeartBeartCount");
  EXPECT_EQ(Config::languageNames()[Config::Language::ptbr], "ptbr");
}

TEST(Config, KnowsTheRowsOfForklifts) {
  using Row = Config::VehicleUpgradeType;
  EXPECT_EQ(Config::GetUpgradeType(1001, false), Row::ForkLift_1001_Upgrade);
  // For 1003 the flag chooses between the Upgrade and the Add row, while 1001 gets its Upgrade row
  // even with false. An unknown forklift gives 0.
  EXPECT_EQ(Config::GetUpgradeType(1003, true), Row::ForkLift_1003_Upgrade);
  EXPECT_EQ(Config::GetUpgradeType(1003, false), Row::ForkLift_1003_Add);
  EXPECT_EQ(Config::GetUpgradeType(999, true), 0);
}
