// How players buy what the store sells. No money is asked for: a question says so, and players who agree get the goods.
//
//   askToPurchase(*ProductCatalogue::ofPackage(pid), location, {this, [this] { ... }});
#pragma once
#include "engine/Callback.hpp"
#include "engine/Geometry.hpp"
#include "shop/ShopSystem.hpp"

#include <string>

namespace Quenfel {
struct ShopDataData;
}

// `onSuccess` pays what the product holds; declining changes nothing.
void askToPurchase(const Quenfel::ShopDataData& product, ShopSystem::InAppPurchaseLocation location,
                   engine::Callback<> onSuccess);
// The same for what has no row of its own in the shop.
void askToPurchase(const std::string& name, const std::string& productId, int itemIdx,
                   ShopSystem::InAppPurchaseLocation location, engine::Callback<> onSuccess);

namespace ProjectUtility {

// A pack of gems, of which icons fly from this pixel. Both actions run once it is the player's.
void PurchaseShopCash(int itemIdx, ShopSystem::InAppPurchaseLocation location, engine::Vec2 effectStartPos,
                      engine::Callback<> refreshAction, engine::Callback<> completeAction);

}  // namespace ProjectUtility
