/*
 * Drives the rows of shops. A row's button gets its handler in loaded(), which needs the
 * references that fields() lists, and plain rows pass their index on through clickAction. An
 * ability row derives what it shows from the player's AbilityData each time Set runs: a press
 * pays, changes that data, redraws the row and starts an animation. A first purchase is reported
 * to the owner by Unlock(), a level-up by the press itself.
 */
#include "shop/pages/ShopRows.hpp"

#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/AbilityData.hpp"
#include "ui/popups/PayGems.hpp"

static engine::Known<ItemShopCash> cash{"ItemShopCash"};
static engine::Known<ItemShopAdsTicket> ticket{"ItemShopAdsTicket"};
static engine::Known<ItemShopUpgrade> upgrade{"ItemShopUpgrade"};
static engine::Known<PackageComponent> package{"PackageComponent"};
static engine::Known<ItemShopSuitCase> suitCase{"ItemShopSuitCase"};
static engine::Known<ItemAbility> ability{"ItemAbility"};
static engine::Known<ItemRapidAbility> rapidAbility{"ItemRapidAbility"};

void ClickRow::fields(engine::Fields& f) { f.add<&ClickRow::Btn, &ClickRow::Idx>(this); }
void ClickRow::loaded() { Btn->onClick.add({this, &ClickRow::OnClickItem}); }

void ItemShopSuitCase::fields(engine::Fields& f) {
  // Without the base call Btn and Idx would not be listed, and ClickRow::loaded() needs Btn.
  ClickRow::fields(f);
  f.add<&ItemShopSuitCase::limitTime>(this);
}
void ItemShopSuitCase::UpdateLimitTime(int remainTime) {
  limitTime->setText(ProjectUtility::GetTimeStringFormattingShort(remainTime));
}

// --- abilities ---

void ItemAbility::fields(engine::Fields& f) {
  f.add<&ItemAbility::MaxLevel, &ItemAbility::Cost, &ItemAbility::Btn, &ItemAbility::LockObj, &ItemAbility::MaxObj,
        &ItemAbility::Reddot, &ItemAbility::anim>(this);
}
void ItemAbility::loaded() { Btn->onClick.add({this, &ItemAbility::OnClickItem}); }

static AbilityData* ownedAbility(int idx) {
  return GameRoot::UserData().AbilityData.find([idx](auto& one) { return one.Idx == idx; });
}

void ItemAbility::Set(int ability, bool lateUnlock) {
  // Leaves the row untouched while the animator is in Unlock, so a refresh cannot disturb it. An
  // owner that refreshes from Unlock()'s callback has to pass true.
  if (!lateUnlock && anim->state() == "Unlock") return;
  AbilityIdx = ability;
  auto& user = GameRoot::UserData();
  auto* owned = ownedAbility(ability);
  // Ability 3 needs an owned ability 2; ability 1 has none before it and is open from the start.
  bool isNext = ability == 1 || ownedAbility(ability - 1);
  bool isLast = owned && owned->Level() >= MaxLevel;
  // A stored value of 0 or more ends the newness, and with it the red dot.
  bool isNews = user.GetRecordValue(Config::RecordKeys::NewAbility, std::to_string(ability)) < 0;
  Btn->object.setActive(isNext && !isLast);
  MaxObj->setActive(isLast);
  Reddot->setActive(isNext && !owned && isNews && canPay({Config::CurrencyID::Cash, Cost}));
}

void ItemAbility::Unlock() {
  LockObj->setActive(false);
  UpdateCallback(AbilityIdx, true);
}

void ItemAbility::OnClickItem() {
  if (!payGems(Cost, QfAnalyticsProp::LogCostCashType::SpeedOrder)) return;
  std::vector<QfParameter> parameters{{"idx", AbilityIdx}, {"usegem", Cost}};
  // Looked up before the purchase and not again, so it stays null for a first buy; the event name
  // and the animation below depend on that.
  auto* owned = ownedAbility(AbilityIdx);
  if (owned) {
    owned->LevelProperty = owned->Level() + 1;
    parameters.push_back({"lv", owned->Level()});
    UpdateCallback(AbilityIdx, false);
  } else {
    GameRoot::UserData().AbilityData.add(AbilityIdx, 1);
  }
  parameters.push_back({"stage", ProjectUtility::GetLogStageIdx()});
  QfAnalyticsProp::AllEvent(owned ? "m_goods_upgrade" : "m_goods_buy", parameters);
  // Must come before play: once the animator is in Unlock, Set returns early and the button would
  // keep its old state.
  Set(AbilityIdx);
  anim->play(owned ? "LevelUp" : "Unlock");
  GameRoot::UserData().Save(false);
}

void ItemRapidAbility::fields(engine::Fields& f) {
  f.add<&ItemRapidAbility::Desc, &ItemRapidAbility::Level, &ItemRapidAbility::CurrentObj, &ItemRapidAbility::NextObj>(
      this);
}
void ItemRapidAbility::SetAbility(int level, int type) {
  Desc->setText(localized("str_name_special_ability" + std::to_string(type)));
  if (Level) Level->setText(localized("str_lv", level));
}
void ItemRapidAbility::SetNewAbility(bool on) {
  Desc->colour = Config::Instance()->GetTextColor(on ? "TextColor_Green" : "TextColor_Beige");
}
