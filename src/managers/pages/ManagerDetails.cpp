/*
 * Fills the part of a popup that shows one manager and trains him. Set draws his picture, grade,
 * level and values, then has showNextStep follow the material and his card count, so cost and
 * buttons stay current while the rest remains as Set left it. A click reaches OnClickUpgrade,
 * which pays through ManagerTraining and runs OnChange, or hands over to offerMissing, which
 * explains the lack or opens PopupLack. The buttons work on managerIdx_, so Set must have run with
 * a known index first.
 */
#include "managers/pages/ManagerDetails.hpp"

#include "economy/MachineInfoExtention.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "managers/pages/PopupLack.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/Icons.hpp"
#include "ui/widgets/ProgressText.hpp"

static engine::Known<ManagerDetails> known{"ManagerDetails"};

static const Quenfel::ManagerCardData* rowOf(int manager) {
  return Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
}

void ManagerDetails::TextStat::fields(engine::Fields& f) {
  f.self<&TextStat::root>(this);
  f.add<&TextStat::nextObj, &TextStat::origin, &TextStat::next>(this);
}
void ManagerDetails::fields(engine::Fields& f) {
  using Part = ManagerDetails;
  f.add<&Part::Stand, &Part::Figure, &Part::imgBg, &Part::imgFacilityIcon, &Part::CardGradeImg, &Part::textGrade,
        &Part::textLevel, &Part::textFacilityName, &Part::progressManager, &Part::sliderManager, &Part::textStats,
        &Part::progressBizCost, &Part::Training, &Part::maxObj, &Part::btnOpen, &Part::btnUpgrade>(this);
}
void ManagerDetails::loaded() {
  for (auto& button : {btnOpen, btnUpgrade}) {
    button->onClick.add({this, &ManagerDetails::OnClickUpgrade});
    // showNextStep turns a button off just when something is missing that isn't for sale;
    // offerMissing has the toasts for that case.
    button->onRefused.add({this, &ManagerDetails::offerMissing});
  }
}

// --- what is shown ---

// The picture of a machine's manager shows the machine as it stands there.
static std::string workIcon(const Quenfel::ManagerCardData& row) {
  if (row.category == Config::ManagerCategory::Village) return Config::GetUIHouseImg(row.ui_target_img);
  auto* machine = currentStage().FacilityDataDic.find(row.manager_machine);
  // A machine that doesn't stand on this stage counts as speed level 1. The grade goes into the
  // picture's name with two digits, so 3 becomes "03".
  int grade = MachineInfoExtention::GetPromoteLv(machine ? machine->SpeedLevel.get() : 1, row.manager_machine);
  return Config::GetDynamicImg(formatText(row.ui_target_img, formatText("{0:D2}", grade)));
}

void ManagerDetails::Set(int managerIdx) {
  auto* row = rowOf(managerIdx);
  // An unknown index leaves the manager shown before, with his subscriptions, untouched.
  if (!row) return;
  managerIdx_ = managerIdx;
  auto* card = ManagerCardSystem::FindManagerCardData(managerIdx);
  Figure->setSprite(ProjectUtility::managerFigure(managerIdx));
  Figure->grey = !card || !card->IsOpen();
  std::string scenery = Config::GetBGImg(row->legend_manager_background);
  imgBg->setSprite(scenery.empty() ? "Common_Frame_Cell_White" : scenery);
  // The white frame is tinted in the colour of the grade. Scenery gets the default colour, or it
  // would keep the tint of the manager shown before.
  imgBg->colour = scenery.empty() ? Config::Instance()->GetGradeColor(row->grade) : engine::Colour{};
  imgFacilityIcon->setSprite(workIcon(*row));
  CardGradeImg->setSprite(Config::GetGradeCardImg(row->grade));
  textGrade->setText(ProjectUtility::GetManagerGradeText(row->grade));
  textLevel->setText(localized("str_level", card ? card->Level() : 0));
  textFacilityName->setText(localized(row->desc));

  auto effects = managerEffects(managerIdx);
  // The layout decides how many values fit: slots left over are hidden, and effects beyond the
  // last slot aren't shown.
  for (size_t i = 0; i < textStats.size(); ++i) {
    textStats[i].root->setActive(i < effects.size());
    if (i >= effects.size()) continue;
    textStats[i].origin->setText(effects[i].now);
    textStats[i].next->setText(effects[i].next);
    textStats[i].nextObj->setActive(!effects[i].next.empty());
  }

  // What he needs may come in while the player reads.
  income_.clear();
  auto showAgain = [this](int) { showNextStep(); };
  GameRoot::UserData().CurMode->Material.onChange(income_, showAgain);
  // Without a card there is no count to follow, so only a change of material refreshes the step
  // until Set runs again.
  if (card) card->CardCountProperty.onChange(income_, showAgain);
  showNextStep();
}

