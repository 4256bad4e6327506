/*
 * Fills a reward cell. Set hides it or puts in the picture, the count, the held mark and the
 * minutes; SetToStringFormat runs Set first and then rewrites the count where the caller's text
 * applies. Parts declared as Maybe are tested before use, so the same code serves cells with few
 * parts and with many. Set is virtual, so in an ItemArticleTotal the info bubble is refilled by
 * either call.
 */
#include "ui/rewards/ItemArticle.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/rewards/ItemInfo.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<ItemArticle> known{"ItemArticle"};
static engine::Known<ItemArticleTotal> total{"ItemArticleTotal"};

void ItemArticle::fields(engine::Fields& f) {
  f.add<&ItemArticle::Icon, &ItemArticle::Count, &ItemArticle::Count_2, &ItemArticle::nomalManagerCard,
        &ItemArticle::InShop, &ItemArticle::lockObj, &ItemArticle::CheckBoxObj, &ItemArticle::isOnlyMain>(this);
}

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

// A manager looks as on his card.
void ItemArticle::showPicture(int rewardType, int idx, const std::string& iconPath) const {
  // Needs both the card image in this cell and a row in the table. Without either, a manager is
  // drawn like any other reward.
  auto* manager = rewardType == Config::RewardType::Manager && nomalManagerCard
                      ? Tables::GetTable<Quenfel::ManagerCard>().GetData(idx)
                      : nullptr;
  std::string named = Config::GetDynamicShop(iconPath);
  // The first that fits wins: a manager's white frame, the reward's own picture when no path was
  // given, the shop picture of that path, and last the dynamic picture of it.
  Icon->setSprite(manager            ? "Common_Frame_Cell_White"
                  : iconPath.empty() ? ProjectUtility::GetRewardIconImg(rewardType, idx, isOnlyMain)
                  : named.empty()    ? Config::GetDynamicImg(iconPath)
                                     : named);
  // Colour and portrait are written on each call, so a cell reused for another reward loses those
  // of the manager before.
  Icon->colour = manager ? Config::Instance()->GetGradeColor(manager->grade) : engine::Colour{};
  if (nomalManagerCard) nomalManagerCard->setSprite(manager ? ProjectUtility::managerPortrait(idx) : "");
}

static bool isHeld(int rewardType, int idx) {
  if (rewardType != Config::RewardType::Box && rewardType != Config::RewardType::TimeTrevel) return false;
  return GameRoot::UserData().items().find([idx](auto& one) { return one.ItemIdx == idx && one.ItemCount() > 0; });
}

void ItemArticle::Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath) {
  // A hidden cell keeps its old picture and texts; the next Set with a type above 0 replaces them.
  object.setActive(rewardType > 0);
  if (rewardType <= 0) return;
  showPicture(rewardType, currencyId, iconPath);
  bool isMoney = rewardType == Config::RewardType::Currency && currencyId == Config::CurrencyID::Money;
  if (Count) Count->setText(isMoney ? QfUtility::CalculateMoneyToString(count) : formatText("x{0}", count));

  if (InShop) InShop->setActive(isHeld(rewardType, currencyId));
  int minutes = rewardType == Config::RewardType::TimeTrevel ? timeTravelMinutes(currencyId) : 0;
  if (!Count_2) return;
  // Zero minutes hide the text, so a cell that showed a time travel before doesn't keep its
  // duration.
  Count_2->object.setActive(minutes > 0);
  Count_2->setText(localized("str_minute", minutes));
}

void ItemArticle::SetToStringFormat(int rewardType, int currencyId, const BigInteger& count,
                                    const std::string& stringFromat) {
  Set(rewardType, currencyId, count);
  bool isMoney = rewardType == Config::RewardType::Currency && currencyId == Config::CurrencyID::Money;
  bool isPlain = rewardType == Config::RewardType::Currency || rewardType == Config::RewardType::TimeTrevel;
  // Set has already written "x50" for a currency or time travel, and that stays. Only money and
  // the remaining types go through the caller's format.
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
// The base is named outright because a plain Set would call this override again. Init also closes
// a bubble still open for the previous reward.
void ItemArticleTotal::Set(int rewardType, int currencyId, const BigInteger& count, const std::string& iconPath) {
  ItemArticle::Set(rewardType, currencyId, count, iconPath);
  itemInfo->Init(rewardType, currencyId);
}
