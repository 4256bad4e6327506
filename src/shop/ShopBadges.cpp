// The badges of what the shop has for nothing, and of what the player has from it and can use here.
#include "badges/BadgeRule.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>
#include <span>

using Badges = GameNotificationSystem;

static bool isFreeBoxThere(int) {
  auto& shop = GameRoot::ShopSystem();
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9) &&
         (shop.isFreeBoxLeft() || shop.isAdBoxReady());
}
static bool areFreeGemsThere(int) { return GameRoot::UserData().ShopData->FreeGemCnt > 0; }
static BadgeRule freeBox{Badges::FreeBox, BadgeRule::Second, isFreeBoxThere};
static BadgeRule freeGems{Badges::FreeCash, BadgeRule::Second, areFreeGemsThere};

static BadgeRule starterPack{Badges::StarterPack, BadgeRule::Second,
                             [](int) { return StarterPack::canTake(2) || StarterPack::canTake(3); }};
static BadgeRule boost{Badges::DisableAdsBooster, BadgeRule::Second,
                       [](int) { return !GameRoot::BoostSystem().IsBoost; }};
static BadgeRule villageBoost{Badges::VillageDisableAdsBooster, BadgeRule::Second,
                              [](int) { return !GameRoot::BoostSystem().IsVillageBoost; }};

static bool hasUsableItem(int) {
  static constexpr int ofSawmills[] = {1, 2, 3, 4, 5, 6, 7, 8, 9}, ofVillage[] = {2, 11, 12, 13, 14};
  bool isVillage = GameRoot::CurGameType == GameType::Village;
  auto usable = isVillage ? std::span<const int>(ofVillage) : std::span<const int>(ofSawmills);
  return GameRoot::UserData().items().find(
      [&](auto& item) { return item.ItemCount() > 0 && std::ranges::count(usable, item.ItemIdx) > 0; });
}
static BadgeRule items{Badges::ShopUsableItem, BadgeRule::Second, hasUsableItem};
