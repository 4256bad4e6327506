/*
 * Shows the amount of one currency with its icon and keeps it current. Once loaded, a counter
 * subscribes to the property that belongs to its Currency, and each new value passes through
 * showAmount, which writes the text and decides whether the icon hops. The subscriptions live in
 * disposables, so clearing that stops the updates. The bar above the counters separately shows a
 * mark once a certain package has been bought.
 */
#include "ui/common/CurrencyHUDComponent.hpp"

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
#include "ui/common/RewardTarget.hpp"

static engine::Known<CurrencyHUDComponent> counter{"CurrencyHUDComponent"};
static engine::Known<HudTopComponent> bar{"HudTopComponent"};

void CurrencyHUDComponent::fields(engine::Fields& f) {
  f.add<&CurrencyHUDComponent::Currency, &CurrencyHUDComponent::CurrencyIcon, &CurrencyHUDComponent::CurrencyText,
        &CurrencyHUDComponent::OpenShop>(this);
}

void CurrencyHUDComponent::OpenShop() {
  if (!GameRoot::TutorialSystem().IsClearTuto("11")) return;  // the shop is new to him
  // Material has its own page; every other currency leads to the gems.
  PageShop::open(ShopSystem::ShopOpenLocation::hud,
                 Currency == Config::CurrencyID::Material ? PageShop::Material : PageShop::Gem);
}

void CurrencyHUDComponent::loaded() {
  // Not every icon is a RewardTarget; where it is one, it is told which currency it stands for.
  if (auto* target = CurrencyIcon->object.get<RewardTarget>()) target->currencies = {Currency};
  CurrencyIcon->setSprite(Config::GetCurrencyImg(Currency, GameRoot::CurGameType == GameType::Event));
  follow();
}

void CurrencyHUDComponent::Refresh() {
  // The old subscriptions have to go first, or each change would reach showAmount twice.
  disposables.clear();
  follow();
}
// Fills the counter with a wide sample. Currencies that are shown shortened get a huge number put
// through the same formatter, the others plain digits. shown_ stays as it was, and the next real
// amount replaces the text.
void CurrencyHUDComponent::showLongest() {
  static constexpr int most = 88888;
  bool isShortened = Currency == Config::CurrencyID::Money || Currency == Config::CurrencyID::VillageCoin ||
                     Currency == Config::CurrencyID::Material;
  CurrencyText->setText(isShortened ? QfUtility::CalculateMoneyToString(*BigInteger::parse("888880000000000000000"))
                                    : std::to_string(most));
}

void CurrencyHUDComponent::follow() {
  auto& user = GameRoot::UserData();
  auto showMoney = [this](const BigInteger& value) { showAmount(value, QfUtility::CalculateMoneyToString(value)); };
  // There is no default: a currency that isn't listed subscribes to nothing, and its text stays as
  // it is. A new one needs its case here, with showMoney for big numbers or showNumber for an int.
  switch (Currency) {
    case Config::CurrencyID::Money:
      return user.HUDMoney.subscribe(disposables, showMoney);
    case Config::CurrencyID::VillageCoin:
      return user.HUDVillageCoin.subscribe(disposables, showMoney);
    case Config::CurrencyID::Material:
      return user.HUDMaterial.subscribe(disposables, showMoney);
    case Config::CurrencyID::Cash:
      return showNumber(user.HUDCash);
    case Config::CurrencyID::Nail:
      return showNumber(user.HUDNail);
    case Config::CurrencyID::Paint:
      return showNumber(user.HUDPaint);
    case Config::CurrencyID::BuildCoin:
      return showNumber(user.HUDBuildCoin);
    case Config::CurrencyID::AdsTicket:
      return showNumber(user.HUDAdsTicket);
    case Config::CurrencyID::MiniGameTicket:
      // Event tickets come from the event's own data and not from a HUD property.
      return showNumber(user.userEventData->MinigameTicket);
  }
}
void CurrencyHUDComponent::showNumber(engine::Property<int>& source) {
  source.subscribe(disposables, [this](int value) { showAmount(value, std::to_string(value)); });
}

// The icon hops when there is more than before.
void CurrencyHUDComponent::showAmount(const BigInteger& amount, const std::string& text) {
  CurrencyText->setText(text);
  // Compared before shown_ is overwritten. From 100 to 150 the icon hops, from 150 to 120 only the
  // text changes.
  bool isMore = amount > shown_;
  shown_ = amount;
  // shown_ is already up to date here, so a rise while the counter was hidden causes no late hop.
  // While hop_ is set, no second one starts over it.
  if (!isMore || !object.active() || hop_) return;
  auto& icon = CurrencyIcon->object;
  hop_ = &engine::sequence(*this).scale(icon, 1.22f, 0.08f).scale(icon, 1, 0.16f, engine::Ease::OutBack);
}

// --- the bar ---

void HudTopComponent::fields(engine::Fields& f) { f.add<&HudTopComponent::MoneyMultipleObj>(this); }

void HudTopComponent::enabled() {
  // The mark is optional, and the village has no such package.
  if (!MoneyMultipleObj || GameRoot::CurGameType == GameType::Village) return;
  bool isEvent = GameRoot::CurGameType == GameType::Event;
  int offer = isEvent ? 100013 : 100011;
  auto& bought = GameRoot::UserData().ShopData->PurchasePackages;
  MoneyMultipleObj->setActive(bought.contains(offer));
  // A purchase made while the bar is visible shows the mark at once. Other packages are ignored,
  // so they can't switch it off.
  bought.onAdd(disposables, [this, offer](int package) {
    if (package == offer) MoneyMultipleObj->setActive(true);
  });
}
