// Further cells for rewards and what is sold, for pages that want more than an ItemArticle shows.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

class ItemArticle;

// A reward of a track: ticked off once it was taken, with a lock before it can be.
// Spare: the game doesn't use this yet.
class ItemReward : public engine::Component {
public:
  engine::Ref<engine::Image> rewardIcon;
  engine::Maybe<engine::Text> rewardText;
  engine::Maybe<engine::Object> checkObj, lockObj, subIcon;

  void Set(bool isCheck, bool isLock);
  void SetText(const std::string& text);
  void SetLock(bool value);
  void UnLock() { SetLock(false); }
  void Checked(bool value);
  void SetEmpty();

  void fields(engine::Fields& f) override;
};

// Several rewards that are sold together.
// Spare: the game doesn't use this yet.
class ItemPackageGroup : public engine::Component {
public:
  std::vector<engine::Ref<ItemArticle>> itemList;
  engine::Ref<engine::Button> buyBtn;
  engine::Callback<int> ClickCb;  // the package

  void Set(int _packageIdx);
  void OnClickBuy() { ClickCb(packageIdx); }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int packageIdx = 0;
};

// A card box, drawn in three layers so that cards can come out of it.
class CardBoxComponent : public engine::Component {
public:
  engine::Ref<engine::Image> BackImg, FrontImg, TopImg;

  void Set(const std::string& key);  // Box_01

  void fields(engine::Fields& f) override;
};

// An amount, and what is added to it.
// Spare: the game doesn't use this yet.
class TextEffect_StoreMoney : public engine::Component {
public:
  engine::Ref<engine::Text> originMoney, addMoney;

  void Set(const std::string& origin, const std::string& additive);

  void fields(engine::Fields& f) override;
};

// The look of a reward for everybody, or for owners of the pass.
// Spare: the game doesn't use this yet.
class ItemContinuePass : public engine::Component {
public:
  engine::Ref<engine::Object> premiumObj, normalObj;

  void Init(bool isPremium);

  void fields(engine::Fields& f) override;
};

// A seller's offer, for an ad, gems or money. Nothing is on it until its page says so.
// Spare: the game doesn't use this yet.
class ItemSeller : public engine::Component {
public:
  engine::Ref<engine::Object> gemButton, inappButton, adButton;
  engine::Maybe<engine::Object> discount, reddot, recommend;

  void SetInfoByType();

  void fields(engine::Fields& f) override;
};
