// Boxes and time travels that the player holds of one kind.
#pragma once
#include "engine/Property.hpp"
#include "engine/Ref.hpp"

#include <algorithm>

class ItemData : public engine::Tracked {
public:
  const int ItemIdx;  // Config::ItemId
  engine::Property<int> CountProperty;

  ItemData(int itemIdx, int itemCount) : ItemIdx(itemIdx), CountProperty(itemCount) {}

  int ItemCount() const { return CountProperty; }
  void AddCount(int cnt) { CountProperty = std::max(0, ItemCount() + cnt); }
};
