// A sawmill with finished wood in its save rooms, and the second hand of the game.
#pragma once
#include "engine/World.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/Random.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "village/WorkSpaceData.hpp"

// Base for tests of orders: machine 201 is built and save rooms 28 to 30 are open and empty.
class Buyers : public NewPlayer {
protected:
  using State = OrderSystem::OrderState;

  Buyers() {
    // A fixed seed makes the random offers the same in each run.
    Random::seed(1);
    build(201);
    for (int room : {28, 29, 30}) currentStage().StorageData.add(room).SaveRoomCreate(room, true);
  }

  OrderSystem& orders() { return GameRoot::OrderSystem(); }
  UserDataSystem& user() { return GameRoot::UserData(); }

  StorageData& room(int idx) { return *currentStage().StorageData.find(idx); }
  // Stops when the room is full and returns what went in, so the result can be less than asked
  // for. A count of zero or below stores nothing.
  int store(int pieces, int grade, int idx = 30) {
    int row, added = 0;
    while (added < pieces && room(idx).PushTree(1, grade, 1, row)) ++added;
    return added;
  }
  // Pieces that a vehicle finds in the save rooms.
  int take(int pieces, int grade) {
    int row, taken = 0;
    // Empties the rooms in this order and returns fewer pieces when they run out. It does not
    // report a delivery: tests do that with CollectNeedValue.
    for (int idx : {28, 29, 30})
      while (taken < pieces && room(idx).PopTree(row, grade)) ++taken;
    return taken;
  }
  void pass(int seconds) {
    for (; seconds > 0; --seconds) {
      // Goes in whole seconds, and the world moves before the orders get their tick.
      world_.frame(1);
      orders().UpdateOneSecond();
    }
  }
  // The manager gets a level but no spare cards.
  void own(int manager, int level) { mode().ManagerCardData.add(manager, 0, level, true); }

private:
  engine::World world_;
};
