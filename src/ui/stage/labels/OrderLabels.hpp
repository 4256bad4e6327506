// What hangs over those who order and those who sell.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class Seller;

// What a guest would like, and how much of it.
class InGameOrderUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/OrderUI", true, 3};

  engine::Ref<engine::Image> OrderItem, Bg;
  engine::Ref<engine::Object> CountBg;
  engine::Ref<engine::Text> OrderCount;
  int ItemSlotIdx = 0;  // Spare

  void SetOrderItem(int slotIdx, std::string_view curaniname);  // Spare; turned to where this clip of the guest looks
  void SetCount(int count);                                     // 0: nothing any more
  void SetClinicGroup(int groupIdx);                            // a kind of wish, without an amount
  void SetBgColor(bool isUnique);                               // Spare
  void SetDir(int index);  // of the bubble: 1 and 2 turned round, 0 and 1 upside down

  void fields(engine::Fields& f) override;
};

// A tap on it is one on the seller.
class InGameSellerUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/SellerUI", true, 8};

  engine::Ref<engine::Button> Basket;

  void follow(Seller& seller);
  void fields(engine::Fields& f) override;
};
