#include "engine/driver/Commands.hpp"
#include "orders/Buyers.hpp"

#include <nlohmann/json.hpp>

static void run(const char* line) { engine::Command::run(engine::Words(line)); }

class OrderCommandsTest : public Buyers {};

TEST_F(OrderCommandsTest, PlayAnOrderAndTellOfIt) {
  EXPECT_THROW(run("order accept 0"), engine::CommandError);
  orders().Init();
  store(40, 5);
  run("order accept 1");
  auto state = engine::StateReport::all();
  EXPECT_EQ(state["orders"]["normal"], "Working");
  EXPECT_EQ(state["orders"]["current"]["grade"], 5);
  EXPECT_THROW(run("order collect"), engine::CommandError);
  EXPECT_THROW(run("order stop workshop"), engine::CommandError);
  run("order stop normal");
  EXPECT_EQ(orders().CurWorkOrder, nullptr);

  run("manager 12 5");
  EXPECT_EQ(engine::StateReport::all()["managers"]["12"]["level"], 5);
}
