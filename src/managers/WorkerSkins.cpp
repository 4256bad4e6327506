/*
 * Answers which outfits a machine has, what they add, which one is worn, and how the player can
 * get one. The catalogue comes from the VillageCloth table, while ownership, the worn skin and the
 * ad counts live in the user data, so nothing is cached here. A screen asks offer() for a price
 * together with an action; running that action pays where there is something to pay and then ends
 * in take(), which grants the skin and logs it. Wearing is a separate step that requires
 * ownership.
 */
#include "managers/WorkerSkins.hpp"

#include "badges/TimerSystem.hpp"
#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "shop/ShopSystem.hpp"
#include "village/VillageSystem.hpp"

using Quenfel::VillageClothData;
using Records = Config::RecordCountKeys;

static const VillageClothData* rowOf(int skin) { return Tables::GetTable<VillageCloth>().GetData(skin); }

// Machine numbers are built from the tab: tab 0 gives 101 to 103, tab 1 gives 201 to 203. Numbers
// without a row in MachineInfo are dropped, so the result may hold fewer than perKind.
std::vector<int> WorkerSkins::machines(int tab) {
  static constexpr int perKind = 3;
  std::vector<int> found;
  for (int machine = (tab + 1) * 100 + 1; machine <= (tab + 1) * 100 + perKind; ++machine)
    if (Tables::GetTable<MachineInfo>().GetData(machine)) found.push_back(machine);
  return found;
}
std::vector<int> WorkerSkins::openMachines(int tab) {
  auto open = machines(tab);
  std::erase_if(open, [](int machine) { return !ProjectUtility::IsUnlockFacility(machine); });
  return open;
}

// The pointers lead into the table's own rows, so they must not outlive its list.
std::vector<const VillageClothData*> WorkerSkins::ofMachine(int machine) {
  std::vector<const VillageClothData*> skins;
  for (auto& skin : Tables::GetTable<VillageCloth>().DataList())
    if (skin.machine_index == machine) skins.push_back(&skin);
  return skins;
}

// Fills a made-up row with the summed stat, so that GetBuffText words the total just as it words a
// single outfit. A total of 0 or less gives an empty text.
std::string WorkerSkins::bonusText(int machine, int stat) {
  VillageClothData together;
  together.machine_index = machine;
  together.stat_type = stat;
  together.stat_value = ProjectUtility::GetHasWorkerSkinStat(Config::SkinStatType(stat), machine);
  return together.stat_value > 0 ? ProjectUtility::GetBuffText(together) : "";
}

// --- what is worn ---

int WorkerSkins::worn(int machine) {
  auto* worker = GameRoot::UserData().WorkerSkinData.find(machine);
  return worker ? worker->SkinIdx.get() : 0;
}

// Does nothing for a skin without a row or one that the player doesn't own.
void WorkerSkins::wear(int skin) {
  auto& user = GameRoot::UserData();
  auto* row = rowOf(skin);
  if (!row || !user.IsHasSkinIdx(skin)) return;
  auto* worker = user.WorkerSkinData.find(row->machine_index);
  // The first outfit of a machine creates its record, with 0 for no skin. The real skin is set
  // below, so new and old records take the same way.
  if (!worker) worker = &user.WorkerSkinData.add(row->machine_index, row->machine_index, 0);
  worker->SkinIdx = skin;
}

// --- how the player gets one ---

void WorkerSkins::take(int skin) {
  // The ownership test keeps a second call from granting and logging the same skin again.
  auto* row = rowOf(skin);
  if (!row || GameRoot::UserData().IsHasSkinIdx(skin)) return;
  GameRoot::UserData().SetReward(Config::RewardType::WorkerSkin, skin, 1, true);
  QfAnalyticsProp::AllEvent("m_skin", {{"stage", ProjectUtility::GetLogStageIdx()},
                                       ProjectUtility::logMainStage(),
                                       {"idx", skin},
                                       {"price_type", row->price_type}});
}

// An empty offer means that there is nothing to sell: the skin is unknown, already owned, still
// short of ads, or of a kind not handled here. The actions hold skin and price by value, since
// they run after this function has returned.
Offer WorkerSkins::offer(int skin) {
  using Spent = QfAnalyticsProp::LogCostCashType;
  auto* row = rowOf(skin);
  if (!row || GameRoot::UserData().IsHasSkinIdx(skin)) return {};
  int price = row->price;
  switch (PriceType(row->price_type)) {
    // Here ad_price is a number of ads. With 3 asked and 2 watched there is no offer yet; at 3, or
    // with NoAds, the case falls through and the skin is free.
    case Ad:
      if (adsWatched(skin) < row->ad_price && !GameRoot::ShopSystem().NoAds) return {};
      [[fallthrough]];
    case Free:
      return {{}, "", [skin] { take(skin); }};
    case Cash:
      return {{Config::CurrencyID::Cash, price}, "", [skin, price] {
                ProjectUtility::ConsumeCashLog(price, Spent::BuySkin);
                take(skin);
              }};
    case VillageCoin:
      return {{Config::CurrencyID::VillageCoin, price}, "", [skin, price] {
                VillageSystem::SendVillageCoinUseLog(price, VillageSystem::BuySkin, skin);
                take(skin);
              }};
    default:
      return {};
  }
}

// The count is kept per skin, under its number written as text; countAd must use the same key.
int WorkerSkins::adsWatched(int skin) {
  return GameRoot::UserData().GetRecordCount(Records::GetSkinADCount, std::to_string(skin));
}
// The count belongs to this skin, but the time and the cooldown are single values, so the wait
// applies to the ads of all skins. The save is requested after all three have changed.
void WorkerSkins::countAd(int skin) {
  auto& user = GameRoot::UserData();
  user.AddRecordCount(Records::GetSkinADCount, 1, std::to_string(skin));
  user.SkinAdTime = TimeSystem::GetCurTime();
  GameRoot::TimerSystem().SkinAdRemindTimePropery = DefineExtention::whole("shop_free_box_cooltime");
  requestSave();
}
