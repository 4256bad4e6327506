/*
 * Runs the town's shop, which sells managers' cards and statues. Each showing starts at the top
 * and refreshes the sections and then the cards in them. Both the button for new cards and the
 * statues' buttons get their offer from a function and have an Ask callback that opens a popup
 * first: a question with two answers for the cards, a purchase popup for a statue.
 */
#include "shop/pages/PageShopVillage.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "shop/pages/ItemShopVillageCard.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/PopupMessageTwoButton.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/pages/PopupPurchaseVillageStatue.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

#include <algorithm>

static KnownScreen<PageShopVillage> known{"PageShopVillage"};
static engine::Known<ShopContentsManager> managers{"ShopContentsManager"};
static engine::Known<ShopContentsTownStatue> statues{"ShopContentsTownStatue"};
static engine::Known<ItemShopStatue> statue{"ItemShopStatue"};

void PageShopVillage::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageShopVillage::ShopScroll>(this);
}

void PageShopVillage::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  ShopScroll->setPosition({0, 1});
  RefreshItems();
  QfAnalyticsProp::AllEvent(
      "m_shop_enter",
      {{"stage", currentStage().StageIdx}, {"place", std::string("town")}, ProjectUtility::logMainStage()});
}
void PageShopVillage::RefreshItems() {
  // The sections go first, since their Init decides whether they are visible at all; the cards
  // then redraw themselves.
  for (auto* contents : object.below<IShopContents>()) contents->Init();
  for (auto* item : object.below<ItemShopVillageCard>()) item->RefreshUI();
}
void PageShopVillage::RefreshText() {
  if (object.activeSelf()) RefreshItems();
}

// --- the managers' cards ---

static int refreshPrice() { return DefineExtention::whole("village_shop_card_refresh"); }

void ShopContentsManager::fields(engine::Fields& f) {
  using Contents = ShopContentsManager;
  IShopContents::fields(f);
  f.add<&Contents::villageItems, &Contents::btnRefresh, &Contents::textRefreshTime>(this);
}
void ShopContentsManager::loaded() {
  // The offer is built by a function, so its price is read from the defines whenever the button
  // asks for it.
  btnRefresh->sell([this] { return otherCards(); });
  btnRefresh->Ask = {this, &ShopContentsManager::ask};
  GameRoot::ShopSystem().VillageRemindResetTime.subscribe(disposables, [this](int seconds) {
    // Below one second the text is left empty instead of showing a zero.
    textRefreshTime->setText(seconds < 1 ? "" : ProjectUtility::GetTimeStringFormattingShort(seconds));
  });
}
void ShopContentsManager::Init() {
  auto& managers = shopRecord().VillageManagerSlots;
  // A negative number marks an empty slot, while 0 is a manager. Slots of -1, -1, -1 hide the
  // section; -1, 0, -1 show it.
  object.setActive(std::ranges::any_of(managers, [](int manager) { return manager >= 0; }));
}

void ShopContentsManager::ask() {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupMessageTwoButton>({&ui, [this](PopupMessageTwoButton& popup) {
                                      // The question names the price from refreshPrice, which the
                                      // offer uses as well. Accepting builds the offer and buys
                                      // it; refusing has an empty callback, so nothing is spent.
                                      popup.Show(localized("str_village_card_shop_refresh_title"),
                                                 localized("str_village_card_shop_refresh_desc", refreshPrice()),
                                                 {this, [this] { otherCards().buy(); }}, {}, "str_accept",
                                                 "str_reject");
                                    }});
}
Offer ShopContentsManager::otherCards() {
  // The last part is what the purchase does: it notes the present time, resets the slots, and then
  // redraws the cards. The redraw has to be last, or the cards would still show what was there
  // before.
  return {{Config::CurrencyID::Cash, refreshPrice()}, "", [this] {
            auto& shop = shopRecord();
            shop.VillageManagerResetTime = TimeSystem::GetCurTime();
            shop.SetVillageReset();
            for (auto& item : villageItems) item->RefreshUI();
          }};
}

// --- statues ---

void ShopContentsTownStatue::Init() {
  // With no statues in the record, the whole section is hidden. The items are refreshed either
  // way, so they are up to date once it shows.
  object.setActive(!villageRecord().VillageStatueDict.empty());
  for (auto* item : object.below<ItemShopStatue>()) item->RefreshUI();
}

void ItemShopStatue::fields(engine::Fields& f) {
  f.add<&ItemShopStatue::Idx, &ItemShopStatue::img, &ItemShopStatue::btnPurchase, &ItemShopStatue::imgSoldOut>(this);
}
void ItemShopStatue::loaded() {
  btnPurchase->sell([this] { return VillageSystem::OfferStatue(Idx); });
  btnPurchase->Ask = {this, &ItemShopStatue::ask};
}
void ItemShopStatue::ask() {
  // The second callback runs when the popup closes, so a statue bought there turns to sold out
  // here at once. It refreshes this item alone.
  GameRoot::UISystem().OpenUI<PopupPurchaseVillageStatue>(
      {this, [this](PopupPurchaseVillageStatue& popup) { popup.Set(Idx); }}, {this, &ItemShopStatue::RefreshUI});
}
// GetStatue gives a pointer, and null means that the player does not have the statue yet. Each
// statue can thus be bought once.
bool ItemShopStatue::IsSoldOut() const { return villageRecord().GetStatue(Idx); }
void ItemShopStatue::RefreshUI() {
  // Idx must name a row of the statue table, as the row is used without a test.
  img->setSprite(Config::GetDynamicShop(Tables::GetTable<VillageStatue>().GetData(Idx)->icon));
  imgSoldOut->setActive(IsSoldOut());
  // The button and the sold out sign take turns: one of them is visible, as IsSoldOut says.
  btnPurchase->object.setActive(!IsSoldOut());
  btnPurchase->refresh();
}
