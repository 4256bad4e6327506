/*
 * Opens the page that sells play without ads once no popup is in the way.
 */
#include "shop/pages/NoAdsOffer.hpp"

#include "events/EventData.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopSystem.hpp"

void ProjectUtility::offerNoAds() {
  auto& ui = GameRoot::UISystem();
  GameRoot::WaitNoPopupCallback({&ui, [&ui] { ui.openNamed("PagePackageNoAds"); }}, 0);
}

void ProjectUtility::CheckSeasonalNoAds() {
  auto& event = *GameRoot::UserData().userEventData;
  if (GameRoot::CurGameType != GameType::Event || GameRoot::ShopSystem().NoAds || event.IsShowNoads) return;
  // Set before the page is up, so another call while it still waits does not ask twice.
  event.IsShowNoads = true;
  offerNoAds();
}
