// The place where reports of usage and crashes begin, once the makers have a key for them (analytics_api_key) and a kit
// that sends them. The shipped game has neither.
#pragma once
#include "engine/Component.hpp"

class AnalyticsKitStarter : public engine::Component {
public:
  void started() override;
};
