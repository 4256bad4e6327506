/*
 * Saves and restores the village and its workshop as FlatBuffers tables. Both writes work from the
 * inside out: strings, lists and child tables first, then the parent table that takes their
 * offsets. The reads empty the containers they add to before refilling them, so a record already
 * in use is replaced rather than extended. Gold, coins and house rewards pass as text through
 * text() and number(), times as ticks.
 */
#include "save/SaveMapping.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

namespace save {

Offset<Data::WorkPlaceData> write(Builder& builder, const WorkSpaceData& workshop) {
  // The gold string of an order is made before the order's own table starts, since FlatBuffers
  // can't nest the one inside the other.
  auto orders = tablesEvenNone(builder, workshop.OrderList, [&](const BuildOrderInfo& order) {
    auto gold = text(builder, order.rewardGold);
    return Data::CreateOrderBuildInfo(builder, order.orderIdx, order.arrayIndex, order.npcIdx, order.scriptIdx, gold,
                                      order.isLimit, order.limitAcceptEndTime.ticks, order.limitBuildEndTime.ticks,
                                      order.speedManagerLevel);
  });
  auto complete = builder.CreateVector(workshop.OrderCompleteList);
  auto unlocked = builder.CreateVector(workshop.UnLockOrderList);

  Data::WorkPlaceDataBuilder table(builder);
  // Wood still on its way is counted as delivered: 40 trees in stock and 5 under way are saved as
  // 45. The load sets WoodOnTheWay to 0 to match; keeping it would count those 5 twice.
  table.add_treecnt(workshop.TreeCntProperty + workshop.WoodOnTheWay);
  table.add_nail(workshop.NailProperty);
  table.add_paint(workshop.PaintProperty);
  table.add_construction(workshop.ConstructionCntProerty);
  table.add_startbuildtime(workshop.StartBuildTime.ticks);
  table.add_skipbuildtime(workshop.SkipTime.ticks);
  table.add_selecttableidx(workshop.SelectOrderIdx);
  table.add_state(workshop.CurBuildState);
  table.add_orderrefreshtime(workshop.OrderRefreshTime.ticks);
  table.add_orderbuildstep(workshop.OrderBuildStep);
  table.add_orderlist(orders);
  table.add_targetbuildstep(workshop.TargetBuildStep);
  table.add_completelist(complete);
  table.add_unlocklist(unlocked);
  return table.Finish();
}

void read(const Data::WorkPlaceData& stored, WorkSpaceData& workshop) {
  workshop.NailProperty = stored.nail();
  workshop.PaintProperty = stored.paint();
  workshop.TreeCntProperty = stored.treecnt();
  workshop.WoodOnTheWay = 0;
  workshop.StartBuildTime = time(stored.startbuildtime());
  workshop.ConstructionCntProerty = stored.construction();
  workshop.SkipTime = time(stored.skipbuildtime());
  workshop.OrderRefreshTime = time(stored.orderrefreshtime());
  workshop.OrderBuildStep = stored.orderbuildstep();
  workshop.TargetBuildStep = stored.targetbuildstep();
  workshop.OrderCompleteList = numbers(stored.completelist());
  workshop.UnLockOrderList = numbers(stored.unlocklist());
  // Comes after both lists are loaded, since a later assignment would overwrite any change it
  // makes to them.
  workshop.FixUnlockList();
  workshop.OrderList.clear();
  each(stored.orderlist(), [&](auto& order) {
    // Filled by position, in the same sequence in which write hands the fields over, so a field
    // added to BuildOrderInfo needs its place in both.
    workshop.OrderList.push_back({order.orderidx(), order.arrayindex(), order.npcidx(), order.scriptidx(),
                                  number(order.rewardgold()), order.islimit(), time(order.limitstarttime()),
                                  time(order.limitendtime()), order.speedmanagerlevel()});
  });
  // Must follow the filling of OrderList, whose size sets the upper bound. With three orders the
  // index has to lie from -1 to 2; with none both bounds are -1, so it points at no order. The
  // cast to int comes before the subtraction, as an unsigned 0 minus 1 would wrap round to a huge
  // number.
  workshop.SelectOrderIdx =
      clamped("accepted house order", stored.selecttableidx(), -1, int(workshop.OrderList.size()) - 1);
  workshop.CurBuildState = stored.state();
}

namespace {

// The dictionary key isn't saved, just the entry's idx, and the load uses that idx as the key. So
// an area has to sit under its own idx, or it comes back under another key. Houses follow the same
// rule by idx and pedestals by areaindex.
TableList<Data::VillageAreaInfoData> writeAreas(Builder& builder, const VillageData& village) {
  return tables(builder, village.VillageAreaDict, [&](auto& entry) {
    auto& area = entry.value;
    return Data::CreateVillageAreaInfoData(builder, area.areaState, area.idx, area.progressEndTime.ticks);
  });
}

TableList<Data::VillageHouseInfoData> writeHouses(Builder& builder, const VillageData& village) {
  return tables(builder, village.VillageHouseDict, [&](auto& entry) {
    auto& house = entry.value;
    auto reward = text(builder, house.reward);
    return Data::CreateVillageHouseInfoData(builder, house.idx, house.lastCoinGetTime.ticks, house.level, house.amount,
                                            reward, house.grade);
  });
}

}  // namespace

Offset<Data::VillageData> write(Builder& builder, const VillageData& village) {
  auto coin = text(builder, village.VillageCoinProperty);
  auto items = tables(builder, village.ItemData, [&](const ItemData& item) { return write(builder, item); });
  auto buyCounts = builder.CreateVector(village.managerBuyCount);
  auto areas = writeAreas(builder, village);
  auto houses = writeHouses(builder, village);
  auto objects = builder.CreateVector(village.VillageObjList.items());
  // Stays a null offset for a village without a name. FlatBuffers leaves such a field out of the
  // table, and the load then finds no name and keeps villageName unset.
  Offset<flatbuffers::String> name;
  if (village.villageName) name = builder.CreateString(*village.villageName);
  auto statues = tables(builder, village.StatueList, [&](const StatueInfoData& statue) {
    return Data::CreateStatueInfoData(builder, statue.index, statue.isInstalled);
  });
  auto pedestals = tables(builder, village.VillageStatueDict, [&](auto& entry) {
    return Data::CreateVillageStatueInfoData(builder, entry.value.areaindex, entry.value.statueindex);
  });

  Data::VillageDataBuilder table(builder);
  table.add_villagecoin(coin);
  table.add_villageitemdatas(items);
  table.add_shopresettime(village.shopResetTime.ticks);
  table.add_managerbuycount(buyCounts);
  table.add_villagearealist(areas);
  table.add_villagehouselist(houses);
  table.add_villageobjlist(objects);
  table.add_lastlogintime(village.LastLoginTime.ticks);
  table.add_villagename(name);
  table.add_boostendtime(village.BoostEndTime.ticks);
  table.add_statuelist(statues);
  table.add_villagestatuedatas(pedestals);
  return table.Finish();
}

void read(const Data::VillageData& stored, VillageData& village) {
  village.VillageCoinProperty = number(stored.villagecoin());
  village.ItemData.clear();
  each(stored.villageitemdatas(), [&](auto& item) { village.ItemData.add(item.itemidx(), item.itemcount()); });
  village.VillageAreaDict.clear();
  each(stored.villagearealist(), [&](auto& area) {
    // The first idx is the key and the arguments after it make up the entry, which is why idx
    // appears twice.
    village.VillageAreaDict.add(area.idx(), area.areastate(), area.idx(), time(area.progressendtime()));
  });
  village.VillageHouseDict.clear();
  each(stored.villagehouselist(), [&](auto& house) {
    village.VillageHouseDict.add(house.idx(), house.idx(), time(house.lastcoingettime()), house.level(), house.amount(),
                                 number(house.reward()), house.grade());
  });
  village.VillageStatueDict.clear();
  each(stored.villagestatuedatas(), [&](auto& pedestal) {
    village.VillageStatueDict.add(pedestal.areaindex(), pedestal.areaindex(), pedestal.statueindex());
  });
  village.VillageObjList.clear();
  for (int object : numbers(stored.villageobjlist())) village.VillageObjList.add(object);
  village.StatueList.clear();
  each(stored.statuelist(), [&](auto& statue) { village.StatueList.add(statue.index(), statue.isinstalled()); });
  village.shopResetTime = time(stored.shopresettime());
  village.LastLoginTime = time(stored.lastlogintime());
  village.managerBuyCount = numbers(stored.managerbuycount());
  // Reset first so that a save without a name also removes a name the record had before.
  village.villageName.reset();
  if (stored.villagename()) village.villageName = stored.villagename()->str();
  village.BoostEndTime = time(stored.boostendtime());
}

}  // namespace save
