/*
 * Stores a sawmill's orders and missions and restores them. Goods still on their way have no field
 * of their own: write counts them as arrived, and read starts with nothing under way. The order
 * table refers to other tables, so write creates the single orders and the packed pieces first and
 * adds their offsets afterwards.
 */
#include "game/IUserDataMode.hpp"
#include "save/SaveMapping.hpp"

namespace save {

namespace {

// Several fields hold something else than their names say: see the schema.
Offset<Data::OrderInfo> write(Builder& builder, const OrderData::OrderInfo& order) {
  auto money = text(builder, order.coin);
  Data::OrderInfoBuilder table(builder);
  table.add_rewardtype(order.watchAD);
  table.add_ordertype(order.orderType);
  table.add_orderstate(order.active);
  table.add_profilepath(order.profileIdx);
  table.add_refusementionidx(order.refuse);
  table.add_treegrade(order.treeGrade);
  table.add_treecount(order.treeCount);
  // box goes into rewardcoin, while the coins go as text into rewardvalue below. read must undo
  // the same pairs, and likewise that of deliveryTreeCount and estimatedvalue.
  table.add_rewardcoin(order.box);
  table.add_rewardbiz(order.biz);
  table.add_rewardnail(order.nail);
  table.add_rewardpaint(order.paint);
  table.add_estimatedvalue(order.deliveryTreeCount);
  table.add_rewardvalue(money);
  return table.Finish();
}

// A missing order leaves the target alone, which the caller has just set to its defaults.
void read(const Data::OrderInfo* stored, OrderData::OrderInfo& order) {
  if (!stored) return;
  order.watchAD = stored->rewardtype();
  order.orderType = stored->ordertype();
  order.active = stored->orderstate();
  order.profileIdx = stored->profilepath();
  order.refuse = stored->refusementionidx();
  order.treeGrade = stored->treegrade();
  order.treeCount = stored->treecount();
  order.box = stored->rewardcoin();
  order.biz = stored->rewardbiz();
  order.nail = stored->rewardnail();
  order.paint = stored->rewardpaint();
  order.deliveryTreeCount = stored->estimatedvalue();
  order.coin = number(stored->rewardvalue());
}

}  // namespace

Offset<Data::OrderData> write(Builder& builder, const OrderData& orders) {
  // An offer is known by its place alone: read puts the first entry into DeliveryOrderInfo1 and so
  // on.
  auto offers = builder.CreateVector(std::vector{write(builder, orders.DeliveryOrderInfo1),
                                                 write(builder, orders.DeliveryOrderInfo2),
                                                 write(builder, orders.DeliveryOrderInfo3)});
  auto subscription = write(builder, orders.AutoOrderInfo);
  auto forWorkshop = orders.WorkspaceOrderInfo;
  // The change is made to a copy, so the running game keeps its count. With 4 pieces delivered and
  // 3 in ToWorkshop the save says 7.
  forWorkshop.deliveryTreeCount += orders.ToWorkshop;
  auto workshop = write(builder, forWorkshop);
  auto pieces = orders.PackagingStorageTreeList;
  // Likewise 5 packed pieces and 2 on the way are stored as 7 packed ones.
  pieces.insert(pieces.end(), orders.OnTheWay.begin(), orders.OnTheWay.end());
  TableList<Data::TreeData> packed;
  if (!pieces.empty()) packed = writePieces(builder, pieces);

  Data::OrderDataBuilder table(builder);
  table.add_ordersystemstate(orders.OrderSystemState);
  table.add_autoorderstate(orders.AutoOrderState);
  table.add_workspaceorderstate(orders.WorkspaceOrderState);
  table.add_ownedorderdata(offers);
  table.add_autoorderdata(subscription);
  table.add_waitorderdata(workshop);
  table.add_packagingstoragetreelist(packed);
  return table.Finish();
}

void read(const Data::OrderData* stored, OrderData& orders) {
  orders = {};
  if (!stored) return;
  orders.OrderSystemState = stored->ordersystemstate();
  orders.AutoOrderState = stored->autoorderstate();
  orders.WorkspaceOrderState = stored->workspaceorderstate();
  OrderData::OrderInfo* offers[] = {&orders.DeliveryOrderInfo1, &orders.DeliveryOrderInfo2, &orders.DeliveryOrderInfo3};
  // A shorter list leaves the remaining offers at their defaults, and entries after the third are
  // ignored.
  if (auto* owned = stored->ownedorderdata())
    for (unsigned i = 0; i < 3 && i < owned->size(); ++i) read(owned->Get(i), *offers[i]);
  read(stored->autoorderdata(), orders.AutoOrderInfo);
  read(stored->waitorderdata(), orders.WorkspaceOrderInfo);
  readPieces(stored->packagingstoragetreelist(), orders.PackagingStorageTreeList);
  orders.OnTheWay.clear();
}

TableList<Data::MissionInfo> writeMissions(Builder& builder, const IUserDataMode& sawmill) {
  return tables(builder, sawmill.MissionDataDic, [&](auto& entry) {
    auto value = text(builder, entry.value.MissionValue());
    return Data::CreateMissionInfo(builder, entry.key, value, entry.value.IsMissionClear());
  });
}

void readMissions(const Vector<Offset<Data::MissionInfo>>* stored, IUserDataMode& sawmill) {
  sawmill.MissionDataDic.clear();
  each(stored, [&](auto& mission) {
    // The index serves as the dictionary's key and again as the mission's own number.
    sawmill.MissionDataDic.add(mission.index(), mission.index(), number(mission.missionvalue()), mission.isclear());
  });
}

}  // namespace save
