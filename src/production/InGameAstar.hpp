// Finds the ways of the vehicles that drive freely in the yard. It covers the yard with cells of an isometric grid, and
// vehicles go from cell to cell along its two directions, never through an obstacle:
//
//   if (auto* way = Astar->FindPath(here, there))
//     for (auto* node : *way) MoveQueue.push_back(node->WorldPos);
//
// Obstacles are boxes in the file, laid under the buildings; a cell is blocked when its centre lies in one:
//
//   InGameAstar Astar pos="0 -13" CellSize="1 0.5" GridWorldSize="30 60"
//     Group ObstacleMap pos="-7 7" size="3 2"
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Object.hpp"

#include <map>
#include <utility>
#include <vector>

// Cells are rhombi, given by whole numbers: x grows to the upper right, y to the upper left. The lowest corner of cell
// (0, 0) is the origin of the world.
struct IsometricGrid {
  struct Cell {
    int x = 0, y = 0;
    bool operator==(const Cell&) const = default;
  };
  engine::Vec2 cellSize{1, 0.5f};

  Cell WorldToCell(engine::Vec2 world) const;
  engine::Vec2 GetCellCenterWorld(Cell cell) const;
};

class InGameAstar : public engine::Component {
public:
  struct Node {
    engine::Vec2 WorldPos;  // the middle of its cell
    int x = 0, y = 0;       // in the finder's array; one step apart in x or y are neighbours
    bool isObstacle = false;

    // Of the search that last came here.
    int G = 0, H = 0;
    Node* ParentNode = nullptr;
    enum { Unseen, Open, Closed } state = Unseen;
    unsigned search = 0;
  };
  using Way = std::vector<const Node*>;  // from the first cell to the last, both included

  engine::Vec2 CellSize{1, 0.5f};
  engine::Vec2 GridWorldSize{30, 60};  // in cells, around this object
  std::vector<engine::Ref<engine::Object>> ObstacleMap;

  // Null when there is no way, or when a place lies outside the grid. A blocked cell may be the goal, but is never
  // passed. Ways are kept for the life of the stage, in both directions.
  const Way* FindPath(engine::Vec2 startPosition, engine::Vec2 endPosition);
  const Node* WorldToNode(engine::Vec2 worldPosition) const { return nodeOf(worldPosition); }  // null outside
  const Node* GetNode(int x, int y) const { return nodeAt(x, y); }                             // Spare
  engine::Object& CreatePath(const Way& Points);  // Spare; an InGamePath along this way, one second a cell

  void fields(engine::Fields& f) override;
  void created() override;

private:
  Node* nodeAt(int x, int y) const;
  Node* nodeOf(engine::Vec2 worldPosition) const;
  void makeNodes();
  bool isBlocked(engine::Vec2 place) const;
  bool search(Node& start, Node& target);
  void visit(Node& from, int x, int y, const Node& target);
  Node& takeBest();

  IsometricGrid grid_;
  IsometricGrid::Cell startCell_;
  int width_ = 0, side_ = 0;  // of the grid, and of the array
  std::vector<Node> nodes_;
  std::vector<Node*> nodeArray_;  // side by side; null outside the covered yard
  std::vector<Node*> openList_;
  unsigned searches_ = 0;
  std::map<std::pair<const Node*, const Node*>, Way> cachingList_;
};
