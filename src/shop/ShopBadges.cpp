// The badges of what the shop gives away, and of what the player has from it and can use here.
#include "badges/BadgeRule.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

using Badges = GameNotificationSystem;

// Lit by either the free box of the day or one that an ad can open at this moment, but not before
// Tuto_9 is cleared.
static bool isFreeBoxThere(int) {
  auto& shop = GameRoot::ShopSystem();
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9) &&
         (shop.isFreeBoxLeft() || shop.isAdBoxReady());
}
static bool areFreeGemsThere(int) { return shopRecord().FreeGemCnt > 0; }
static BadgeRule freeBox{Badges::FreeBox, BadgeRule::Second, isFreeBoxThere};
static BadgeRule freeGems{Badges::FreeCash, BadgeRule::Second, areFreeGemsThere};

// The first part is paid with the purchase itself, so the badge asks for the second and third
// alone.
static BadgeRule starterPack{Badges::StarterPack, BadgeRule::Second,
                             [](int) { return StarterPack::canTake(2) || StarterPack::canTake(3); }};
// Lit while the boost is not running, as a reminder that it can be started; the village has a flag
// of its own below.
static BadgeRule boost{Badges::DisableAdsBooster, BadgeRule::Second,
                       [](int) { return !GameRoot::BoostSystem().IsBoost; }};
static BadgeRule villageBoost{Badges::VillageDisableAdsBooster, BadgeRule::Second,
                              [](int) { return !GameRoot::BoostSystem().IsVillageBoost; }};

// A held item stands in place of the price of what the shop here lists.
static bool hasUsableItem(int) {
  auto isHeld = [](const auto& product) {
    // A row that maps to no item yields 0 or less and can't be held. Otherwise the player needs a
    // count above 0, since an entry may remain with nothing left in it.
    int wanted = ProjectUtility::ShopDataToItemData(product.shop_category, product.category_index);
    return wanted > 0 && GameRoot::UserData().items().find(
                             [wanted](auto& item) { return item.ItemIdx == wanted && item.ItemCount() > 0; });
  };
  // The village lists rows of another table, and isOpenedHere() is not asked about them.
  if (GameRoot::CurGameType == GameType::Village)
    return std::ranges::any_of(Tables::GetTable<VillageShop>().DataList(), isHeld);
  // Holding the item is not enough here: a product that opens in another sawmill's shop must not
  // light the badge in this one.
  return std::ranges::any_of(Tables::GetTable<Quenfel::ShopData>().DataList(), [isHeld](auto& product) {
    return isHeld(product) && ProductCatalogue::isOpenedHere(product.idx);
  });
}
static BadgeRule items{Badges::ShopUsableItem, BadgeRule::Second, hasUsableItem};
