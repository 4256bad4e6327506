/*
 * Keeps one sum for each currency of what is still on its way: a flight adds its amount when made
 * and takes it off when destroyed.
 */
#include "game/CurrencyFlight.hpp"

#include <algorithm>
#include <map>
#include <utility>

static std::map<int, BigInteger> flying;

CurrencyFlight::CurrencyFlight(int currency, BigInteger amount) : currency_(currency), amount_(std::move(amount)) {
  flying[currency_] += amount_;
}
CurrencyFlight::~CurrencyFlight() { flying[currency_] -= amount_; }

BigInteger CurrencyFlight::landed(int currency, const BigInteger& owned) {
  auto some = flying.find(currency);
  // Owning 300 with 500 still flying, as after spending, shows 0 and not -200.
  return some == flying.end() ? owned : std::max(owned - some->second, BigInteger(0));
}
