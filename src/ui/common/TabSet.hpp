// Several tabs above one panel: the chosen tab shows the content of the same place in the file.
//
//   TabSet Tabs
//     Row Buttons with=ToggleGroup
//       Tab tabs on=yes
//       Tab tabs
//     Group panels
//     Group panels
//
//   Tabs->onSelect.add({this, [this](int tab) { Refill(tab); }});  // of every choice, also of the first
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

class TabSet : public engine::Component {
public:
  std::vector<engine::Ref<engine::Toggle>> tabs;
  std::vector<engine::Ref<engine::Object>> panels;  // may be fewer: the page fills one panel itself
  engine::Hook<int> onSelect;

  void select(int tab);
  int selected() const { return selected_; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showContent(int tab);
  int selected_ = -1;
};
