// Spare screens and rows of the shop.
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/TimeSystem.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/AbilityData.hpp"
#include "shop/BuffSystem.hpp"
#include "shop/pages/ShopRows.hpp"
#include "shop/pages/SpareShopScreens.hpp"
#include "ui/GameScreen.hpp"

using SpareShopTest = GameScreen;
using Buffs = BuffSystem;

TEST_F(SpareShopTest, BuffsMultiplyOrAddUntilTheirTimeIsOver) {
  Buffs buffs;
  // Without buffs each kind gives the value that changes nothing: 1 where buffs multiply, 0 where
  // they add.
  EXPECT_EQ(buffs.GetValueTarget(Buffs::Boost, Buffs::SlotGroupAll), 1);
  EXPECT_EQ(buffs.GetValueTarget(Buffs::ManagerFacilityValue, Buffs::AllSlot), 0);
  TimeSystem::stopAt(GameTime::of(2024, 3, 5, 12));
  buffs.AddBuff(Buffs::Boost, 1, 2, Buffs::SlotGroupAll, -1, 0);
  // Here 2 times 1.5 makes 3. The last argument is the time: 30 is over when the clock stands a
  // minute later, while buffs with 0 stay.
  buffs.AddBuff(Buffs::Boost, 2, 1.5f, Buffs::SlotGroupAll, -1, 30);
  buffs.AddBuff(Buffs::ManagerFacilityValue, 3, 0.5f, Buffs::AllSlot, -1, 0);
  buffs.AddBuff(Buffs::ManagerFacilityValue, 4, 0.25f, Buffs::AllSlot, -1, 0);
  EXPECT_EQ(buffs.GetValueTarget(Buffs::Boost, Buffs::SlotGroupAll), 3);
  EXPECT_EQ(buffs.GetValueTarget(Buffs::ManagerFacilityValue, Buffs::AllSlot), 0.75f);
  TimeSystem::stopAt(GameTime::of(2024, 3, 5, 12, 1));
  buffs.UpdateOneSeconds();
  EXPECT_EQ(buffs.GetValueTarget(Buffs::Boost, Buffs::SlotGroupAll), 2);
}

TEST_F(SpareShopTest, AbilitiesAreBoughtOneAfterTheOther) {
  auto& user = GameRoot::UserData();
  // Two levels at 10 gems each leave 5, which is too little for the first level of the second
  // ability.
  user.Cash = 25;
  auto& row = *show(R"(Group Row with=ItemAbility Cost=10 MaxLevel=2
  TextButton Btn
  Group LockObj
  Group MaxObj
  Group Reddot
  Group anim with=Animator states=Lock)")
                   .get<ItemAbility>();
  row.Set(2);
  EXPECT_FALSE(row.Btn->object.activeSelf()) << "the first one is missing";
  // The row is filled again for another ability; the same object serves both.
  row.Set(1);
  row.Btn->click();
  row.Btn->click();
  EXPECT_EQ(user.AbilityData[0].Level(), 2);
  EXPECT_TRUE(row.MaxObj->activeSelf());
  EXPECT_EQ(user.Cash, 5);
  row.Set(2);
  EXPECT_TRUE(row.Btn->object.activeSelf());
  row.Btn->click();
  // A click without enough gems must not leave an empty record behind, so the size is checked and
  // not just the level.
  EXPECT_EQ(user.AbilityData.size(), 1u) << "too few gems";
}

TEST_F(SpareShopTest, ABannerGoesWithWhatIsBehindIt) {
  auto& banner = *show(R"(Group Top
  Image Banner with="Button VipBanner")")
                      .find("Banner");
  EXPECT_TRUE(banner.activeSelf());
  // Nothing is updated between this line and the check, so the banner has to react to the change
  // itself.
  GameRoot::ShopSystem().NoAds = true;
  EXPECT_FALSE(banner.activeSelf());
}

TEST_F(SpareShopTest, ARewardCanBeTakenAsItIs) {
  auto& popup = *show(R"(PopupAttDoubleReward Popup
  Text NormalReward
  Text DoubleReward
  TextButton NormalRewardBtn
  TextButton DoubleRewardBtn)")
                     .get<PopupAttDoubleReward>();
  int factor = 0;
  // The callback gets the factor and not the amount: 15 is shown doubled as 30, but the plain
  // button answers 1 and closes the popup.
  popup.Show(15, {&popup, [&factor](int times) { factor = times; }});
  EXPECT_EQ(popup.DoubleReward->text(), "30");
  popup.NormalRewardBtn->click();
  EXPECT_EQ(factor, 1);
  EXPECT_FALSE(popup.object.activeSelf());
}
