#include "shop/pages/HudAdsAbilityBarComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Slider.hpp"
#include "game/GameRoot.hpp"
#include "ui/common/HudSign.hpp"

static engine::Known<HudAdsAbilityBarComponent> known{"HudAdsAbilityBarComponent"};

void HudAdsAbilityBarComponent::fields(engine::Fields& f) {
  using Bar = HudAdsAbilityBarComponent;
  PageButton::fields(f);
  f.add<&Bar::type, &Bar::sliderReadyTime, &Bar::textActiveTime>(this);
}

AdAbilityValues& HudAdsAbilityBarComponent::offer() const {
  return GameRoot::AdsAbilitySystem().GetAbilityValues(type);
}

void HudAdsAbilityBarComponent::loaded() {
  PageButton::loaded();
  offer().State.subscribe(offer_, [this](AdAbilityState now) { ChangeState(now); });
  offer().readyRemindTime.subscribe(offer_, [this](int seconds) {
    if (offer().showTime) sliderReadyTime->set(float(seconds), float(offer().showTime()));
  });
  offer().activeRemindTime.subscribe(offer_, [this](int seconds) { textActiveTime->SetTime(seconds); });
}

void HudAdsAbilityBarComponent::ChangeState(AdAbilityState state) {
  bool isOffered = state == AdAbilityState::Show || state == AdAbilityState::Wait;
  sliderReadyTime->object.setActive(isOffered && offer().showTime);
  Refresh();
}

// One that works already has nothing to offer.
void HudAdsAbilityBarComponent::open() {
  if (offer().State == AdAbilityState::Show) PageButton::open();
}
