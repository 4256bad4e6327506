// Cards or biz points are missing for a manager: gems buy them. Training him is then up to the player.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "managers/ManagerTraining.hpp"

class GemPrice;

class PopupLack : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupLack"};

  std::vector<engine::Ref<engine::Object>> needs;
  std::vector<engine::Ref<engine::Image>> imgNeedIcon;
  std::vector<engine::Ref<engine::Text>> textNeedValue;
  engine::Ref<GemPrice> textCashCost;
  engine::Ref<engine::Button> btnConfirm;

  void Set(int manager, int place, ManagerTraining::Shortfall shortfall);
  void OnClickPurchase();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  ManagerTraining::Shortfall shortfall_;
  int manager_ = 0, place_ = 0;
};
