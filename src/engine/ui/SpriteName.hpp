// A picture by its name: "Common_Lock", or "Atlas_UI_Common/Common_Lock" where several atlases have one. It is looked
// up when it is first needed, and again when atlases came or went.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Object;
struct Picture;

class SpriteName {
public:
  bool set(std::string_view name);  // false: it was that already
  const std::string& name() const { return name_; }
  const Picture* get() const;  // null: no atlas has it

private:
  std::string name_;
  mutable const Picture* picture_ = nullptr;
  mutable unsigned version_ = 0;  // of the atlases that picture_ comes from
};

bool read(std::string_view text, SpriteName& value);

// "Toast/Frame shows 'Comon_Frame', which is in no atlas": a line for each such picture of the object and what is
// below. In the running game a missing picture just isn't drawn.
std::vector<std::string> missingPictures(Object& top);

// Begins to read the pictures that a new object will show.
void readPicturesAhead(Object& top);

}  // namespace engine
