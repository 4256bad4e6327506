// A hint that appears above something and goes away at the next touch: InfoBubble in the kit, a direct part of a page's
// Body.
//
//   Info->Set(localized("str_cloth_with_event"));
//   Info->Show(&row.object);
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>

class InfoComponent : public engine::Component {
public:
  engine::Ref<engine::Object> Bubble;
  engine::Ref<engine::Text> InfoDescText;
  engine::Ref<engine::Button> DimBtn;  // everything around it

  void Set(const std::string& text);
  void Show(const engine::Object* target);  // null: where it was last
  void SetDimEnable(bool on);               // Spare; off: touches go on to the page, and the page hides it

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override;
};
