// The card of one manager: grey until it is opened, locked until it can be found, else with its level, what it does,
// and how many cards the next level still needs. A tap opens the manager's popup.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class GameNotificationRegister;

class ItemManagerCard : public engine::Component {
public:
  enum class State { Lock, Opened, Unlock };  // Unlock: waits to be opened

  engine::Ref<engine::Image> InfoImg, BgImg;
  engine::Ref<engine::Text> NameText, LevelText, BottomText, SliderText;
  engine::Ref<engine::Object> LockObj, LevelObj;
  engine::Ref<engine::Slider> LevelSlider;
  engine::Ref<GameNotificationRegister> notiRegister;

  int ManagerIdx = 0;

  void Init(int selectmanageridx);
  void OnClickInfo();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables_.clear(); }

private:
  void refresh();
  State curState = State::Lock;
  engine::Subscriptions disposables_;
};
