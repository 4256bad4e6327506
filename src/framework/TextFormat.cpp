#include "framework/TextFormat.hpp"

#include "engine/Values.hpp"

#include <algorithm>
#include <cmath>

#include <fmt/core.h>

namespace {

// A number as digits before and after the point, rounded half away from zero.
struct Digits {
  bool negative;
  std::string whole, fraction;
};

Digits digitsOf(const BigInteger& scaled, int decimals) {
  std::string digits = scaled.text();
  bool negative = digits[0] == '-';
  if (negative) digits.erase(0, 1);
  if (int(digits.size()) < decimals + 1) digits.insert(0, decimals + 1 - digits.size(), '0');
  size_t point = digits.size() - decimals;
  return {negative, digits.substr(0, point), digits.substr(point)};
}
Digits digitsOf(const BigInteger& number, int decimals, int shift) {
  BigInteger scaled = number;
  for (int i = 0; i < decimals + shift; ++i) scaled *= 10;
  return digitsOf(scaled, decimals);
}
Digits digitsOf(double number, int decimals, int shift) {
  return digitsOf(BigInteger::truncated(std::round(number * std::pow(10.0, decimals + shift))), decimals);
}

std::string joined(const Digits& digits, std::string_view unit = "") {
  return fmt::format("{}{}{}{}{}", digits.negative ? "-" : "", digits.whole, digits.fraction.empty() ? "" : ".",
                     digits.fraction, unit);
}

template <class Number>
std::string withPattern(const Number& number, std::string_view pattern) {
  size_t point = std::min(pattern.find('.'), pattern.size());
  std::string_view before = pattern.substr(0, point), after = pattern.substr(std::min(point + 1, pattern.size()));
  auto digits = digitsOf(number, int(after.size()), 0);

  size_t needed = size_t(std::count(after.begin(), after.end(), '0'));
  while (digits.fraction.size() > needed && digits.fraction.back() == '0') digits.fraction.pop_back();

  size_t atLeast = size_t(std::count(before.begin(), before.end(), '0'));
  if (digits.whole == "0") digits.whole.clear();
  if (digits.whole.size() < atLeast) digits.whole.insert(0, atLeast - digits.whole.size(), '0');
  if (before.find(',') != before.npos)
    for (int at = int(digits.whole.size()) - 3; at > 0; at -= 3) digits.whole.insert(at, ",");
  return joined(digits);
}

template <class Number>
std::string withFormat(const Number& number, std::string_view format) {
  int digits = 0;
  if (format.size() == 2 && engine::read(format.substr(1), digits)) switch (format[0]) {
      case 'D':
        return withPattern(number, std::string(size_t(digits), '0'));
      case 'F':
        return joined(digitsOf(number, digits, 0));
      case 'P': {
        Digits shifted = digitsOf(number, digits, 2);
        return joined(shifted, "%");
      }
    }
  return withPattern(number, format);
}

}  // namespace

static double shortestDecimal(float number) {
  double same = number;
  engine::read(fmt::format("{}", number), same);
  return same;
}
FormatValue::FormatValue(float number) : value_(shortestDecimal(number)) {}

std::string FormatValue::text(std::string_view pattern) const {
  if (auto* text = std::get_if<std::string>(&value_)) return *text;
  if (auto* number = std::get_if<double>(&value_))
    return pattern.empty() ? fmt::format("{}", *number) : withFormat(*number, pattern);
  auto& number = std::get<BigInteger>(value_);
  return pattern.empty() ? number.text() : withFormat(number, pattern);
}

std::string formatText(std::string_view format, const std::vector<FormatValue>& values) {
  std::string text;
  for (size_t at = 0; at < format.size(); ++at) {
    char c = format[at];
    bool doubled = at + 1 < format.size() && format[at + 1] == c;
    if ((c == '{' || c == '}') && doubled) {
      text += c;
      ++at;
    } else if (c == '{') {
      size_t end = format.find('}', at);
      if (end == format.npos) return std::string(format);
      std::string_view place = format.substr(at + 1, end - at - 1);
      size_t colon = std::min(place.find(':'), place.size());
      int index = -1;
      if (!engine::read(place.substr(0, colon), index) || index < 0 || index >= int(values.size()))
        return std::string(format);
      text += values[index].text(place.substr(std::min(colon + 1, place.size())));
      at = end;
    } else if (c == '}') {
      return std::string(format);
    } else {
      text += c;
    }
  }
  return text;
}
