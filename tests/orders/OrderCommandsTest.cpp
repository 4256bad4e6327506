/*
 * Sends order commands as typed lines and checks that they change the orders, or throw where the
 * current state doesn't allow them.
 */
#include "engine/driver/Commands.hpp"
#include "orders/Buyers.hpp"

static void run(const char* line) { engine::Command::run(engine::Words(line)); }

class OrderCommandsTest : public Buyers {};

TEST_F(OrderCommandsTest, DoOnlyWhatAPlayerCould) {
  EXPECT_THROW(run("order accept 0"), engine::CommandError);
  orders().Init();
  store(40, 5);
  run("order accept 1");
  EXPECT_EQ(orders().CurWorkOrder, &orders().ReadyNormalOrder[1]);
  // Nothing has been delivered yet, and the workshop's order isn't the one under way.
  EXPECT_THROW(run("order collect"), engine::CommandError);
  EXPECT_THROW(run("order stop workshop"), engine::CommandError);
  run("order stop normal");
  EXPECT_EQ(orders().CurWorkOrder, nullptr);
}
