/*
 * Drives the labels over managers. The gem label is tied to one manager by follow and then shows
 * or hides itself whenever his presence or his remaining wait changes; a tap is passed on to him.
 * The status label is pushed from outside through SetStatus and UpdateValue.
 */
#include "ui/stage/labels/ManagerLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "game/GameRoot.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/ManagerCardSystem.hpp"

static engine::Known<InGameLegendaryManagerGemUI> gems{"InGameLegendaryManagerGemUI"};
static engine::Known<InGameManagerStatusUI> status{"InGameManagerStatusUI"};
static engine::Known<InGameRapidCatUI> news{"InGameRapidCatUI"};
static engine::Known<InGameEmojiUI> mood{"InGameEmojiUI"};
static engine::Known<InGameSpeachBubble> speech{"InGameSpeachBubble"};
static engine::Known<InGameAutoUI> automatic{"InGameAutoUI"};

void InGameLegendaryManagerGemUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameLegendaryManagerGemUI::GemBtn>(this);
}
void InGameLegendaryManagerGemUI::loaded() {
  InGameFloatingUI::loaded();
  GemBtn->onClick.add({this, [this] {
                         if (manager_) manager_->OnClickManager();
                       }});
}

void InGameLegendaryManagerGemUI::follow(InGameManager& manager) {
  // Set before anything is subscribed, because look uses it without a check.
  manager_ = &manager;
  Init(*manager.LegendGemManagerTr);
  manager.IsThere.subscribe(disposables_, [this](bool) { look(); });
  auto followWait = [this](int idx, engine::Property<int>& seconds) {
    if (manager_ && idx == manager_->ManagerIdx) seconds.subscribe(disposables_, [this](int) { look(); });
  };
  auto& waits = GameRoot::ManagerCardSystem().LegendManagerCool;
  for (auto& wait : waits) followWait(wait.key, wait.value);
  // A wait can be added after follow has run, so new entries go through the same test and only
  // this manager's is watched.
  waits.onAdd(disposables_, followWait);
}

void InGameLegendaryManagerGemUI::look() {
  auto* left = GameRoot::ManagerCardSystem().LegendManagerCool.find(manager_->ManagerIdx);
  // No entry means ready, and so does a wait below 1; with 5 left the label stays hidden.
  object.setActive(manager_->IsThere && (!left || *left < 1));
}

// --- work and sleep ---

void InGameManagerStatusUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameManagerStatusUI::WorkObj, &InGameManagerStatusUI::TimeProgress>(this);
}
void InGameManagerStatusUI::Init(engine::Object& parent) {
  InGameFloatingUI::Init(parent);
  object.setActive(true);
}
void InGameManagerStatusUI::SetStatus(Status status) {
  WorkObj->setActive(status == Status::Work);
  if (status == Status::Sleep) TimeProgress->setValue(1);
}
// The slider shows what remains: 0.25 passed leaves it at 0.75.
void InGameManagerStatusUI::UpdateValue(float value) { TimeProgress->setValue(1 - value); }

void InGameAutoUI::Show() {
  UpdatePos();
  InGameFloatingUI::Show();
  // Showing is already the start of its way out: the "Hide" motion follows at once.
  isHide = true;
  if (Ani) Ani->play("Hide");
}
