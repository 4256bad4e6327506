/*
 * Lists the sawmills from the coming ones down to the first and lets the player move on from the
 * reached one. OnShowBefore builds the items through OnInit, subscribes to money and build coins,
 * and starts the scroll to the item with the price. That item is recognised by its active
 * costParents, which Refresh_Contents switches on for the stage after the reached one; showPayable
 * and Set_Focus rely on this. A tap goes to clearStage, which reports the finished stage and then
 * clears it.
 */
#include "ui/stage/PageStageMap.hpp"

#include "badges/DailyRules.hpp"
#include "economy/NextStage.hpp"
#include "economy/Price.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/pages/VehicleComponentManagerCard.hpp"
#include "production/FacilitySystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<StageMapItem> item{"StageMapItem"};
static KnownScreen<PageStageMap> known{"PageStageMap"};

static const Quenfel::StageDataData* rowOf(int stage) { return Tables::GetTable<Quenfel::StageData>().GetData(stage); }

// --- one sawmill ---

void StageMapItem::fields(engine::Fields& f) {
  using Item = StageMapItem;
  f.add<&Item::TXT_Title, &Item::DescText, &Item::TXT_Multiple, &Item::TXT_FirstValue, &Item::TXT_SecondValue,
        &Item::IMG_StageBase, &Item::infoParents, &Item::IMG_ClearCheckIcon, &Item::SPR_Hide, &Item::costParents,
        &Item::IMG_RewardList, &Item::ManagerCard, &Item::HideManagerCard, &Item::TXT_JellyTutorial, &Item::RoadAnim,
        &Item::BTN_Reward>(this);
}
void StageMapItem::loaded() { BTN_Reward->onClick.add({this, &StageMapItem::clearStage}); }

// With stage 4 reached, stages 1 to 4 carry the check mark, 5 is shown with its costs, and 6 is
// hidden but hints at its unlocks. A number without a row in the table is shown as a sawmill still
// to come, without any hints.
void StageMapItem::Refresh_Contents(int stage) {
  int reached = currentStage().StageIdx;
  bool isNext = stage == reached + 1;
  auto* row = rowOf(stage);
  IMG_ClearCheckIcon->setActive(stage <= reached);
  costParents->setActive(row && isNext);
  RoadAnim->object.setActive(row && stage > 1);
  // With stage 4 reached, the road of 3 is "Idle", that of 4 plays "ShowNow" and that of 5
  // "ShowAfter".
  RoadAnim->play(stage == reached ? "ShowNow" : stage > reached ? "ShowAfter" : "Idle");
  // Off for all stages at first; showPayable turns it on again where it belongs.
  TXT_JellyTutorial->object.setActive(false);
  if (!row) return showHidden("str_new_factory_desc", nullptr);
  if (stage > reached + 1) return showHidden("str_new_factory_desc2", row);
  showStage(*row);
  if (isNext) showCosts(*row);
}

void StageMapItem::showHidden(const char* titleKey, const Quenfel::StageDataData* row) {
  TXT_Title->setText(localized(titleKey));
  DescText->setText("?????");
  TXT_Multiple->setText("x???");
  IMG_StageBase->setSprite(Config::GetStagemapImg("StageMap_Bg_Stage_Lock"));
  // A null row means that nothing is known of the stage, so the unlocks are left out altogether.
  infoParents->setActive(row != nullptr);
  SPR_Hide->setActive(true);
  if (row) showUnlocks(*row, true);
}

void StageMapItem::showStage(const Quenfel::StageDataData& row) {
  TXT_Title->setText(localized(row.name));
  DescText->setText(localized(row.desc));
  TXT_Multiple->setText(formatText("x{0}", VehicleSystem::incomeFactorOf(row.stage)));
  IMG_StageBase->setSprite(Config::GetStagemapImg(row.stage_icon_image));
  infoParents->setActive(true);
  SPR_Hide->setActive(false);
  showUnlocks(row, false);
}

