// One offer of the stage that an ad pays for. It waits until it is due, is shown for a while, rests while the player
// reads it, and works for a while once it was taken. Then it waits anew. AdsAbilitySystem says what each of them is.
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <functional>

enum class AdAbilityState { Hide, Show, Active, Wait };  // Wait: the player is reading it

class AdAbilityValues {
public:
  engine::Property<AdAbilityState> State;
  BigInteger Value, Value2;                // what it gives
  engine::Property<int> readyRemindTime;   // seconds that it is still offered
  engine::Property<int> activeRemindTime;  // and that it still works
  bool ReadyShow = false;                  // nothing is in its way: it comes when its time is up

  // --- what makes it this offer: seconds, and what happens ---
  std::function<int()> coolTime, showTime, activeTime;  // without: shown until it is answered; gives something at once
  int BeforeTime = -1;                                  // so long before it is shown...
  std::function<void()> OnBeforeShow;                   // ...this happens
  std::function<bool()> isWanted;                       // at present; its time begins anew with each no
  std::function<bool()> CheckShowCondition;             // asked once it is due
  std::function<void()> OnResetValue;                   // draws what it will give
  std::function<void()> OnActiveValue;                  // gives it
  std::function<void()> OnTimeOutHide;                  // nobody has taken it

  void Update();  // every second
  void Hide();
  void Show();
  void Wait() { State = AdAbilityState::Wait; }
  void Active();

  int secondsToCome() const { return untilShow_; }

private:
  void stepToShow();
  int untilShow_ = 0;
};
