/*
 * Keeps three floating labels in step with the workshop's own construction. Follow ties a label to
 * the workshop's values, the seconds left and the lock; a change runs refresh, which asks
 * isWanted, shows or hides the label and lets fill write the numbers. Each label needs an
 * unfinished workshop and a different CurBuildState, so no two are wanted at once.
 */
#include "village/pages/ConstructionLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "orders/pages/PageOrder.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/ProgressText.hpp"
#include "village/pages/PageManageWorkShop.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

static engine::Known<InGameOpenSlotBonus> bonus{"InGameOpenSlotBonus"};
static engine::Known<InGameOpenSlotBuildProgress> progress{"InGameOpenSlotBuildProgress"};
static engine::Known<InGameOpenSlotBuildComplete> complete{"InGameOpenSlotBuildComplete"};

static WorkSpaceSystem& system() { return GameRoot::WorkSpaceSystem(); }

void ConstructionLabel::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&ConstructionLabel::button>(this);
}
void ConstructionLabel::loaded() {
  InGameFloatingUI::loaded();
  button->onClick.add({this, [this] { OnClickBtn(); }});
}

void ConstructionLabel::Follow(engine::Object& place) {
  Init(place);
  auto show = [this](int) { refresh(); };
  for (auto* value : {&workshopRecord().ConstructionCntProerty, &workshopRecord().CurBuildState,
                      &workshopRecord().TreeCntProperty, &system().BuildRemindTime})
    value->onChange(disposables_, show);
  system().LockConstruction.subscribe(disposables_, [this](bool) { refresh(); });
}
void ConstructionLabel::refresh() {
  // Show and Hide are called only when isHide disagrees with isWanted or the object is inactive,
  // so a tick of BuildRemindTime does not show a visible label again. The numbers are still
  // refilled each time.
  if (isWanted() == isHide || !object.activeSelf()) isWanted() ? Show() : Hide();
  if (isWanted()) fill();
}
void ConstructionLabel::OnClickBtn() { GameRoot::UISystem().OpenUI<PageManageWorkShop>(); }

// --- wood ---

void InGameOpenSlotBonus::fields(engine::Fields& f) {
  ConstructionLabel::fields(f);
  f.add<&InGameOpenSlotBonus::textValue>(this);
}
bool InGameOpenSlotBonus::isWanted() const {
  bool isFirst = workshopRecord().ConstructionCntProerty == 0;
  // The first construction is offered even under a lock, and a tap then tells what it waits for; a
  // later one stays hidden until the lock is gone.
  return !system().isBuilt() && workshopRecord().CurBuildState == WorkSpaceSystem::Idle &&
         (isFirst || !system().LockConstruction);
}
void InGameOpenSlotBonus::fill() {
  int wood = workshopRecord().TreeCntProperty, cost = system().constructionCost();
  // The division drops the remainder, but the last argument compares units: with a TreeCapacity of
  // 10, 39 units against a cost of 40 read 3 of 4 and are not enough.
  textValue->SetValue(std::to_string(wood / Config::TreeCapacity), std::to_string(cost / Config::TreeCapacity),
                      wood >= cost);
}
void InGameOpenSlotBonus::OnClickBtn() {
  if (system().LockConstruction) return toast(system().whatItWaitsFor());
  if (workshopRecord().TreeCntProperty < system().constructionCost())
    PageOrder::openForWorkshop();
  else
    system().BuildWorkSpace();
}

// --- time ---

void InGameOpenSlotBuildProgress::fields(engine::Fields& f) {
  ConstructionLabel::fields(f);
  f.add<&InGameOpenSlotBuildProgress::textValuePercent, &InGameOpenSlotBuildProgress::sliderValue>(this);
}
bool InGameOpenSlotBuildProgress::isWanted() const {
  return !system().isBuilt() && workshopRecord().CurBuildState == WorkSpaceSystem::Run;
}
void InGameOpenSlotBuildProgress::fill() {
  // With 200 seconds in all and 50 left, the slider stands at 150 of 200 and the text says 75%. A
  // build time of 0 is divided by as 1.
  int all = system().buildTime(), done = all - system().BuildRemindTime;
  sliderValue->set(float(done), float(all));
  textValuePercent->setText(std::to_string(100 * done / std::max(1, all)) + "%");
}

bool InGameOpenSlotBuildComplete::isWanted() const {
  return !system().isBuilt() && workshopRecord().CurBuildState == WorkSpaceSystem::Done;
}
