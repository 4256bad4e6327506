/*
 * Dresses the two cats of a machine in the skin chosen for it and passes their cutting on to the
 * machine. created() subscribes to the skin index stored for the facility above it, and changes
 * arrive in LoadChar.
 */
#include "production/FacilityCatAniComponent.hpp"

#include "engine/Fields.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "production/InGameFacilityResawing.hpp"

#include <fmt/core.h>

static engine::Known<FacilityCatAniComponent> known{"FacilityCatAniComponent"};

void FacilityCatAniComponent::fields(engine::Fields& f) {
  using Cats = FacilityCatAniComponent;
  f.add<&Cats::CharacterAniA, &Cats::CharacterAniB, &Cats::DirectionCharA, &Cats::DirectionCharB, &Cats::CuttingWood>(
      this);
}

void FacilityCatAniComponent::created() {
  auto* facility = object.above<InGameFacilityBase>();
  if (!facility) return;
  auto& clothes = GameRoot::UserData().WorkerSkinData;
  auto follow = [this](WorkerSkinData& worn) {
    worn.SkinIdx.subscribe(disposable, [this](int skinIdx) { LoadChar(skinIdx); });
  };
  // A machine may have no clothes entry yet. Then the component waits for one to be added and
  // follows it only if it belongs to this facility.
  if (auto* worn = clothes.find(facility->FacilityIdx)) return follow(*worn);
  clothes.onAdd(disposable, [follow, idx = facility->FacilityIdx](int machine, auto& worn) {
    if (machine == idx) follow(worn);
  });
}

// In an event all cats wear its costume.
void FacilityCatAniComponent::LoadChar(int skinIdx) {
  std::string skin;
  if (GameRoot::isEvent())
    skin = fmt::format("Worker_{}", GameRoot::EventSystem().CurOpenedEventTheme());
  else if (auto* cloth = Tables::GetTable<VillageCloth>().GetData(skinIdx))
    skin = cloth->ingame_path;
  // An index missing from the cloth table leaves the skin empty, and both cats keep what they
  // wear.
  if (skin.empty()) return;
  CharacterAniA->setSkin(skin);
  CharacterAniB->setSkin(skin);
}

void FacilityCatAniComponent::CuttingWood() {
  // Does nothing when the facility above is of another kind than resawing.
  if (auto* facility = object.above<InGameFacilityResawing>()) facility->CuttingWood();
}
