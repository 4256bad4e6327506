// What the popups about one manager have in common: his name, everything that ManagerDetails says of him, and arrows to
// the nearest ones of his kind whom the player has.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class ManagerDetails;

class PopupManagerBase : public UIBase {
public:
  engine::Ref<engine::Text> Name;
  engine::Ref<ManagerDetails> Details;
  engine::Ref<engine::Button> leftBtn, rightBtn;

  void Set(int managerIdx, bool showButton = true);  // without the button it only tells of him
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  virtual void showMore() {}  // what only this popup says of him

private:
  int leftMid = -1, rightMid = -1;  // whom the arrows lead to
};
