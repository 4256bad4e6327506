/*
 * Takes gems for a purchase and reports whether that worked, so the caller hands over the goods
 * only on true. On false the player has already been told.
 */
#include "ui/common/PayGems.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Price.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/PopupInsufficient.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/common/Toasts.hpp"

bool payGems(int price, QfAnalyticsProp::LogCostCashType spentOn) {
  if (!pay({ConfigTypes::CurrencyID::Cash, price})) {
    ProjectUtility::InsufficientGem(price);
    return false;
  }
  // Logged only after the payment succeeded; None is for spending that isn't to be logged here.
  if (spentOn != QfAnalyticsProp::LogCostCashType::None) ProjectUtility::ConsumeCashLog(price, spentOn);
  return true;
}

void ProjectUtility::InsufficientGem(int price) {
  // Before this tutorial is over a toast has to do; later the popup gets the price.
  if (!GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9))
    return toastText(localized("str_toast_notenough_gem"));
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupInsufficient>(
      {&ui, [price](PopupInsufficient& popup) { popup.Init(price, ShopSystem::InAppPurchaseLocation::popup); }});
}
