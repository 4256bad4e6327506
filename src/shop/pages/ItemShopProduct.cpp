/*
 * Sells one row of the shop table through the button that fits its state. Set() fills in pictures
 * and prices and subscribes to changes, and refresh() chooses the buttons from gift, held items,
 * price type and ads. A press checks its own terms, takes the gems, gift, held item or ad, and
 * ends in hand(), which gives out the goods, saves and refreshes. busy_ blocks the gem and free
 * buttons while a card box is open.
 */
#include "shop/pages/ItemShopProduct.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "economy/Price.hpp"
#include "economy/RewardEffects.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "shop/DailyGoods.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/PopupGachaProbability.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <unordered_map>

using Category = Config::ShopCategory;
using Product = Config::ShopProductIdx;
using Id = Config::CurrencyID;

static engine::Known<ItemShopProduct> known{"ItemShopProduct"};

void ItemShopProduct::fields(engine::Fields& f) {
  using Row = ItemShopProduct;
  f.add<&Row::TableIdx, &Row::iconImage, &Row::rewardIcon, &Row::titleText, &Row::descText, &Row::gemBtn, &Row::freeBtn,
        &Row::cashBtn, &Row::gemBtnText, &Row::freeBtnText, &Row::cashBtnText, &Row::ownedSign, &Row::infoBtn,
        &Row::BoxAdsBtn>(this);
}
void ItemShopProduct::loaded() {
  gemBtn->onClick.add({this, &ItemShopProduct::onClickGem});
  freeBtn->onClick.add({this, &ItemShopProduct::OnClickFree});
  cashBtn->onClick.add({this, &ItemShopProduct::OnClickPurchase});
  // One text is enough for both: refresh() disables them for a single reason, a time travel that
  // would earn nothing.
  for (auto* button : {gemBtn.get(), freeBtn.get()})  // time travel
    explainRefusal(*button, [] { return localized("str_travel_in_vain"); });
  if (infoBtn) infoBtn->onClick.add({this, &ItemShopProduct::OnClickInfo});
  // The type of ad is read once, so TableIdx must be set before loading; a row without ads leaves
  // the button without a handler.
  auto ads = DailyGoods::ads(TableIdx);
  if (BoxAdsBtn && ads) BoxAdsBtn->Init({this, &ItemShopProduct::OnClickAd}, ads->type);
}

const Quenfel::ShopDataData& ItemShopProduct::product() const {
  return *Tables::GetTable<Quenfel::ShopData>().GetData(TableIdx);
}

// --- what is there ---

static BigInteger incomeOf(const Quenfel::ShopDataData& timeTravel) {
  // The factory's value times reward_value, which showTexts() prints as minutes: a value of 50 and
  // a reward of 30 give 1500.
  return ProjectUtility::GetFactoryValue() * timeTravel.reward_value;
}

// Null when no item has this index; owned() counts that as 0.
static ItemData* itemOf(const Quenfel::ShopDataData& product) {
  int item = ProjectUtility::ShopDataToItemData(product.shop_category, product.category_index);
  return GameRoot::UserData().items().find([item](auto& one) { return one.ItemIdx == item; });
}
int ItemShopProduct::owned() const {
  auto* item = itemOf(product());
  return item ? item->ItemCount() : 0;
}

// --- what is shown ---

void ItemShopProduct::Set() {
  // Set() may run again for the same product. Without this the old subscriptions would stay, and
  // one change would refresh it several times.
  disposables_.clear();
  busy_ = false;
  refresh();
  // A hidden product subscribes to nothing here, so it takes another Set() to bring it back.
  if (!object.activeSelf()) return;
  auto& row = product();
  iconImage->setSprite(Config::GetDynamicShop(row.image));
  if (rewardIcon) rewardIcon->setSprite(Config::GetCurrencyImg(Id::Money, GameRoot::isEvent()));
  gemBtnText->setText(std::to_string(row.price));
  cashBtnText->setText(ProductCatalogue::priceOf(row.product_id));
  showTexts();
  auto again = [this](int) { refresh(); };
  // The timer brings refresh() round for gifts, waiting ads and the growing income; the gems
  // decide whether the price is grey.
  GameRoot::ShopSystem().FreeGemRemindTime.onChange(disposables_, again);
  GameRoot::UserData().Cash.onChange(disposables_, again);
}

