// Rows of shops. Their pictures and prices stand in their files; a press tells the owner of the row which one it was:
//
//   row->Init(4);
//   row->clickAction = {this, &PopupSeller::buy};
//
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

class ClickRow : public engine::Component {
public:
  engine::Ref<engine::Button> Btn;
  engine::Callback<int> clickAction;
  int Idx = -1;

  void Init(int idx) { Idx = idx; }
  void OnClickItem() { clickAction(Idx); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
class ItemShopCash : public ClickRow {};
class ItemShopAdsTicket : public ClickRow {};
class ItemShopUpgrade : public ClickRow {};
class PackageComponent : public ClickRow {};
class ItemShopSuitCase : public ClickRow {
public:
  engine::Ref<engine::Text> limitTime;

  void UpdateLimitTime(int remainTime);  // seconds
  void fields(engine::Fields& f) override;
};

// An ability that gems unlock and then improve; each can be had once the one before it is there.
class ItemAbility : public engine::Component {
public:
  int AbilityIdx = -1;
  int MaxLevel = 20, Cost = 999999999;  // gems for each level
  engine::Ref<engine::Button> Btn;
  engine::Ref<engine::Object> LockObj, MaxObj, Reddot;
  engine::Ref<engine::Animator> anim;          // LevelUp, Unlock
  engine::Callback<int, bool> UpdateCallback;  // which one, and whether it has just been unlocked

  void Set(int ability, bool lateUnlock = false);  // not while it is being unlocked, unless `lateUnlock` says so
  void Unlock();
  void OnClickItem();

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// The name of a special ability, with marks for the present and the next level.
class ItemRapidAbility : public engine::Component {
public:
  engine::Ref<engine::Text> Desc;
  engine::Maybe<engine::Text> Level;
  engine::Ref<engine::Object> CurrentObj, NextObj;

  void SetAbility(int level, int type);
  void SetNewAbility(bool on);

  void fields(engine::Fields& f) override;
};
