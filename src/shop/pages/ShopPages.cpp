/*
 * Connects events of the shop, the ads and the piggy bank to the screens that answer them. Package
 * offers and the full piggy bank are handed to OfferScreens, which gets a function to open each
 * one; a tap on an offer button opens its popup directly.
 */
#include "shop/pages/ShopPages.hpp"

#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "platform/pages/PageStandInAd.hpp"
#include "platform/QfMaxProp.hpp"
#include "shop/InGameManagerVip.hpp"
#include "shop/pages/OfferButton.hpp"
#include "shop/pages/OfferScreens.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PagePiggyBank.hpp"
#include "shop/pages/PiggyBankButton.hpp"
#include "shop/pages/PopupAds.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "ui/popups/Toasts.hpp"

static OfferScreens& offers() { return OfferScreens::current(); }

static void offer(int package, ShopSystem::InAppPurchaseLocation location, engine::Callback<> shown) {
  offers().add(
      [package, location, shown] {
        if (!GameRoot::ShopSystem().IsActive(package)) return;  // over, or bought meanwhile
        // Called only after the check, so an offer that ended while it waited is not reported as
        // shown.
        shown();
        PopupPackageBase::open(package, location);
      },
      package);
}

void connectShopPages() {
  PageStandInAd::connect();
  auto& ui = GameRoot::UISystem();
  QfMaxProp::OnFailed.set({&ui, [](const std::string& why) { toastText(localized(why)); }});
  QfMaxProp::OnNoAdsDue.set({&ui, [] { PagePackageNoAds::openWhenFree(); }});
  ShopSystem::OnOffer.set({&ui, offer});
  InGameManagerVip::Clicked.set({&ui, [] { PopupAdsVIP::open(PopupAds::Visitor); }});
  PiggyBankButton::connect();
  PiggyBankSystem::OnFull.set({&ui, [] { offers().add([] { GameRoot::UISystem().OpenUI<PopupPiggyBank>(); }); }});
  OfferButton::OnOpen.set(
      {&ui, [](int package) { PopupPackageBase::open(package, ShopSystem::InAppPurchaseLocation::hud); }});
  // Offers still waiting from before are dropped here, and again at each reset of the scene
  // through the handler below.
  offers().clear();
  GameRoot::OnResetScene.add({&offers(), &OfferScreens::clear});
}
