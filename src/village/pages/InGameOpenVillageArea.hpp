// Over an area that isn't open: a plus that uncovers its price, and once it is bought how long the cats still work.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameVillageArea;
class PurchaseButton;

class InGameOpenVillageArea : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameOpenVillageArea", true, 18};

  engine::Ref<engine::Object> unlockRoot, priceRoot, progressRoot;
  engine::Ref<engine::Button> unlockBtn;
  engine::Ref<PurchaseButton> priceBtn;
  engine::Ref<engine::Slider> progressSlider;
  engine::Ref<engine::Text> progressText;

  void Set(const InGameVillageArea& area);
  void OnClickUnLock();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void refresh();
  void SetProgress();
  void pointFromTutorial();
  engine::Routine closeWithNextTouch();

  int areaIndex_ = 0;
  engine::Subscriptions disposables, remaining_;
};
