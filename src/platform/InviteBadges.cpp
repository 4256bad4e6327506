// The badge of the invitations: gems wait, or the player has never invited anyone.
#include "badges/BadgeRule.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"

static bool isInviteWorthwhile(int) {
  using Keys = Config::RecordCountKeys;
  auto& user = GameRoot::UserData();
  return user.GetRecordCount(Keys::InviteCount) == 0 || user.GetRecordCount(Keys::InviteBonusGem) > 0;
}
static BadgeRule invite{GameNotificationSystem::Invite, BadgeRule::Calls, isInviteWorthwhile};
