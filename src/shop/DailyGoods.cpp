/*
 * Answers what the shop gives today as a gift or for an ad, and books what was taken; the counts
 * are in shopRecord, the waiting times in ShopSystem.
 */
#include "shop/DailyGoods.hpp"

#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

using Product = Config::ShopProductIdx;
using Type = QfMaxProp::AdRewardType;

static ShopSystem& shop() { return GameRoot::ShopSystem(); }

bool DailyGoods::hasGift(int product) {
  if (product == Product::FreeBox) return shop().isFreeBoxLeft();
  return product == Product::GetToMiniGame01 && shopRecord().DailyMiniGameCnt == 0;
}
// Whatever is not FreeBox is booked as a mini-game gift here, so this may only follow a hasGift
// that said yes.
void DailyGoods::takeGift(int product) {
  ++(product == Product::FreeBox ? shopRecord().freeBoxesTaken() : shopRecord().DailyMiniGameCnt);
}

std::optional<DailyGoods::Ads> DailyGoods::ads(int product) {
  if (product == Product::FreeBox) return Ads{Type::FreeBox, shopRecord().boxesForTickets(), shop().AdBoxTimeProperty};
  if (product == Product::GetToMiniGame01)
    return Ads{Type::FreeMiniGame, shopRecord().AdMiniGameCoinCount, shop().AdMiniGameTimeProperty};
  // While free gems are left there is no wait. With none left areReady is false whatever the wait,
  // which then just tells the time.
  if (product == Product::GetToGem5)
    return Ads{Type::FreeGem, shopRecord().FreeGemCnt,
               shopRecord().FreeGemCnt > 0 ? 0 : shop().FreeGemRemindTime.get()};
  return std::nullopt;
}

void DailyGoods::takeForAd(int product) {
  if (product == Product::FreeBox) shopRecord().DecreaseADCnt();
  if (product == Product::GetToMiniGame01) shopRecord().DecreaseMiniGameADCnt();
  if (product == Product::GetToGem5) shopRecord().DecreaseFreeGemCnt();
  shop().updateTimes();
}
