// Tells the player that there is a newer version, and leads to the store. The player may go on without it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupUpdate : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupUpdate"};

  engine::Ref<engine::Button> hideBtn, updateBtn;

  void Init(engine::Callback<bool> action) { action_ = std::move(action); }  // told when the player goes on
  void OnClickHide();
  void GoUpdate();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void Hide() override;

private:
  engine::Callback<bool> action_;
};
