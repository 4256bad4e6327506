// The rows of a list, all copies of the first one, which the file holds. Rows that are no longer needed are hidden and
// used again:
//
//   Rows<ItemShopProduct> rows{*ItemProduct};  // a member, made when the page is loaded
//   rows.show(products, [](ItemShopProduct& row, auto& product) { row.Set(product); });
#pragma once
#include "engine/Object.hpp"
#include "engine/Prefab.hpp"

#include <vector>

template <class Row>
class Rows {
public:
  Rows() = default;
  // A copy of a list brings the rows that the list had.
  explicit Rows(Row& first) {
    for (auto& sibling : first.object.parent()->children())
      if (sibling->name == first.object.name) rows_.emplace_back(sibling->template get<Row>());
    show(std::vector<int>{}, [](Row&, int) {});
  }

  // One row for each entry, in their order.
  template <class List, class Fill>
  void show(const List& entries, Fill fill) {
    size_t used = 0;
    for (auto& entry : entries) {
      Row& row = at(used++);
      row.object.setActive(true);
      fill(row, entry);
    }
    shown_ = used;
    for (; used < rows_.size(); ++used) rows_[used]->object.setActive(false);
  }

  size_t size() const { return shown_; }
  Row& operator[](size_t i) const { return *rows_[i]; }

private:
  Row& at(size_t i) {
    if (i == rows_.size()) rows_.emplace_back(engine::clone(rows_[0]->object).template get<Row>());
    return *rows_[i];
  }

  std::vector<engine::Ref<Row>> rows_;
  size_t shown_ = 0;
};
