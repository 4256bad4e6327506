// Names of classes and enumeration values as the code writes them, for files and saves that use the same words.
#pragma once
#include <array>
#include <string_view>
#include <type_traits>
#include <utility>

namespace engine {

// The last word of "... [T = Quenfel::MachineInfo]".
consteval std::string_view lastName(std::string_view signature) {
  signature.remove_suffix(1);
  return signature.substr(signature.find_last_of(": ") + 1);
}

template <class T>
consteval std::string_view className() {
  return lastName(__PRETTY_FUNCTION__);
}
template <auto Value>
consteval std::string_view valueName() {
  return lastName(__PRETTY_FUNCTION__);
}
template <auto Value>
consteval bool isNamed() {  // else it is written "(Ease)24"
  return valueName<Value>().find(')') == std::string_view::npos;
}

// How many values of the enumeration follow First without a gap, itself included.
template <auto First, int Count = 0>
consteval int countValues() {
  if constexpr (isNamed<static_cast<decltype(First)>(int(First) + Count)>())
    return countValues<First, Count + 1>();
  else
    return Count;
}

template <auto First>
consteval auto namesFrom() {
  return []<int... I>(std::integer_sequence<int, I...>) {
    return std::array{valueName<static_cast<decltype(First)>(int(First) + I)>()...};
  }(std::make_integer_sequence<int, countValues<First>()>());
}

// The names of an enumeration that counts from 0. Of two names for one value, the first.
template <class E>
  requires std::is_enum_v<E>
inline constexpr auto namesOf = namesFrom<E{}>();

template <class E>
constexpr std::string_view nameOf(E value) {
  return namesOf<E>[size_t(value)];
}

// For one with gaps: by value up to 255, empty where there is none.
template <class E>
  requires std::is_enum_v<E>
inline constexpr auto namesByValue = []<int... I>(std::integer_sequence<int, I...>) {
  return std::array{isNamed<E(I)>() ? valueName<E(I)>() : std::string_view()...};
}(std::make_integer_sequence<int, 256>());

}  // namespace engine
