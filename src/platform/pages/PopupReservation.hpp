// Shows one of the makers' other games. Sharing it pays once for each.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"

#include <optional>
#include <vector>

class GameNotificationRegister;

class PopupReservation : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupReservation"};
  using Game = Config::INHOUSE_RESERVATION;

  std::vector<engine::Ref<engine::Object>> vazoroziDerObjList, rookwellObjList;  // what belongs to one game
  engine::Ref<engine::Button> vazoroziDerBtn, rookwellBtn;                       // to its store
  engine::Ref<engine::Button> shareBtn;
  engine::Ref<engine::Object> rewardObj;  // sharing still pays
  engine::Ref<GameNotificationRegister> reddot;

  void Init(Game target);
  static std::optional<Game> NotSharedYet();
  void OnClickShare();

  void OnHideBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void RefreshGemReward();
  void shared();

  Game target{};
};
