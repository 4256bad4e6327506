/*
 * Sets up the bubble over a guest, with picture, amount and direction, and the basket over a
 * seller. The bubble opens and closes by the amount it is given, while a kind of wish without an
 * amount opens it directly.
 */
#include "ui/stage/labels/OrderLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "managers/figures/Passers.hpp"

static engine::Known<InGameOrderUI> order{"InGameOrderUI"};
static engine::Known<InGameSellerUI> seller{"InGameSellerUI"};

void InGameOrderUI::fields(engine::Fields& f) {
  using Label = InGameOrderUI;
  InGameFloatingUI::fields(f);
  f.add<&Label::OrderItem, &Label::Bg, &Label::CountBg, &Label::OrderCount>(this);
}

// The number is turned a second time, so that it can be read.
void InGameOrderUI::SetOrderItem(int slotIdx, std::string_view curaniname) {
  CountBg->setActive(true);
  ItemSlotIdx = slotIdx;
  bool isLeft = curaniname.find("Left") != std::string_view::npos;
  // A clip name with neither word keeps the turn it had; one with both counts as left. Turned
  // left, bubble and number are both at -1, and -1 * -1 = 1 makes the number readable.
  if (!isLeft && curaniname.find("Right") == std::string_view::npos) return;
  engine::Vec2 scale{isLeft ? -1.f : 1.f, 1};
  object.place.setScale(scale);
  OrderCount->object.place.setScale(scale);
}

void InGameOrderUI::SetCount(int count) {
  OrderCount->setText(std::to_string(count));
  // The checks keep a change from 3 to 2 from showing the bubble again; only its text changes.
  if (count >= 1 && !object.activeSelf()) Show();
  if (count <= 0 && object.activeSelf()) Hide();
}
void InGameOrderUI::SetClinicGroup(int groupIdx) {
  OrderItem->setSprite(Config::GetDynamicImg(formatText("Dynamic_Icon_HospitalType_{0:D2}", groupIdx)));
  CountBg->setActive(false);
  Show();
}
void InGameOrderUI::SetBgColor(bool isUnique) {
  Bg->colour = isUnique ? engine::Colour::rgb(0xFFE98F) : engine::Colour{};
}
void InGameOrderUI::SetDir(int index) {
  bool isTurned = index == 1 || index == 2, isUpsideDown = index == 0 || index == 1;
  // Both signs are set each time, so nothing of the last direction remains: 1 gives -1 by -1, 3
  // gives 1 by 1.
  Bg->object.place.setScale({isTurned ? -1.f : 1.f, isUpsideDown ? -1.f : 1.f});
}

void InGameSellerUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameSellerUI::Basket>(this);
}
void InGameSellerUI::follow(Seller& seller) {
  Init(*seller.OrderTrans);
  // The tap goes straight to the seller, who is also the owner of the handler.
  Basket->onClick.add({&seller, &Seller::OnClickSeller});
}
