// The ways of vehicles: through the yard and along the roads.
#include "engine/Prefab.hpp"
#include "engine/World.hpp"
#include "production/InGameAstar.hpp"
#include "production/InGamePath.hpp"

#include <gmock/gmock.h>

using namespace engine;

namespace {

struct RouteTest : testing::Test {
  World world;
  // T must sit on the first object of the text. The world keeps that object, so the reference
  // lives as long as the test.
  template <class T>
  T& make(std::string_view file) {
    Object& object = Prefab::fromText("test", file).instantiate(world.root());
    object.setActive(true);
    return *object.get<T>();
  }
};

// A wall from the left edge leaves a gap at the right; a closed box stands below it.
constexpr const char* yard = R"(InGameAstar Astar pos="0 -13" GridWorldSize="30 60"
  Group ObstacleMap pos="-3 0" size="24 2"
  Group ObstacleMap pos="-4 -8" size="6 1"
  Group ObstacleMap pos="-4 -12" size="6 1"
  Group ObstacleMap pos="-7 -10" size="1 5"
  Group ObstacleMap pos="-1 -10" size="1 5"
)";

TEST_F(RouteTest, WaysGoFromCellToCellAroundObstacles) {
  auto& grid = make<InGameAstar>(yard);
  struct Case {
    const char* what;
    Vec2 from, to;
    bool exists;
  };
  // Places in the yard count from the grid's centre at (0, -13). The box with its middle at (-4,
  // -10) therefore stands around (-4, -23) in the world, the goal of the fifth case.
  for (auto& [what, from, to, exists] : {
           Case{"open yard", {-10, -25}, {10, -25}, true},
           Case{"around the wall", {-10, -16}, {-10, -8}, true},
           Case{"from corner to corner", {-14.5f, -27.5f}, {14.5f, 1.5f}, true},
           Case{"onto an obstacle", {0, -16}, {0.5f, -13.95f}, true},
           Case{"into the closed box", {10, -25}, {-4, -23}, false},
           Case{"outside the grid", {0, -20}, {0, 40}, false},
           Case{"from outside", {200, -20}, {0, -20}, false},
       }) {
    auto* way = grid.FindPath(from, to);
    ASSERT_EQ(way != nullptr, exists) << what;
    if (!way) continue;
    EXPECT_EQ(way->front(), grid.WorldToNode(from)) << what;
    EXPECT_EQ(way->back(), grid.WorldToNode(to)) << what;
    for (size_t i = 1; i < way->size(); ++i) {
      auto &a = *(*way)[i - 1], &b = *(*way)[i];
      // One index changes by one at each step, so there are no diagonals; in the world that is 0.5
      // aside and 0.25 up or down.
      EXPECT_EQ(std::abs(a.x - b.x) + std::abs(a.y - b.y), 1) << what;
      // A way may end on an obstacle but not lead across one.
      EXPECT_TRUE(!b.isObstacle || i + 1 == way->size()) << what;
      EXPECT_NEAR(distance(a.WorldPos, b.WorldPos), std::hypot(0.5f, 0.25f), 1e-4) << what;
    }
  }
  EXPECT_EQ(grid.FindPath({0, -20}, {0, -20})->size(), 1u);

  auto* way = grid.FindPath({-10, -16}, {-10, -8});
  // The same question gives the same object, not just an equal way. That object must also outlast
  // the search back, and back is a copy, so reversing it leaves the grid's own way alone.
  EXPECT_EQ(grid.FindPath({-10, -16}, {-10, -8}), way);
  auto back = *grid.FindPath({-10, -8}, {-10, -16});
  std::reverse(back.begin(), back.end());
  EXPECT_EQ(back, *way);
}

TEST_F(RouteTest, ARoadIsTravelledEvenlyAndJoinsTheNextWithoutAKink) {
  auto& turn =
      make<InGamePath>("InGamePath Turn pos=\"10 0\" mainPath=\"0 0, 2 0, 2 2\" totalTime=4 State=RightTopTurn");
  EXPECT_EQ(turn.State, InGamePath::TruckState::RightTopTurn);
  EXPECT_EQ(turn.GetPathFirst(), (Vec2{10, 0}));
  // Ratios outside 0 to 1 are held at the ends. mainPath counts from (10, 0), so the road ends at
  // (12, 2).
  EXPECT_EQ(turn.GetPathByRatio(7), (Vec2{12, 2}));
  EXPECT_EQ(turn.GetPathByRatio(-1), (Vec2{10, 0}));
  // The road takes 4 seconds, so 20 steps of 0.2 seconds cover it.
  float step = turn.mainPath.length() / 20;
  for (int i = 0; i < 20; ++i)
    EXPECT_NEAR(distance(turn.GetPathByTime(float(i) / 5), turn.GetPathByTime(float(i + 1) / 5)), step, 0.01) << i;
  Vec2 first = turn.GetPathByRatio(0.02f) - turn.GetPathFirst(), last = turn.GetPathLast() - turn.GetPathByRatio(0.98f);
  EXPECT_LT(std::abs(first.y), first.x / 10);
  EXPECT_LT(std::abs(last.x), last.y / 10);
  // The last valid index is one less than the maximum; the maximum itself gives a point far from
  // the road.
  EXPECT_EQ(turn.GetPathIndex(turn.GetPathIndexMax()), (Vec2{5000, 0}));
  EXPECT_EQ(turn.GetRatioByIdx({100, 100}), turn.GetPathIndexMax() - 1);
}

}  // namespace
