#include "ui/stage/InGameOpenSlot.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/InGameFacilityBase.hpp"
#include "stage/InGameLumberStage.hpp"

static engine::Known<InGameOpenSlot> known{"InGameOpenSlot"};

void InGameOpenSlot::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameOpenSlot::BuildFacilityBtn>(this);
}
void InGameOpenSlot::loaded() {
  InGameFloatingUI::loaded();
  BuildFacilityBtn->onClick.add({this, &InGameOpenSlot::OpenFacility});
}

void InGameOpenSlot::Set(int facilityidx) {
  FacilityIdx = facilityidx;
  disposable.clear();
  GameRoot::UserData().CurMode->Money.subscribe(disposable, [this](auto&) { OpenFacilityMoneyCheck(); });
}
void InGameOpenSlot::Dispose() {
  disposable.clear();
  object.setActive(false);
}

void InGameOpenSlot::OpenFacilityMoneyCheck() {
  auto* machine = Tables::GetTable<MachineInfo>().GetData(FacilityIdx);
  if (machine) object.setActive(GameRoot::UserData().CurMode->Money.get() >= machine->require_build_cost);
}

void InGameOpenSlot::OpenFacility() {
  auto* stage = InGameLumberStage::current();
  if (auto* facility = stage ? stage->GetInGameFacility(FacilityIdx) : nullptr) facility->OnClickFacility();
}
