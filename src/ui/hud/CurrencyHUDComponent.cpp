/*
 * Shows the amount of one currency and rolls it up when it rises. follow subscribes count to the
 * source that Currency selects, count sets the goal, and update brings the number there over
 * several frames through write. The bar is independent of its counters: while enabled it matches
 * its badge to the offers that were bought.
 */
#include "ui/hud/CurrencyHUDComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/ShopData.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/rewards/RewardTarget.hpp"

#include <algorithm>

static engine::Known<CurrencyHUDComponent> counter{"CurrencyHUDComponent"};
static engine::Known<HudTopComponent> bar{"HudTopComponent"};

// Their numbers grow so long that they are written short.
static bool isShort(int currency) {
  using Id = Config::CurrencyID;
  return currency == Id::Money || currency == Id::VillageCoin || currency == Id::Material;
}

void CurrencyHUDComponent::fields(engine::Fields& f) {
  f.add<&CurrencyHUDComponent::Currency, &CurrencyHUDComponent::CurrencyIcon, &CurrencyHUDComponent::CurrencyText,
        &CurrencyHUDComponent::OpenShop>(this);
}

void CurrencyHUDComponent::OpenShop() {
  if (!GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9)) return toast("str_shop_not_yet");
  using Id = Config::CurrencyID;
  if (Currency == Id::AdsTicket && GameRoot::ShopSystem().NoAds) return toast("str_tickets_not_needed");
  // Any currency other than Material and AdsTicket leads to the gem page, Money and Nail too.
  PageShop::open(ShopSystem::ShopOpenLocation::hud, Currency == Id::Material    ? PageShop::Material
                                                    : Currency == Id::AdsTicket ? PageShop::Adsticket
                                                                                : PageShop::Gem);
}

void CurrencyHUDComponent::loaded() {
  // The target beside the icon takes its currency from this counter, replacing whatever list it
  // had, so the two can't differ.
  if (auto* target = CurrencyIcon->object.get<RewardTarget>()) target->currencies = {Currency};
  CurrencyIcon->setSprite(Config::GetCurrencyImg(Currency, GameRoot::isEvent()));
  follow();
}

void CurrencyHUDComponent::Refresh() {
  // The old subscription has to go first, or each Refresh would add one more call of count for
  // every change.
  disposables.clear();
  follow();
}
void CurrencyHUDComponent::showLongest() {
  static constexpr int most = 88888;
  // Goes past write, so shown_ keeps the real number and the next roll doesn't begin at this
  // sample.
  CurrencyText->setText(isShort(Currency)
                            ? QfUtility::CalculateMoneyToString(*BigInteger::parse("888880000000000000000"))
                            : std::to_string(most));
}

void CurrencyHUDComponent::follow() {
  auto& user = GameRoot::UserData();
  // Inside this method the name means the lambda, not the method. It is generic because the
  // sources hold different types; count takes them all as BigInteger. A currency without a case
  // below gets no subscription, and its text stays as it is.
  auto follow = [this](auto& source) { source.subscribe(disposables, [this](const auto& value) { count(value); }); };
  switch (Currency) {
    case Config::CurrencyID::Money:
      return follow(user.HUDMoney);
    case Config::CurrencyID::VillageCoin:
      return follow(user.HUDVillageCoin);
    case Config::CurrencyID::Material:
      return follow(user.HUDMaterial);
    case Config::CurrencyID::Cash:
      return follow(user.HUDCash);
    case Config::CurrencyID::Nail:
      return follow(user.HUDNail);
    case Config::CurrencyID::Paint:
      return follow(user.HUDPaint);
    case Config::CurrencyID::BuildCoin:
      return follow(user.HUDBuildCoin);
    case Config::CurrencyID::AdsTicket:
      return follow(user.HUDAdsTicket);
    case Config::CurrencyID::MiniGameTicket:
      return follow(eventRecord().MinigameTicket);
  }
}

void CurrencyHUDComponent::write(const BigInteger& amount) {
  shown_ = amount;
  CurrencyText->setText(isShort(Currency) ? QfUtility::CalculateMoneyToString(amount) : amount.text());
}

// What was spent is gone at once. What came in is counted up, and the icon hops.
void CurrencyHUDComponent::count(const BigInteger& amount) {
  // Compared with the goal, not with the number on screen: while a roll to 100 stands at 60, a new
  // amount of 90 is a loss and is written at once. Setting rolled_ to 1 ends that roll. An
  // inactive counter takes gains at once too.
  bool isMore = amount > amount_ && object.active();
  amount_ = amount;
  if (!isMore) {
    rolled_ = 1;
    return write(amount);
  }
  // Begins at the number on screen, so a gain during a roll makes no jump: if 150 is shown on the
  // way to 200 and 300 comes in, it rolls from 150 to 300 in a full 0.4 seconds.
  begun_ = shown_;
  rolled_ = 0;
  // Gains in quick succession share the hop that is under way.
  if (hop_) return;
  auto& icon = CurrencyIcon->object;
  hop_ = &engine::sequence(*this).scale(icon, 1.22f, 0.08f).scale(icon, 1, 0.16f, engine::Ease::OutBack);
}

void CurrencyHUDComponent::update(float seconds) {
  static constexpr float time = 0.4f;
  if (rolled_ >= 1) return;
  rolled_ = std::min(rolled_ + seconds / time, 1.f);
  // The share is taken in thousandths, as BigInteger is multiplied by a whole number: from 200 to
  // 1200 at 0.25 it is 200 + 1000 * 250 / 1000 = 450. The last step writes the goal itself, so no
  // rounding remains.
  write(rolled_ < 1 ? begun_ + (amount_ - begun_) * BigInteger(int(rolled_ * 1000)) / 1000 : amount_);
}

// --- the bar ---

void HudTopComponent::fields(engine::Fields& f) { f.add<&HudTopComponent::MoneyMultipleObj>(this); }

void HudTopComponent::enabled() {
  if (!MoneyMultipleObj) return;
  if (GameRoot::CurGameType == GameType::Village) return MoneyMultipleObj->setActive(false);
  bool isEvent = GameRoot::isEvent();
  // Chosen anew each time the bar is enabled, as the event has an offer of its own.
  int offer = Config::PackageIdx::PackageManagementExpert;
  if (isEvent) offer = Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer;
  auto& bought = shopRecord().PurchasePackages;
  MoneyMultipleObj->setActive(bought.contains(offer));
  // The line above covers what is owned already; this one covers a purchase made while the bar is
  // open, until disabled clears the subscription.
  bought.onAdd(disposables, [this, offer](int package) {
    if (package == offer) MoneyMultipleObj->setActive(true);
  });
}
