// Money, gems, ... that the player owns already but still sees on their way to the counter. The HUD counts them when
// the last copy of the flight is gone, whatever happened to it.
//
//   auto flight = std::make_shared<CurrencyFlight>(Config::CurrencyID::Money, 500);
#pragma once
#include "framework/BigInteger.hpp"

class CurrencyFlight {
public:
  CurrencyFlight(int currency, BigInteger amount);
  ~CurrencyFlight();
  CurrencyFlight(const CurrencyFlight&) = delete;

  // What of it may be shown.
  static BigInteger landed(int currency, const BigInteger& owned);

private:
  int currency_;
  BigInteger amount_;
};
