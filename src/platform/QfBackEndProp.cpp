/*
 * Keeps the letter badge in step with the list of letters: a check refreshes both while the token
 * is alive, and signing out empties both.
 */
#include "platform/QfBackEndProp.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "game/GameRoot.hpp"

void QfBackEndProp::CheckPost(engine::Callback<> cbAction) {
  Login.IsAccessTokenAlive({this, [this, cbAction](bool isAlive) {
                              // Without a live token the old list and badge stay as they are.
                              if (!isAlive) return cbAction();
                              Post.AsyncPostListGet({this, [this, cbAction] {
                                                       updateBadge();
                                                       cbAction();
                                                     }});
                            }});
}

void QfBackEndProp::updateBadge() {
  GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::HavePost, !Post.postList.empty(), -1);
}

void QfBackEndProp::Logout() {
  Login.Logout();
  // Emptied first, since updateBadge() works the badge out from this list.
  Post.postList.clear();
  updateBadge();
}
