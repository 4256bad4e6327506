// What developers may do to the orders, and what `state` tells of orders and missions.
#include "engine/driver/Commands.hpp"
#include "engine/Names.hpp"
#include "events/EventSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"

#include <algorithm>

#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::ordered_json;
using State = OrderSystem::OrderState;

// --- orders ---

void require(bool isPossible, const char* why) {
  // Throwing ends the command, so the lines after a call can count on the condition.
  if (!isPossible) throw engine::CommandError(why);
}

// Some offers pay a card box instead, as luck will have it.
int firstForMoney() {
  // Compares each offer's Box with false. If all pay a box, the result is the number of offers, 3
  // for three, which accept then refuses as out of range.
  auto& offers = GameRoot::OrderSystem().ReadyNormalOrder;
  return int(std::ranges::find(offers, false, &OrderSystem::OrderInfo::Box) - offers.begin());
}

void accept(const engine::Words& words) {
  auto& orders = GameRoot::OrderSystem();
  // The workshop has its own state and order, so it is settled before the offers are looked at.
  if (words.text(1) == "workshop") {
    require(orders.WorkspaceOrderState == State::SelectWait, "the workshop has no order");
    return orders.StartWorkspaceOrder();
  }
  // Tested first, so that firstForMoney searches only offers that wait for a choice.
  require(orders.NormalOrderState == State::SelectWait, "there are no offers");
  int offer = words.text(1) == "money" ? firstForMoney() : words.whole(1);
  require(offer >= 0 && offer <= 2, "the offers are 0, 1 and 2");
  orders.SelectNormalOrder(offer, 0);
}

void stop(const engine::Words& words) {
  // The value of Type is the index here, so a new OrderType needs its name at the same place in
  // this list.
  static constexpr std::string_view lines[] = {"normal", "subscription", "workshop"};  // by OrderType
  auto* order = GameRoot::OrderSystem().CurWorkOrder;
  // The null test comes first, as the line's name is read through order. With a subscription order
  // under way, "stop normal" is refused.
  require(order && lines[int(order->Type)] == words.text(1), "no order of that line is under way");
  order->Cancel();
}

engine::Command order{"order", "accept 0..2|money|workshop; collect; stop LINE; subscribe on|off",
                      [](const engine::Words& words) {
                        auto& orders = GameRoot::OrderSystem();
                        const std::string& what = words.text(0);
                        if (what == "accept") return accept(words);
                        if (what == "stop") return stop(words);
                        if (what == "subscribe") {
                          GameRoot::UserData().SubscribeOrder = words.flag(1);
                          return orders.CheckAutoOrder();
                        }
                        // The other words have returned by now, so anything but collect ends here
                        // as an error.
                        require(what == "collect", "orders are accepted, collected, stopped or subscribed");
                        require(orders.NormalOrderState == State::WorkingComplete, "no reward waits");
                        orders.ReceiveRewardOrder();
                      }};

Json describe(const OrderSystem::OrderInfo& order) {
  // A list of pairs that begin with a string becomes an object in nlohmann's JSON, and
  // ordered_json keeps the keys in this order.
  return {{"grade", order.NeedTreeGrade},        {"pieces", order.NeedTreeCnt},
          {"delivered", order.ReceiveCnt.get()}, {"money", order.RewardValue.text()},
          {"biz", order.RewardBizPoint},         {"nails", order.RewardNail},
          {"paint", order.RewardPaint},          {"box", order.Box},
          {"goodDeal", order.GoodDeal}};
}

engine::StateReport orderReport{"orders", [](Json& into) {
                                  if (!GameRoot::isRunning()) return;
                                  auto& orders = GameRoot::OrderSystem();
                                  // This assignment replaces the whole value, so the keys that
                                  // depend on the state are added after it.
                                  into = {{"normal", engine::nameOf(orders.NormalOrderState.get())},
                                          {"subscription", engine::nameOf(orders.SubscribeOrderState.get())},
                                          {"workshop", engine::nameOf(orders.WorkspaceOrderState.get())},
                                          {"coolTime", orders.OrderCoolTime.get()}};
                                  if (orders.CurWorkOrder) into["current"] = describe(*orders.CurWorkOrder);
                                  // Offers appear only while a choice is awaited; the first
                                  // push_back turns the missing key into an array.
                                  if (orders.NormalOrderState == State::SelectWait)
                                    for (auto& offer : orders.ReadyNormalOrder)
                                      into["offers"].push_back(describe(offer));
                                  // JSON keys are strings, so the grade is written as text. A
                                  // grade listed twice would keep the last count.
                                  for (auto& wood : orders.TotalWoodsInfo)
                                    into["stored"][std::to_string(wood.Grade)] = wood.Cnt;
                                }};

// --- missions ---

engine::Command mission{"mission", "FIRST", [](const engine::Words& words) {  // those before it are over
                          auto& missions = GameRoot::MissionSystem();
                          // Each call replaces the first mission and marks it claimed, so the loop
                          // moves on: from 1, 2, 3 with FIRST 3 it claims 1 and 2, then stops at
                          // 3. It also ends when no slot holds a mission.
                          for (int first; (first = missions.FirstClearMissionOrder()) > 0 && first < words.whole(0);)
                            missions.NextMissionIndex(first);
                        }};

std::string describeMission(int number) {
  auto& missions = GameRoot::MissionSystem();
  bool isEvent = GameRoot::isEvent();
  return isEvent ? missions.GetSeasinalMissionDesc(GameRoot::EventSystem().CurOpenedEventTheme(), number)
                 : missions.GetMissionDesc(number);
}

engine::StateReport missionReport{"missions", [](Json& into) {
                                    if (!GameRoot::isRunning()) return;
                                    auto& missions = GameRoot::MissionSystem();
                                    // A slot without a record is left out, so there can be fewer
                                    // entries than slots. Progress is a BigInteger and goes out as
                                    // text.
                                    for (int slot : GameRoot::UserData().CurMode->MissionOrderArray)
                                      if (auto* mission = missions.FindMission(slot))
                                        into.push_back({{"mission", slot},
                                                        {"text", describeMission(slot)},
                                                        {"progress", mission->MissionValue().text()},
                                                        {"done", missions.IsGoalReached(slot)}});
                                  }};

}  // namespace
