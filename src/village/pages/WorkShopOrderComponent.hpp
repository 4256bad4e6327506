// The customers of the workshop: three of them want a house, each tab is one. The accepted order stays until its house
// is collected; HouseProgress builds it.
#pragma once
#include "village/pages/WorkShopView.hpp"

#include <vector>

namespace engine {
class Button;
class Image;
class Object;
}  // namespace engine

class AdsButton;
class HouseCard;
class TabSet;

class WorkShopOrderComponent : public WorkShopView {
public:
  engine::Ref<TabSet> Customers;
  std::vector<engine::Ref<engine::Image>> avatars;      // on the tabs
  std::vector<engine::Ref<engine::Object>> hurrySigns;  // beside that of the express offer
  engine::Ref<HouseCard> Card;
  engine::Ref<engine::Object> Choice, Progress;
  engine::Ref<engine::Button> btnAccept, btnPrev, btnNext;
  engine::Ref<AdsButton> btnRefresh;  // other offers

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void follow() override;

private:
  void showNewOffers();
  void showOffers();
};
