// Values as files write them. Each read() returns false when the text does not fit.
#pragma once
#include "engine/Geometry.hpp"
#include "engine/Names.hpp"
#include "engine/Placement.hpp"

#include <algorithm>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

bool read(std::string_view text, std::string& value);
inline bool read(std::string_view text, std::string_view& value) { return value = text, true; }  // for arguments
bool read(std::string_view text, int& value);
bool read(std::string_view text, float& value);
bool read(std::string_view text, double& value);
bool read(std::string_view text, bool& value);    // yes, no
bool read(std::string_view text, Vec2& value);    // "120 -40"; one number stands for both
bool read(std::string_view text, Colour& value);  // #RRGGBB or #RRGGBBAA
bool read(std::string_view text, Length& value);
bool read(std::string_view text, Anchor& value);  // topleft, center, "0.5 0.2"
bool read(std::string_view text, Edges& value);   // one, two or four numbers

int indexOfName(std::string_view text, std::span<const std::string_view> names);  // -1: none of them
template <class E>
  requires std::is_enum_v<E>
bool read(std::string_view text, E& value) {  // as the code names it
  int i = indexOfName(text, namesOf<E>);
  if (i >= 0) value = E(i);
  return i >= 0;
}

std::vector<std::string_view> split(std::string_view text, char separator);  // without the blanks around each piece

template <class T>
bool read(std::string_view text, std::vector<T>& values) {  // separated by commas
  values.clear();
  auto pieces = split(text, ',');
  return std::all_of(pieces.begin(), pieces.end(), [&](auto piece) {
    T value{};
    bool fits = read(piece, value);
    values.push_back(std::move(value));
    return fits;
  });
}

}  // namespace engine
