/*
 * Gathers graphics as items with a sort key, an alpha and indexes of a view and a clip box, then
 * walks them in key order. addStage and addCanvas may be called several times and each adds one
 * view; sort has to follow them, since draw goes from the lowest key up and touched from the
 * highest down. While a canvas is walked, now_ holds what is in force, and the components change
 * it through add, setOrder, clip and unclip.
 */
#include "engine/ui/DrawList.hpp"

#include "engine/Object.hpp"
#include "engine/render/Painter.hpp"
#include "engine/ui/Graphic.hpp"
#include "engine/ui/Sprite.hpp"

#include <algorithm>

namespace engine {

// A key sorts by what is drawn when, from the highest bits down:
//   2 bits   the stage, canvases on the stage, canvases on the screen
//   16 bits  the order that a canvas, a sorting group or a stage graphic asks for
//   46 bits  canvases: the place in the tree
//            stage: 20 bits how far down it stands, 8 bits its order within a group, 18 bits its age
enum Plane : uint64_t { Stage, StageCanvas, ScreenCanvas };

// Shifts a signed value so that it compares rightly as unsigned, and clamps it so that it can't
// spill into neighbouring bits. With 16 bits, -1 becomes 32767 and 0 becomes 32768; whatever is
// above 32767 ends as 65535.
static uint64_t bits(int value, int count) {
  int middle = 1 << (count - 1);
  return uint64_t(std::clamp(value + middle, 0, 2 * middle - 1));
}
static uint64_t layerKey(Plane plane, int order) { return plane << 62 | bits(order, 16) << 46; }

static uint64_t depthKey(const Object& standing) {
  // What stands lower gets the higher key and covers what is behind it: y = 2 gives 522240, y = 1
  // gives 523264. Beyond 512 units up or down the depth no longer differs.
  return bits(int(-standing.place.worldPosition().y * 1024), 20) << 26;
}
uint64_t stageKey(const Object& standing) { return layerKey(Stage, 0) | depthKey(standing); }

static const SortingGroup* groupOf(const Object& object) {
  for (auto& component : object.components())
    if (&component->componentClass() == &classOf<SortingGroup>()) return static_cast<SortingGroup*>(component.get());
  return nullptr;
}

uint64_t stageKey(const StageGraphic& graphic, float& alpha) {
  const SortingGroup* group = nullptr;
  const Object* stands = &graphic.object;
  alpha = 1;
  for (const Object* at = stands; at; at = at->parent()) {
    alpha *= at->alpha;
    // Walking on to the root lets the outermost group win. Its object then gives the depth, so all
    // its parts sort as one thing.
    if (auto* found = groupOf(*at)) group = found, stands = at;
  }
  // Within a group the graphic's own order only counts in the 8 bits, from -128 to 127. The age is
  // cut to 18 bits, or it would run into them.
  return layerKey(Stage, group ? group->order : graphic.order) | depthKey(*stands) |
         bits(group ? graphic.order : 0, 8) << 18 | (graphic.age() & 0x3FFFF);
}

void DrawList::addStage(const Affine& view, const Object* only) {
  views_.push_back(view);
  auto partOfOnly = [only](const Object* at) {
    while (at && at != only) at = at->parent();
    return at != nullptr;
  };
  for (StageGraphic* graphic : StageGraphic::shown()) {
    if (only && !partOfOnly(&graphic->object)) continue;
    float alpha = 1;
    uint64_t key = stageKey(*graphic, alpha);
    items_.push_back({key, graphic, alpha, -1, int16_t(views_.size() - 1)});
  }
}

void DrawList::addCanvas(Object& top, const Affine& view, bool onStage) {
  views_.push_back(view);
  State state;
  state.layer = layerKey(onStage ? StageCanvas : ScreenCanvas, 0);
  state.view = int16_t(views_.size() - 1);
  // The walk starts at top, so the alpha of the objects above has to be gathered here.
  for (const Object* above = top.parent(); above; above = above->parent()) state.alpha *= above->alpha;
  walk(top, state);
}

// The state is passed by value: what a component changes reaches the children, but not the
// siblings of this object.
void DrawList::walk(Object& object, State state) {
  state.object = &object;
  state.alpha *= object.alpha;
  now_ = state;
  for (auto& component : object.components())
    if (component->isWorking()) component->show(*this);
  // Takes over what show has changed, such as a clip or an order, before going down.
  state = now_;
  for (auto& child : object.children())
    if (child->activeSelf()) walk(*child, state);
}

void DrawList::add(const Graphic& graphic) {
  // The number of items so far serves as the place in the tree, so of two graphics in one layer
  // the later one lies above.
  items_.push_back({now_.layer | items_.size(), &graphic, now_.alpha, now_.clip, now_.view});
}
void DrawList::add(const Graphic& graphic, int order) {
  // The other order holds for this one graphic; the plane in the top two bits stays.
  uint64_t layer = std::exchange(now_.layer, layerKey(Plane(now_.layer >> 62), order));
  add(graphic);
  now_.layer = layer;
}
void DrawList::setOrder(int order) { now_.layer = layerKey(Plane(now_.layer >> 62), order); }

void DrawList::clip() {
  const Placement& place = now_.object->place;
  Box pixels = (views_[size_t(now_.view)] * place.world()).around(place.box());
  // Each box is already cut to the one in force, so an item needs just one index. Graphics added
  // before this call keep their old clip.
  clips_.push_back(now_.clip < 0 ? pixels : pixels.common(clips_[size_t(now_.clip)]));
  now_.clip = int16_t(clips_.size() - 1);
}

void DrawList::unclip() { now_.clip = -1; }
void DrawList::catchFirst() { first_.push_back(now_.object); }

void DrawList::sort() {
  std::sort(items_.begin(), items_.end(), [](const Item& a, const Item& b) { return a.key < b.key; });
}

void DrawList::draw(Painter& painter) const {
  // At most one clip is pushed at a time, and neighbours with the same index share it.
  int clip = -1;
  auto clipTo = [&](int next) {
    if (clip == next) return;
    if (clip >= 0) painter.popClip();
    if (next >= 0) painter.pushClip(clips_[size_t(next)]);
    clip = next;
  };
  for (const Item& item : items_) {
    clipTo(item.clip);
    item.graphic->draw(painter, {views_[size_t(item.view)] * item.graphic->object.place.world(), item.alpha});
  }
  clipTo(-1);
}

bool DrawList::covers(const Item& item, Vec2 pixel) const {
  if (!item.graphic->touch || (item.clip >= 0 && !clips_[size_t(item.clip)].contains(pixel))) return false;
  // The graphic judges points as seen from its pivot, so the pixel is led back through view and
  // place.
  Affine place = views_[size_t(item.view)] * item.graphic->object.place.world();
  return item.graphic->covers(place.inverse()(pixel));
}

bool DrawList::catchesFirst(const Item& item) const {
  const Object* at = &item.graphic->object;
  while (at && std::ranges::find(first_, at) == first_.end()) at = at->parent();
  return at != nullptr;
}

Graphic* DrawList::touched(Vec2 pixel) const {
  const Graphic* topmost = nullptr;
  for (size_t i = items_.size(); i-- > 0;) {
    const Item& item = items_[i];
    if (!covers(item, pixel)) continue;
    // The first hit from above is kept, but one below a catchFirst object replaces it and ends the
    // search. Without such objects the first hit decides at once.
    if (!topmost || catchesFirst(item)) topmost = item.graphic;
    if (first_.empty() || catchesFirst(item)) break;
  }
  return const_cast<Graphic*>(topmost);
}

}  // namespace engine
