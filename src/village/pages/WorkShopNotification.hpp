// On the workshop's button in the HUD: the time that is left of what is being built.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"

class WorkShopNotification : public engine::Component {
public:
  void loaded() override;

private:
  void refresh();
  engine::Subscriptions disposable;
};
