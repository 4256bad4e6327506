#include "production/WoodPile.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Sprite.hpp"
#include "production/WoodRows.hpp"

#include <algorithm>

using engine::Object;

void WoodPile::fields(engine::Fields& f) {
  f.add<&WoodPile::PaddingX, &WoodPile::PaddingStartY, &WoodPile::PaddingY, &WoodPile::StackUnits, &WoodPile::StackStep,
        &WoodPile::order>(this);
}

void WoodPile::build(engine::Component& owner, Object& anchor, int rows, int units, std::function<void()> ready) {
  rows_ = rows;
  units_ = units;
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
  pictures_.resize(size_t(rows_ * units_));
  for (int unit = 0; unit < units_; ++unit)
    for (int row = rows_ - 1; row >= 0; --row) {
      Object& picture = unit == 0 && row == rows_ - 1 ? first : engine::clone(first);
      int stack = StackUnits > 0 ? unit / StackUnits : 0, height = unit - stack * StackUnits;
      float side = float(row) - float(rows_ - 1) / 2;
      engine::Vec2 place{PaddingX * side, PaddingStartY * side + PaddingY * float(height)};
      picture.place.setPosition(place + StackStep * float(stack));
      pictures_[size_t(row * units_ + unit)] = picture.get<InGameWood>();
    }
}

void WoodPile::draw(const WoodRows& wood) {
  for (int row = 0; row < int(wood.TreeList.size()); ++row) drawRow(wood, row);
}

void WoodPile::drawRow(const WoodRows& wood, int row) {
  size_t place = size_t(row * units_), end = std::min(place + size_t(units_), pictures_.size());
  auto hideUpTo = [&](size_t next) {
    for (; place < std::min(next, end); ++place) pictures_[place]->object.setActive(false);
  };
  for (auto& piece : wood.TreeList[size_t(row)]) {
    if (place >= end) return;
    size_t next = place + size_t(TreeInfoData::units(piece.treeGrade));
    pictures_[place]->Set(piece.treeIdx, piece.treeGrade);
    pictures_[place++]->object.setActive(true);
    hideUpTo(next);
  }
  hideUpTo(end);
}

WoodSpot WoodPile::spot(int row, int unit) const {
  return pictures_[size_t(row * units_ + std::clamp(unit, 0, units_ - 1))]->object;
}

void WoodPile::clear() {
  for (auto& picture : pictures_) picture->object.setActive(false);
}
