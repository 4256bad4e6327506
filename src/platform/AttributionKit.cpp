/*
 * Posts the id of this installation to /attribution and hands the status of the answer to
 * PluginSystem, whether the request went well or not.
 */
#include "platform/AttributionKit.hpp"

#include "engine/Fields.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

static engine::Known<AttributionKit> known{"AttributionKit"};

void AttributionKit::begin(const std::string& id) {
  auto answered = [](const engine::HttpAnswer& answer) {
    GameRoot::PluginSystem().AttributionOnRequestResponse(answer.status);
  };
  GameRoot::PluginSystem().Services->post("/attribution", {{"id", id}}, {this, answered});
}
