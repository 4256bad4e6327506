// What developers may do to the services: make them fail, send letters and bring friends.
#include "engine/driver/Commands.hpp"
#include "game/GameRoot.hpp"
#include "platform/Encoding.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

using engine::Command;
using engine::CommandError;
using engine::Words;

namespace {

// Each form replaces the whole mood, so nothing adds up: `off` after `delay 2` drops the two
// seconds. The mood is static, and Services reads its delay when a request is made, so answers
// already waiting keep their time.
Command service{
    "service", "normal; off; delay SECONDS; status CODE [ERRORCODE]; silent; garbage", [](const Words& words) {
      // An unknown word throws before anything is assigned, so the mood stays as it was.
      const std::string& kind = words.text(0);
      if (kind == "normal")
        LocalServices::mood = {};
      else if (kind == "off")
        LocalServices::mood = {ServiceMood::Off};
      else if (kind == "silent")
        LocalServices::mood = {ServiceMood::Silent};
      else if (kind == "garbage")
        LocalServices::mood = {ServiceMood::Garbage};
      else if (kind == "delay")
        LocalServices::mood = {ServiceMood::Normal, words.time(1)};
      else if (kind == "status")
        LocalServices::mood = {ServiceMood::Failing, 0, words.whole(1), words.size() > 2 ? words.text(2) : ""};
      else
        throw CommandError("services cannot be '" + kind + "'");
    }};

// The letter goes straight to LocalServices, not as a request through Services. CHART may be left
// out and is then empty.
Command letter{"letter", "TEXT TYPE INDEX COUNT [CHART]", [](const Words& words) {
                 LocalServices().sendLetter(words.text(0), {words.whole(1), words.whole(2), words.whole(3),
                                                            words.size() > 4 ? words.text(4) : ""});
               }};

// As a friend's game would report it.
Command friend_{"friend", "", [](const Words&) {
                  // This report goes through Services, so a delay set by `service` applies to it
                  // when the server is local. Each call makes up a new friend id, and the empty
                  // callback ignores the answer.
                  auto& plugins = GameRoot::PluginSystem();
                  plugins.Services->post(
                      "/InviteFriendBarkmoor",
                      {{"user_id", plugins.AttributionId()}, {"friend_user_id", encoding::randomId()}}, {});
                }};

Command link{"link", "URL", [](const Words& words) { GameRoot::PluginSystem().OnDeepLink(words.text(0)); }};

}  // namespace
