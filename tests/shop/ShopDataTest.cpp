/*
 * Draws the managers of the village shop repeatedly and checks that the open ones fill the slots
 * once each.
 */
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

TEST(VillageShop, OffersEveryOpenProductionManagerOnce) {
  if (!Tables::IsCreate()) Tables::Create();
  GameRoot root;
  auto& user = GameRoot::UserData();
  auto& cards = user.mainData->ManagerCardData;
  const int sales = 12, ofTheEvent = 1001;
  cards.add(1, 0, 1, true);
  cards.add(2, 0, 0, false);
  cards.add(3, 0, 1, true);
  cards.add(sales, 0, 1, true);
  cards.add(ofTheEvent, 0, 1, true);
  // The order may differ from draw to draw, so it is left open for 1 and 3, but the empty slot
  // must be last.
  for (int draw = 0; draw < 20; ++draw) {
    shopRecord().SetVillageReset();
    auto& slots = shopRecord().VillageManagerSlots;
    EXPECT_THAT(slots, testing::UnorderedElementsAre(1, 3, -1));
    EXPECT_EQ(slots[2], -1);
    EXPECT_EQ(shopRecord().VillageManagerPurchaseCnt[2], -1);
  }
}
