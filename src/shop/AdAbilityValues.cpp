/*
 * Runs one offer as a clock that is stepped once a second. Update counts Hide down to Show, and
 * Show or Active down to Hide. Wait has no branch here, so it lasts until a call from outside ends
 * it.
 */
#include "shop/AdAbilityValues.hpp"

template <class Function>
static auto call(const Function& function) {
  // An unset function yields the zero value of its result, so a missing activeTime means 0 seconds
  // and Active ends at once.
  return function ? function() : decltype(function())();
}

void AdAbilityValues::Hide() {
  ReadyShow = false;
  untilShow_ = coolTime();
  call(OnResetValue);
  State = AdAbilityState::Hide;
}

void AdAbilityValues::Show() {
  readyRemindTime = call(showTime);
  State = AdAbilityState::Show;
}

void AdAbilityValues::Active() {
  activeRemindTime = call(activeTime);
  State = AdAbilityState::Active;
  call(OnActiveValue);
  if (activeRemindTime < 1) Hide();
}

void AdAbilityValues::Update() {
  if (State == AdAbilityState::Hide) stepToShow();
  if (State == AdAbilityState::Active) {
    activeRemindTime = activeRemindTime - 1;
    if (activeRemindTime < 1) Hide();
  }
  if (State == AdAbilityState::Show && showTime) {
    readyRemindTime = readyRemindTime - 1;
    if (readyRemindTime > 0) return;
    Hide();
    call(OnTimeOutHide);
  }
}

void AdAbilityValues::stepToShow() {
  ReadyShow = !isWanted || isWanted();
  if (!ReadyShow) {
    untilShow_ = coolTime();
  } else if (untilShow_ > 0) {
    // With a wait of 60 and BeforeTime 12 this fires on the 48th step. The default -1 can't match,
    // as the count stops at 0.
    if (--untilShow_ == BeforeTime) call(OnBeforeShow);
  } else if (!CheckShowCondition || CheckShowCondition()) {
    Show();
  }
}
