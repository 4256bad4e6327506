/*
 * Shows the chance of each delivery reward at one level and lets the player leaf through the
 * levels. Set does the whole drawing: it limits the level, updates title and arrows, and has each
 * row look up its reward by index and ask SpecialDeliverySystem for the chance.
 */
#include "pass/pages/PopupSpecialDeliveryInfo.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/UISystem.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/Icons.hpp"

#include <algorithm>

static KnownScreen<PopupSpecialDeliveryInfo> known{"PopupSpecialDeliveryInfo",
                                                   [](PopupSpecialDeliveryInfo& popup) { popup.Set(1); }};
static engine::Known<ItemSpecialDelieryInfo> row{"ItemSpecialDelieryInfo"};

void PopupSpecialDeliveryInfo::fields(engine::Fields& f) {
  using Popup = PopupSpecialDeliveryInfo;
  UIBase::fields(f);
  f.add<&Popup::itemSpecialDeliveryInfos, &Popup::txt_Title, &Popup::btn_PrevInfo, &Popup::btn_NextInfo,
        &Popup::OnClickPrevInfo, &Popup::OnClickNextInfo>(this);
}
void PopupSpecialDeliveryInfo::loaded() {
  UIBase::loaded();
  rows_ = Rows(*itemSpecialDeliveryInfos);
}

void PopupSpecialDeliveryInfo::Set(int level) {
  int last = SpecialDeliverySystem::lastLevel();
  // Any level is accepted and brought into range: with 10 levels, 0 becomes 1 and 12 becomes 10.
  // At either end the arrow that would lead further is hidden.
  targetLevel = std::clamp(level, 1, last);
  btn_PrevInfo->object.setActive(targetLevel > 1);
  btn_NextInfo->object.setActive(targetLevel < last);
  txt_Title->setText(localized("str_special_delivery_level", targetLevel));
  // The rewards are the same at every level; only the chances differ, so each row gets targetLevel
  // too.
  rows_.show(Tables::GetTable<SpecialDeliveryReward>().DataList(),
             [this](ItemSpecialDelieryInfo& row, auto& reward) { row.Set(targetLevel, reward.idx); });
}

// --- one reward ---

void ItemSpecialDelieryInfo::fields(engine::Fields& f) {
  using Row = ItemSpecialDelieryInfo;
  f.add<&Row::img_RewardIcon, &Row::txt_RewardInfo, &Row::txt_RewardRatio>(this);
}

void ItemSpecialDelieryInfo::Set(int level, int rewardIndex) {
  // rewardIndex must be in the table, as the row is used unchecked; the popup takes it from that
  // same table.
  auto* reward = Tables::GetTable<SpecialDeliveryReward>().GetData(rewardIndex);
  img_RewardIcon->setSprite(ProjectUtility::GetRewardIconImg(reward->reward_type, reward->reward_idx));
  bool isTime = reward->reward_type == Config::RewardType::TimeTrevel;
  txt_RewardInfo->setText(
      localized(reward->desc, reward->value * (isTime ? timeTravelMinutes(reward->reward_idx) : 1)));
  // Chances come in hundredths of a percent, so 1250 reads 12.50%. Negative values count as 0, and
  // dividing by a double keeps the decimals.
  double percent = std::max(0, SpecialDeliverySystem::GetToRandomValue(rewardIndex, level)) / 100.;
  txt_RewardRatio->setText(formatText("{0:F2}%", percent));
}
