// Friends who began to play through this player's link, and the friend through whose link this player began.
#include "engine/Values.hpp"
#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

#include <algorithm>

static const std::string valueKey = "deep_link_value=";

std::string PluginSystem::AttributionInviteUrl() const {
  return serviceSetting("invite_link") + "?" + valueKey + AttributionId();
}

void PluginSystem::OnDeepLink(const std::string& link) {
  const std::string& ours = serviceSetting("invite_link");
  size_t at = link.find(valueKey);
  // Every link starts with an empty text, so without the setting any link at all would pass; hence
  // the check for empty.
  if (ours.empty() || !link.starts_with(ours) || at == link.npos) return;
  std::string inviter = link.substr(at + valueKey.size());
  // Cuts off what follows the id: "abc&x=1" leaves "abc". Without such a sign min() turns npos
  // into the full length.
  inviter.resize(std::min(inviter.find_first_of("&#"), inviter.size()));
  if (!inviter.empty() && inviter != AttributionId()) inviters_.push_back(inviter);
}

// One report closes the gate until the next stage; what waits together is sent together.
void PluginSystem::postInvites() {
  if (!WaitUserData) return;
  // The list is emptied before anything is sent, so no entry goes out twice, and the loop does not
  // look at the gate again between two reports.
  for (auto& inviter : std::exchange(inviters_, {})) PostInviteFriend(inviter);
}

void PluginSystem::PostInviteFriend(const std::string& user_id) {
  auto answered = [this, user_id](const engine::HttpAnswer& answer) {
    if (answer.ok()) QfAnalyticsProp::AllEvent("invited_user", {{"invite_user", user_id}});
    // A failed report closes the gate as well, and its inviter is not queued again.
    WaitUserData = false;
  };
  Services->post("/InviteFriendBarkmoor", {{"user_id", user_id}, {"friend_user_id", AttributionId()}},
                 {this, answered});
}

void PluginSystem::GetFriendCount(engine::Callback<> callBack) {
  auto answered = [callBack](const engine::HttpAnswer& answer) {
    static constexpr auto key = Config::RecordKeys::FriendCount;
    auto& user = GameRoot::UserData();
    int count = 0, known = user.GetRecordValue(key);
    if (answer.status != 200 || !engine::read(answer.body, count) || count == known) return;
    // The record does not fall: with 5 known, an answer of 3 leaves 5.
    user.SetRecordValue(key, std::max(known, count));
    callBack();
  };
  Services->post("/GetFriendsCountBarkmoor", {{"user_id", AttributionId()}}, {this, answered});
}
