// The services around the game: ads, analytics, sign-in, the cloud, letters, invitations, notifications. Each wrapper
// asks through Services.
#pragma once
#include "engine/Callback.hpp"
#include "platform/LocalNotification.hpp"
#include "platform/QfMaxProp.hpp"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class QfBackEndProp;
class QfCloudDataProp;
class QfPlatformLoginProp;
class Services;

class PluginSystem : public engine::Tracked {
public:
  QfMaxProp ADProp;

  PluginSystem();
  ~PluginSystem();

  const std::unique_ptr<::Services> Services;
  const std::unique_ptr<QfPlatformLoginProp> LoginProp;
  const std::unique_ptr<QfCloudDataProp> DataProp;
  const std::unique_ptr<QfBackEndProp> BackEndProp;

  void Init();
  // Starts the kits, the first time only; `InitAction` runs when they are up.
  void InitMax(std::function<void()> InitAction);
  void Update(float seconds);
  void ShowAppOpenAdIfAvailable() {}

  void RecordLogin();  // players who come back signed in have had the gems for it
  void StartReview();  // there is no review inside the game here: opens the store's page

  // --- attribution: by which the makers learn who came through whom ---
  void StartAttribution();         // once the player's folder is known to be writable
  bool IsInitAttribution = false;  // it takes events; until then they wait
  void AttributionOnRequestResponse(int status);
  std::string AttributionId() const;  // of this installation; made at the first use

  // --- invitations: Invitations.cpp ---
  static inline std::string startLink;  // with which the game was started
  std::string AttributionInviteUrl() const;
  void OnDeepLink(const std::string& link);          // the player came through a friend's link
  void GetFriendCount(engine::Callback<> callBack);  // runs only when the count has changed
  void OpenInvites() { WaitUserData = true; }        // the player's records are there
  bool WaitUserData = false;

  // --- reminders: Reminders.cpp ---
  bool IsInitLocalPush() const;          // the player has said whether to send any
  void SetInitLocalPush(int isAgree);    // 1: yes, -1: no
  void OnApplicationPause(bool paused);  // plans them for the time away
  LocalNotification Notifications;

private:
  void postInvites();
  void PostInviteFriend(const std::string& user_id);

  bool initMax_ = false;
  std::vector<std::string> inviters_;  // who are to be told of this player
};
