/*
 * Signs the player in twice: with a provider, which counts as done once a profile is given, then
 * with the cloud, which answers `/signin` later. Login stores platform and profile in the
 * preferences, InitPlatformLogin reads them at the next start, and both end in SignInCloud.
 * platformToken ties an answer to the profile it was asked for; fUser, shared by all instances,
 * holds the cloud's user.
 */
#include "platform/QfPlatformLoginProp.hpp"

#include "engine/App.hpp"
#include "engine/platform/Preferences.hpp"
#include "game/GameRoot.hpp"
#include "platform/Encoding.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

#include <stdexcept>

static constexpr const char *LoginPlatformKey = "LoginPlatform", *profileKey = "LoginProfile", *userKey = "CloudUser";
static constexpr const char* provider = "Google";

static engine::Preferences& preferences() { return engine::App::current().preferences(); }

// The cloud knows the player until they sign out, the provider for longer.
void QfPlatformLoginProp::InitPlatformLogin() {
  // The stored user counts at once, before the cloud has confirmed it, and stays if the new
  // sign-in fails.
  if (std::string known = preferences().text(userKey); !known.empty()) fUser = CloudUser{known};
  std::string profile = preferences().text(profileKey);
  if (preferences().text(LoginPlatformKey) != provider || profile.empty()) return;
  signedInWith(profile);
  SignInCloud({});
}

void QfPlatformLoginProp::Login(LoginPlatformType loginType, const std::string& profile, Answer callback) {
  if (loginType != LoginPlatformType::Google || profile.empty()) return callback(nullptr);
  signedInWith(profile);
  preferences().set(LoginPlatformKey, provider);
  preferences().set(profileKey, profile);
  fUser.reset();
  SignInCloud(callback);
}

void QfPlatformLoginProp::signedInWith(const std::string& profile) {
  platformToken = profile;
  IsLogin = true;
  LoginPlatform = LoginPlatformType::Google;
}

void QfPlatformLoginProp::SignInCloud(Answer callback) {
  // The token is copied when asking. If B is chosen before A's answer arrives, that answer finds B
  // in platformToken and yields null.
  auto answered = [this, callback, token = platformToken](const engine::HttpAnswer& answer) {
    std::string id = textOf(contentOf(answer), "id");
    if (id.empty() || token != platformToken) return callback(nullptr);  // signed out meanwhile
    fUser = CloudUser{id};
    preferences().set(userKey, id);
    callback(&*fUser);
  };
  GameRoot::PluginSystem().Services->post("/signin", {{"provider", provider}, {"token", platformToken}},
                                          {this, answered});
}

void QfPlatformLoginProp::Logout() {
  fUser.reset();
  platformToken.clear();
  IsLogin = false;
  LoginPlatform = LoginPlatformType::None;
  // Platform and profile stay stored, so the next InitPlatformLogin signs in with them again.
  preferences().remove(userKey);
}

std::string QfPlatformLoginProp::GenerateRandomString(int length) {
  static constexpr const char* letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVXYZabcdefghijklmnopqrstuvwxyz-._";
  // Checked before the cast: -1 as size_t would be a huge length.
  if (length < 1) throw std::invalid_argument("Expected nonce to have positive length");
  return encoding::randomText(size_t(length), letters);
}
std::string QfPlatformLoginProp::GenerateSHA256NonceFromRawNonce(const std::string& rawNonce) {
  return encoding::sha256(rawNonce);
}
