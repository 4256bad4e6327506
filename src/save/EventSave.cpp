/*
 * Turns the event's progress, its sawmill and its ranking into a FlatBuffers table and back. The
 * sawmill goes through the helpers that the main sawmill uses too, and its fields lie in the
 * event's own table. write finishes the strings and lists before it opens that table; read empties
 * the items and the ranking before it refills them.
 */
#include "events/EventData.hpp"
#include "game/IUserDataMode.hpp"
#include "save/SaveMapping.hpp"

namespace save {

namespace {

Offset<Data::RankBotData> write(Builder& builder, const RankBotData& row) {
  auto money = text(builder, row.curMoney);
  auto userMoney = text(builder, row.lastUserMoney);
  auto name = builder.CreateString(row.name);
  return Data::CreateRankBotData(builder, row.botId, row.group, row.moneyMultiple, money, userMoney, name,
                                 row.playEndTime.ticks, row.lastCheckTime.ticks, row.isUserRank);
}

void readRanking(const Vector<Offset<Data::RankBotData>>* stored, EventData& event) {
  event.rankBotList.clear();
  // UserRank points into rankBotList, so it has to go when the list is cleared. It stays empty if
  // no row is marked as the user's.
  event.UserRank = {};
  each(stored, [&](auto& table) {
    // The address of a row may be kept below, so rows already added must stay where they are while
    // more are added.
    RankBotData& row = event.rankBotList.add();
    row.botId = table.index();
    row.group = table.group();
    row.moneyMultiple = table.moneymultiple();
    row.curMoney = number(table.curmoney());
    row.lastUserMoney = number(table.lastusermoney());
    row.name = table.name() ? table.name()->str() : "";
    row.playEndTime = time(table.playendtime());
    row.lastCheckTime = time(table.lastchecktime());
    row.isUserRank = table.userrank();
    if (row.isUserRank) event.UserRank = &row;
  });
}

}  // namespace

Offset<Data::EventData> write(Builder& builder, const EventData& event, const IUserDataMode& sawmill) {
  auto parts = writeSawmill(builder, sawmill);
  auto milestoneMoney = text(builder, event.MileStoneMoneyProperty);
  auto items = tables(builder, event.ItemData, [&](const ItemData& item) { return write(builder, item); });
  auto ranking = tables(builder, event.rankBotList, [&](const RankBotData& row) { return write(builder, row); });
  // An empty name leaves the offset null; FlatBuffers then omits the field, and read turns the
  // missing field back into an empty text.
  Offset<flatbuffers::String> name;
  if (!event.myName.empty()) name = builder.CreateString(event.myName);

  // FlatBuffers cannot build a string, vector or table while another table is open, so no child
  // may be created from here to Finish.
  Data::EventDataBuilder table(builder);
  add(table, sawmill, parts);
  table.add_idx(event.EventIdx);
  table.add_themeidx(event.EventTheme);
  table.add_lastmilestoneorder(event.LastMileStoneOrder);
  table.add_milestonemoney(milestoneMoney);
  table.add_milestoneorder(event.MileStoneOrderProperty);
  table.add_lastplayseasonalidx(event.LastPlaySeasonalIdx);
  table.add_minigameticket(event.MinigameTicket);
  table.add_minigameluckypoint(event.MinigameLuckyPoint);
  table.add_minigamelastresettime(event.MinigameLastResetTime.ticks);
  table.add_isweekinit(event.isWeekInit);
  table.add_eventitemdatas(items);
  table.add_nextluckywoodtickettime(event.NextLuckyWoodTicketTime.ticks);
  table.add_rankbotlist(ranking);
  table.add_myname(name);
  return table.Finish();
}

void read(const Data::EventData& stored, EventData& event, IUserDataMode& sawmill) {
  event.EventIdx = stored.idx();
  event.EventTheme = stored.themeidx();
  event.LastMileStoneOrder = stored.lastmilestoneorder();
  event.MileStoneOrderProperty = stored.milestoneorder();
  event.LastPlaySeasonalIdx = stored.lastplayseasonalidx();
  event.isWeekInit = stored.isweekinit();
  event.MinigameTicket = stored.minigameticket();
  event.MinigameLuckyPoint = stored.minigameluckypoint();
  event.MinigameLastResetTime = time(stored.minigamelastresettime());
  event.NextLuckyWoodTicketTime = time(stored.nextluckywoodtickettime());
  event.myName = stored.myname() ? stored.myname()->str() : "";
  event.ItemData.clear();
  each(stored.eventitemdatas(), [&](auto& item) { event.ItemData.add(item.itemidx(), item.itemcount()); });
  readRanking(stored.rankbotlist(), event);
  // Without a stored amount the event keeps the milestone money it already has, unlike myName,
  // which is emptied.
  if (stored.milestonemoney()) event.MileStoneMoneyProperty = number(stored.milestonemoney());
  read(stored, sawmill);
}

}  // namespace save
