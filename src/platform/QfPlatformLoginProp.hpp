// Who plays. A provider knows the profiles of this player; the chosen one signs in to the cloud, whose user names the
// copy of the save and the mailbox. The next start signs in again without asking.
#pragma once
#include "engine/Callback.hpp"

#include <optional>
#include <string>

struct CloudUser {
  std::string UserId;
  bool operator==(const CloudUser&) const = default;
};

class QfPlatformLoginProp : public engine::Tracked {
public:
  enum class LoginPlatformType { None, Google, Facebook, Apple };
  using Answer = engine::Callback<const CloudUser*>;  // null: nobody signed in

  bool IsLogin = false;  // the provider has answered; the cloud may still be asked
  LoginPlatformType LoginPlatform = LoginPlatformType::None;
  static inline std::optional<CloudUser> fUser;

  QfPlatformLoginProp() { fUser.reset(); }
  void InitPlatformLogin();
  // With the id of a profile that the player has chosen.
  void Login(LoginPlatformType loginType, const std::string& profile, Answer callback);
  void Logout();  // for this run

  // For providers that want proof that an answer belongs to the question.
  static std::string GenerateRandomString(int length);
  static std::string GenerateSHA256NonceFromRawNonce(const std::string& rawNonce);

private:
  void signedInWith(const std::string& profile);
  void SignInCloud(Answer callback);

  std::string platformToken;
};
