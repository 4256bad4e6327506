/*
 * Ties a workshop view to its data only while it is enabled. follow() subscribes before the first
 * RefreshText, and disabled() drops the subscriptions, which would otherwise double at the next
 * enabled().
 */
#include "village/pages/WorkShopView.hpp"

#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "village/WorkSpaceSystem.hpp"

void WorkShopView::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  follow();
  RefreshText();
}
void WorkShopView::disabled() {
  disposables.clear();
  UISystem::RemoveLocalizeRefresh(*this);
}

WorkSpaceSystem& WorkShopView::system() { return GameRoot::WorkSpaceSystem(); }

void WorkShopView::showAdSkip(AdsButton& button) {
  button.NoAdsCheck();
  button.SetAdsText(localized("str_time_skip", system().secondsOfAdSkip() / 60), system().SkipRemindTime);
}
