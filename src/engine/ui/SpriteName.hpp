// A sprite by its name. It is looked up when it is first drawn, and again when atlases came or went.
#pragma once
#include <string>
#include <string_view>

namespace engine {

struct Picture;

class SpriteName {
public:
  bool set(std::string_view name);  // false: it was that already
  const std::string& name() const { return name_; }
  const Picture* get() const;  // null: no atlas has it

private:
  std::string name_;
  mutable const Picture* picture_ = nullptr;
  mutable unsigned atlases_ = 0;  // the state of the atlases that picture_ comes from
};

bool read(std::string_view text, SpriteName& value);

}  // namespace engine
