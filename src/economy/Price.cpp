/*
 * Checks and charges lists of prices, and sells offers on top of that.
 */
#include "economy/Price.hpp"

#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

// A currency may stand in the list twice.
static BigInteger totalIn(ConfigTypes::CurrencyID currency, std::initializer_list<Price> prices) {
  BigInteger sum;
  for (auto& price : prices)
    if (price.currency == currency) sum += price.amount;
  return sum;
}

bool canPay(std::initializer_list<Price> prices) {
  // Each entry is tested against the sum for its currency: 20 and 30 nails need 50. A negative
  // amount is refused, as charging it would add currency.
  return std::ranges::all_of(prices, [prices](auto& price) {
    return price.amount >= 0 && totalIn(price.currency, prices) <= GameRoot::UserData().amountOf(price.currency);
  });
}
bool pay(std::initializer_list<Price> prices) {
  // Everything is checked before the first charge, so no partial payment has to be undone.
  if (!canPay(prices)) return false;
  for (auto& price : prices)
    GameRoot::UserData().SetReward(Config::RewardType::Currency, price.currency, -price.amount, true);
  return true;
}

bool canPay(const Price& price) { return canPay(std::initializer_list<Price>{price}); }
bool pay(const Price& price) { return pay(std::initializer_list<Price>{price}); }

bool Offer::buy() const {
  if (!canBuy() || !pay(price)) return false;
  handOver();
  return true;
}
