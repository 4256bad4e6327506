// The village's map: it knows its areas, sets the camera and lets time pass for those that are being cleared. What
// stands in an area looks after itself.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"
#include "framework/ScreenQueue.hpp"

#include <vector>

class InGameVillageArea;

class InGameLumberVillage : public engine::Component {
public:
  std::vector<engine::Ref<InGameVillageArea>> areaList;  // in the order of the file
  float camOrthographicSize = 5, camMaxOrthographicSize = 5;
  engine::Vec2 cameraMin{-5, -10}, cameraMax{5, 10};

  void Set();                                        // it has been loaded
  static void Focus(const engine::Object& what);     // moves the view to what a panel is about to show
  static inline engine::Hook<ScreenQueue&> Entered;  // filled by the pages, which queue what is due

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void setCamera();
  engine::Routine passTime();
  void watchForArea();
  void markForTutorials();

  ScreenQueue waiting_;
  engine::Subscriptions tutorialDispose;
};
