/*
 * Lays a grid of nodes over the yard once, in created(), and then answers FindPath() from a cache
 * or by a search. search() takes the most promising open node with takeBest() and offers its four
 * neighbours to visit(), which notes cost and parent. FindPath() then follows the parents back
 * from the goal. The marks of a search live in the nodes themselves, so a counter tells which of
 * them belong to the present one.
 */
#include "production/InGameAstar.hpp"

#include "engine/Fields.hpp"
#include "production/InGamePath.hpp"

#include <algorithm>
#include <cmath>
#include <cstdlib>

using engine::Vec2;

static engine::Known<InGameAstar> known{"InGameAstar"};

// Counted in cell widths and heights, x is the sum and y the difference of the offsets: with cells
// of 1 by 0.5, the point (0.5, 0.5) lies in cell (1, 0). floor() keeps this right below zero,
// where a cast would round towards the origin.
IsometricGrid::Cell IsometricGrid::WorldToCell(Vec2 world) const {
  float right = world.x / cellSize.x, up = world.y / cellSize.y;
  return {int(std::floor(up + right)), int(std::floor(up - right))};
}
Vec2 IsometricGrid::GetCellCenterWorld(Cell cell) const {
  return {float(cell.x - cell.y) * cellSize.x / 2, float(cell.x + cell.y + 1) * cellSize.y / 2};
}

void InGameAstar::fields(engine::Fields& f) {
  f.add<&InGameAstar::CellSize, &InGameAstar::GridWorldSize, &InGameAstar::ObstacleMap>(this);
}

void InGameAstar::created() {
  grid_.cellSize = CellSize;
  Vec2 bottomLeft = object.place.worldPosition() - CellSize * GridWorldSize / 2;
  startCell_ = grid_.WorldToCell(bottomLeft + Vec2{CellSize.x / 2, 0});
  makeNodes();
}

// The rows of cells on the screen run across the array: each is half a cell higher than the one below, and every other
// one stands half a cell further to the right.
void InGameAstar::makeNodes() {
  width_ = int(GridWorldSize.x);
  int height = int(GridWorldSize.y);
  side_ = width_ + height;
  // The cached ways and nodeArray_ point into nodes_, so all three must be rebuilt together.
  cachingList_.clear();
  nodes_.clear();
  nodes_.reserve(size_t(2 * width_ * height));  // they must stay where they are
  nodeArray_.assign(size_t(side_ * side_), nullptr);
  for (int row = 0; row < 2 * height; ++row)
    for (int column = 0; column < width_; ++column) {
      Node node;
      // A column to the right adds one to x and takes one from y. The offset width_ - 1 keeps y
      // from falling below zero: with 30 columns, row 0 runs from (0, 29) to (29, 0).
      node.x = row / 2 + row % 2 + column;
      node.y = width_ - 1 + row / 2 - column;
      node.WorldPos = grid_.GetCellCenterWorld({startCell_.x + node.x, startCell_.y + node.y - (width_ - 1)});
      node.isObstacle = isBlocked(node.WorldPos);
      nodes_.push_back(node);
      nodeArray_[size_t(node.y * side_ + node.x)] = &nodes_.back();
    }
}

bool InGameAstar::isBlocked(Vec2 place) const {
  return std::any_of(ObstacleMap.begin(), ObstacleMap.end(), [place](auto& obstacle) {
    return obstacle && obstacle->place.box().contains(obstacle->place.toLocal(place));
  });
}

InGameAstar::Node* InGameAstar::nodeAt(int x, int y) const {
  // The array is a square around a slanted yard, so an index inside these bounds can still give
  // null.
  if (x < 0 || y < 0 || x >= side_ || y >= side_) return nullptr;
  return nodeArray_[size_t(y * side_ + x)];
}
InGameAstar::Node* InGameAstar::nodeOf(Vec2 worldPosition) const {
  auto cell = grid_.WorldToCell(worldPosition);
  return nodeAt(cell.x - startCell_.x, cell.y - startCell_.y + width_ - 1);
}

const InGameAstar::Way* InGameAstar::FindPath(Vec2 startPosition, Vec2 endPosition) {
  Node *start = nodeOf(startPosition), *target = nodeOf(endPosition);
  if (!start || !target) return nullptr;
  // A std::map does not move its entries, so pointers given out earlier stay valid while more ways
  // are added.
  if (auto found = cachingList_.find({start, target}); found != cachingList_.end()) return &found->second;
  if (!search(*start, *target)) return nullptr;

  Way back{target};
  while (back.back() != start) back.push_back(back.back()->ParentNode);
  Way way(back.rbegin(), back.rend());
  cachingList_[{target, start}] = std::move(back);
  return &(cachingList_[{start, target}] = std::move(way));
}

bool InGameAstar::search(Node& start, Node& target) {
  // The new number makes all earlier marks stale. visit() resets a node when it first meets it
  // under this number, which saves clearing the whole grid.
  ++searches_;
  start.search = searches_;
  start.G = start.H = 0;
  openList_ = {&start};
  while (!openList_.empty()) {
    Node& current = takeBest();
    if (&current == &target) return true;
    visit(current, current.x - 1, current.y, target);
    visit(current, current.x, current.y + 1, target);
    visit(current, current.x + 1, current.y, target);
    visit(current, current.x, current.y - 1, target);
  }
  return false;
}

// Only a node that is nearer to the goal, and not dearer, takes the place of an earlier one. So vehicles keep their
// direction as long as they can.
InGameAstar::Node& InGameAstar::takeBest() {
  auto best = openList_.begin();
  // When the best so far has G 20 and H 30, a later node with G 30 and H 20 replaces it, but
  // another with G 20 and H 30 does not.
  for (auto it = best + 1; it != openList_.end(); ++it)
    if ((*it)->G + (*it)->H <= (*best)->G + (*best)->H && (*it)->H < (*best)->H) best = it;
  Node& node = **best;
  openList_.erase(best);
  node.state = Node::Closed;
  return node;
}

void InGameAstar::visit(Node& from, int x, int y, const Node& target) {
  constexpr int step = 10;
  Node* node = nodeAt(x, y);
  if (!node || (node->isObstacle && node != &target)) return;
  if (node->search != searches_) {
    node->search = searches_;
    node->state = Node::Unseen;
  }
  if (node->state == Node::Closed || (node->state == Node::Open && from.G + step >= node->G)) return;
  node->G = from.G + step;
  node->H = step * (std::abs(x - target.x) + std::abs(y - target.y));
  node->ParentNode = &from;
  // An open node that gets a cheaper parent is changed in place. Pushing it again would put it in
  // the list twice.
  if (node->state == Node::Unseen) openList_.push_back(node);
  node->state = Node::Open;
}

engine::Object& InGameAstar::CreatePath(const Way& Points) {
  engine::Object& made = object.addChild("path");
  auto& path = made.add<InGamePath>();
  std::vector<Vec2> controls;
  for (const Node* node : Points) controls.push_back(made.place.toLocal(node->WorldPos));
  path.SetPath(engine::Spline(std::move(controls)));
  path.SetTime(float(Points.size()));
  return made;
}
