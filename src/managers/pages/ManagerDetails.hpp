// What a popup says about one manager: he himself, his work, what he is worth now and at the next level, and the button
// that opens his card or raises his level. Whatever is missing for that can be had for gems.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

class ProgressText;

class ManagerDetails : public engine::Component {
public:
  struct TextStat {  // one value
    engine::Ref<engine::Object> root, nextObj;
    engine::Ref<engine::Text> origin, next;
    void fields(engine::Fields& f);
  };

  engine::Ref<engine::Animator> Stand;  // he breathes there, and hops when his level rises
  engine::Ref<engine::Image> Figure, imgBg, imgFacilityIcon, CardGradeImg;
  engine::Ref<engine::Text> textGrade, textLevel, textFacilityName, progressManager;
  engine::Ref<engine::Slider> sliderManager;
  std::vector<TextStat> textStats;
  engine::Ref<ProgressText> progressBizCost;
  engine::Ref<engine::Object> Training, maxObj;
  engine::Ref<engine::Button> btnOpen, btnUpgrade;
  engine::Hook<> OnChange;  // he has been trained, or cards were bought

  void Set(int managerIdx);
  int manager() const { return managerIdx_; }
  int place_log = 0;  // 1: a machine has sent the player here

  void OnClickUpgrade();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showNextStep();
  void offerMissing();
  int managerIdx_ = 0;
  engine::Subscriptions income_;
};
