// What the game asks of the device that it runs on.
#pragma once
#include "framework/ConfigTypes.hpp"

#include <string>

struct QuenfelNative {
  static std::string getLocaleCode();             // "de"; with the country where that makes another language: "pt-BR"
  static std::string getLocaleCountry();          // "DE"; empty when the device doesn't say
  static ConfigTypes::Language deviceLanguage();  // where the game speaks it, else English

  static constexpr bool canVibrate = false;  // desktops have nothing that shakes
  static void Vibrate() {}
  static void Exit();
};
