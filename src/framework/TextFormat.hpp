// Texts with numbered places: "{0} of {1}", "{0:D2}", "{0:#,###}", "{1:0.##}", "{0:P0}"; "{{" stands for a brace.
// A place may name how its number is written:
//   D2   whole, with at least two digits
//   F2   with exactly two decimals
//   P0   a share as a percentage, here without decimals: 0.15 is "15%"
//   else a pattern of 0 (a digit always there), # (a digit if any), a comma (thousands) and a point
#pragma once
#include "framework/BigInteger.hpp"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

class FormatValue {
public:
  FormatValue(std::integral auto number) : value_(BigInteger(number)) {}
  FormatValue(BigInteger number) : value_(std::move(number)) {}
  FormatValue(double number) : value_(number) {}
  FormatValue(float number);  // the shortest decimal that means the same float
  FormatValue(std::string text) : value_(std::move(text)) {}
  FormatValue(std::string_view text) : value_(std::string(text)) {}
  FormatValue(const char* text) : value_(std::string(text)) {}

  std::string text(std::string_view pattern) const;

private:
  std::variant<BigInteger, double, std::string> value_;
};

// A text whose places do not fit the values comes back as it is.
std::string formatText(std::string_view format, const std::vector<FormatValue>& values);

template <class... Args>
std::string formatText(std::string_view format, const Args&... args) {
  return formatText(format, std::vector<FormatValue>{FormatValue(args)...});
}
