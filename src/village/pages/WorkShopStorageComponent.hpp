// What the workshop has of wood, nails and paint, and how much it can store: the storage manager sees to that.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "village/pages/WorkShopView.hpp"

#include <vector>

class WorkShopStorageComponent : public WorkShopView {
public:
  std::vector<engine::Ref<engine::Text>> materialCountTextList;  // in this order
  engine::Ref<engine::Button> moreBtn;                           // to the manager

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void follow() override;
};
