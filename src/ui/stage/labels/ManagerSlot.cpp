#include "ui/stage/labels/ManagerSlot.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"

static engine::Known<InGameManagerSlot> knownSlot{"InGameManagerSlot"};
static engine::Known<InGameManagerUnLockUI> knownUnlock{"InGameManagerUnLockUI"};
static engine::Known<InGameManagementDoctorGroup> knownGroup{"InGameManagementDoctorGroup"};

void InGameManagerSlot::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameManagerSlot::Btn, &InGameManagerSlot::AutoPossible, &InGameManagerSlot::AutoObj,
        &InGameManagerSlot::UnAutoObj>(this);
}

void InGameManagerSlot::Set(int managerIdx) {
  object.setActive(true);
  ManagerIdx = managerIdx;
  disposables_.clear();
  SetStatus();
  if (CurStauts != Status::AutoOff) return;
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
  CurStauts = IsAuto ? Status::AutoOn : isPossible ? Status::PossibleAuto : Status::AutoOff;
  AutoObj->setActive(CurStauts == Status::AutoOn);
  UnAutoObj->setActive(CurStauts == Status::AutoOff);
  AutoPossible->setActive(CurStauts == Status::PossibleAuto);
  Btn->setInteractable(!IsAuto);
}

void InGameManagementDoctorGroup::fields(engine::Fields& f) {
  f.add<&InGameManagementDoctorGroup::StatusUITrans>(this);
}
void InGameManagementDoctorGroup::LoadManagerSlot() {
  GameRoot::UISystem().LoadFloatingUI<InGameManagerSlot>({this, [this](InGameManagerSlot& slot) {
                                                            SlotUI = &slot;
                                                            slot.Set(-1);
                                                            slot.Init(*StatusUITrans);
                                                          }});
}
