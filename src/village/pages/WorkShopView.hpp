// A part of the workshop's page. It fills itself when it is shown, when one of the values that it follows changes, and
// when the language does.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "framework/UISystem.hpp"

class AdsButton;
class WorkSpaceData;
class WorkSpaceSystem;

class WorkShopView : public engine::Component, public ILocalizeRefresh {
public:
  void enabled() override;
  void disabled() override;

protected:
  virtual void follow() = 0;  // tells `follow` which values it shows
  template <class T>
  void follow(engine::Property<T>& value) {
    value.onChange(disposables, [this](const T&) { RefreshText(); });
  }
  static WorkSpaceSystem& system();
  static void showAdSkip(AdsButton& button);  // how much time it takes off what is being built
  engine::Subscriptions disposables;          // while it is shown
};
