// Names of classes and enumeration values as the code writes them, for files and saves that use the same words.
#pragma once
#include <array>
#include <string_view>
#include <utility>

// The last word of "... [T = Quenfel::MachineInfo]".
constexpr std::string_view lastName(std::string_view signature) {
  signature.remove_suffix(1);
  return signature.substr(signature.find_last_of(": ") + 1);
}

template <class T>
constexpr std::string_view className() {
  return lastName(__PRETTY_FUNCTION__);
}
template <auto Value>
constexpr std::string_view valueName() {
  return lastName(__PRETTY_FUNCTION__);
}

// The names of all values from First to Last, which must follow each other without gaps.
template <auto First, auto Last>
constexpr auto valueNames() {
  return []<int... I>(std::integer_sequence<int, I...>) {
    return std::array{valueName<decltype(First)(int(First) + I)>()...};
  }(std::make_integer_sequence<int, int(Last) - int(First) + 1>());
}