// Of a stage that is still hidden one sees only that there is something.
void StageMapItem::showUnlocks(const Quenfel::StageDataData& row, bool isHidden) {
  static constexpr engine::Colour shape = engine::Colour::rgb(0x5A4F68, 0.35f);
  for (size_t i = 0; i < IMG_RewardList.size(); ++i) {
    // Slots beyond the row's pictures are switched off: 2 pictures in 4 slots leave 2 empty. The
    // first stage shows none, whatever its row lists.
    bool isUsed = row.stage > 1 && i < row.unlock_image.size();
    IMG_RewardList[i]->object.setActive(isUsed);
    if (!isUsed) continue;
    IMG_RewardList[i]->setSprite(unlockPicture(row.unlock_image[i]));
    IMG_RewardList[i]->grey = isHidden;
    IMG_RewardList[i]->colour = isHidden ? shape : engine::Colour{};
  }
  bool hasManager = row.unlock_manager > 0;
  ManagerCard->object.setActive(hasManager && !isHidden);
  HideManagerCard->object.setActive(hasManager && isHidden);
  // Zero stands for no manager, so neither card may be filled with it.
  if (!hasManager) return;
  ManagerCard->Set(row.unlock_manager);
  HideManagerCard->setSprite(ProjectUtility::managerPortrait(row.unlock_manager));
  HideManagerCard->colour = shape;
}

void StageMapItem::showCosts(const Quenfel::StageDataData& row) {
  TXT_FirstValue->setText(QfUtility::CalculateMoneyToString(row.stage_build_cost_1));
  TXT_SecondValue->setText(QfUtility::CalculateMoneyToString(row.stage_build_cost_2));
  showPayable(row);
}

// Players who can move on read what comes along; those who lack build coins, how to get some.
void StageMapItem::showPayable(const Quenfel::StageDataData& row) {
  static constexpr int lastWithHint = 5;
  int next = 0;
  // Only the answer matters here; `next` isn't read.
  bool isPayable = TryGetUnlockStage(next);
  // In the first stages, up to 5, a lack of build coins brings up the hint. A lack of money alone
  // doesn't.
  bool needsHint = row.stage <= lastWithHint && !canPay({Config::CurrencyID::BuildCoin, row.stage_build_cost_2});
  BTN_Reward->object.get<engine::Image>()->grey = !isPayable;
  TXT_JellyTutorial->object.setActive(isPayable || needsHint);
  // Being able to pay goes before any hint, and stage 2 has a hint of its own. When neither
  // applies, the text is set but its object is off.
  TXT_JellyTutorial->setText(localized(isPayable        ? "str_ui_stage_confirm"
                                       : row.stage == 2 ? "str_jelly_tutorial_stage_02"
                                                        : "str_jelly_tutorial"));
}

static void tellClear(int stage) {
  auto& user = GameRoot::UserData();
  auto& vehicles = GameRoot::VehicleSystem();
  static constexpr int lastWithOwnEvent = 8;
  // Clearing stage 3 sends "m_stage_clear_1_3" and then the general event below; from stage 9 on
  // only the general one is sent.
  if (stage <= lastWithOwnEvent) QfAnalyticsProp::AllEvent("m_stage_clear_1_" + std::to_string(stage), {});
  std::vector<QfParameter> parameters{{"lv", stage},
                                      {"time", ProjectUtility::GetDiffTimeByStageStartTime()},
                                      {"time2", currentStage().StagePlayTime()}};
  for (auto& card : user.CurMode->ManagerCardData)
    if (card.IsOpen()) parameters.emplace_back(formatText("manager_{0}_lv", card.ManagerIdx), card.Level());
  for (auto& forest : currentStage().PurchaseForestList)
    parameters.emplace_back(formatText("forest_{0}", forest.ForestIndex), forest.SelectTreeIndex());
  // Each automatic mode that is off adds 1, so the sum runs from 0 to 3: with only the trucks
  // automatic it is 2.
  parameters.emplace_back("auto_disable_count", !vehicles.IsTruckAutoProperty + !vehicles.IsDeliveryAutoProperty +
                                                    !vehicles.IsDeliveryWorkspaceAutoProperty);
  for (int machine : GameRoot::FacilitySystem().FacilityOpenSeqList) {
    int percent = ProjectUtility::GetHasWorkerSkinStat(Config::SkinStatType::IncreaseIncome, machine);
    // Machines that are closed or whose skins add nothing are left out, so a missing parameter
    // means no bonus.
    if (FacilitySystem::IsOpenFacility(machine) && percent >= 1)
      parameters.emplace_back(formatText("skin_value_{0}", machine), percent);
  }
  QfAnalyticsProp::AllEvent("m_stage_clear", parameters);
}

