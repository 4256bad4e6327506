/*
 * Reads indented text into a tree of nodes and suggests a near match for a misspelt word.
 * readNodes goes line by line: readWords splits the line into words, then the indent decides which
 * open node receives them. The first fault throws a FileError with file and line, so a partial
 * tree is never returned.
 */
#include "engine/PrefabFile.hpp"

#include <algorithm>
#include <numeric>

#include <fmt/core.h>

namespace engine {

// The pointer leads into keys and holds only until that vector changes.
const Node::Key* Node::key(std::string_view keyName) const {
  auto at = std::find_if(keys.begin(), keys.end(), [&](const Key& key) { return key.name == keyName; });
  return at == keys.end() ? nullptr : &*at;
}

// Splits one line into bare words (no name) and keys.
static std::vector<Node::Key> readWords(std::string_view line, int number, const std::string& file) {
  auto fail = [&](std::string what) { throw FileError(fmt::format("{}:{}: {}", file, number, what)); };
  std::vector<Node::Key> words;
  for (size_t at = 0; at < line.size();) {
    if (line[at] == ' ') {
      ++at;
      continue;
    }
    // Only a # at the start of a word opens a comment, so colour=#5B3A29 keeps its value.
    if (line[at] == '#') break;
    Node::Key word{"", "", number};
    // An = makes a key only when it comes before any blank or quotation mark: font=52 is a key,
    // "a=b" stays a bare word.
    size_t end = line.find_first_of(" =\"", at);
    if (end != line.npos && line[end] == '=') {
      word.name = line.substr(at, end - at);
      at = end + 1;
    }
    if (at < line.size() && line[at] == '"') {
      end = line.find('"', at + 1);
      if (end == line.npos) fail("a quotation mark is not closed");
      word.value = line.substr(at + 1, end - at - 1);
      at = end + 1;
    } else {
      end = std::min(line.find(' ', at), line.size());
      word.value = line.substr(at, end - at);
      at = end;
    }
    words.push_back(std::move(word));
  }
  return words;
}

std::vector<Node> readNodes(const std::string& file, std::string_view text) {
  Node top;
  std::vector<Node*> open{&top};  // the last object of each level
  int number = 0;
  for (size_t at = 0; at < text.size();) {
    size_t end = std::min(text.find('\n', at), text.size());
    std::string_view line = text.substr(at, end - at);
    at = end + 1;
    ++number;
    auto fail = [&](std::string what) { throw FileError(fmt::format("{}:{}: {}", file, number, what)); };

    size_t indent = std::min(line.find_first_not_of(' '), line.size());
    auto words = readWords(line.substr(indent), number, file);
    if (words.empty()) continue;
    if (indent % 2 || line.find('\t') != line.npos) fail("indent with two blanks a level");
    // open[0] is the unseen top, so an object without indent has level 1 and its parent is
    // open[level - 1].
    size_t level = indent / 2 + 1;

    if (!words[0].name.empty()) {  // goes on with the object above, one level further out
      if (level < 2 || level > open.size()) fail("a key without an object");
      auto& keys = open[level - 1]->keys;
      keys.insert(keys.end(), words.begin(), words.end());
      continue;
    }
    if (level > open.size()) fail("indented too far");
    Node node;
    node.line = number;
    node.kind = words[0].value;
    size_t next = 1;
    if (next < words.size() && words[next].name.empty()) node.name = words[next++].value;
    for (; next < words.size(); ++next) {
      if (words[next].name.empty()) fail(fmt::format("'{}' is no key=value", words[next].value));
      if (node.key(words[next].name)) fail(fmt::format("key '{}' twice", words[next].name));
      node.keys.push_back(words[next]);
    }
    // Cuts the previous sibling and everything below it before children grows, since growing may
    // move the siblings and leave pointers to them dangling.
    open.resize(level);
    open.push_back(&open.back()->children.emplace_back(std::move(node)));
  }
  return std::move(top.children);
}

// Counts the insertions, deletions and replacements that turn a into b. One row is enough, because
// diagonal saves the value that the previous step overwrote.
static size_t editDistance(std::string_view a, std::string_view b) {
  std::vector<size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (size_t i = 1; i <= a.size(); ++i) {
    size_t diagonal = row[0];
    row[0] = i;
    for (size_t j = 1; j <= b.size(); ++j) {
      size_t above = row[j];
      row[j] = std::min({above + 1, row[j - 1] + 1, diagonal + (a[i - 1] != b[j - 1])});
      diagonal = above;
    }
  }
  return row[b.size()];
}

std::string guess(std::string_view word, const std::vector<std::string>& known) {
  // The comparison is strict, so short words may differ by 1 and longer ones by 2: 'grwo' still
  // finds 'grow'. On a tie the earlier candidate stays.
  size_t least = word.size() < 3 ? 2 : 3;  // farther than this is another word
  const std::string* nearest = nullptr;
  for (auto& candidate : known)
    if (size_t distance = editDistance(word, candidate); distance < least) {
      least = distance;
      nearest = &candidate;
    }
  return nearest ? fmt::format(" (did you mean '{}'?)", *nearest) : "";
}

}  // namespace engine
