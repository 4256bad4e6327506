#include "shop/DailyGoods.hpp"

#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

using Product = Config::ShopProductIdx;
using Type = QfMaxProp::AdRewardType;

static ShopData& taken() { return *GameRoot::UserData().ShopData; }
static ShopSystem& shop() { return GameRoot::ShopSystem(); }

bool DailyGoods::hasGift(int product) {
  if (product == Product::FreeBox) return shop().isFreeBoxLeft();
  return product == Product::GetToMiniGame01 && taken().DailyMiniGameCnt == 0;
}
void DailyGoods::takeGift(int product) {
  ++(product == Product::FreeBox ? taken().freeBoxesTaken() : taken().DailyMiniGameCnt);
}

std::optional<DailyGoods::Ads> DailyGoods::ads(int product) {
  if (product == Product::FreeBox) return Ads{Type::FreeBox, taken().boxesForTickets(), shop().AdBoxTimeProperty};
  if (product == Product::GetToMiniGame01)
    return Ads{Type::FreeMiniGame, taken().AdMiniGameCoinCount, shop().AdMiniGameTimeProperty};
  if (product == Product::GetToGem5)
    return Ads{Type::FreeGem, taken().FreeGemCnt, taken().FreeGemCnt > 0 ? 0 : shop().FreeGemRemindTime.get()};
  return std::nullopt;
}

void DailyGoods::takeForAd(int product) {
  if (product == Product::FreeBox) taken().DecreaseADCnt();
  if (product == Product::GetToMiniGame01) taken().DecreaseMiniGameADCnt();
  if (product == Product::GetToGem5) taken().DecreaseFreeGemCnt();
  shop().updateTimes();
}
