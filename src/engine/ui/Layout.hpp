// Rows, columns and grids place their shown children and close up when one is hidden. Children left without a size take
// what their content needs along the row and the whole height across it; `grow=1` shares the room that is left.
//
//   Row Head padding="20 10" spacing=12
//     Icon Coin size="60 60"
//     Text Title grow=1
//
// The pass runs once a frame, before drawing, and only where something changed. `layoutNow` is for code that needs the
// sizes at once.
#pragma once
#include "engine/Component.hpp"
#include "engine/Placement.hpp"

#include <vector>

namespace engine {

void layoutNow(Object& top);

class Layout : public Component {
public:
  void setSpacing(Vec2 spacing);
  Vec2 spacing() const { return spacing_; }
  Anchor align() const { return align_; }

  void fields(Fields& f) override;

protected:
  explicit Layout(Anchor align) : align_(align) {}
  std::vector<Object*> shownChildren() const;
  Box room() const;  // the own box without the padding, from the lower left corner

  Edges padding_;
  Vec2 spacing_;
  Anchor align_;  // where the children stand together when there is room left
};

// What Row and Column have in common.
class Line : public Layout {
public:
  bool reverse = false;  // the last child comes first

  void fields(Fields& f) override;
  float need(Axis axis) const override;
  void arrange(Axis axis) override;

protected:
  Line(Axis along, Anchor align) : Layout(align), along_(along) {}

private:
  void arrangeAlong(const std::vector<Object*>& children);
  Axis along_;
};

class Row : public Line {
public:
  Row() : Line(Axis::X, {{0, 0.5f}}) {}
};

class Column : public Line {
public:
  Column() : Line(Axis::Y, {{0.5f, 1}}) {}
};

// Equal cells, filled row by row. So many `columns` as a file asks for share a narrower room.
class Grid : public Layout {
public:
  Grid() : Layout({{0.5f, 1}}) {}
  Vec2 cell{100, 100};
  int columns = 0;           // 0: as many as fit
  bool alignLastRow = true;  // a last row that is not full is aligned by itself
  void fields(Fields& f) override;
  float need(Axis axis) const override;
  void arrange(Axis axis) override;

private:
  int columnsFor(float width, int count) const;
  Vec2 cellIn(float width) const;
};

}  // namespace engine
