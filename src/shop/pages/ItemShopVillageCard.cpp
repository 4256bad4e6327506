/*
 * Shows one row of the village shop and tells its purchase button what to ask for it. A row with
 * imc sells the manager's card of its slot, the others a time travel or a box, which may be held
 * already. offer() works out price, label and obstacle from the present state and carries a
 * callback to hand(), which gives the goods and saves. Changes of item counts and village coins
 * lead back to RefreshUI().
 */
#include "shop/pages/ItemShopVillageCard.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ItemManagerCard.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/PopupGachaProbability.hpp"
#include "shop/ShopData.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

using Category = Config::ShopCategory;
using Quenfel::VillageShopData;

static engine::Known<ItemShopVillageCard> known{"ItemShopVillageCard"};

void ItemShopVillageCard::fields(engine::Fields& f) {
  using Row = ItemShopVillageCard;
  f.add<&Row::Idx, &Row::imc, &Row::btnPurchase, &Row::textRemindCnt, &Row::iconImage, &Row::textName,
        &Row::textRewardValue, &Row::btnInfo, &Row::coinSign>(this);
}
void ItemShopVillageCard::loaded() {
  // The button gets a function, not a finished offer, because price, label and obstacle change
  // with the player's items, cards and houses.
  btnPurchase->sell([this] { return offer(); });
  btnPurchase->OnBought.add({this, &ItemShopVillageCard::RefreshUI});
  if (btnInfo) btnInfo->onClick.add({this, &ItemShopVillageCard::OnClickInfo});
}
void ItemShopVillageCard::enabled() {
  auto& user = GameRoot::UserData();
  // Any item may be the one this row sells, so the counts of all are followed, whichever row it
  // is.
  auto follow = [this](ItemData& item) { item.CountProperty.onChange(disposables, [this](int) { RefreshUI(); }); };
  for (auto& item : user.ItemData) follow(item);
  // An item that the player gets for the first time has no subscription yet. It is followed from
  // here on, and the row is drawn anew as it may now be held.
  user.ItemData.onAdd(disposables, [this, follow](ItemData& item) {
    follow(item);
    RefreshUI();
  });
  villageRecord().VillageCoinProperty.subscribe(disposables, [this](auto&) { RefreshUI(); });
}

static constexpr int forGems = 1;
static const VillageShopData& rowOf(int idx) { return *Tables::GetTable<VillageShop>().GetData(idx); }
// Slots count from 1 and the lists from 0, so Idx 1 reads element 0. A slot of 0 would wrap round
// to a huge index, so rows with a manager's card must start at 1.
static int managerOf(int slot) { return shopRecord().VillageManagerSlots[size_t(slot) - 1]; }
static int cardsLeft(int slot) { return shopRecord().VillageManagerPurchaseCnt[size_t(slot) - 1]; }
// What all houses yield times reward_value: a yield of 20 and a reward of 60 give 1200 coins, and
// a yield of 0 gives none.
static BigInteger coinsOf(const VillageShopData& timeTravel) {
  return GameRoot::VillageSystem().GetAllHouseReward(false) * timeTravel.reward_value;
}
// An item with a count of 0 is passed over, so callers need to test for null only.
static ItemData* heldItem(const VillageShopData& row) {
  int wanted = ProjectUtility::ShopDataToItemData(row.shop_category, row.category_index);
  return GameRoot::UserData().ItemData.find(
      [wanted](auto& item) { return item.ItemIdx == wanted && item.ItemCount(); });
}

