/*
 * Starts and drives the services around the game. Init or InitMax starts the rewarded ads, and
 * Update then has to run in each frame, because it both moves the ads on and posts invitations.
 * StartAttribution gets events flowing first and only then hands on the link with which the game
 * was started.
 */
#include "platform/PluginSystem.hpp"

#include "engine/App.hpp"
#include "engine/platform/Desktop.hpp"
#include "engine/platform/Preferences.hpp"
#include "framework/Config.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/AttributionKit.hpp"
#include "platform/Encoding.hpp"
#include "platform/QfBackEndProp.hpp"
#include "platform/QfCloudDataProp.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/Services.hpp"

PluginSystem::PluginSystem()
    : Services(std::make_unique<::Services>()),
      LoginProp(std::make_unique<QfPlatformLoginProp>()),
      DataProp(std::make_unique<QfCloudDataProp>()),
      BackEndProp(std::make_unique<QfBackEndProp>()) {}
// Defined here because the header only declares the wrappers' classes, and unique_ptr needs them
// complete to delete them.
PluginSystem::~PluginSystem() = default;

void PluginSystem::Init() { InitMax({}); }

void PluginSystem::InitMax(std::function<void()> InitAction) {
  // The flag goes up with the first call; a later call skips the ads but still runs its own
  // InitAction.
  if (!std::exchange(initMax_, true)) ADProp.InitializeRewardedAds();
  if (InitAction) InitAction();
}

void PluginSystem::Update(float seconds) {
  ADProp.Update(seconds);
  postInvites();
}

void PluginSystem::RecordLogin() {
  auto& user = GameRoot::UserData();
  if (QfPlatformLoginProp::fUser && user.GetRecordValue(Config::RecordKeys::HasLogined) < 1)
    user.SetRecordValue(Config::RecordKeys::HasLogined, 1);
}

void PluginSystem::StartReview() { engine::openAddress(serviceSetting("store_page")); }

// --- attribution ---

void PluginSystem::StartAttribution() {
  if (AttributionKit::instance)
    AttributionKit::instance->begin(AttributionId());
  else
    AttributionOnRequestResponse(200);
  // Emptied as it is handed on, so a second call passes an empty link and not the same invitation
  // again.
  OnDeepLink(std::exchange(startLink, ""));
}

void PluginSystem::AttributionOnRequestResponse(int status) {
  if (status != 200) return;
  IsInitAttribution = true;
  QfAnalyticsProp::AttributionSendReadyLog();
}

std::string PluginSystem::AttributionId() const {
  auto& preferences = engine::App::current().preferences();
  // Stored at once, so later calls return the same id.
  if (!preferences.has("AttributionId")) preferences.set("AttributionId", encoding::randomId());
  return preferences.text("AttributionId");
}
