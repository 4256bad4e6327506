#include "shop/pages/ShopPages.hpp"

#include "framework/GameTexts.hpp"
#include "platform/pages/PageStandInAd.hpp"
#include "platform/QfMaxProp.hpp"
#include "shop/pages/NoAdsOffer.hpp"
#include "ui/common/Toasts.hpp"

void connectShopPages() {
  PageStandInAd::connect();
  QfMaxProp::OnFailed.set([](const std::string& why) { toastText(localized(why)); });
  QfMaxProp::OnNoAdsDue.set([] { ProjectUtility::offerNoAds(); });
}
