#include "shop/pages/ItemShopProduct.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/Income.hpp"
#include "economy/Price.hpp"
#include "economy/Purchases.hpp"
#include "economy/RewardEffects.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/pages/PopupGachaProbability.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/common/AdsButton.hpp"
#include "ui/common/InsufficientGem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <unordered_map>

using Category = Config::ShopCategory;
using Product = Config::ShopProductIdx;
using Id = Config::CurrencyID;

static engine::Known<ItemShopProduct> known{"ItemShopProduct"};

void ItemShopProduct::fields(engine::Fields& f) {
  using Row = ItemShopProduct;
  f.add<&Row::TableIdx, &Row::iconImage, &Row::rewardIcon, &Row::titleText, &Row::descText, &Row::gemBtn, &Row::freeBtn,
        &Row::gemBtnText, &Row::freeBtnText, &Row::ownedSign, &Row::BoxAdsBtn, &Row::infoBtn>(this);
}
void ItemShopProduct::loaded() {
  gemBtn->onClick.add({this, &ItemShopProduct::onClickGem});
  freeBtn->onClick.add({this, &ItemShopProduct::OnClickFree});
  if (BoxAdsBtn) BoxAdsBtn->Init({this, &ItemShopProduct::OnClickBoxAd}, QfMaxProp::AdRewardType::FreeBox);
  if (infoBtn) infoBtn->onClick.add({this, &ItemShopProduct::OnClickInfo});
}

const Quenfel::ShopDataData& ItemShopProduct::product() const {
  return *Tables::GetTable<Quenfel::ShopData>().GetData(TableIdx);
}

// --- what is there ---

static BigInteger incomeOf(const Quenfel::ShopDataData& timeTravel) {
  return ProjectUtility::GetFactoryValue() * timeTravel.reward_value;
}

bool ItemShopProduct::isSoldHere() const {
  auto& user = GameRoot::UserData();
  if (TableIdx == Product::WorkspaceBox) return user.WorkSpaceData->IsOpenWorkSpace();
  bool isMain = GameRoot::CurGameType == GameType::Main;
  if (TableIdx == Product::RareWoodBox || TableIdx == Product::EpicWoodBox) return isMain;
  if (product().shop_category != Category::Package) return true;
  return isMain && !user.ShopData->PurchasePackages.contains(product().category_index);
}

bool ItemShopProduct::isGift() const {
  if (TableIdx == Product::FreeBox) return GameRoot::ShopSystem().isFreeBoxLeft();
  return TableIdx == Product::GetToGem5 && GameRoot::UserData().ShopData->FreeGemCnt > 0;
}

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
  disposables_.clear();
  busy_ = false;
  object.setActive(isSoldHere());
  if (!object.activeSelf()) return;
  iconImage->setSprite(Config::GetDynamicShop(product().image));
  if (rewardIcon) rewardIcon->setSprite(Config::GetCurrencyImg(Id::Money, GameRoot::CurGameType == GameType::Event));
  gemBtnText->setText(std::to_string(product().price));
  showTexts();
  GameRoot::ShopSystem().FreeGemRemindTime.subscribe(disposables_, [this](int) { refresh(); });
}

void ItemShopProduct::showTexts() {
  auto& row = product();
  std::string title = row.name.empty() ? std::to_string(row.reward_value) : localized(row.name);
  std::string about;
  if (row.shop_category == Category::Currency)
    about = ProjectUtility::GetRewardString(row.shop_category, row.category_index);
  if (row.shop_category == Category::Timetravel) {
    title = QfUtility::CalculateMoneyToString(incomeOf(row));
    about = std::to_string(row.reward_value) + " " + localized("str_time_minute");
  }
  if (row.shop_category == Category::Package)
    about = localized(Tables::GetTable<Quenfel::PackageData>().GetData(row.category_index)->desc) + " (" +
            localized("str_add_offline_time", DefineExtention::whole("main_offline_gem_package_time")) + ")";
  if (row.shop_category == Category::Box) {
    int item = ProjectUtility::ShopDataToItemData(row.shop_category, row.category_index);
    auto* box = Tables::GetTable<Quenfel::ItemData>().GetData(ProjectUtility::CheckBoxRatioIndex(item));
    title = localized(box->name);
    about = localized(box->des1);
  }
  titleText->setText(title);
  descText->setText(about);
}

