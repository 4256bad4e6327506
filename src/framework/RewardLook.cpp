/*
 * Finds the text and sprite of a reward in two steps: the type chooses a table or a fixed answer,
 * then idx chooses the row. A row that is not there leaves the switch and ends in the empty look
 * at the bottom, as does a type outside the enumeration. Cards and packages have helpers of their
 * own, since several idx or several types share them.
 */
#include "framework/RewardLook.hpp"

#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"

#include <fmt/core.h>

// Every idx but the epic and legend ones counts as a rare card, so a wrong idx does not show up as
// an empty look.
static RewardLook ofCard(int idx) {
  switch (idx) {
    case Config::CardIdx::EpicCard:
      return {"str_pass_reward_epic_card", Config::GetGradeCardImg(2)};
    case Config::CardIdx::LegendCard:
      return {"str_pass_reward_legend_card", Config::GetGradeCardImg(3)};
    default:
      return {"str_pass_reward_rare_card", Config::GetGradeCardImg(1)};
  }
}

static RewardLook ofPackage(const Tables& tables, int idx) {
  auto* row = tables.get<Quenfel::PackageData>().GetData(idx);
  // The picture follows from idx and not from the row: 7 gives DynamicShop_Icon_Package_7.
  return row ? RewardLook{row->name, fmt::format("DynamicShop_Icon_Package_{}", idx)} : RewardLook{};
}

RewardLook rewardLook(const Tables& tables, int type, int idx) {
  using Type = Config::RewardType;
  switch (Type(type)) {  // no default: the compiler names a kind that is missing
    case Type::Currency:
      if (auto* row = tables.get<Currency>().GetData(idx)) return {row->currency_name, row->currency_image};
      break;
    case Type::Box:
      if (auto* row = tables.get<Quenfel::ItemData>().GetData(idx)) return {row->name, row->icon};
      break;
    case Type::TimeTrevel:
      if (auto* row = tables.get<Quenfel::ItemData>().GetData(idx)) return {"str_shop_time_trevel_title", row->icon};
      break;
    case Type::Manager:
      if (auto* row = tables.get<Quenfel::ManagerCard>().GetData(idx))
        return {row->name, Config::GetGradeCardImg(row->grade)};
      break;
    case Type::Card:
      return ofCard(idx);
    case Type::TreeCard:
      // The key is a pair, and only rows whose first number is 0 are asked.
      if (auto* row = tables.get<TreeTimeColor>().GetData({0, idx})) return {row->name, row->tree_image};
      break;
    case Type::WorkerSkin:
      if (auto* row = tables.get<VillageCloth>().GetData(idx)) return {row->name, row->image};
      break;
    case Type::Package:
      return ofPackage(tables, idx);
    case Type::NoAds:
      // From here down idx plays no part: each kind stands for one fixed package.
      return {ofPackage(tables, Config::PackageIdx::PackageNoads52).name, "HUD_Btn_NoAds"};
    case Type::MultiRevenue:
      return ofPackage(tables, Config::PackageIdx::PackageManagementExpert);
    case Type::ChapterPass:
      return ofPackage(tables, Config::PackageIdx::PackagePremiumPass);
  }
  return {};
}
