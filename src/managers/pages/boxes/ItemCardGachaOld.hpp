// A card with a costume that flies to its place.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/ui/Widgets.hpp"
#include "managers/CostumeData.hpp"

class ItemCardGachaOld : public engine::Component {
public:
  engine::Ref<engine::Button> infoBtn;
  engine::Ref<engine::Object> fxObj;  // behind the better grades
  engine::Ref<engine::Object> eventBenefitObj, luxuryBenefitObj;
  CostumeData data;

  void SetFly(engine::Vec2 start, float duration, engine::Callback<> onComplete);  // from a place of the world
  void StopFly();
  void SetBenefit(bool active, int keyID);
  void OnClickInfo();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void update(float seconds) override;

private:
  engine::Vec2 from_;
  float flown_ = 1, duration_ = 0;  // 1: it has arrived
  engine::Callback<> onComplete_;
};