void ItemShopVillageCard::RefreshUI() {
  auto& row = rowOf(Idx);
  if (imc) {
    // A negative manager means that the slot is empty. The card is hidden, and the return below
    // keeps that number away from Init().
    object.setActive(managerOf(Idx) >= 0);
    if (!object.activeSelf()) return;
    imc->Init(managerOf(Idx));
    textRemindCnt->setText(localized("str_village_card_shop_remain", cardsLeft(Idx)));
  } else {
    auto& item = *Tables::GetTable<Quenfel::ItemData>().GetData(
        ProjectUtility::ShopDataToItemData(row.shop_category, row.category_index));
    iconImage->setSprite(Config::GetDynamicShop(item.icon));
    textName->setText(localized(row.name));
    bool isBox = row.shop_category == Category::Box;
    auto coins = coinsOf(row);
    coinSign->setActive(!isBox && coins > 0);
    // A box shows its description, a time travel its coins. One that earns nothing leaves the text
    // blank and hides the coin sign.
    textRewardValue->setText(isBox       ? localized(item.des1)
                             : coins > 0 ? QfUtility::CalculateMoneyToShortString(coins)
                                         : "");
    if (btnInfo) btnInfo->object.setActive(isBox);
  }
  // Last, so that the button asks offer() after the row has been brought up to date.
  btnPurchase->refresh();
}

Offer ItemShopVillageCard::offer() const {
  auto& row = rowOf(Idx);
  // The callback keeps this answer, so hand() takes a held item exactly when the offer was made
  // with a price of 0. A row that costs 300 coins, with two held, asks 0 and reads "2/1".
  bool isHeld = !imc && heldItem(row);
  Offer offer{
      {row.price_type == forGems ? Config::CurrencyID::Cash : Config::CurrencyID::VillageCoin, isHeld ? 0 : row.price},
      "",
      [this, isHeld] { hand(isHeld); }};
  if (imc && cardsLeft(Idx) < 1) offer.obstacle = localized("str_ui_sold_out");
  // Tested after the sold-out case and overwriting it: for a manager at the highest level, that is
  // the reason the player reads, even with no cards left.
  if (imc && GameRoot::ManagerCardSystem().IsManagerMaxLevel(managerOf(Idx)))
    offer.obstacle = localized("str_village_card_shop_enough");
  // Zero coins alone do not stop the sale of a time travel: while the village system is
  // processing, it is still offered.
  bool isInVain =
      row.shop_category == Category::Timetravel && coinsOf(row) == 0 && !GameRoot::VillageSystem().IsProcessing;
  if (isInVain) offer.obstacle = localized("str_shop_no_houses");
  if (isHeld) offer.label = formatText("{0}/1", heldItem(row)->ItemCount());
  return offer;
}

void ItemShopVillageCard::hand(bool isHeld) const {
  auto& row = rowOf(Idx);
  auto& user = GameRoot::UserData();
  // Taken from the item first, whatever the row gives. The result is used without a test for null,
  // so the held item must still be there since the offer was made.
  if (isHeld) heldItem(row)->AddCount(-1);
  if (row.price_type != forGems && row.shop_category != Category::Timetravel)
    VillageSystem::SendVillageCoinUseLog(row.price, imc ? VillageSystem::BuyManagerCard : VillageSystem::BuyBox, Idx);
  if (imc) {
    user.SetReward(Config::RewardType::Card, managerOf(Idx), 1, true);
    // VillageSubtraction() gets the slot counted from 0, like the lists behind managerOf() and
    // cardsLeft(). The manager is read before the slot is changed.
    shopRecord().VillageSubtraction(Idx - 1);
  } else if (row.shop_category == Category::Timetravel) {
    // The coins are worked out before TimeTravel() runs, so they follow the houses as they stood
    // at the purchase.
    if (auto coins = coinsOf(row); coins > 0)
      ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::VillageCoin, coins);
    GameRoot::VillageSystem().TimeTravel(row.reward_value);
    if (!isHeld) ProjectUtility::ConsumeCashLog(row.price, QfAnalyticsProp::LogCostCashType::TimeTrevel);
    ProjectUtility::UseTimeTravelLog(Idx, !isHeld);
  } else {
    // The box opens as a VillageBox whichever row sold it; what is in it depends on the row's
    // category_index.
    OpenCardBox(Config::ShopProductIdx::VillageBox, ProjectUtility::GetRandomGachaListByBox(row.category_index));
  }
  user.Save(false);
}

void ItemShopVillageCard::OnClickInfo() {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupGachaProbability>(
      {&ui, [box = rowOf(Idx).category_index](PopupGachaProbability& popup) { popup.Set(box); }});
}
