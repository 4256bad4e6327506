// Takes the taps from a thing while the VIP offers something there.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"

class ColliderEnable : public engine::Component {
public:
  void started() override;

private:
  engine::Subscriptions disposables_;
};