void StageMapItem::clearStage() {
  int next = 0;
  if (TryGetUnlockStage(next)) {
    // Has to come before ClearStage: the report reads the play time, forests and number of the
    // stage that is being left.
    tellClear(currentStage().StageIdx);
    GameRoot::InGameSystem().ClearStage();
    return;
  }
  // Money is checked first, so a player who lacks both money and build coins is told about the
  // money. Whatever else is in the way leads to the hint about build coins.
  bool lacksMoney = !canPay({Config::CurrencyID::Money, rowOf(currentStage().StageIdx + 1)->stage_build_cost_1});
  toast(lacksMoney ? "str_toast_notenough_money" : "str_jelly_tutorial");
}

// --- the page ---

void PageStageMap::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageStageMap::ScrollRect, &PageStageMap::StageComponentPrefab>(this);
}
void PageStageMap::loaded() {
  FullScreenUI::loaded();
  items_ = Rows<StageMapItem>(*StageComponentPrefab);
}

// The next sawmill opens for sale at the moment that it can be paid.
void PageStageMap::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // The items have to be there before the subscriptions and the scroll, since both look through
  // items_.
  OnInit();
  auto& user = GameRoot::UserData();
  user.CurMode->Money.onChange(disposable, [this](auto&) { showPayable(); });
  user.BuildCoin.onChange(disposable, [this](int) { showPayable(); });
  start(Set_Focus());
}
void PageStageMap::showPayable() {
  // Only the item with visible costs is for sale, and its stage is the one after the reached one.
  // The others need no update when the money changes.
  for (size_t i = 0; i < items_.size(); ++i)
    if (items_[i].costParents->activeSelf()) items_[i].showPayable(*rowOf(currentStage().StageIdx + 1));
}
void PageStageMap::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  // Ends the subscriptions made in OnShowBefore; otherwise each further showing would add another
  // pair.
  disposable.clear();
}

void PageStageMap::OnInit() {
  int stages = int(Tables::GetTable<Quenfel::StageData>().DataList().size());
  // The braces make a list with this one number, not a list of that length. With 10 stages and 4
  // reached the items are 11, 6, 5, 4, 3, 2, 1.
  std::vector<int> shown{stages + 1};  // one is always being built
  // Goes two past the reached stage: the next, with its costs, and one hidden. The minimum keeps
  // this within the table, so with 9 of 10 reached it starts at 10 and not at 11.
  for (int stage = std::min(stages, currentStage().StageIdx + 2); stage > 0; --stage) shown.push_back(stage);
  items_.show(shown, [](StageMapItem& one, int stage) { one.Refresh_Contents(stage); });
}

engine::Routine PageStageMap::Set_Focus() {
  co_await engine::endOfFrame();  // the list has its places
  // When no further stage is for sale, no item has its costs shown and the list stays where it is.
  for (size_t i = 0; i < items_.size(); ++i)
    if (items_[i].costParents->activeSelf()) ScrollRect->scrollTo(items_[i].object);
}