void ItemShopProduct::InitCurrency(int idx, engine::Callback<> purchaseAction) {
  TableIdx = idx;
  // Once set, this replaces the shop's own purchase: OnClickPurchase() calls it and does nothing
  // else.
  PurchaseAction = std::move(purchaseAction);
  Set();
}

void ItemShopProduct::showTexts() {
  auto& row = product();
  // A row without a name is titled with its amount, so a reward_value of 500 reads "500". Time
  // travels and boxes replace this title further down.
  std::string title = row.name.empty() ? std::to_string(row.reward_value) : localized(row.name);
  std::string about;
  if (row.shop_category == Category::Currency)
    about = ProjectUtility::GetRewardString(row.shop_category, row.category_index);
  if (row.shop_category == Category::Timetravel) {
    // A time travel shows what it earns now as its title and its length below, so a reward_value
    // of 30 reads "30" and the word for minutes.
    title = QfUtility::CalculateMoneyToString(incomeOf(row));
    about = std::to_string(row.reward_value) + localized("str_time_minute");
  }
  if (row.shop_category == Category::Box) {
    int item = ProjectUtility::ShopDataToItemData(row.shop_category, row.category_index);
    // A box takes its texts from the item table, not from the row of the shop.
    auto* box = Tables::GetTable<Quenfel::ItemData>().GetData(ProjectUtility::CheckBoxRatioIndex(item));
    title = localized(box->name);
    about = localized(box->des1);
  }
  titleText->setText(title);
  descText->setText(about);
}

// One that is a gift, or that the player holds, stands in place of the price. Held ones are there before they are sold.
void ItemShopProduct::refresh() {
  auto& row = product();
  // A gift goes before a held one. With a gift and two held, the button first offers the gift;
  // once that is taken it reads "2/1". OnClickFree() must keep the same order, or a press would
  // take something else than the button says.
  bool isGift = DailyGoods::hasGift(TableIdx), isHeld = !isGift && owned() > 0;
  object.setActive(isHeld ? ProductCatalogue::isOpenedHere(TableIdx) : ProductCatalogue::isSoldHere(TableIdx));
  // With no income a time travel would give nothing, so neither gems nor a held one can be spent
  // on it.
  bool isInVain = row.shop_category == Category::Timetravel && incomeOf(row) == 0;
  freeBtn->object.setActive(isGift || isHeld);
  freeBtn->setInteractable(!isInVain);
  freeBtnText->setText(isHeld ? formatText("{0}/1", owned()) : localized("str_get_free"));
  ownedSign->setActive(isHeld);
  // A row for ads may have a price in gems as well: with a price of 30 it shows the gem button,
  // with 0 it does not.
  bool isForGems = row.price_type == PriceType::Gem || (row.price_type == PriceType::AD && row.price > 0);
  gemBtn->object.setActive(isForGems && !isGift && !isHeld);
  gemBtn->setInteractable(!isInVain);
  // Too few gems turn the button grey but leave it pressable, so the press still reaches
  // payGems().
  gemBtn->object.get<engine::Image>()->grey = isInVain || !canPay({Id::Cash, row.price});
  cashBtn->object.setActive(row.price_type == PriceType::Purchase);
  if (row.shop_category == Category::Timetravel) showTexts();  // the income grows
  if (BoxAdsBtn) showAdButton();
}

void ItemShopProduct::showAdButton() {
  auto ads = DailyGoods::ads(TableIdx);
  // The gift comes first here too: the ad button stays away until it is taken.
  BoxAdsBtn->object.setActive(ads && !DailyGoods::hasGift(TableIdx));
  if (!ads) return;
  BoxAdsBtn->NoAdsCheck();
  BoxAdsBtn->Interactable(ads->areReady());
  BoxAdsBtn->SetAdsIconActive(ads->areReady());
  // Two left of a daily limit of five read "2/5". While the ads are not ready, the waiting time
  // stands there instead; without ads, the word for free goes before the count.
  std::string left = formatText("{0}/{1}", ads->left, product().daily_limit);
  if (!ads->areReady())
    BoxAdsBtn->SetAdsText(ProjectUtility::GetTimeStringFormattingShort(ads->wait));
  else
    BoxAdsBtn->SetAdsText(GameRoot::ShopSystem().NoAds ? localized("str_get_free") + " " + left : left);
}

