/*
 * Floats over a village area and shows either a button to open it or the progress of its opening.
 * refresh picks between them from VillageSystem's remaining times and its offer, and hides the
 * label when there is neither. A click on the button swaps it for the price, which stays until the
 * next touch ends and refresh restores the first view.
 */
#include "village/pages/InGameOpenVillageArea.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/InGameVillageArea.hpp"
#include "village/VillageSystem.hpp"

static engine::Known<InGameOpenVillageArea> known{"InGameOpenVillageArea"};

void InGameOpenVillageArea::fields(engine::Fields& f) {
  using L = InGameOpenVillageArea;
  InGameFloatingUI::fields(f);
  f.add<&L::unlockRoot, &L::priceRoot, &L::progressRoot, &L::unlockBtn, &L::priceBtn, &L::progressSlider,
        &L::progressText>(this);
}
void InGameOpenVillageArea::loaded() {
  InGameFloatingUI::loaded();
  unlockBtn->onClick.add({this, &InGameOpenVillageArea::OnClickUnLock});
  // The offer is looked up through areaIndex_ on each call, so it follows the area that Set
  // chooses later.
  priceBtn->sell([this] { return GameRoot::VillageSystem().OfferArea(areaIndex_); });
}

void InGameOpenVillageArea::Set(const InGameVillageArea& area) {
  // Comes first, because the tutorial hook and refresh below both work by this index.
  areaIndex_ = area.areaIndex;
  Init(*area.plusBtnTrans);
  pointFromTutorial();
  auto& atWork = GameRoot::VillageSystem().progRemainTimeDict;  // it, or what comes before it
  atWork.onAdd(disposables, [this](int, auto&) { refresh(); });
  atWork.onRemove(disposables, [this](int, auto&) { refresh(); });
  refresh();
}

void InGameOpenVillageArea::pointFromTutorial() {
  static constexpr int taughtArea = 2;
  if (areaIndex_ != taughtArea) return;
  unlockBtn->object.add<TutorialRegister>().AddData(TutorialIdent::VillageAreaPlusBtn);
  priceBtn->object.add<TutorialRegister>().AddData(TutorialIdent::VillageAreaOpenBtn);
}

void InGameOpenVillageArea::refresh() {
  // The old subscription and a pending closeWithNextTouch are dropped before the view is rebuilt;
  // otherwise they could still act on the new one.
  remaining_.clear();
  stopRoutines();
  auto* seconds = GameRoot::VillageSystem().progRemainTimeDict.find(areaIndex_);
  bool isForSale = GameRoot::VillageSystem().OfferArea(areaIndex_).isThere();
  object.setActive(seconds || isForSale);
  unlockRoot->setActive(isForSale);
  priceRoot->setActive(false);
  progressRoot->setActive(seconds);
  if (seconds) SetProgress();
}

void InGameOpenVillageArea::SetProgress() {
  // Needs a table row for the area. With 600 seconds in all and 150 left, the slider stands at 450
  // of 600.
  int whole = Tables::GetTable<VillageArea>().GetData(areaIndex_)->time;
  GameRoot::VillageSystem().progRemainTimeDict.find(areaIndex_)->subscribe(remaining_, [this, whole](int seconds) {
    progressSlider->set(float(whole - seconds), float(whole));
    progressText->setText(ProjectUtility::GetTimeStringFormattingShort(seconds));
  });
}

void InGameOpenVillageArea::OnClickUnLock() {
  unlockRoot->setActive(false);
  priceRoot->setActive(true);
  priceBtn->refresh();
  start(closeWithNextTouch());
}
// A touch on the price has its effect first. Before the price feels any, a touch on it closes nothing either. A
// tutorial that points at it keeps it open.
engine::Routine InGameOpenVillageArea::closeWithNextTouch() {
  auto& input = engine::Input::current();
  auto& price = *priceBtn->object.get<engine::Button>();
  // Ends on a press that the price button has taken or that lands elsewhere. A press over the
  // price that it has not yet registered keeps the wait going, as does an active tutorial.
  co_await engine::until([&input, &price] {
    return input.pressed() && (price.isDown() || input.takerAt(input.position()) != &price.object) &&
           !GameRoot::TutorialSystem().IsActive();
  });
  // The price must stay up until the finger is lifted and a moment longer, so that a purchase
  // click can land before refresh hides it.
  co_await engine::until([&input] { return !input.held(); });
  co_await engine::seconds(0.1);
  // Stays the last step, since refresh stops the label's routines, of which this is one.
  refresh();
}
