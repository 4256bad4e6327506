/*
 * Switches the order page between choosing and building. While no order is accepted, the selected
 * tab decides which offer the card holds; afterwards the card shows the accepted order and the
 * choice is hidden. The buttons only change the selection or the order system, and the page
 * redraws through the tabs' event and the values it follows.
 */
#include "village/pages/WorkShopOrderComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/TabSet.hpp"
#include "village/pages/HouseCard.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <fmt/core.h>

static engine::Known<WorkShopOrderComponent> known{"WorkShopOrderComponent"};

void WorkShopOrderComponent::fields(engine::Fields& f) {
  using View = WorkShopOrderComponent;
  f.add<&View::Customers, &View::avatars, &View::hurrySigns, &View::Card, &View::Choice, &View::Progress,
        &View::btnAccept, &View::btnPrev, &View::btnNext, &View::btnRefresh>(this);
}
void WorkShopOrderComponent::loaded() {
  Customers->onSelect.add({this, [this](int) { RefreshText(); }});
  btnAccept->onClick.add({this, [this] { system().SelectOrder(Customers->selected()); }});
  // No bounds are checked here or for the next button: showOffers switches each of them off at its
  // end of the list.
  btnPrev->onClick.add({this, [this] { Customers->select(Customers->selected() - 1); }});
  btnNext->onClick.add({this, [this] { Customers->select(Customers->selected() + 1); }});
  btnRefresh->Init({this, [] { system().RefreshOrderList(); }}, QfMaxProp::AdRewardType::WorkShopOrderRefresh);
  engine::Callback<> rest{this, [] { system().SetRefreshCoolTime(); }};
  btnRefresh->SetOption(rest, rest, {});
}

// The values in the list only redraw the page, while a new OfferRound also takes the player back
// to the first tab.
void WorkShopOrderComponent::follow() {
  auto& record = workshopRecord();
  for (auto* value : {&record.SelectOrderIdx, &record.CurBuildState, &record.TreeCntProperty, &record.NailProperty,
                      &record.PaintProperty, &system().TimeLimitAcceptTime, &system().TimeLimitBuildTime,
                      &system().RefreshRemindTime})
    WorkShopView::follow(*value);
  record.OfferRound.onChange(disposables, [this](int) { showNewOffers(); });
  // enabled() fills the page right after this, so a tab has to be selected by now. A selection
  // made earlier is kept.
  if (Customers->selected() < 0) Customers->select(0);
}

void WorkShopOrderComponent::RefreshText() {
  // Null as long as no order is accepted.
  auto* accepted = workshopRecord().CurOrder();
  Customers->object.setActive(!accepted);
  Choice->setActive(!accepted);
  Progress->setActive(accepted);
  btnRefresh->object.setActive(!accepted && workshopRecord().HasHousesToSpare());  // until then it brings the same
  Card->object.setActive(accepted || !workshopRecord().OrderList.empty());
  if (accepted)
    Card->Set(*accepted, true);
  else
    showOffers();
}

// A player who was about to accept one of the old ones looks first.
void WorkShopOrderComponent::showNewOffers() {
  static constexpr double untilSeen = 0.5;
  btnAccept->setInteractable(false);
  after(untilSeen, [this] { btnAccept->setInteractable(true); });
  Customers->select(0);
}

void WorkShopOrderComponent::showOffers() {
  btnRefresh->NoAdsCheck();
  btnRefresh->SetAdsText(localized("str_order_refresh"), system().RefreshRemindTime);
  auto& offers = workshopRecord().OrderList;
  // Has to come before the clamp below, whose upper bound would be -1 without offers and so less
  // than the lower one.
  if (offers.empty()) return;
  // Ends with the shorter of the two lists; a tab without an offer keeps its former picture.
  for (size_t i = 0; i < avatars.size() && i < offers.size(); ++i) {
    // Customer 7 gets the picture that ends in "07", a limited offer the one that ends in "VIP",
    // whoever its customer is.
    std::string who = offers[i].isLimit ? "VIP" : fmt::format("{:02}", offers[i].npcIdx);
    avatars[i]->setSprite(Config::GetUIAvatarImage("Avatar_Cat_CustomerWorkshop_" + who));
    hurrySigns[i]->setActive(offers[i].isLimit);
  }
  // The list can be shorter than the selection expects: with 2 offers and tab 2 selected, index 1
  // is shown, "previous" works and "next" is off.
  int shown = std::clamp(Customers->selected(), 0, int(offers.size()) - 1);
  Card->Set(offers[size_t(shown)], false);
  btnPrev->setInteractable(shown > 0);
  btnNext->setInteractable(shown + 1 < int(offers.size()));
}
