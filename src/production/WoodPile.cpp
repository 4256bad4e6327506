#include "production/WoodPile.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Sprite.hpp"
#include "production/WoodRows.hpp"

#include <algorithm>

using engine::Object;

void WoodPile::fields(engine::Fields& f) {
  f.add<&WoodPile::PaddingX, &WoodPile::PaddingStartY, &WoodPile::PaddingY, &WoodPile::PictureUnits,
        &WoodPile::StackUnits, &WoodPile::StackStep, &WoodPile::order>(this);
}

void WoodPile::build(engine::Component& owner, Object& anchor, int rows, int units, std::function<void()> ready) {
  rows_ = rows;
  units_ = units;
  inARow_ = (units + PictureUnits - 1) / PictureUnits;
  pictures_.clear();
  if (rows <= 0 || units <= 0) return;
  auto arrived = [this, alive = engine::AnyRef(&owner), ready = std::move(ready)](Object* first) {
    if (!alive || !first) return;
    hang(*first);
    ready();
  };
  engine::instantiateLater("Actor/Wood", anchor, std::move(arrived));
}

// The first picture came from its file, the others are copies. Later ones cover earlier ones, so they are made from the
// ground up and from the back row to the front.
void WoodPile::hang(Object& first) {
  first.get<engine::Sprite>()->order = order;
  pictures_.resize(size_t(rows_ * inARow_));
  const int inAStack = StackUnits > 0 ? StackUnits / PictureUnits : inARow_;
  for (int at = 0; at < inARow_; ++at)
    for (int row = rows_ - 1; row >= 0; --row) {
      Object& picture = at == 0 && row == rows_ - 1 ? first : engine::clone(first);
      int stack = at / inAStack, height = at % inAStack;
      float side = float(row) - float(rows_ - 1) / 2;
      engine::Vec2 place{PaddingX * side, PaddingStartY * side + PaddingY * float(height)};
      picture.place.setPosition(place + StackStep * float(stack));
      pictures_[size_t(row * inARow_ + at)] = picture.get<InGameWood>();
    }
}

void WoodPile::draw(const WoodRows& wood) {
  for (int row = 0; row < int(wood.TreeList.size()); ++row) drawRow(wood, row);
}

// A picture is as high as its piece would be in a small pile, so it covers the next pieces.
void WoodPile::drawRow(const WoodRows& wood, int row) {
  const size_t first = size_t(row * inARow_), end = std::min(first + size_t(inARow_), pictures_.size());
  size_t next = first, unit = 0;
  auto hideUpTo = [&](size_t place) {
    for (; next < std::min(place, end); ++next) pictures_[next]->object.setActive(false);
  };
  for (auto& piece : wood.TreeList[size_t(row)]) {
    size_t place = first + unit / size_t(PictureUnits), units = size_t(TreeInfoData::units(piece.treeGrade));
    unit += units;
    if (place < next) continue;
    if (place >= end) return;
    pictures_[place]->Set(piece.treeIdx, piece.treeGrade);
    pictures_[place]->object.setActive(true);
    next = place + 1;
    hideUpTo(place + units);
  }
  hideUpTo(end);
}

// What lies behind another's picture has none of its own.
WoodSpot WoodPile::spot(int row, int unit) const {
  unit = std::clamp(unit, 0, units_ - 1);
  Object& picture = pictures_[size_t(row * inARow_ + unit / PictureUnits)]->object;
  bool isOwn = PictureUnits == 1 || (unit % PictureUnits == 0 && picture.active());
  return isOwn ? WoodSpot(picture) : WoodSpot(picture.place.worldPosition());
}

void WoodPile::clear() {
  for (auto& picture : pictures_) picture->object.setActive(false);
}
