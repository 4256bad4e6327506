/*
 * Fills a package's widgets from its table rows and keeps them up to date. Set stores the index,
 * writes the texts, lets showProduct tie the buy button to the player's gems and followTime tie
 * the clock to a countdown, and then hands the same index to the PackageExtra components below it.
 * Both ties live in disposables, which Set empties first and disabling empties too, so a view that
 * was disabled needs another Set to follow them again. PackageRewards is one of those extras and
 * turns the package's rewards into cells.
 */
#include "shop/pages/PackageView.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"

#include <algorithm>

static engine::Known<ItemShopPackage> known{"ItemShopPackage"};
static engine::Known<PackageRewards> rewards{"PackageRewards"};

void PackageView::fields(engine::Fields& f) {
  using View = PackageView;
  f.add<&View::iconImage, &View::titleText, &View::descText, &View::benefitObj, &View::saleObj, &View::timeObj,
        &View::benefitText, &View::saleText, &View::timeText, &View::buyBtn, &View::gemSign, &View::priceText,
        &View::noCharge>(this);
}
void PackageView::loaded() { buyBtn->onClick.add({this, &PackageView::OnClickBuy}); }

void PackageView::Set(int pid) {
  // Without this a second Set would leave the former package's countdown and price check running
  // beside the new ones.
  disposables.clear();
  packageIdx = pid;
  auto& package = *Tables::GetTable<Quenfel::PackageData>().GetData(pid);
  titleText->setText(localized(package.name));
  if (descText) descText->setText(localized(package.desc));
  showProduct();
  followTime(package);
  for (auto* extra : object.below<PackageExtra>()) extra->Set(pid);
}

void PackageView::showProduct() {
  auto& product = *ProductCatalogue::ofPackage(packageIdx);
  iconImage->setSprite(Config::GetDynamicShop(product.image));
  priceText->setText(ProductCatalogue::priceText(product));
  bool isForGems = product.price_type == 1;
  gemSign->setActive(isForGems);
  noCharge->setActive(!isForGems);
  // For a price that is not in gems, needed is 0, so a balance of 0 or more leaves the button in
  // colour. At a price of 300 gems, 299 turn it grey and 300 do not.
  GameRoot::UserData().Cash.subscribe(disposables, [this, needed = isForGems ? product.price : 0](int gems) {
    buyBtn->object.get<engine::Image>()->grey = gems < needed;
  });
  benefitObj->setActive(product.show_cost_value > 0);
  // The value counts in hundredths: 300 is shown as x3.
  benefitText->setText(formatText("x{0}", product.show_cost_value / 100));
  saleObj->setActive(product.show_discount > 0);
  saleText->setText(formatText("-{0}%", product.show_discount));
}

// The event's offers without a time of their own last as long as it does.
static engine::Property<int>* timeLeft(const Quenfel::PackageDataData& package) {
  // An offer's own timer goes first. The event's clock counts for an event package whose time is
  // below 1, and just while the event still has time left. Null means that no end is shown.
  if (auto* offer = GameRoot::ShopSystem().GetToTimerPackageData(package.idx)) return &offer->RemainTimeProperty;
  auto& eventTime = GameRoot::EventSystem().EventTimeProperty;
  bool endsWithEvent = package.type_idx == int(GameType::Event) && package.time < 1 && eventTime > 0;
  return endsWithEvent ? &eventTime : nullptr;
}

void PackageView::followTime(const Quenfel::PackageDataData& package) {
  auto* time = timeLeft(package);
  timeObj->setActive(time);
  if (!time) return;
  time->subscribe(disposables, [this](int seconds) {
    timeText->setText(
        localized("str_workshop_express_order_limit", ProjectUtility::GetTimeStringFormattingShort(seconds)));
    // The base class does nothing here; PackagePopupComponent closes its popup.
    if (seconds < 1) timeIsOver();
  });
}

// --- the rewards ---

void PackageRewards::fields(engine::Fields& f) { f.add<&PackageRewards::part, &PackageRewards::rewardList>(this); }
void PackageRewards::loaded() { cells_ = Rows(*rewardList); }

// What comes in several parts is one thing where all of it is shown.
static std::vector<Config::RewardItemData> together(const std::vector<Config::RewardItemData>& rewards) {
  // Keeps the order in which each kind first appears: 100 of A, 1 of B and 50 of A become 150 of A
  // and 1 of B. Type and index must both match.
  std::vector<Config::RewardItemData> all;
  for (auto& reward : rewards) {
    auto same = std::ranges::find_if(
        all, [&reward](auto& one) { return one.rewardType == reward.rewardType && one.rewardIdx == reward.rewardIdx; });
    if (same == all.end())
      all.push_back(reward);
    else
      same->rewardValue = same->rewardValue + reward.rewardValue;
  }
  return all;
}

void PackageRewards::Set(int pid) {
  auto shown = ProjectUtility::rewardsOf(*Tables::GetTable<Quenfel::PackageData>().GetData(pid));
  if (ProductCatalogue::ofPackage(pid)->price_type == 1) shown.clear();  // for gems there are longer naps only
  if (part > 0) {
    // The range is half open, so 0 and 2 take the first two rewards. It counts in the unmerged
    // list, which is why parts are not put together first.
    auto [from, to] = StarterPack::rewards(part);
    shown = std::vector(shown.begin() + from, shown.begin() + to);
  } else {
    shown = together(shown);
  }
  // With no rewards to show, the whole block goes, frame and all.
  object.setActive(!shown.empty());
  cells_.show(shown, [](ItemArticleTotal& cell, const Config::RewardItemData& reward) {
    cell.Set(reward.rewardType, reward.rewardIdx, reward.rewardValue);
  });
}
