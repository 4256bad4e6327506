// The VIP: he walks from his car to the sawmill, waits there with his offer, and goes back happy or sad. A tap on him
// opens the offer.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "production/InGameUnit.hpp"

class InGamePath;

class InGameManagerVip : public InGameUnit {
public:
  engine::Ref<InGamePath> roadPath;
  engine::Ref<engine::Object> emojiRoot, emojiHappy, emojiSad;

  static inline engine::Hook<> Clicked;  // a page shows the offer

  void StarWalking();
  void Arrive();  // he waits there already
  void EndWalking(bool happy);
  void OnClickVip();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;

private:
  bool reverse = false;  // on his way back
  float deltaTime = 0;   // seconds along the path
  bool clickable = false;
  engine::Subscriptions offer_;
};
