/*
 * Signs in to the game server and keeps the token that later requests carry. A login refused with
 * 401 leads to a signup under the same id, and a token that the server no longer accepts starts a
 * new login.
 */
#include "platform/BackendLogin.hpp"

#include "game/GameRoot.hpp"
#include "platform/BackendErrors.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

using engine::HttpAnswer;

static constexpr int unknownAccount = 401;

void BackendLogin::send(const char* request, engine::Callback<int> refused, engine::Callback<> cbAction) {
  auto answered = [this, refused, cbAction, id = id_](const HttpAnswer& answer) {
    if (id != id_) return;  // somebody else has signed in
    token_ = textOf(contentOf(answer), "token");
    // An answer without a token also drops the old one, so IsLogin() turns false.
    token_.empty() ? refused(answer.status) : cbAction();
  };
  GameRoot::PluginSystem().Services->post(request, {{"id", id_}, {"password", serviceSetting("account_password")}},
                                          {this, answered});
}

void BackendLogin::AsyncCustomLogin(const std::string& id, engine::Callback<> cbAction) {
  id_ = id;
  send("/login",
       {this,
        [this, cbAction](int status) {
          // The signup gets an empty handler for refusals, so a second 401 starts no loop.
          if (status == unknownAccount) send("/signup", {}, cbAction);
        }},
       cbAction);
}

void BackendLogin::IsAccessTokenAlive(engine::Callback<bool> answer) {
  if (!IsLogin()) return answer(false);
  auto answered = [this, answer](const HttpAnswer& result) {
    if (BackendReturnObjectExtention::ErrorChecker(result)) AsyncCustomLogin(std::string(id_), {});
    // This does not wait for the new login that may just have begun.
    answer(contentOf(result).is_object());
  };
  GameRoot::PluginSystem().Services->post("/token", {{"token", token_}}, {this, answered});
}
