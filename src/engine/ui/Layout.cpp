/*
 * Measures and places children in lines and grids, one axis at a time. LayoutPass calls need()
 * from below to learn what the content asks for, then arrange() from above once the object's own
 * size is settled, and arrange() hands each child its stretch through LayoutPass::put(). Both work
 * from shownChildren(), so what was counted is also what gets placed. Widths must be settled
 * before heights, because a grid derives its rows from its width.
 */
#include "engine/ui/Layout.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/LayoutPass.hpp"

#include <algorithm>

namespace engine {

void layoutNow(Object& top) {
  // Without the mark, the pass would return at once from a top whose size is unchanged.
  top.place.needLayout();
  LayoutPass::run(top);
}

// --- Layout ---

template <class T>
static void change(Object& object, T& member, T value) {
  // Setting the same value again costs no new layout.
  if (member == value) return;
  member = value;
  object.place.needLayout();
}
void Layout::setSpacing(Vec2 spacing) { change(object, spacing_, spacing); }

void Layout::fields(Fields& f) {
  f.named("padding", padding_);
  f.named("spacing", spacing_);
  f.named("align", align_);
}

std::vector<Object*> Layout::shownChildren() const {
  std::vector<Object*> shown;
  for (auto& child : object.children())
    if (child->activeSelf() && !child->place.outOfLayout) shown.push_back(child.get());
  return shown;
}

static float edges(const Edges& padding, Axis axis) {
  return axis == Axis::X ? padding.left + padding.right : padding.top + padding.bottom;
}
Box Layout::room() const {
  Vec2 size = object.place.size();
  return {{padding_.left, padding_.bottom}, {size.x - edges(padding_, Axis::X), size.y - edges(padding_, Axis::Y)}};
}

// --- Row and Column ---

void Line::fields(Fields& f) {
  Layout::fields(f);
  f.add<&Line::reverse>(this);
}

float Line::need(Axis axis) const {
  float sum = 0, most = 0;
  auto children = shownChildren();
  for (Object* child : children) {
    float size = LayoutPass::smallest(*child, axis);
    sum += size;
    most = std::max(most, size);
  }
  // Children of 50, 80 and 60 with spacing 10 need 190 + 20 along the line, but only 80 across it,
  // each plus padding.
  if (axis == along_ && children.size() > 1) sum += spacing_[axis] * float(children.size() - 1);
  return edges(padding_, axis) + (axis == along_ ? sum : most);
}

void Line::arrange(Axis axis) {
  auto children = shownChildren();
  if (axis == along_) return arrangeAlong(children);
  Box room = this->room();
  for (Object* child : children) {
    Length length = axis == Axis::X ? child->place.width() : child->place.height();
    float size = length.kind == Length::Auto ? room.size[axis] : LayoutPass::wanted(*child, axis, room.size[axis]);
    // The align point runs from 0 at the low end to 1 at the high end: a child of 60 in a room of
    // 100 begins at 20 for 0.5.
    LayoutPass::put(*child, axis, room.from[axis] + (room.size[axis] - size) * align_.point[axis], size);
  }
}

// In a row that is too narrow the texts give way, each by its share. Returns what is still missing.
static float squeeze(const std::vector<Object*>& children, std::vector<float>& sizes, float missing) {
  float yielding = 0;
  auto yields = [&](size_t i) { return children[i]->place.width().kind == Length::Fit; };
  for (size_t i = 0; i < sizes.size(); ++i)
    if (yields(i)) yielding += sizes[i];
  if (yielding <= 0) return missing;
  // `missing` is negative: texts of 200 and 100 that lack 60 get a share of 0.8 and become 160 and
  // 80. If 400 were lacking, they would shrink to 0 and -100 would be returned.
  float share = std::max(0.f, 1 + missing / yielding);
  for (size_t i = 0; i < sizes.size(); ++i)
    if (yields(i)) sizes[i] *= share;
  return std::min(0.f, missing + yielding);
}

void Line::arrangeAlong(const std::vector<Object*>& children) {
  // With no children, the unsigned size() - 1 below would wrap around to a huge number.
  if (children.empty()) return;
  Box room = this->room();
  float left = room.size[along_] - spacing_[along_] * float(children.size() - 1), growing = 0;
  std::vector<float> sizes;
  for (Object* child : children) {
    growing += child->place.grow;
    // Growing children start from nothing, so their content does not count here, although need()
    // has counted it.
    sizes.push_back(child->place.grow > 0 ? 0 : LayoutPass::wanted(*child, along_, room.size[along_]));
    left -= sizes.back();
  }
  if (left < 0 && along_ == Axis::X) left = squeeze(children, sizes, left);
  if (growing > 0) {
    left = std::max(left, 0.f);
    // With 90 left, children with grow 1 and 2 get 30 and 60. Nothing remains for the alignment to
    // distribute then.
    for (size_t i = 0; i < sizes.size(); ++i) sizes[i] += left * children[i]->place.grow / growing;
    left = 0;
  }

  // A column begins at the top, which is the higher end of its axis.
  bool fromHighEnd = reverse != (along_ == Axis::Y);
  float at = room.from[along_] + left * align_.point[along_];
  for (size_t i = 0; i < sizes.size(); ++i) {
    // Positions are handed out from the low end upwards, so a column of three takes children 2, 1,
    // 0 and the first ends up on top.
    size_t next = fromHighEnd ? sizes.size() - 1 - i : i;
    LayoutPass::put(*children[next], along_, at, sizes[next]);
    at += sizes[next] + spacing_[along_];
  }
}

// --- Grid ---

void Grid::fields(Fields& f) {
  Layout::fields(f);
  f.add<&Grid::cell, &Grid::columns, &Grid::alignLastRow>(this);
}

int Grid::columnsFor(float width, int count) const {
  if (columns > 0) return columns;
  // Adding one spacing to the width makes each cell count with its own: 320 holds three cells of
  // 100 with gaps of 10. The small extra keeps rounding from losing a column that fits exactly.
  int fitting = int((width + spacing_.x + 0.01f) / (cell.x + spacing_.x));
  // At least 1, since callers divide by it.
  return std::clamp(fitting, 1, std::max(count, 1));
}

Vec2 Grid::cellIn(float width) const {
  if (columns <= 0) return cell;
  // Four columns in a width of 410 with gaps of 10 leave 420 / 4 - 10 = 95 for each cell. Cells
  // only get narrower than asked, and keep their height.
  float most = (width + spacing_.x) / float(columns) - spacing_.x;
  return {std::clamp(most, 0.f, cell.x), cell.y};
}

float Grid::need(Axis axis) const {
  int count = int(shownChildren().size());
  // Without fixed columns, the width asked for is that of all cells in one row; the height then
  // follows from the width really given.
  int across = axis == Axis::X ? (columns > 0 ? columns : count) : columnsFor(room().size.x, count);
  int cells = axis == Axis::X ? across : (count + across - 1) / across;
  // The maximum keeps an empty grid from asking for minus one spacing.
  return edges(padding_, axis) + std::max(0.f, float(cells) * (cell[axis] + spacing_[axis]) - spacing_[axis]);
}

void Grid::arrange(Axis axis) {
  auto children = shownChildren();
  Box room = this->room();
  int count = int(children.size()), across = columnsFor(room.size.x, count), rows = (count + across - 1) / across;
  Vec2 cell = cellIn(room.size.x);
  auto start = [&](int cells) {  // of so many cells that stand together
    float size = float(cells) * (cell[axis] + spacing_[axis]) - spacing_[axis];
    return room.from[axis] + (room.size[axis] - size) * align_.point[axis];
  };
  for (int i = 0; i < count; ++i) {
    // Five cells, three across: the last row holds 5 - 3 = 2 and is aligned as two.
    int row = i / across, inRow = alignLastRow && row == rows - 1 ? count - row * across : across;
    // The y axis points up, so row 0 gets the highest place.
    float from = axis == Axis::X ? start(inRow) + float(i % across) * (cell.x + spacing_.x)
                                 : start(rows) + float(rows - 1 - row) * (cell.y + spacing_.y);
    LayoutPass::put(*children[size_t(i)], axis, from, cell[axis]);
  }
}

static Known<Row> row{"Row"};
static Known<Column> column{"Column"};
static Known<Grid> grid{"Grid"};

}  // namespace engine
