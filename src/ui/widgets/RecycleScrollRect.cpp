/*
 * Shows a long list through a few copies of one slot. The content is sized as if every item had
 * its own slot; each scroll works out the first item needed and refills only slots whose item has
 * changed, which shown_ records. The fill listener belongs before SetSlotObject, because that call
 * already fills the slots. A change of the window's size is noticed in lateUpdate, which makes
 * slots and content anew.
 */
#include "ui/widgets/RecycleScrollRect.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"

#include <algorithm>

using engine::Axis;
using engine::Object;
using engine::Vec2;

static engine::Known<RecycleScrollRect> known{"RecycleScrollRect"};

static Axis across(Axis along) { return along == Axis::X ? Axis::Y : Axis::X; }

void RecycleScrollRect::fields(engine::Fields& f) {
  f.add<&RecycleScrollRect::DivCnt, &RecycleScrollRect::spaces, &RecycleScrollRect::startSpaces,
        &RecycleScrollRect::BottomYPadding, &RecycleScrollRect::Reverse, &RecycleScrollRect::childAlignment>(this);
}

void RecycleScrollRect::loaded() {
  view_ = object.get<engine::ScrollView>();
  view_->onScroll.add({this, [this](Vec2) { showItems(); }});
}

Axis RecycleScrollRect::along() const { return view_->horizontal ? Axis::X : Axis::Y; }
Vec2 RecycleScrollRect::cell() const { return template_->place.size() + spaces; }

void RecycleScrollRect::SetSlotObject(Object& slot, int dataSize) {
  template_ = &slot;
  slot.setActive(false);
  dataSize_ = std::max(dataSize, 0);
  makeSlots();
  Refresh();
}

// Enough to fill the window wherever it stands, but not more than there are items.
void RecycleScrollRect::makeSlots() {
  window_ = object.place.size();
  // The extra lines cover those cut off at the edges: a window of 500 with cells of 110 gives 4 +
  // 3 = 7 lines.
  int visibleLines = int(object.place.size()[along()] / cell()[along()]) + 3;
  size_t wanted = size_t(std::min(visibleLines * DivCnt, dataSize_));
  while (slots_.size() < wanted) {
    Object& slot = engine::clone(*template_, *view_->Content);
    slot.place.setAnchors({0, 1}, {0, 1});
    slot.place.setPivot({0, 1});
    if (auto* button = slot.get<engine::Button>()) button->onClick.add({this, [this, &slot] { OnClickSlot_(slot); }});
    slots_.emplace_back(&slot);
  }
  while (slots_.size() > wanted) {
    slots_.back()->destroy();
    slots_.pop_back();
  }
  // An item's slot depends on how many slots there are, so everything must be filled anew.
  shown_.assign(slots_.size(), -1);
}

void RecycleScrollRect::resizeContent() {
  int lines = (dataSize_ + DivCnt - 1) / DivCnt;
  Vec2 size = object.place.size();
  // The last line has no gap behind it: 3 lines of 110 with gaps of 10 and startSpaces of 20 make
  // 330 - 10 + 40 = 360.
  size[along()] = float(lines) * cell()[along()] - spaces[along()] + 2 * startSpaces[along()];
  if (along() == Axis::Y) size.y += BottomYPadding;
  view_->Content->place.setSize(size);
}

void RecycleScrollRect::Refresh() {
  if (!template_) return;
  resizeContent();
  wanted_ = -1;
  view_->setPosition({0, Reverse ? 0.f : 1.f});
  // Cleared after the move, since that may itself call showItems through onScroll.
  shown_.assign(slots_.size(), -1);
  showItems();
}

void RecycleScrollRect::ScrollTo(int item, float speed) {
  wanted_ = item;
  float overhang = view_->Content->place.size()[along()] - object.place.size()[along()];
  if (overhang <= 0) return;
  size_t slot = size_t(item) % slots_.size();
  if (speed > 0 && shown_[slot] == item) return view_->scrollTo(*slots_[slot], speed);
  float middle = startSpaces[along()] + (float(item / DivCnt) + 0.5f) * cell()[along()];
  // With cells of 110, startSpaces of 20 and one slot in a line, item 10 has its middle at 1175. A
  // window of 500 must then scroll by 925, which is 0.25 of an overhang of 3700. Vertical
  // positions count from the bottom, so that becomes 0.75 unless Reverse is set.
  float share = std::clamp((middle - object.place.size()[along()] / 2) / overhang, 0.f, 1.f);
  view_->setPosition(along() == Axis::X ? Vec2{share, 0} : Vec2{0, Reverse ? share : 1 - share});
  showItems();
}

// A larger window needs more slots.
void RecycleScrollRect::lateUpdate(float) {
  if (!template_ || window_ == object.place.size()) return;
  makeSlots();
  resizeContent();
  if (wanted_ >= 0) ScrollTo(wanted_);
  // ScrollTo may not have run or may have returned early, but makeSlots has cleared shown_.
  showItems();
}

void RecycleScrollRect::showItems() {
  int count = int(slots_.size());
  if (count == 0) return;
  float overhang = view_->Content->place.size()[along()] - object.place.size()[along()];
  Vec2 position = view_->position();
  float scrolled = std::max(0.f, overhang) * (along() == Axis::X ? position.x : Reverse ? position.y : 1 - position.y);
  int line = std::max(0, int((scrolled - startSpaces[along()]) / cell()[along()]));
  int first = std::min(line * DivCnt, dataSize_ - count);  // the last slots stay until the end
  for (int item = first; item < first + count; ++item) {
    // With 7 slots, items 3 to 9 fill each slot once. One item further, only item 10 is new, and
    // it takes slot 3, which item 3 has left.
    int slot = item % count;
    if (shown_[slot] == item) continue;
    shown_[slot] = item;
    place(*slots_[slot], item);
    slots_[slot]->setActive(true);
    OnDragIndex_(item, *slots_[slot]);
  }
}

void RecycleScrollRect::place(Object& slot, int item) {
  Axis way = along(), side = across(way);
  float lineSize = float(DivCnt) * cell()[side] - spaces[side];
  Vec2 at;
  at[way] = startSpaces[way] + float(item / DivCnt) * cell()[way];
  float room = object.place.size()[side] - lineSize;
  float before = side == Axis::X ? childAlignment.point.x : 1 - childAlignment.point.y;
  at[side] = room * before + float(item % DivCnt) * cell()[side];
  // Measured from the bottom instead: in a content of 360, a slot 100 high with 20 before it gets
  // 240 from the top.
  if (Reverse && way == Axis::Y) at.y = view_->Content->place.size().y - at.y - template_->place.size().y;
  slot.place.setPosition({at.x, -at.y});
}
