/*
 * Shows over a place whether its manager works by himself, could do so, or can't yet. SetStatus is
 * the one place that works out the state, from IsAuto and the manager's card, and it switches all
 * the objects to match. Set picks the manager and SetAuto the mode, and both end up there, as do
 * changes of cards and material. A tap changes no state: it plays a motion and hides the offers
 * nearby.
 */
#include "ui/stage/labels/ManagerSlot.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Button.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "ui/stage/InGameOpenSlot.hpp"
#include "ui/stage/labels/SlotGuides.hpp"
#include "ui/stage/labels/UpgradeLabel.hpp"

static engine::Known<InGameManagerSlot> knownSlot{"InGameManagerSlot"};
static engine::Known<InGameManagerUnLockUI> knownUnlock{"InGameManagerUnLockUI"};
static engine::Known<InGameManagementDoctorGroup> knownGroup{"InGameManagementDoctorGroup"};

void InGameManagerSlot::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameManagerSlot::Btn, &InGameManagerSlot::AutoPossible, &InGameManagerSlot::AutoObj,
        &InGameManagerSlot::UnAutoObj, &InGameManagerSlot::DoctorPlusObj>(this);
}
void InGameManagerSlot::loaded() {
  InGameFloatingUI::loaded();
  Btn->onClick.add({this, &InGameManagerSlot::OnClick});
}

// It is squashed like a cushion, and what could be bought around it makes way.
void InGameManagerSlot::OnClick() {
  using engine::Ease;
  static constexpr const char* tween = "ManagerSlot";
  // Ends a squash still running, so that two don't pull at the scale together. The new one starts
  // wide and flat and is back at 1 by 1 after 0.15 + 0.35 + 0.35 = 0.85 seconds.
  engine::World::current().sequences.killAll(tween);
  object.place.setScale({1.25f, 0.9f});
  engine::sequence(*this)
      .id(tween)
      .scale(object, {0.96f, 1.05f}, 0.15f, Ease::InOutQuart)
      .scale(object, {1.06f, 0.96f}, 0.35f, Ease::InQuart)
      .scale(object, {1, 1}, 0.35f, Ease::OutQuart);
  auto& ui = GameRoot::UISystem();
  ui.SetFloatingUITargetAniHide<InGameOpenDesk>();
  ui.SetFloatingUITargetAniHide<InGameUpgradeUI>();
  ui.SetFloatingUITargetAniHide<InGameOpenSlot>();
}

void InGameManagerSlot::Set(int managerIdx) {
  object.setActive(true);
  ManagerIdx = managerIdx;
  // Without this the card of the previous manager would go on calling SetStatus.
  disposables_.clear();
  SetStatus();
  // Only a slot at AutoOff waits for cards or material; in the other states Set ends here without
  // subscriptions.
  if (CurStauts != Status::AutoOff) return;
  // The state is worked out again inside the callback, as the card may not have been found by the
  // first SetStatus.
  ManagerCardSystem::withCard(managerIdx, disposables_, [this](ManagerCardData& card) {
    card.CardCountProperty.onChange(disposables_, [this](int) { SetStatus(); });
    SetStatus();
  });
  GameRoot::UserData().CurMode->Material.onChange(disposables_, [this](int) { SetStatus(); });
}
void InGameManagerSlot::SetAuto(bool on) {
  IsAuto = on;
  SetStatus();
}
void InGameManagerSlot::SetStatus() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerIdx);
  bool isPossible = card && card->IsOpen() && GameRoot::ManagerCardSystem().IsManagerPossibleAutoCheck(ManagerIdx);
  // IsAuto wins: a manager who already works by himself is AutoOn even if the check says he could
  // be switched. None lasts only until the first call.
  CurStauts = IsAuto ? Status::AutoOn : isPossible ? Status::PossibleAuto : Status::AutoOff;
  AutoObj->setActive(CurStauts == Status::AutoOn);
  UnAutoObj->setActive(CurStauts == Status::AutoOff);
  AutoPossible->setActive(CurStauts == Status::PossibleAuto);
  Btn->setInteractable(!IsAuto);
  DoctorPlusObj->setActive(IsAuto);
}

void InGameManagementDoctorGroup::fields(engine::Fields& f) {
  f.add<&InGameManagementDoctorGroup::StatusUITrans>(this);
}
void InGameManagementDoctorGroup::LoadManagerSlot() {
  GameRoot::UISystem().LoadFloatingUI<InGameManagerSlot>({this, [this](InGameManagerSlot& slot) {
                                                            SlotUI = &slot;
                                                            // The slot starts without a manager; -1 is also what
                                                            // ManagerIdx holds before any Set.
                                                            slot.Set(-1);
                                                            slot.Init(*StatusUITrans);
                                                          }});
}
