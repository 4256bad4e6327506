/*
 * Keeps the vehicle rows up to date while their tab is open. Ad factors, automation switches,
 * manager levels, purchases and language changes all end in Init, which redraws every row with the
 * stored factors. The subscriptions last from enabled to disabled.
 */
#include "ui/stage/vehicles/VehicleContents.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"

#include <algorithm>

static engine::Known<VehicleContents> known{"VehicleContents"};

void VehicleContents::fields(engine::Fields& f) {
  f.add<&VehicleContents::VehicleComponentList, &VehicleContents::VehicleScrollRect>(this);
}

void VehicleContents::loaded() {
  // Buying in one row redraws them all, since what a purchase changes may show in another row too.
  for (auto& row : VehicleComponentList) row->OnBought.add({this, &VehicleContents::Init});
}

void VehicleContents::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  auto& abilities = GameRoot::AdsAbilitySystem();
  abilities.followSpeed(disposable, [this](int factor) {
    factors_.speed = factor;
    Init();
  });
  abilities.followSaleSpeed(disposable, [this](float factor) {
    factors_.sale = factor;
    Init();
  });
  auto& vehicles = GameRoot::VehicleSystem();
  for (auto* isAuto : {&vehicles.IsTruckAutoProperty, &vehicles.IsDeliveryAutoProperty})
    isAuto->onChange(disposable, [this](bool) { Init(); });
  using Managers = ManagerCardSystem;
  for (int driver : {Managers::TruckManagerIdx, Managers::ForkLiftManagerIdx})
    Managers::withCard(Managers::GetGameTypeChangeManagerIdx(driver), disposable, [this](ManagerCardData& card) {
      card.LevelProperty.subscribe(disposable, [this](int) { Init(); });
    });
  scrollToOffer();
}
void VehicleContents::disabled() {
  // Without this, each reopening would add a second set of subscriptions to the old one.
  disposable.clear();
  UISystem::RemoveLocalizeRefresh(*this);
}

void VehicleContents::Init() {
  for (auto& row : VehicleComponentList) row->Init(factors_);
}

// A red dot has led here, and the list may begin with a whole page of what can't be any better.
void VehicleContents::scrollToOffer() {
  // Picks the first row whose offer can be bought right now. If there is none, the list isn't
  // moved.
  auto offer = std::ranges::find_if(VehicleComponentList,
                                    [](auto& row) { return VehicleSystem::OfferVehicle(row->VehicleType).canBuy(); });
  if (offer != VehicleComponentList.end()) object.above<PageManagerVehicle>()->beginAt((*offer)->object);
}

void VehicleContents::Focus(int row) {
  if (row < 0 || row >= int(VehicleComponentList.size())) return;
  // Opening the tab may already have scrolled to an offer. Waiting a tenth of a second lets the
  // row that was asked for have the last word. The index is checked before the wait and captured
  // by value.
  after(0.1, [this, row] {
    auto& wanted = *VehicleComponentList[size_t(row)];
    wanted.FocusEffect();
    VehicleScrollRect->scrollTo(wanted.object, 2);
  });
}
