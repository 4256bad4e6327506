/*
 * Shows a list of regions, which a button opens, and for each stage a free reward and one of the
 * pass. The marks on a stage come from the saved lists of received stages. Rows only report clicks
 * through their callbacks and change no record, so after a claim someone has to call the Update
 * methods. loaded() and the setters use the widgets that fields() binds, so the binding has to
 * come first.
 */
#include "pass/pages/ChapterPass.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "pass/ChapterPassData.hpp"

#include <algorithm>

static engine::Known<ItemChapterPass> region{"ItemChapterPass"};
static engine::Known<ChapterPassComponent> button{"ChapterPassComponent"};
static engine::Known<ItemChapterPassStage> stage{"ItemChapterPassStage"};
static KnownScreen<PopupChapterPass> regions{"PopupChapterPass"};
static KnownScreen<PageChapterPassStage> stages{"PageChapterPassStage"};
static KnownScreen<PopupChapterPassRewardReceive> received{
    "PopupChapterPassRewardReceive", [](PopupChapterPassRewardReceive& popup) { popup.Init(2, 1); }};

static ChapterPassData& data() { return *GameRoot::UserData().ChapterPassData; }

// --- regions ---

void ItemChapterPass::fields(engine::Fields& f) {
  f.add<&ItemChapterPass::Btn, &ItemChapterPass::curStageFrameObj>(this);
}
void ItemChapterPass::loaded() {
  // Region is read at the click, not here, so Set may come later and may change the row's region.
  Btn->onClick.add({this, [this] { clickAction(Region); }});
}
// The frame itself holds the answer: whoever shows or hides it decides which region counts as
// current.
bool ItemChapterPass::IsCurrentPlayRegion() const { return curStageFrameObj->active(); }

void PopupChapterPass::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupChapterPass::Scroll>(this);
}
engine::Object* PopupChapterPass::GetCurrentPlayRegion() const {
  auto rows = Scroll->Content->below<ItemChapterPass>();
  auto current = std::ranges::find_if(rows, &ItemChapterPass::IsCurrentPlayRegion);
  // Null only for an empty list. Without a current region the first row stands in, as end() must
  // not be dereferenced.
  return rows.empty() ? nullptr : &(current == rows.end() ? rows.front() : *current)->object;
}
void PopupChapterPass::OnShowAfter() {
  UIBase::OnShowAfter();
  auto rows = Scroll->Content->below<ItemChapterPass>();
  auto current = std::ranges::find_if(rows, &ItemChapterPass::IsCurrentPlayRegion);
  // With region 3 of 5 current, the list scrolls to region 2. If the first is current, or none is,
  // there is no row before it and the list stays where it is.
  if (current != rows.end() && current != rows.begin()) Scroll->scrollTo((*(current - 1))->object, 0, true);
}

void ChapterPassComponent::fields(engine::Fields& f) {
  f.add<&ChapterPassComponent::buyBtn, &ChapterPassComponent::passDescTextArr>(this);
}
void ChapterPassComponent::loaded() {
  buyBtn->onClick.add({this, [] { GameRoot::UISystem().OpenUI<PopupChapterPass>(); }});
}
void ChapterPassComponent::SetDescTextActive(int idx, bool active) {
  // An empty list has to leave here: last would be -1, and clamp needs a lower bound that isn't
  // above the upper one.
  if (passDescTextArr.empty()) return;
  int last = int(passDescTextArr.size()) - 1;
  // With three texts, 7 means the last and -1 the first. The parent is switched, so whatever
  // surrounds the text goes with it; the other texts stay as they are.
  passDescTextArr[size_t(std::clamp(idx, 0, last))]->object.parent()->setActive(active);
}

// --- stages ---

void ItemChapterPassStage::fields(engine::Fields& f) {
  using Row = ItemChapterPassStage;
  f.add<&Row::normalBtn, &Row::passBtn, &Row::normalReceiveObj, &Row::passReceiveObj, &Row::passReddot,
        &Row::passLockObj>(this);
}
void ItemChapterPassStage::loaded() {
  normalBtn->onClick.add({this, [this] { clickNormalAction(Stage); }});
  passBtn->onClick.add({this, [this] { clickPassAction(Stage); }});
}
void ItemChapterPassStage::Set(int stage) {
  // Stored first, because the three updates read it. The lock isn't among them and needs its own
  // UpdateLockPass.
  Stage = stage;
  UpdateReceivePass();
  UpdateReddotPass();
  UpdateReceiveNormal();
}
void ItemChapterPassStage::SetBonus(int region) {
  Region = region;
  // No stage belongs to a bonus row, so its clicks hand -1 to the callbacks. The marks aren't
  // updated here.
  Stage = -1;
}

// Shows the sign if the stage is in the list. Set leaves animate off, so merely filling a row
// plays nothing; the sign is activated before its animation starts.
static void mark(engine::Object& sign, const std::vector<int>& stages, int stage, bool animate) {
  sign.setActive(std::ranges::count(stages, stage) > 0);
  if (auto* animator = sign.get<engine::Animator>(); animator && animate) animator->play("Show");
}
void ItemChapterPassStage::UpdateReceiveNormal(bool animate) {
  mark(*normalReceiveObj, data().ReceiveStageNormal, Stage, animate);
}
void ItemChapterPassStage::UpdateReceivePass(bool animate) {
  mark(*passReceiveObj, data().ReceiveStagePass, Stage, animate);
}
void ItemChapterPassStage::UpdateReddotPass() {
  // The stage being played counts as reached too. The dot doesn't ask whether the pass is locked.
  bool isReached = mainStage().StageIdx >= Stage;
  passReddot->setActive(isReached && std::ranges::count(data().ReceiveStagePass, Stage) == 0);
}

void PopupChapterPassRewardReceive::fields(engine::Fields& f) {
  using Popup = PopupChapterPassRewardReceive;
  UIBase::fields(f);
  f.add<&Popup::normalObj, &Popup::passObj, &Popup::normalValueText, &Popup::passValueText>(this);
}
void PopupChapterPassRewardReceive::Init(int normal, int pass) {
  // A side that brought nothing disappears: 2 and 0 leave only the normal one.
  normalObj->setActive(normal > 0);
  passObj->setActive(pass > 0);
  normalValueText->setText(std::to_string(normal));
  passValueText->setText(std::to_string(pass));
}
