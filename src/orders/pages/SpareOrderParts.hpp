// Parts for pages about orders; those without a word of their own only name a place.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class OrderHUD : public engine::Component {};
class StorageView : public engine::Component {};
class WoodItemView : public engine::Component {};

class NewOrderView : public engine::Component {
public:
  engine::Ref<engine::Image> IMG_Profile, IMG_WoodIcon;
  engine::Ref<engine::Text> TXT_Mension, TXT_OrderValue, TXT_RewardMoney;

  void fields(engine::Fields& f) override;
};

class OrderHUDAlarm : public engine::Component {
public:
  engine::Ref<engine::Text> TXT_Count;

  void Show(int count);

  void fields(engine::Fields& f) override;
};

class OrderHUDProgress : public engine::Component {
public:
  engine::Ref<engine::Slider> _progress;

  void Refresh(float guage);  // 0 to 1

  void fields(engine::Fields& f) override;
};

class OrderHUDTimer : public engine::Component {
public:
  engine::Ref<engine::Text> _TXT_Time;

  void Refresh(int time);  // seconds

  void fields(engine::Fields& f) override;
};

class IdleView : public engine::Component {
public:
  engine::Ref<engine::Text> _TXT_Mention;

  void SetText(bool isEmpty);  // nothing is stored to make offers from

  void fields(engine::Fields& f) override;
};
