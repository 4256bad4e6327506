// What all outfits of the player bring together, machine by machine.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/widgets/Rows.hpp"

// One machine.
class FacilityInfo : public engine::Component {
public:
  engine::Ref<engine::Image> machine;
  engine::Ref<engine::Text> buff1, buff2;  // income and speed

  void fields(engine::Fields& f) override;
};

class PopupCostumeInfo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupCostumeInfo"};

  engine::Ref<engine::Object> scrollRect, emptyList;
  engine::Ref<FacilityInfo> facilities;  // the first row

  void Set();
  void RefreshText() override { Set(); }

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<FacilityInfo> rows_;
};
