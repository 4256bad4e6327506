/*
 * Turns ids and grades into names of pictures and into colours, without keeping anything between
 * calls. Currencies, vehicles and managers can look different while an event is open, so those
 * functions ask GameRoot first. Portrait and figure of a manager share one lookup: the event's
 * table wins, then the ordinary card, then an empty name.
 */
#include "ui/widgets/Icons.hpp"

#include "engine/render/Sprites.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/RewardLook.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardSystem.hpp"

#include <fmt/core.h>

std::string ProjectUtility::GetRewardIconImg(int type, int idx, bool isOnlyMain) {
  // With isOnlyMain the event flag stays false even while an event is open.
  if (type == Config::RewardType::Currency) return Config::GetCurrencyImg(idx, !isOnlyMain && GameRoot::isEvent());
  return rewardLook(*Tables::Instance(), type, idx).picture;
}

std::string ProjectUtility::GetWoodSprite(int treeGrade) {
  return Config::GetImgAll(fmt::format("Dynamic_Icon_Wood_0{}", treeGrade));
}

std::string ProjectUtility::GetVehicleImg(int type) {
  if (type < Config::VehicleUpgradeType::Truck_Upgrade || type > Config::VehicleUpgradeType::ForkLift_Delivery_Upgrade)
    return "";
  // File names count from 1 with two digits: type 2 gives Dynamic_Icon_Vehicle_03, and under event
  // theme 4 it becomes Dynamic_Icon_Vehicle_03_4.
  std::string name = fmt::format("Dynamic_Icon_Vehicle_{:02}", type + 1);
  if (GameRoot::isEvent()) name += fmt::format("_{}", GameRoot::EventSystem().CurOpenedEventTheme());
  return Config::GetImgAll(name);
}

// Null outside the event, and for those who look the same there.
static const Quenfel::SeasonalManagerInfoData* eventLook(int manager) {
  if (!GameRoot::isEvent()) return nullptr;
  return Tables::GetTable<SeasonalManagerInfo>().GetData({GameRoot::EventSystem().CurOpenedEventTheme(), manager});
}
std::string ProjectUtility::managerPortrait(int manager) {
  if (auto* look = eventLook(manager)) return Config::GetUIAvatarImage(look->ui_avater);
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  return card ? Config::GetUIAvatarImage(card->ui_avater) : "";
}
std::string ProjectUtility::managerFigure(int manager) {
  static constexpr const char* figures = "Atlas_UI_Character";  // so large that only a look at one loads it
  auto& sprites = engine::Sprites::current();
  // The names returned below don't load anything themselves, so the atlas is asked for here; later
  // calls find it loaded.
  if (!sprites.isLoaded(figures)) sprites.load(figures);
  if (auto* look = eventLook(manager)) return look->ui_character;
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  return card ? card->ui_character : "";
}
std::string ProjectUtility::GetContractManagerImg() {
  return managerPortrait(ManagerCardSystem::GetGameTypeChangeManagerIdx(ManagerCardSystem::ContractManagerIdx));
}

engine::Colour ProjectUtility::GetManagerGradeColor(int grade) { return Config::Instance()->GetGradeColor(grade); }

std::string ProjectUtility::GetCostumeGradeColor(int grade) {
  const char* highest = "Common";
  // The thresholds must stand in rising order, because the last one reached wins: Epic passes
  // UnCommon, Rare and Epic and gives CostumeBg_Epic. A grade below UnCommon stays Common.
  for (auto [from, name] : {std::pair{Config::CostumeGrades::UnCommon, "UnCommon"},
                            {Config::CostumeGrades::Rare, "Rare"},
                            {Config::CostumeGrades::Epic, "Epic"},
                            {Config::CostumeGrades::Legendary, "Legendary"},
                            {Config::CostumeGrades::Mystic, "Mystic"}})
    if (grade >= from) highest = name;
  return fmt::format("CostumeBg_{}", highest);
}