void ManagerDetails::showNextStep() {
  auto* card = ManagerCardSystem::FindManagerCardData(managerIdx_);
  auto needs = ManagerTraining::nextStep(managerIdx_);
  bool isLast = GameRoot::ManagerCardSystem().IsManagerMaxLevel(managerIdx_), isOpen = card && card->IsOpen();
  // At the last level there is nothing to count, so the bar is set to 1 of 1 and stands full.
  sliderManager->set(isLast ? 1.f : float(needs.ownedCards), isLast ? 1.f : float(needs.cards));
  progressManager->setText(isLast ? localized("str_max")
                                  : std::to_string(needs.ownedCards) + "/" + std::to_string(needs.cards));
  int points = GameRoot::UserData().CurMode->Material;
  progressBizCost->SetValue(QfUtility::CalculateMoneyToString(points),
                            QfUtility::CalculateMoneyToString(needs.bizPoints), points >= needs.bizPoints);
  progressBizCost->object.parent()->setActive(!isLast && needs.bizPoints > 0);
  maxObj->setActive(isLast);
  btnOpen->object.setActive(!isOpen);
  // The two buttons are never shown together: a closed card has only btnOpen, an open one only
  // btnUpgrade, and an open one at the last level neither.
  btnUpgrade->object.setActive(isOpen && !isLast);
  auto lack = ManagerTraining::shortfall(managerIdx_);
  // A button stays usable when the missing part is for sale, because the click then leads on to
  // the offer.
  for (auto& button : {btnOpen, btnUpgrade}) button->setInteractable(lack.missing.empty() || lack.isForSale);
}

// --- training ---

void ManagerDetails::OnClickUpgrade() {
  // Asked again at the click, so that payNextStep is reached only when the step can be paid.
  if (!ManagerTraining::canPay(managerIdx_)) return offerMissing();
  ManagerTraining::payNextStep(managerIdx_, place_log);
  Stand->play("LevelUp");
  SoundPlayer::Instance()->PlaySound("effect_level_up");
  // The level and the values are written only in Set, so whoever listens here has to call it to
  // show the new ones.
  OnChange.run();
}

void ManagerDetails::offerMissing() {
  auto lack = ManagerTraining::shortfall(managerIdx_);
  if (lack.missing.empty()) return;
  // Only the first missing thing chooses the words: when cards lead the list, the toast speaks of
  // them, else of the points.
  bool areCardsMissing = lack.missing.front().rewardType == Config::RewardType::Manager;
  if (!lack.isForSale && ManagerPopup::kindOf(managerIdx_) == ManagerPopup::Kind::Legendary)
    return toastText(legendSource(managerIdx_));
  if (!lack.isForSale)
    return toast(areCardsMissing ? "str_seasonal_manager_upgrade_toast" : "str_toast_notenough_bizpoint", true);
  // The lack is copied into the callback, since the local one is gone once this method returns.
  GameRoot::UISystem().OpenUI<PopupLack>(
      {this, [this, lack](PopupLack& popup) { popup.Set(managerIdx_, place_log, lack); }},
      {this, [this] { OnChange.run(); }});
}
