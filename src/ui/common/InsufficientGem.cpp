/*
 * Answers a lack of gems with a plain toast until tutorial Tuto_9 is over, and after that with a
 * popup that is given the price.
 */
#include "ui/common/InsufficientGem.hpp"

#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/PopupInsufficient.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/common/Toasts.hpp"

void ProjectUtility::InsufficientGem(int price) {
  if (!GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9))
    return toastText(localized("str_toast_notenough_gem"));
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupInsufficient>(
      {&ui, [price](PopupInsufficient& popup) { popup.Init(price, ShopSystem::InAppPurchaseLocation::popup); }});
}
