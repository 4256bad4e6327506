/*
 * Keeps red dots in step with the badges of the notification system. The components look up their
 * badges, subscribe to them and switch redDot on each change. The subscriptions are held in
 * disposables_, and clearing that ends the following. While the game isn't running, loaded does
 * nothing, as there are no badges to ask.
 */
#include "ui/widgets/GameNotificationRegister.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "game/GameRoot.hpp"

#include <algorithm>

static engine::Known<GameNotificationRegister> knownOne{"GameNotificationRegister"};
static engine::Known<GameNotificationMultiRegister> knownMulti{"GameNotificationMultiRegister"};
static engine::Known<GameNotificationIgnoreRegister> knownIgnore{"GameNotificationIgnoreRegister"};

void GameNotificationRegister::fields(engine::Fields& f) {
  f.add<&GameNotificationRegister::category, &GameNotificationRegister::targetIdx,
        &GameNotificationRegister::targetSubIdx, &GameNotificationRegister::reverse,
        &GameNotificationRegister::anyCheckInCategory, &GameNotificationRegister::redDot,
        &GameNotificationRegister::reddotCount>(this);
}
void GameNotificationRegister::loaded() {
  if (GameRoot::isRunning()) Init(targetIdx, targetSubIdx);
}

void GameNotificationRegister::Init(int target, int subTarget) {
  targetIdx = target;
  targetSubIdx = subTarget;
  // A cell that is used again would otherwise keep following its former badge, and both would
  // switch the same dot.
  disposables_.clear();
  // Here neither the targets nor reddotCount play a part: no number is followed for a whole
  // category.
  if (anyCheckInCategory) return followAll();
  auto& badge = GameRoot::GameNotification().GetData(category, target, subTarget);
  // With reverse the dot shows while the badge is off: on = false gives false != true, so it is
  // active.
  badge.on.subscribe(disposables_, [this](bool on) { redDot->setActive(on != reverse); });
  if (reddotCount)
    badge.onCount.subscribe(disposables_, [this](int count) { reddotCount->setText(std::to_string(count)); });
}

void GameNotificationRegister::followAll() {
  // The list is taken once and copied into show, so each change of one badge looks at all of them
  // again. One going off leaves the dot while another is on.
  auto badges = GameRoot::GameNotification().GetAll(category);
  auto show = [this, badges](bool) {
    bool isAnyOn = std::ranges::any_of(badges, [](auto* badge) { return badge->on.get(); });
    redDot->setActive(isAnyOn != reverse);
  };
  for (auto* badge : badges) badge->on.onChange(disposables_, show);
  // onChange reports only later changes, so the first state is set by hand. The argument is
  // ignored.
  show(true);
}

void GameNotificationRegister::RemoveRegist() {
  disposables_.clear();
  targetIdx = targetSubIdx = -1;
  // Hidden whatever reverse says, since no badge is followed any more.
  redDot->setActive(false);
}

void GameNotificationMultiRegister::fields(engine::Fields& f) {
  f.add<&GameNotificationMultiRegister::listNoti, &GameNotificationMultiRegister::redDot>(this);
}
void GameNotificationMultiRegister::loaded() {
  if (!GameRoot::isRunning()) return;
  for (auto category : listNoti)
    GameRoot::GameNotification().GetData(category).on.onChange(disposables_, [this](bool) { UpdateActive(); });
  // Sets the first state, as onChange above doesn't.
  UpdateActive();
}
void GameNotificationMultiRegister::UpdateActive() {
  auto isOn = [](auto category) { return GameRoot::GameNotification().GetData(category).on.get(); };
  // An empty listNoti gives false, so the dot is hidden.
  redDot->setActive(std::any_of(listNoti.begin(), listNoti.end(), isOn));
}

void GameNotificationIgnoreRegister::fields(engine::Fields& f) {
  f.add<&GameNotificationIgnoreRegister::notiData, &GameNotificationIgnoreRegister::ignoreData,
        &GameNotificationIgnoreRegister::redDot>(this);
}
void GameNotificationIgnoreRegister::loaded() {
  if (!GameRoot::isRunning()) return;
  auto& badges = GameRoot::GameNotification();
  // Either badge may change, so both share this one check: on and not ignored shows the dot, on
  // and ignored hides it. The badges are held by reference and must outlive the subscriptions.
  auto show = [this, &badge = badges.GetData(notiData), &ignored = badges.GetData(ignoreData)](bool) {
    redDot->setActive(badge.on && !ignored.on);
  };
  for (auto category : {notiData, ignoreData}) badges.GetData(category).on.subscribe(disposables_, show);
}