// --- what is taken ---

static QfAnalyticsProp::LogCostCashType logNameOf(int product) {
  using Log = QfAnalyticsProp::LogCostCashType;
  // The three lengths of time travel share one name in the log; a product that is not listed is
  // logged as None.
  static const std::unordered_map<int, Log> names = {
      {Product::PremiumBox, Log::PremiumBox},     {Product::FishBox, Log::FishBox},
      {Product::WorkspaceBox, Log::WorkspaceBox}, {Product::VillageBox, Log::VillageBox},
      {Product::TimeTravel10, Log::TimeTrevel},   {Product::TimeTravel30, Log::TimeTrevel},
      {Product::TimeTravel60, Log::TimeTrevel}};
  auto name = names.find(product);
  return name == names.end() ? Log::None : name->second;
}

void ItemShopProduct::onClickGem() {
  // busy_ is tested first, so no gems are taken while a box is still open. When payGems() fails,
  // nothing is handed out.
  if (busy_ || !payGems(product().price, logNameOf(TableIdx))) return;
  hand(gemBtn->object, true);
}

void ItemShopProduct::OnClickPurchase() {
  if (PurchaseAction) return PurchaseAction();
  // The goods are handed out by the callback, not by the press itself.
  askToPurchase(product(), ShopSystem::InAppPurchaseLocation::shop, {this, [this] { hand(cashBtn->object, true); }});
}

void ItemShopProduct::OnClickFree() {
  if (busy_) return;
  if (DailyGoods::hasGift(TableIdx)) {
    DailyGoods::takeGift(TableIdx);
    QfAnalyticsProp::AllEvent(
        "m_free_prod",
        {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", TableIdx}, ProjectUtility::logMainStage()});
  } else if (owned() > 0) {
    // owned() above 0 means that itemOf() found the item, so its result is used without a test for
    // null.
    itemOf(product())->AddCount(-1);
  } else {
    // Neither gift nor held item is left, so the press gives nothing and saves nothing.
    return;
  }
  hand(freeBtn->object, false);
}

void ItemShopProduct::OnClickAd() {
  // The result is used without a test for null, so the row must have ads; loaded() hooks this up
  // for such rows only.
  if (!DailyGoods::ads(TableIdx)->areReady()) return;
  DailyGoods::takeForAd(TableIdx);
  hand(BoxAdsBtn->object, false);
}

void ItemShopProduct::OnClickInfo() {
  auto& screens = GameRoot::UISystem();
  // The box's index is copied into the callback, which therefore needs nothing of this component
  // when the popup comes up.
  screens.OpenUI<PopupGachaProbability>(
      {&screens, [box = product().category_index](PopupGachaProbability& popup) { popup.Set(box); }});
}

// The caller has already taken the price, gift, held item or ad. isPaid matters to the log of time
// travels alone.
void ItemShopProduct::hand(engine::Object& from, bool isPaid) {
  auto& row = product();
  auto& place = from.place;
  // The effects start from the middle of the pressed button. Its place is read first, as refresh()
  // at the end may hide it.
  engine::Vec2 button = place.toWorld(place.box().center());
  if (row.shop_category == Category::Box) {
    // Set before the box opens and cleared by its callback, so that a second press cannot open
    // another on top.
    busy_ = true;
    OpenCardBox(TableIdx, ProjectUtility::GetRandomGachaListByShopIdx(TableIdx), {this, [this] { busy_ = false; }});
  } else if (row.shop_category == Category::Timetravel) {
    ProjectUtility::UseTimeTravelLog(TableIdx, isPaid);
    GameRoot::WorkSpaceSystem().ApplyTimeTravel(row.reward_value);
    ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Id::Money, incomeOf(row), {.startPos = button});
  } else {
    ProjectUtility::PlayGoodsEffect(row.shop_category, row.category_index, row.reward_value, {.startPos = button});
  }
  // The handlers above don't save by themselves. Saving here, after the goods are given, keeps
  // what was taken and what was given together.
  GameRoot::UserData().Save(false);
  refresh();
}
