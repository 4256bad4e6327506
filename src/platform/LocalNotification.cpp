/*
 * Keeps messages with the time at which they are due. ring() has to be called repeatedly; it shows
 * what is due and marks it, so no message rings twice. Rung and cleared ones stay in the list
 * until forget().
 */
#include "platform/LocalNotification.hpp"

#include "engine/App.hpp"
#include "engine/platform/Notification.hpp"
#include "framework/TimeSystem.hpp"

void LocalNotification::CallNotification(int pushID, double remainTime, std::string title, std::string context) {
  planned_.push_back({.kind = pushID,
                      .seconds = remainTime,
                      .title = std::move(title),
                      .text = std::move(context),
                      .due = TimeSystem::GetCurTime().plusSeconds(remainTime)});
}
void LocalNotification::AllClearNotification() {
  for (auto& one : planned_) one.isWaiting = false;
}

void LocalNotification::ring() {
  GameTime now = TimeSystem::GetCurTime();
  for (auto& one : planned_) {
    if (!one.isWaiting || now < one.due) continue;
    one.isWaiting = false;
    one.hasRung = true;
    // A headless run shows nothing, yet the message counts as rung.
    if (!engine::App::current().options().headless) engine::showNotification(one.title, one.text);
  }
}
