/*
 * Shows one ad ability as a button on the HUD and follows its state. The values belong to
 * AdsAbilitySystem; loaded() subscribes to them, and ChangeState() turns a new state into a
 * visible button, a gauge or a slide out. isLeaving_ ties these together: it keeps the button
 * wanted during the slide, though the state is already Hide, and tells the delayed callback
 * whether the departure still holds.
 */
#include "shop/pages/HudAdsAbilityBarComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Slider.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "ui/hud/HudSign.hpp"
#include "ui/popups/Toasts.hpp"

#include <utility>

static engine::Known<HudAdsAbilityBarComponent> known{"HudAdsAbilityBarComponent"};

void HudAdsAbilityBarComponent::fields(engine::Fields& f) {
  using Bar = HudAdsAbilityBarComponent;
  // The base class adds its own fields first, so a layout can set those of PageButton as well.
  PageButton::fields(f);
  f.add<&Bar::type, &Bar::sliderReadyTime, &Bar::textActiveTime>(this);
}

AdAbilityValues& HudAdsAbilityBarComponent::offer() const {
  return GameRoot::AdsAbilitySystem().GetAbilityValues(type);
}

void HudAdsAbilityBarComponent::loaded() {
  PageButton::loaded();
  offer().State.onChange(offer_, [this](AdAbilityState now) { ChangeState(now); });
  // Sets the gauge for the state that is already there, without waiting for a change.
  showTimeToAnswer();
  offer().readyRemindTime.subscribe(offer_, [this](int seconds) {
    // Not every ability has a time to answer; showTime is then empty and must not be called.
    if (offer().showTime) sliderReadyTime->set(float(seconds), float(offer().showTime()));
  });
  offer().activeRemindTime.subscribe(offer_, [this](int seconds) { textActiveTime->SetTime(seconds); });
}

void HudAdsAbilityBarComponent::ChangeState(AdAbilityState state) {
  // Hiding is put off for a visible button so that it can slide out. One that is already inactive
  // has nothing to play and goes on to Refresh().
  if (state == AdAbilityState::Hide && object.activeSelf()) return leave();
  // If the ability comes back during the slide, clearing the flag makes the pending callback do
  // nothing, and the button slides in again.
  if (std::exchange(isLeaving_, false)) object.get<engine::Animator>()->play("Show");
  if (!object.activeSelf()) object.moveLast();  // a new one stands below the others
  showTimeToAnswer();
  Refresh();
}
void HudAdsAbilityBarComponent::showTimeToAnswer() {
  // The gauge belongs to the time in which the player may still accept, so it goes away once the
  // ability works.
  bool isOffered = offer().State == AdAbilityState::Show || offer().State == AdAbilityState::Wait;
  sliderReadyTime->object.setActive(isOffered && offer().showTime);
}

void HudAdsAbilityBarComponent::leave() {
  static constexpr float slide = 0.25f;
  isLeaving_ = true;
  object.get<engine::Animator>()->play("Hide");
  GameRoot::WaitTimeAndCallback(slide, {this, [this] {
                                          // Refresh() comes after the flag is cleared, because
                                          // isWanted() would otherwise still hold the button on
                                          // the HUD.
                                          if (std::exchange(isLeaving_, false)) Refresh();
                                        }});
}

// One that works already has nothing to offer.
void HudAdsAbilityBarComponent::open() {
  // The page opens in the Show state alone. In other states a tap tells how long the ability still
  // works, and with no time left it does nothing.
  if (offer().State == AdAbilityState::Show) return PageButton::open();
  int left = offer().activeRemindTime;
  if (left > 0) toastText(localized("str_works_for", ProjectUtility::GetTimeStringFormattingShort(left)));
}
