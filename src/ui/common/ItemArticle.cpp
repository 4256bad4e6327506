/*
 * Shows one reward: its icon, how many there are, and for time travel also the minutes. Set
 * decides everything from the reward type and the id, whose meaning depends on the type: a
 * currency, a manager or an item. Most parts are optional and are skipped where a layout lacks
 * them. ItemArticleTotal passes the same reward on to an info part as well.
 */
#include "ui/common/ItemArticle.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "ui/common/Icons.hpp"
#include "ui/common/ItemInfo.hpp"

static engine::Known<ItemArticle> known{"ItemArticle"};
static engine::Known<ItemArticleTotal> total{"ItemArticleTotal"};

void ItemArticle::fields(engine::Fields& f) {
  f.add<&ItemArticle::Icon, &ItemArticle::Count, &ItemArticle::Count_2, &ItemArticle::nomalManagerCard,
        &ItemArticle::lockObj, &ItemArticle::CheckBoxObj, &ItemArticle::isOnlyMain>(this);
}

// 0 means that the item is no time travel, and Set hides the minutes then.
int timeTravelMinutes(int item) {
  switch (item) {
    case Config::ItemId::TimeTravel10:
      return 10;
    case Config::ItemId::TimeTravel30:
      return 30;
    case Config::ItemId::TimeTravel60:
      return 60;
    default:
      return 0;
  }
}

void ItemArticle::Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath) {
  // A type of 0 or less means no reward: the article disappears and its old contents stay
  // untouched.
  object.setActive(rewardType > 0);
  if (rewardType <= 0) return;
  std::string named = Config::GetDynamicShop(iconPath);
  // Without a path the reward itself determines the icon. A given path is tried among the shop's
  // pictures first, and only when that yields nothing among the general ones.
  Icon->setSprite(iconPath.empty() ? ProjectUtility::GetRewardIconImg(rewardType, currencyId, isOnlyMain)
                  : named.empty()  ? Config::GetDynamicImg(iconPath)
                                   : named);
  // The portrait is emptied for other types, since an article may have shown a manager before.
  if (nomalManagerCard)
    nomalManagerCard->setSprite(rewardType == Config::RewardType::Manager ? ProjectUtility::managerPortrait(currencyId)
                                                                          : "");
  bool isMoney = rewardType == Config::RewardType::Currency && currencyId == Config::CurrencyID::Money;
  // Money is shortened and has no "x"; 5 of anything else reads "x5".
  if (Count) Count->setText(isMoney ? QfUtility::CalculateMoneyToString(count) : formatText("x{0}", count));

  int minutes = rewardType == Config::RewardType::TimeTrevel ? timeTravelMinutes(currencyId) : 0;
  if (!Count_2) return;
  Count_2->object.setActive(minutes > 0);
  Count_2->setText(localized("str_minute", minutes));
}

void ItemArticle::SetToStringFormat(int rewardType, int currencyId, const BigInteger& count,
                                    const std::string& stringFromat) {
  // Set writes the usual text first, and the format then replaces it only for money and for types
  // other than currency and time travel. With "+{0}", 5 managers read "+5", while 5 gems keep
  // their "x5".
  Set(rewardType, currencyId, count);
  bool isMoney = rewardType == Config::RewardType::Currency && currencyId == Config::CurrencyID::Money;
  bool isPlain = rewardType == Config::RewardType::Currency || rewardType == Config::RewardType::TimeTrevel;
  if (!Count || (isPlain && !isMoney)) return;
  Count->setText(formatText(stringFromat, isMoney ? QfUtility::CalculateMoneyToString(count) : count.text()));
}

void ItemArticle::OnOffToLockImg(bool isLock) {
  if (lockObj) lockObj->setActive(isLock);
}
void ItemArticle::OnOffCheck(bool isOn) {
  if (CheckBoxObj) CheckBoxObj->setActive(isOn);
}

void ItemArticleTotal::fields(engine::Fields& f) {
  ItemArticle::fields(f);
  f.add<&ItemArticleTotal::itemInfo>(this);
}
void ItemArticleTotal::Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath) {
  ItemArticle::Set(rewardType, currencyId, count, iconPath);
  // Unlike the parts above, itemInfo isn't tested, so a layout of this kind must have it.
  itemInfo->Init(rewardType, currencyId);
}
