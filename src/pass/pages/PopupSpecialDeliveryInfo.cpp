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
#include <map>

static KnownScreen<PopupSpecialDeliveryInfo> known{"PopupSpecialDeliveryInfo",
                                                   [](PopupSpecialDeliveryInfo& popup) { popup.Set(1); }};
static engine::Known<ItemSpecialDelieryInfo> row{"ItemSpecialDelieryInfo"};

void PopupSpecialDeliveryInfo::fields(engine::Fields& f) {
  using Popup = PopupSpecialDeliveryInfo;
  UIBase::fields(f);
  f.add<&Popup::itemSpecialDeliveryInfos, &Popup::txt_Title, &Popup::btn_PrevInfo, &Popup::btn_NextInfo,
        &Popup::OnClickPrevInfo, &Popup::OnClickNextInfo>(this);
}

void PopupSpecialDeliveryInfo::Set(int level) {
  int last = SpecialDeliverySystem::lastLevel();
  targetLevel = std::clamp(level, 1, last);
  btn_PrevInfo->object.setActive(targetLevel > 1);
  btn_NextInfo->object.setActive(targetLevel < last);
  txt_Title->setText(localized("str_special_delivery_level", targetLevel));
  for (size_t i = 0; i < itemSpecialDeliveryInfos.size(); ++i)
    itemSpecialDeliveryInfos[i]->Set(targetLevel, int(i) + 1);
}

// --- one reward ---

void ItemSpecialDelieryInfo::fields(engine::Fields& f) {
  using Row = ItemSpecialDelieryInfo;
  f.add<&Row::img_RewardIcon, &Row::txt_RewardInfo, &Row::txt_RewardRatio>(this);
}

static std::string describe(const Quenfel::SpecialDeliveryRewardData& reward) {
  static const std::map<std::pair<int, int>, const char*> texts{
      {{1, 1}, "02"}, {{1, 2}, "04"}, {{1, 3}, "10"}, {{1, 4}, "09"},  {{1, 5}, "08"}, {{1, 6}, "03"},
      {{2, 2}, "07"}, {{2, 3}, "12"}, {{2, 6}, "11"}, {{2, 10}, "13"}, {{4, 1}, "05"}, {{4, 2}, "06"}};
  std::string key = "str_special_delivery_reward_";
  if (reward.reward_type == Config::RewardType::TimeTrevel)
    return localized(key + "01", reward.value * timeTravelMinutes(reward.reward_idx));
  auto text = texts.find({reward.reward_type, reward.reward_idx});
  return text == texts.end() ? "" : localized(key + text->second, reward.value);
}

void ItemSpecialDelieryInfo::Set(int level, int rewardIndex) {
  auto* reward = Tables::GetTable<SpecialDeliveryReward>().GetData(rewardIndex);
  object.setActive(reward);
  if (!reward) return;
  img_RewardIcon->setSprite(ProjectUtility::GetRewardIconImg(reward->reward_type, reward->reward_idx));
  txt_RewardInfo->setText(describe(*reward));
  double percent = SpecialDeliverySystem::GetToRandomValue(rewardIndex, level) / 100.;
  txt_RewardRatio->setText(formatText("{0:F2}%", percent));
}
