// The one way to pay, in every currency. Either the whole price is charged or nothing, and goods are handed over only
// if it returns true:
//
//   if (!pay({Config::CurrencyID::Nail, 20})) return;
//
// Pages charge gems with payGems(), which also leads to the gem shop. Functions that pay charge the player; what the
// player gets is given or earned.
//
// What has a rule beside its price is an Offer. The system that sells it makes the offer, so that a badge, a button's
// grey and a press all ask the same question:
//
//   if (FacilitySystem::OfferLevel(101).canBuy()) ...                              // a badge
//   btnUpgrade->sell([this] { return FacilitySystem::OfferLevel(facilityIdx); });  // a PurchaseButton does the rest
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/ConfigTypes.hpp"

#include <functional>
#include <initializer_list>
#include <string>

struct Price {
  ConfigTypes::CurrencyID currency = ConfigTypes::CurrencyID::Money;
  BigInteger amount;
};

bool canPay(const Price& price);
bool canPay(std::initializer_list<Price> prices);  // all of them together
[[nodiscard]] bool pay(const Price& price);
[[nodiscard]] bool pay(std::initializer_list<Price> prices);

// Something for sale as it is at this moment. Nobody keeps one: ask for it again, since a sale changes the next offer.
struct Offer {
  Price price;
  std::string obstacle;  // why no money can buy it yet, as a finished text; empty: nothing is in the way
  std::function<void()> handOver;
  std::string label = {};  // instead of the price, of what costs none; empty: it is free

  bool isThere() const { return bool(handOver); }  // else there is nothing (more) to sell
  bool canBuy() const { return isThere() && obstacle.empty() && canPay(price); }
  bool buy() const;  // charges the price and hands over the goods, or does neither
};
