#include "village/pages/WorkShopOrderComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Config.hpp"
#include "ui/common/TabSet.hpp"
#include "village/pages/HouseCard.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <fmt/core.h>

static engine::Known<WorkShopOrderComponent> known{"WorkShopOrderComponent"};

void WorkShopOrderComponent::fields(engine::Fields& f) {
  using View = WorkShopOrderComponent;
  f.add<&View::Customers, &View::avatars, &View::hurrySigns, &View::Card, &View::Choice, &View::Progress,
        &View::btnAccept, &View::btnPrev, &View::btnNext>(this);
}
void WorkShopOrderComponent::loaded() {
  Customers->onSelect.add({this, [this](int) { RefreshText(); }});
  btnAccept->onClick.add({this, [this] { system().SelectOrder(Customers->selected()); }});
  btnPrev->onClick.add({this, [this] { Customers->select(Customers->selected() - 1); }});
  btnNext->onClick.add({this, [this] { Customers->select(Customers->selected() + 1); }});
}

void WorkShopOrderComponent::follow() {
  auto& record = workshop();
  for (auto* value : {&record.SelectOrderIdx, &record.CurBuildState, &record.TreeCntProperty, &record.NailProperty,
                      &record.PaintProperty, &system().TimeLimitAcceptTime, &system().TimeLimitBuildTime})
    WorkShopView::follow(*value);
  WorkShopView::follow(record.OfferRound);
  if (Customers->selected() < 0) Customers->select(0);
}

void WorkShopOrderComponent::RefreshText() {
  auto* accepted = workshop().CurOrder();
  Customers->object.setActive(!accepted);
  Choice->setActive(!accepted);
  Progress->setActive(accepted);
  Card->object.setActive(accepted || !workshop().OrderList.empty());
  if (accepted)
    Card->Set(*accepted, true);
  else
    showOffers();
}

void WorkShopOrderComponent::showOffers() {
  auto& offers = workshop().OrderList;
  if (offers.empty()) return;
  for (size_t i = 0; i < avatars.size() && i < offers.size(); ++i) {
    std::string who = offers[i].isLimit ? "VIP" : fmt::format("{:02}", offers[i].npcIdx);
    avatars[i]->setSprite(Config::GetUIAvatarImage("Avatar_Cat_CustomerWorkshop_" + who));
    hurrySigns[i]->setActive(offers[i].isLimit);
  }
  int shown = std::clamp(Customers->selected(), 0, int(offers.size()) - 1);
  Card->Set(offers[size_t(shown)], false);
  btnPrev->setInteractable(shown > 0);
  btnNext->setInteractable(shown + 1 < int(offers.size()));
}
