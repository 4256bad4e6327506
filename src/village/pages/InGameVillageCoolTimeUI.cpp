/*
 * Turns one number, a house's gauge, into what floats above that house. Set ties the gauge to a
 * house; from then on its changes arrive in SetGaugeFill, which moves the ring and decides whether
 * a tap collects or only explains.
 */
#include "village/pages/InGameVillageCoolTimeUI.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/QfUtility.hpp"
#include "ui/popups/Toasts.hpp"
#include "village/InGameVillageHouse.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static engine::Known<InGameVillageCoolTimeUI> known{"InGameVillageCoolTimeUI"};

void InGameVillageCoolTimeUI::fields(engine::Fields& f) {
  using L = InGameVillageCoolTimeUI;
  InGameFloatingUI::fields(f);
  f.add<&L::getBtn, &L::timeGauge, &L::rewardRoot, &L::coinText>(this);
}

void InGameVillageCoolTimeUI::Set(InGameVillageHouse& house) {
  // Must come before the subscription below, since SetGaugeFill reads house_.
  house_ = &house;
  Init(*house.coinUITrans);
  getBtn->onClick.add({&house, &InGameVillageHouse::OnClickGet});
  getBtn->onRefused.add({&house, [] { toast("str_village_rent_soon"); }});
  house.gauge.subscribe(disposables_, [this](float fill) { SetGaugeFill(fill); });
}

void InGameVillageCoolTimeUI::SetGaugeFill(float fill) {
  // At 0.99 a tap is still refused with a toast; from 1 on it collects.
  bool isFull = fill >= 1;
  timeGauge->amount = fill;
  getBtn->setInteractable(isFull);
  rewardRoot->setActive(isFull);
  auto* house = VillageSystem::GetHouseData(house_->houseIndex);
  if (isFull && house) coinText->setText(QfUtility::CalculateMoneyToShortString(house->reward));
}
