/*
 * Builds the short texts, rounded numbers and picture names that the stage's screens share.
 */
#include "ui/stage/StageTexts.hpp"

#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"

#include <cmath>

std::string green(const std::string& text) { return "<color=#3B9F71>" + text + "</color>"; }

std::string gainText(const BigInteger& now, const BigInteger& next) {
  if (now <= 0 || next <= now) return "";
  int thousandths = (((next - now) * 1000 + now / 2) / now).toInt();  // rounded: the last levels bring less than one
  // From 1000 to 1004 is 4 thousandths and gives +0.4%; from 200 to 225 is 125 and is cut to +12%.
  return green(thousandths < 100 ? formatText("+{0}%", float(thousandths) / 10)
                                 : formatText("+{0}%", thousandths / 10));
}

float tenths(float value) { return float(int(value * 10)) / 10; }
float hundredths(float value) { return std::nearbyint(value * 100) / 100; }

std::string unlockPicture(const std::string& name) {
  std::string ofShop = Config::GetDynamicShop(name);
  return ofShop.empty() ? Config::GetDynamicImg(name) : ofShop;
}
