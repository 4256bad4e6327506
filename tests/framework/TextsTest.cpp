#include "framework/Define.hpp"
#include "framework/Localize.hpp"

#include <algorithm>
#include <cctype>
#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

#include <gtest/gtest.h>

// The game's own texts. That no text is empty and all languages have the same places is the validator's work.
class Texts : public testing::Test {
protected:
  void SetUp() override { texts_.read("assets/tables/Localize.tsv"); }

  Localize texts_;
};

// The colour tags that are open at the end, or "broken" when one closes that was never opened.
static std::string openTags(const std::string& text) {
  static const std::regex tag("<(/?)([a-z]+)[^>]*>");
  std::string open;
  for (std::sregex_iterator at(text.begin(), text.end(), tag), end; at != end; ++at) {
    std::string name = at->str(2) + ";";
    if (!at->length(1))
      open = name + open;
    else if (!open.starts_with(name))
      return "broken";
    else
      open.erase(0, name.size());
  }
  return open;
}

TEST_F(Texts, AreClean) {
  std::set<std::string> keys;
  for (auto& row : texts_.DataList()) {
    EXPECT_TRUE(keys.insert(row.idx).second) << texts_.placeOf(row) << ": " << row.idx << " is there twice";
    for (auto& text : row.texts) {
      bool controls =
          std::any_of(text.begin(), text.end(), [](unsigned char c) { return (c < ' ' && c != '\n') || c == 127; });
      EXPECT_FALSE(controls) << texts_.placeOf(row) << ": control characters in '" << text << "'";
      EXPECT_EQ(openTags(text), "") << texts_.placeOf(row) << ": '" << text << "'";
    }
  }
}

// Calls the visitor with the place and each text that the pattern's first group finds; comments are left out.
template <class Visitor>
static void search(const std::string& folder, const std::regex& pattern, Visitor visit) {
  for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    if (!file.is_regular_file()) continue;
    std::ifstream in(file.path());
    for (std::string line; std::getline(in, line);) {
      line.resize(std::min(line.find("// "), line.size()));
      for (std::sregex_iterator at(line.begin(), line.end(), pattern), end; at != end; ++at)
        visit(file.path().string(), at->str(1));
    }
  }
}

// A missing text shows as "empty!!" and its key. Code that puts a key together names only its beginning, up to an
// underscore or a number.
TEST_F(Texts, ExistForAllKeysOfCodeAndPrefabs) {
  static const std::regex inCode("\"(str_[A-Za-z0-9_]+)"), inPrefabs("\\b(str_[A-Za-z0-9_]+)");
  std::set<std::string> keys;
  for (auto& row : texts_.DataList()) keys.insert(row.idx);

  auto needKey = [&](const std::string& file, const std::string& key) {
    auto next = keys.lower_bound(key);
    bool begins = next != keys.end() && next->starts_with(key);
    EXPECT_TRUE(begins && (*next == key || key.back() == '_' || std::isdigit((*next)[key.size()])))
        << file << ": there is no text '" << key << "'";
  };
  search("src", inCode, needKey);
  search("assets/prefabs", inPrefabs, needKey);
}

// What nobody names any more is only work for translators.
TEST_F(Texts, AreAllAskedFor) {
  static const std::regex key("\\b((?:str|lumber|order)_[A-Za-z0-9_]+)");
  std::set<std::string> asked;
  for (auto* folder : {"src", "assets/prefabs", "assets/tables", "assets/settings"})
    search(folder, key, [&asked](const std::string& file, const std::string& name) {
      if (!file.ends_with("Localize.tsv")) asked.insert(name);
    });

  auto isAsked = [&asked](const std::string& name) {
    if (asked.contains(name)) return true;
    for (size_t i = 1; i < name.size(); ++i)
      if ((name[i - 1] == '_' || std::isdigit(name[i])) && asked.contains(name.substr(0, i))) return true;
    return false;
  };
  for (auto& row : texts_.DataList())
    EXPECT_TRUE(isAsked(row.idx)) << texts_.placeOf(row) << ": nothing asks for '" << row.idx << "'";
}

// A missing constant counts as 0 without a word, a plain one read as thousandths mostly, too.
TEST(Constants, AreReadAsWhatTheyAre) {
  static const std::regex named("DefineExtention::([A-Za-z]+\\([^\"()]*\"[a-z0-9_]+)\"");
  Define constants;
  constants.read("assets/tables/Define.tsv");
  int found = 0;
  search("src", named, [&](const std::string& file, const std::string& call) {
    std::string name = call.substr(call.find('"') + 1);
    if (name.ends_with('_')) return;  // the beginning of a name
    ++found;
    auto* constant = constants.GetData(name);
    ASSERT_TRUE(constant) << file << ": there is no constant '" << name << "'";
    EXPECT_EQ(call.starts_with("plain("), constant->isPlain) << file << ": " << name;
  });
  EXPECT_GT(found, 0);
}
