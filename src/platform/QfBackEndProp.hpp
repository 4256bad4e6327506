// The game server, which keeps the letters of signed-in players. Each cloud user gets an account there without asking.
#pragma once
#include "engine/Callback.hpp"
#include "platform/BackendLogin.hpp"
#include "platform/BackendPost.hpp"

class QfBackEndProp : public engine::Tracked {
public:
  BackendLogin Login;
  BackendPost Post;

  // Looks for letters and sets their badge. `cbAction` runs in any case; the letters are in Post.postList.
  void CheckPost(engine::Callback<> cbAction);
  void updateBadge();
  void Logout();  // the letters go with their owner
};
