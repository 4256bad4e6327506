// One reward in a list: its picture and how much of it.
//
//   ItemArticle Reward
//
//   Reward->Set(Config::RewardType::Currency, Config::CurrencyID::Cash, 50);
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"

#include <string>

class ItemInfo;

int timeTravelMinutes(int item);  // 0: it is no time travel

class ItemArticle : public engine::Component {
public:
  engine::Ref<engine::Image> Icon;
  engine::Maybe<engine::Text> Count;
  engine::Maybe<engine::Text> Count_2;            // how long a time travel is
  engine::Maybe<engine::Image> nomalManagerCard;  // whose card it is, on top of the picture
  engine::Maybe<engine::Object> InShop;           // where the player finds a box or a time travel that he was given
  engine::Maybe<engine::Object> lockObj, CheckBoxObj;
  bool isOnlyMain = false;  // it is for the main sawmill, also when the event's is played

  // A type below 1 hides the cell. `iconPath` names another picture than the reward's own.
  virtual void Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath = "");
  // The count in a text of the caller's, with {0} in its place. Other currencies than money keep theirs.
  void SetToStringFormat(int rewardType, int currencyId, const BigInteger& count, const std::string& stringFromat);
  void OnOffToLockImg(bool isLock);  // Spare
  void OnOffCheck(bool isOn);        // Spare

  void fields(engine::Fields& f) override;

private:
  void showPicture(int rewardType, int idx, const std::string& iconPath) const;
};

// The same, and a tap on it says what the reward is: RewardCell in the kit.
class ItemArticleTotal : public ItemArticle {
public:
  engine::Ref<ItemInfo> itemInfo;

  void Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath = "") override;
  void fields(engine::Fields& f) override;
};
