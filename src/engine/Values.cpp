/*
 * Turns the text of one value into a number, flag, vector, colour, length, anchor or set of edges.
 * The compound readers cut their text with split() and hand the pieces to the number readers,
 * which end in readNumber(), so a number follows the same rules wherever it stands. The result
 * says whether the whole text fitted. After false, a compound value may already be partly changed,
 * so callers should look at the result before they use it.
 */
#include "engine/Values.hpp"

#include <array>
#include <charconv>

namespace engine {

// The same on every device, whatever its language writes for a decimal point.
template <class Number>
static bool readNumber(std::string_view text, Number& value) {
  // from_chars knows no leading plus, so one is dropped here. "+-5" keeps its plus and is
  // therefore refused.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The number must use up the whole text, so "12px" fails. from_chars also takes "inf" and "nan",
  // which are refused here. `value` is written only after all of this holds.
  if (error != std::errc{} || end != text.data() + text.size() || !std::isfinite(double(number))) return false;
  value = number;
  return true;
}

bool read(std::string_view text, std::string& value) {
  value = text;
  return true;
}
bool read(std::string_view text, int& value) { return readNumber(text, value); }
bool read(std::string_view text, float& value) { return readNumber(text, value); }
bool read(std::string_view text, double& value) { return readNumber(text, value); }
bool read(std::string_view text, bool& value) {
  value = text == "yes";
  return value || text == "no";
}

bool read(std::string_view text, Vec2& value) {
  auto numbers = split(text, ' ');
  if (numbers.size() == 1) return read(numbers[0], value.x) && read(numbers[0], value.y);
  return numbers.size() == 2 && read(numbers[0], value.x) && read(numbers[1], value.y);
}

bool read(std::string_view text, Colour& value) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
  uint32_t hex = 0;
  auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), hex, 16);
  if (error != std::errc{} || end != text.data() + text.size()) return false;
  // With eight digits the lowest byte is the alpha: #FF000080 gives the colour FF0000 and 128 /
  // 255, about 0.5.
  value = text.size() == 7 ? Colour::rgb(hex) : Colour::rgb(hex >> 8, float(hex & 255) / 255);
  return true;
}

bool read(std::string_view text, Length& value) {
  if (text == "fit") return value = {Length::Fit, 0}, true;
  // "*0.5" is half under Parent, "*" alone is Parent with 0, and a plain "20" is Fixed.
  value.kind = text.starts_with('*') ? Length::Parent : Length::Fixed;
  if (value.kind == Length::Parent) text.remove_prefix(1);
  if (value.kind == Length::Parent && text.empty()) return value.amount = 0, true;
  return read(text, value.amount);
}

bool read(std::string_view text, Anchor& value) {
  static constexpr std::string_view names[]{"bottomleft", "bottom",  "bottomright", "left",    "center",
                                            "right",      "topleft", "top",         "topright"};
  int i = indexOfName(text, names);
  if (i < 0) return read(text, value.point);
  // The names run in rows of three from the bottom: "right" is 5, so x = 2 / 2 = 1 and y = 1 / 2 =
  // 0.5.
  value.point = {float(i % 3) / 2, float(i / 3) / 2};
  return true;
}

bool read(std::string_view text, Edges& value) {
  auto parts = split(text, ' ');
  std::array<float, 4> numbers{};
  if (parts.empty() || parts.size() == 3 || parts.size() > 4) return false;
  for (size_t i = 0; i < parts.size(); ++i)
    if (!read(parts[i], numbers[i])) return false;
  if (parts.size() == 1) numbers[1] = numbers[0];
  // "4 8" becomes 4 4 8 8. A single number was doubled just before, so it ends up in all four
  // places.
  if (parts.size() < 4) numbers = {numbers[0], numbers[0], numbers[1], numbers[1]};
  value = {numbers[0], numbers[1], numbers[2], numbers[3]};
  return true;
}

int indexOfName(std::string_view text, std::span<const std::string_view> names) {
  auto at = std::find(names.begin(), names.end(), text);
  return at == names.end() ? -1 : int(at - names.begin());
}

std::vector<std::string_view> split(std::string_view text, char separator) {
  std::vector<std::string_view> pieces;
  // Empty pieces are dropped: "a,,b" gives two. The pieces are views into `text` and must not
  // outlive it.
  for (size_t at = 0; at <= text.size();) {
    size_t end = std::min(text.find(separator, at), text.size());
    std::string_view piece = text.substr(at, end - at);
    piece.remove_prefix(std::min(piece.find_first_not_of(' '), piece.size()));
    // For a blank piece find_last_not_of gives npos, and npos + 1 wraps to 0, which leaves it
    // empty.
    piece = piece.substr(0, piece.find_last_not_of(' ') + 1);
    if (!piece.empty()) pieces.push_back(piece);
    at = end + 1;
  }
  return pieces;
}

}  // namespace engine
