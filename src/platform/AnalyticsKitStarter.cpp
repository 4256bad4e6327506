/*
 * Logs a warning at start when a key for analytics is set; without a key it does nothing at all.
 */
#include "platform/AnalyticsKitStarter.hpp"

#include "engine/Fields.hpp"
#include "engine/Log.hpp"
#include "platform/ServiceSettings.hpp"

static engine::Known<AnalyticsKitStarter> known{"AnalyticsKitStarter"};

void AnalyticsKitStarter::started() {
  if (serviceSetting("analytics_api_key").empty()) return;
  engine::log::warning("There is a key for usage and crash reports, but this game has no kit that sends them");
}
