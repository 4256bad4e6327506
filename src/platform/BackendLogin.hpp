// The account on the game server. Its id is the cloud user's, its password one that all accounts share: the setting
// `account_password`.
#pragma once
#include "engine/Callback.hpp"

#include <string>

class BackendLogin : public engine::Tracked {
public:
  // Makes the account at the first time. `cbAction` runs only when it went well.
  void AsyncCustomLogin(const std::string& id, engine::Callback<> cbAction);
  bool IsLogin() const { return !token_.empty(); }
  // A token that has run out is renewed, and the player is told what else is wrong.
  void IsAccessTokenAlive(engine::Callback<bool> answer);
  void Logout() { id_ = token_ = ""; }
  const std::string& id() const { return id_; }
  const std::string& token() const { return token_; }

private:
  void send(const char* request, engine::Callback<int> refused, engine::Callback<> cbAction);

  std::string id_, token_;
};
