/*
 * Shows one construction step of the workshop as done, waiting, locked, ready, running or finished
 * but not yet confirmed. The state isn't stored here: RefreshText derives it from the workshop's
 * record and system, and follow() names the values it depends on. The buttons only pass the press
 * on to the system or open the orders.
 */
#include "village/pages/ItemWorkShopBuild.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "orders/pages/PageOrder.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/ProgressText.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

static engine::Known<ItemWorkShopBuild> known{"ItemWorkShopBuild"};

void ItemWorkShopBuild::fields(engine::Fields& f) {
  using Row = ItemWorkShopBuild;
  f.add<&Row::index, &Row::Picture, &Row::textTitle, &Row::textDesc, &Row::textProgress, &Row::textBuildCost,
        &Row::sliderProgress, &Row::check, &Row::Cost, &Row::btnComplete, &Row::btnBuild, &Row::btnWood, &Row::btnAds>(
      this);
}
void ItemWorkShopBuild::loaded() {
  btnBuild->onClick.add({this, [] { system().BuildWorkSpace(); }});
  btnComplete->onClick.add({this, [] { system().Completed(); }});
  btnWood->onClick.add({this, [] { PageOrder::openForWorkshop(); }});
  btnAds->Init({this, [] { system().NextSkipBuildTime(); }}, QfMaxProp::AdRewardType::BuildSkip);
}

// A value that RefreshText or description() reads and that can change while the row is visible
// belongs in this list, or the row would show an old state.
void ItemWorkShopBuild::follow() {
  WorkShopView::follow(workshopRecord().ConstructionCntProerty);
  WorkShopView::follow(workshopRecord().CurBuildState);
  WorkShopView::follow(workshopRecord().TreeCntProperty);
  WorkShopView::follow(system().LockConstruction);
  WorkShopView::follow(system().BuildRemindTime);
  WorkShopView::follow(system().SkipRemindTime);
}

std::string ItemWorkShopBuild::description() const {
  int built = workshopRecord().ConstructionCntProerty;
  if (index <= built) return "";  // its check mark says enough
  // With nothing built, step 2 says that it waits for step 1.
  if (index > built + 1) return localized("str_workshop_waiting", built + 1);
  // From here on index is built + 1, so the one build state of the workshop is about this step.
  // The lock comes after Run and Done, so it only explains a step that hasn't begun.
  if (workshopRecord().CurBuildState == WorkSpaceSystem::Run) return localized("str_workshop_text_04");
  if (workshopRecord().CurBuildState == WorkSpaceSystem::Done) return localized("str_workshop_text_05");
  if (system().LockConstruction) return localized(system().whatItWaitsFor());
  return localized("str_workshop_text_03", system().constructionCost() / Config::TreeCapacity);
}

void ItemWorkShopBuild::RefreshText() {
  int built = workshopRecord().ConstructionCntProerty, state = workshopRecord().CurBuildState;
  // Built 1 and idle without a lock: step 2 is ready, step 1 is checked.
  bool isNext = index == built + 1, isReady = isNext && state == WorkSpaceSystem::Idle && !system().LockConstruction;
  int wood = workshopRecord().TreeCntProperty, cost = system().constructionCost();
  textTitle->setText(localized("str_step", index, 2));
  textDesc->setText(description());
  Picture->grey = index > built + 1 || (isNext && system().LockConstruction);
  check->setActive(index <= built);
  Cost->setActive(isReady);
  // The text shows wood in units of TreeCapacity, while the comparison uses the raw amounts, as do
  // the two buttons below.
  textBuildCost->SetValue(std::to_string(wood / Config::TreeCapacity), std::to_string(cost / Config::TreeCapacity),
                          wood >= cost);
  // A ready step shows just one of these two: build when the wood is enough, otherwise the way to
  // the orders.
  btnBuild->object.setActive(isReady && wood >= cost);
  btnWood->object.setActive(isReady && wood < cost);
  btnComplete->object.setActive(isNext && state == WorkSpaceSystem::Done);
  bool isRunning = isNext && state == WorkSpaceSystem::Run;
  sliderProgress->object.setActive(isRunning);
  btnAds->object.setActive(isRunning);
  // The remaining time only means something for the running step.
  if (isRunning) showProgress();
}

void ItemWorkShopBuild::showProgress() {
  int all = system().buildTime(), left = system().BuildRemindTime;
  // The bar shows time gone by, the text time left: with 150 of 600 left, the bar stands at 450 of
  // 600.
  sliderProgress->set(float(all - left), float(all));
  textProgress->setText(ProjectUtility::GetTimeStringFormattingShort(left, true));
  showAdSkip(*btnAds);
}
