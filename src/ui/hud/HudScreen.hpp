// What every HUD has in common: it makes room for popups by sliding its parts out of the screen, and can be raised
// above them. Its parts hang below one object whose animator has the states In and Out.
#pragma once
#include "framework/UIBase.hpp"
#include "framework/UISystem.hpp"

class HudScreen : public UIBase, public IScreenAction {
public:
  std::vector<HUDType> aniType{HUDType::All};
  engine::Ref<engine::Animator> Parts;

  std::vector<HUDType> HudType() const override { return aniType; }
  bool IsScreenAction() const override { return screenAction; }
  void ScreenAction(bool value) override;
  bool IsScreenTopOn() const override;
  void ScreenTopOn(bool value) override;

  virtual void refreshElements();  // those that come and go
  void CustomSortingOrder() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  int pageOrder = UISystem::START_PAGE_SORTING_NUMBER;  // while it isn't raised

private:
  bool screenAction = true;
};
