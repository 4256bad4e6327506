/*
 * Shows either a reward button or the time left for one manager's timed skill, and plays the gift
 * when it is taken. Set chooses the manager and hides the row unless his card is open and he has
 * such a skill. CheckCoolTime then ties button and text to his cooldown, and a click uses the
 * skill and ties them anew.
 */
#include "managers/pages/LegendSkillRow.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "managers/LegendSkill.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "ui/popups/Toasts.hpp"

static engine::Known<LegendSkillRow> known{"LegendSkillRow"};

void LegendSkillRow::fields(engine::Fields& f) {
  f.add<&LegendSkillRow::remainTimeText, &LegendSkillRow::rewardBtn>(this);
}
void LegendSkillRow::loaded() { rewardBtn->onClick.add({this, &LegendSkillRow::OnClickSkillReward}); }

void LegendSkillRow::Set(int manager) {
  manager_ = manager;
  auto* card = ManagerCardSystem::FindManagerCardData(manager);
  object.setActive(card && card->IsOpen() && ManagerCardSystem::IsTimeLegendManager(manager));
  if (object.activeSelf()) CheckCoolTime();
}

void LegendSkillRow::CheckCoolTime() {
  // Without this the cooldown of the manager shown before would go on writing into the row.
  disposables_.clear();
  auto show = [this](int seconds) {
    rewardBtn->object.setActive(seconds <= 0);
    remainTimeText->object.setActive(seconds > 0);
    remainTimeText->setText(
        localized("str_desc_super_manager_remain_time", ProjectUtility::GetTimeStringFormattingShort(seconds)));
  };
  auto* left = GameRoot::ManagerCardSystem().LegendManagerCool.find(manager_);
  // No entry counts as ready, and then nothing is subscribed; that is why OnClickSkillReward has
  // to look again after the use.
  if (!left) return show(0);
  left->subscribe(disposables_, show);
}

void LegendSkillRow::OnClickSkillReward() {
  auto gift = LegendSkill::use(manager_);
  if (gift.empty()) return toast("str_toast_no_cards");
  for (auto& reward : gift)  // cards fly with their manager's face
    if (reward.rewardType == Config::RewardType::Card) reward.rewardType = Config::RewardType::Manager;
  ProjectUtility::PlayRewardEffect(gift);
  CheckCoolTime();
}
