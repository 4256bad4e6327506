// What some products of the shop are each day beside their price: a gift, and a few for an ad each.
#pragma once
#include "platform/QfMaxProp.hpp"

#include <optional>

namespace DailyGoods {

// All products are rows of ShopData.
bool hasGift(int product);
void takeGift(int product);

struct Ads {
  QfMaxProp::AdRewardType type;
  int left;  // today
  int wait;  // seconds until the next one; below 1: now
  bool areReady() const { return left > 0 && wait < 1; }
};
std::optional<Ads> ads(int product);  // nothing for products that are not had for an ad
void takeForAd(int product);

}  // namespace DailyGoods
