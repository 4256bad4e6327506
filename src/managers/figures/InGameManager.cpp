/*
 * Puts a hired manager on the stage once two conditions hold: his card is open and his workplace
 * is built. Either may come last, so started() listens to both and each change leads to
 * ManagerOpenCheck(), which tests everything anew and lets him appear once. The sprites are loaded
 * at that moment and released when he is destroyed. The village variant replaces what counts as
 * built, what is listened to and which atlas is used.
 */
#include "managers/figures/InGameManager.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/render/Sprites.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "village/VillageData.hpp"

#include <fmt/core.h>

using engine::Sprites;

static engine::Known<InGameManager> known{"InGameManager"};
static engine::Known<InGameManagerHold> standing{"InGameManagerHold"};
static engine::Known<InGameManagerVillage> ofVillage{"InGameManagerVillage"};

void InGameManager::fields(engine::Fields& f) {
  InGameStroller::fields(f);
  f.add<&InGameManager::ManagerIdx, &InGameManager::LegendGemManagerTr, &InGameManager::OnClickManager>(this);
}

// During the event, a manager whose number comes back unchanged has no counterpart there and
// yields 0. Outside the event the number is used as it comes.
int InGameManager::card() const {
  int here = ManagerCardSystem::GetGameTypeChangeManagerIdx(ManagerIdx);
  return GameRoot::isEvent() && here == ManagerIdx ? 0 : here;
}
const Quenfel::ManagerCardData* InGameManager::row() const {
  return Tables::GetTable<Quenfel::ManagerCard>().GetData(card());
}

// --- appearing ---

void InGameManager::started() {
  // He stays hidden until the check succeeds. Without a row nothing is subscribed, and that
  // matters because the checks below use row() without testing it.
  object.setActive(false);
  if (!row()) return;
  ManagerCardSystem::withCard(card(), disposables, [this](ManagerCardData& his) {
    his.IsOpenProperty.subscribe(disposables, [this](bool) { ManagerOpenCheck(); });
  });
  followWorkplace();
}

// May run many times, as any new facility triggers it; IsThere stops it after the first success,
// so the atlas is loaded once.
void InGameManager::ManagerOpenCheck() {
  auto* his = ManagerCardSystem::FindManagerCardData(card());
  if (IsThere || !his || !his->IsOpen() || !isWorkplaceBuilt()) return;
  // The name is kept because atlas() depends on the current event theme; destroyed() has to
  // release the very atlas that was loaded. It stays empty if he never appeared.
  atlas_ = atlas();
  Sprites::current().load(atlas_);
  Sprites::current().readAhead(atlas_);
  ani->setSkin(fmt::format("{}/{}", atlas_, row()->ingame_character));
  appear();
  IsThere = true;
}
void InGameManager::destroyed() {
  if (!atlas_.empty()) Sprites::current().release(atlas_);
}

std::string InGameManager::atlas() const {
  int theme = GameRoot::EventSystem().CurOpenedEventTheme();
  return GameRoot::isEvent() ? fmt::format("Atlas_Skin_Manager{}", theme) : "Atlas_Skin_Manager";
}

// A machine number of 0 or less means that he has no workplace to wait for.
bool InGameManager::isWorkplaceBuilt() const {
  int machine = row()->manager_machine;
  return machine <= 0 || currentStage().FacilityDataDic.contains(machine);
}
void InGameManager::followWorkplace() {
  currentStage().FacilityDataDic.onAdd(disposables, [this](int, auto&) { ManagerOpenCheck(); });
}

void InGameManager::OnClickManager() {
  meow();
  Clicked.run(card());
}

// --- of the village ---

bool InGameManagerVillage::isWorkplaceBuilt() const {
  // A house may have a record and still be at level 0, which doesn't count as built.
  int house = row()->manager_house;
  auto* built = villageRecord().VillageHouseDict.find(house);
  return house <= 0 || (built && built->level > 0);
}
void InGameManagerVillage::followWorkplace() {
  auto& houses = villageRecord().VillageHouseDict;
  // Serves both the houses already recorded and those added later. It listens to the level, not
  // just to the adding, because a house can be recorded before it is built.
  auto follow = [this](int house, VillageHouseInfoData& data) {
    if (house == row()->manager_house) data.level.subscribe(disposables, [this](int) { ManagerOpenCheck(); });
  };
  for (auto& house : houses) follow(house.key, house.value);
  houses.onAdd(disposables, follow);
}
std::string InGameManagerVillage::atlas() const { return "Atlas_Skin_Village"; }
