/*
 * Invites a friend through the share popup and rewards the player. After a successful share,
 * shared pays a bonus if one is due, counts the invite, saves, updates the badges and reports the
 * event; then the caller's actions run. Two record counts steer the bonus: InviteCount and
 * InviteBonusGem.
 */
#include "badges/GameNotificationSystem.hpp"
#include "economy/RewardEffects.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/pages/PopupInvite.hpp"
#include "platform/pages/PopupShare.hpp"
#include "platform/PluginSystem.hpp"

using Counts = Config::RecordCountKeys;

// Pays when a bonus is waiting or no invite has been counted yet. If both hold, the waiting bonus
// is used up and only one payment is made. With 0 waiting and 3 invites counted, nothing is paid.
static bool takeBonus() {
  auto& user = GameRoot::UserData();
  bool isDue = user.GetRecordCount(Counts::InviteBonusGem) >= 1;
  if (!isDue && user.GetRecordCount(Counts::InviteCount) > 0) return false;
  if (isDue) user.AddRecordCount(Counts::InviteBonusGem, -1);
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Cash,
                                  DefineExtention::whole("invite_button_gem"));
  return true;
}

static void shared(bool placeSetting) {
  auto& user = GameRoot::UserData();
  // Must come before the count below: with InviteCount already at 1, the first invite would look
  // like a later one and go unpaid.
  bool isPaid = takeBonus();
  user.AddRecordCount(Counts::InviteCount, 1);
  // Saved after both counts have changed, so the save holds them together.
  user.Save(false);
  auto& badges = GameRoot::GameNotification();
  badges.UpdateNotification(GameNotificationSystem::Invite);
  badges.ChangeOnceNotification(GameNotificationSystem::InviteDaily, false, -1);
  QfAnalyticsProp::AllEvent("m_invite", {{"main_stage", mainStage().StageIdx},
                                         {"stage", currentStage().StageIdx},
                                         {"type", int(isPaid)},
                                         {"place", placeSetting ? "setting" : "popup"},
                                         {"count", user.GetRecordCount(Counts::InviteCount)},
                                         {"section", ProjectUtility::GetSeasonalSection()}});
}

void ProjectUtility::FriendInvite(engine::Callback<> successAction, engine::Callback<> endAction, bool placeSetting) {
  PopupShare::Share({localized("str_friends_invite_title"), localized("str_friends_invite_hashtag"),
                     GameRoot::PluginSystem().AttributionInviteUrl()},
                    {&GameRoot::PluginSystem(), [=](bool isShared) {
                       if (isShared) {
                         shared(placeSetting);
                         successAction();
                       }
                       // Runs whether or not anything was shared, and after successAction.
                       endAction();
                     }});
}