void ItemShopProduct::refresh() {
  using ProjectUtility::GetTimeStringFormattingShort;
  bool isHeld = !isGift() && owned() > 0;
  bool isOnlyGift = product().price_type == 0;
  bool canTake = isGift() || isHeld;
  bool isInVain = product().shop_category == Category::Timetravel && incomeOf(product()) == 0;
  freeBtn->object.setActive(canTake || isOnlyGift);
  freeBtn->setInteractable(canTake && !isInVain);
  gemBtn->setInteractable(!isInVain);
  ownedSign->setActive(isHeld);
  if (isHeld)
    freeBtnText->setText(formatText("{0}/1", owned()));
  else
    freeBtnText->setText(isGift() ? localized("str_get_free")
                                  : GetTimeStringFormattingShort(GameRoot::ShopSystem().FreeGemRemindTime));
  gemBtn->object.setActive(!freeBtn->object.activeSelf());
  if (product().shop_category == Category::Timetravel) showTexts();  // the income grows
  if (BoxAdsBtn) showAdKey();
}

void ItemShopProduct::showAdKey() {
  auto& shop = GameRoot::ShopSystem();
  bool isReady = shop.isTicketBoxReady();
  BoxAdsBtn->object.setActive(!isGift());
  BoxAdsBtn->NoAdsCheck();
  BoxAdsBtn->Interactable(isReady);
  BoxAdsBtn->SetAdsIconActive(isReady);
  std::string left =
      formatText("{0}/{1}", GameRoot::UserData().ShopData->boxesForTickets().get(), product().daily_limit);
  BoxAdsBtn->SetAdsText(!isReady     ? ProjectUtility::GetTimeStringFormattingShort(shop.AdBoxTimeProperty)
                        : shop.NoAds ? localized("str_get_free") + " " + left
                                     : left);
}

// --- what is taken ---

static void logSpending(int product, int gems) {
  using Log = QfAnalyticsProp::LogCostCashType;
  static constexpr int longerNaps = 100024;
  static const std::unordered_map<int, Log> names = {
      {Product::PremiumBox, Log::PremiumBox},     {Product::FishBox, Log::FishBox},
      {Product::WorkspaceBox, Log::WorkspaceBox}, {Product::TimeTravel10, Log::TimeTrevel},
      {Product::TimeTravel30, Log::TimeTrevel},   {Product::TimeTravel60, Log::TimeTrevel},
      {longerNaps, Log::MainOfflinePackage}};
  if (auto name = names.find(product); name != names.end()) ProjectUtility::ConsumeCashLog(gems, name->second);
}

void ItemShopProduct::onClickGem() {
  if (busy_) return;
  int price = product().price;
  if (!pay({Id::Cash, price})) return ProjectUtility::InsufficientGem();
  logSpending(TableIdx, price);
  hand(gemBtn->object, true);
}

void ItemShopProduct::OnClickFree() {
  if (busy_) return;
  if (isGift()) {
    auto& shop = *GameRoot::UserData().ShopData;
    if (TableIdx == Product::FreeBox)
      ++shop.freeBoxesTaken();
    else
      shop.DecreaseFreeGemCnt();
    QfAnalyticsProp::AllEvent("m_free_prod", {{"stage", ProjectUtility::GetLogStageIdx()}, {"idx", TableIdx}});
  } else if (owned() > 0) {
    itemOf(product())->AddCount(-1);
  } else {
    return;
  }
  hand(freeBtn->object, false);
}

void ItemShopProduct::OnClickBoxAd() {
  GameRoot::UserData().ShopData->DecreaseADCnt();
  GameRoot::ShopSystem().updateTimes();
  hand(BoxAdsBtn->object, false);
}

void ItemShopProduct::OnClickInfo() {
  auto& screens = GameRoot::UISystem();
  screens.OpenUI<PopupGachaProbability>(
      {&screens, [box = product().category_index](PopupGachaProbability& popup) { popup.Set(box); }});
}

engine::Callback<> ItemShopProduct::whenDone() {
  busy_ = true;
  return {this, [this] { busy_ = false; }};
}

void ItemShopProduct::hand(engine::Object& from, bool isPaid) {
  auto& row = product();
  auto& user = GameRoot::UserData();
  auto& place = from.place;
  engine::Vec2 key = place.toWorld(place.box().center());
  if (row.shop_category == Category::Box) {
    OpenCardBox(TableIdx, ProjectUtility::GetRandomGachaListByShopIdx(TableIdx), whenDone());
  } else if (row.shop_category == Category::Timetravel) {
    ProjectUtility::UseTimeTravelLog(TableIdx, isPaid);
    GameRoot::WorkSpaceSystem().ApplyTimeTravel(row.reward_value);
    ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Id::Money, incomeOf(row),
                                    {.startPos = key, .OnEnd = whenDone()});
  } else if (row.shop_category == Category::Package) {
    user.ShopData->PurchasePackages.add(row.category_index);
    object.setActive(false);
  } else {
    ProjectUtility::PlayGoodsEffect(row.shop_category, row.category_index, row.reward_value,
                                    {.startPos = key, .OnEnd = whenDone()});
  }
  user.Save(false);
  refresh();
}
