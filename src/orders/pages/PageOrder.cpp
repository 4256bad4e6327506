/*
 * Fills the page where finished wood is sold. Opening it registers OnUpdateTree as the order
 * system's callback and also runs it once by hand. That method rewrites the stock counts, the
 * storage gauge and the estimated value, then passes the update on to the offer and delivery cards
 * below. Once the page is shown it may scroll to a card, either because a driver sleeps or because
 * openForWorkshop asked for the workshop's order.
 */
#include "orders/pages/PageOrder.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "orders/OrderSystem.hpp"
#include "orders/pages/OrderView.hpp"
#include "production/FacilitySystem.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/rewards/ItemInfo.hpp"
#include "ui/widgets/Icons.hpp"

#include <cmath>

static KnownScreen<PageOrder> known{"PageOrder"};

void PageOrder::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageOrder::imgRoot, &PageOrder::imgWoods, &PageOrder::textWoods, &PageOrder::woodTooltip,
        &PageOrder::textTotalProduct, &PageOrder::textCapacity, &PageOrder::sliderCapacity, &PageOrder::textETitle,
        &PageOrder::textEValue, &PageOrder::Views>(this);
}
void PageOrder::loaded() { FullScreenUI::loaded(); }
void PageOrder::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  GameRoot::ShopSystem().leaveOrders();
}
void PageOrder::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  Views->setPosition({0, 1});
  // The slot is assigned, not added to, so opening the page again doesn't stack up a second call.
  GameRoot::OrderSystem().OnUpdateTree = {this, &PageOrder::OnUpdateTree};
  OnUpdateTree();
  for (auto* line : object.below<SubscriptStateView>()) line->RefreshText();  // their manager may have been hired since
}

// --- cards beyond the lower edge ---

// Whose driver sleeps.
void PageOrder::OnShowAfter() {
  for (auto* order : object.below<DeliveryView>(false))
    if (order->btnSleepFork->object.active()) order->showWhole();
  FullScreenUI::OnShowAfter();
}

void PageOrder::openForWorkshop() {
  auto& ui = GameRoot::UISystem();
  // The lambda gets the opened page and hangs showWorkshop on OnUIShowAfter, so the scrolling
  // waits until the page is shown.
  ui.OpenUI<PageOrder>({&ui, [](PageOrder& page) { page.OnUIShowAfter.add({&page, &PageOrder::showWorkshop}); }});
}
void PageOrder::showWorkshop() {
  // A delivery card of the workshop line takes precedence over the state card, since it is looked
  // for later. With neither on the page nothing scrolls.
  IOrderView* shown = nullptr;
  for (auto* state : object.below<WorkspaceStateView>(false)) shown = state;
  for (auto* order : object.below<DeliveryView>(false))
    if (order->Line == int(OrderSystem::OrderType::Workspace)) shown = order;
  if (shown) shown->showWhole();
}

// --- what is in stock ---

// The kinds that this stage's facilities can make, whether or not they are built.
static bool isMadeHere(int line) {
  static constexpr int firstOfLine[] = {201, 301, 401};
  auto* machine =
      Tables::GetTable<Quenfel::MachineInfo>().GetData(FacilitySystem::SeasonalFacilityIdx() + firstOfLine[line]);
  return machine && machine->require_stage <= currentStage().StageIdx;
}

void PageOrder::OnUpdateTree() {
  auto& orders = GameRoot::OrderSystem();
  int total = 0;
  for (size_t i = 0; i < imgRoot.size(); ++i) {
    // The position in the list is both the line and the offset of the grade, so the four lists
    // must run in the same order and imgRoot can hold at most three entries.
    int grade = Config::TreeGrade::Sawmill + int(i), count = orders.stored(grade);
    imgRoot[i]->setActive(isMadeHere(int(i)));
    imgWoods[i]->setSprite(ProjectUtility::GetWoodSprite(grade));
    imgWoods[i]->grey = count == 0;
    textWoods[i]->setText(std::to_string(count));
    woodTooltip[i]->Title->setText(ProjectUtility::GetWoodName(grade));
    // A kind that is hidden above is left out of the total as well, so the sum matches what the
    // player sees.
    if (isMadeHere(int(i))) total += count;
  }
  textTotalProduct->setText(localized("str_total_products", total));
  // Only the text is rounded: 0.456 reads 46%, while the slider gets the exact share.
  int percent = int(std::lround(orders.StoragePercent() * 100));
  sliderCapacity->set(orders.StoragePercent(), 1);
  textCapacity->setText(localized("str_storage_quantity", std::to_string(percent) + "%"));
  textETitle->setText(localized("str_estimated_value"));
  textEValue->setText(QfUtility::CalculateMoneyToShortString(orders.EstimatedValue()));
  for (auto* offers : object.below<NewOrderSelectView>()) offers->showNextOffers();
  for (auto* order : object.below<DeliveryView>()) order->showWarning();
}
