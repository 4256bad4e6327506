// Prefab files as text: one object a line, children two blanks deeper.
//
//   Sheet PopupSample with=Animator          # a kind, a name, keys
//     Text Title font=52
//       colour=#5B3A29                       # a line that starts with a key continues the object above
//
// The same small tree serves prefabs, animators and whatever else is written this way.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct Node {
  struct Key {
    std::string name, value;
    int line = 0;
  };
  std::string kind, name;
  std::vector<Key> keys;
  std::vector<Node> children;
  int line = 0;

  const Key* key(std::string_view keyName) const;
};

// Everything that is wrong with a file, one line each: "ui/PopupSample:12: unknown key 'grwo' ...".
struct FileError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

std::vector<Node> readNodes(const std::string& file, std::string_view text);

// " (did you mean 'grow'?)", or nothing when no known word is near.
std::string guess(std::string_view word, const std::vector<std::string>& known);

}  // namespace engine
