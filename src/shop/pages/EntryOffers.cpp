/*
 * Decides which offers come up when a player enters a sawmill. Pages that must wait for each other
 * go into the given queue, and each receives the callback that continues it; other offers are
 * started directly through ShopSystem. A new stage and a return to a known one take separate
 * paths, and OfferScreens::isQuiet turns all of it off.
 */
#include "shop/pages/EntryOffers.hpp"

#include "framework/ScreenQueue.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/pages/OfferScreens.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/pages/PopupRemoveAdditionReward.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

using Location = ShopSystem::InAppPurchaseLocation;
using Values = Config::RecordKeys;

static void queueForNewStage(ScreenQueue& queue) {
  static constexpr int stageOfSale = 2;
  // Stands before the check of NoAds, so the timed offer is asked for at this stage in either
  // case; what follows concerns just the page.
  if (GameRoot::UserData().CurMode->StageData.StageIdx == stageOfSale) GameRoot::ShopSystem().OpenNoAdsTimePackage();
  if (GameRoot::ShopSystem().NoAds) return;
  queue.add([](engine::Callback<> next) { PagePackageNoAds::open(Location::popup, std::move(next)); });
}

static void queueForReturn(ScreenQueue& queue) {
  auto& user = GameRoot::UserData();
  if (PopupRemoveAdditionReward::isDue())
    queue.add(
        [](engine::Callback<> next) { GameRoot::UISystem().OpenUI<PopupRemoveAdditionReward>({}, std::move(next)); });
  // A value of 1 is a request to show this package at the next return.
  if (user.GetRecordValue(Values::ForceShowSpecialPackage) == 1)
    queue.add([](engine::Callback<> next) {
      // The request is cleared when its turn comes and not when it is queued, so it survives if
      // the queue never gets this far.
      GameRoot::UserData().SetRecordValue(Values::ForceShowSpecialPackage, -1);
      PopupPackageBase::open(100004, Location::popup, std::move(next));
    });
  // The starter pack is begun here while its record still holds -1 and tutorial 13 is done.
  bool isNew = user.GetRecordValue(Values::StartPackShow) == -1;
  if (isNew && GameRoot::TutorialSystem().IsClearTuto("13")) GameRoot::ShopSystem().OpenStarterPackPackage();
}

void queueOffers(ScreenQueue& queue, bool isNewStage) {
  if (OfferScreens::isQuiet) return;
  // In the event this offer is asked for on both paths, ahead of whatever they queue.
  if (GameRoot::CurGameType == GameType::Event)
    GameRoot::ShopSystem().OpenEventPackageLuckyWoodSpecialOffer(Location::popup);
  isNewStage ? queueForNewStage(queue) : queueForReturn(queue);
}
