/*
 * Runs the main shop page, whose sections are the IShopContents below it, found by their type.
 * Opening it hands over the wanted section, which waits in FocusContents until OnShowAfter scrolls
 * there; hiding the page forgets it. Before each showing, two offers are renewed, the sections are
 * filled again and some of them are shown or hidden by the state of the game.
 */
#include "shop/pages/PageShop.hpp"

#include "economy/AnalyticsEvents.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/ScrollView.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

using From = ShopSystem::ShopOpenLocation;

static void enterFromHud(PageShop& page) {
  GameRoot::ShopSystem().shopOpenLocation = From::hud;
  page.SetFocusContents(PageShop::CardBox);
}
static KnownScreen<PageShop> known{"PageShop", enterFromHud};

void PageShop::open(From from, ShopContentsType focus) {
  auto& ui = GameRoot::UISystem();
  auto* shop = ui.GetUI<PageShop>();
  // A shop that is already on screen just scrolls. The place it was opened from stays as it was,
  // and no new visit is logged.
  if (shop && shop->IsShown()) return shop->SetFocus(focus);
  GameRoot::ShopSystem().shopOpenLocation = from;
  ui.OpenUI<PageShop>({&ui, [focus](PageShop& page) { page.SetFocusContents(focus); }});
}

void PageShop::fields(engine::Fields& f) {
  FullScreenUI::fields(f);
  f.add<&PageShop::ShopScroll>(this);
}

// An event has its own order; the file holds that of the main sawmill.
void PageShop::loaded() {
  FullScreenUI::loaded();
  GameRoot::ShopSystem().NoAds.onChange(noAds_, [this](bool) { RefreshText(); });
  if (!GameRoot::isEvent()) return;
  // Each section moves to the end in turn, so these seven end up last and in the order of the
  // list. Sections not named here stay above them.
  for (auto type :
       {CardBox, IShopContents::TimeTravel, Package, IShopContents::SeasonalMiniGameTicket, Material, Gem, Adsticket})
    section(type)->object.moveLast();
}

IShopContents* PageShop::section(ShopContentsType type) const {
  for (auto* one : object.below<IShopContents>())
    if (one->type == type) return one;
  return nullptr;
}

void PageShop::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  auto& shop = GameRoot::ShopSystem();
  shop.OpenManagementExpert();
  // These two begin anew with every visit.
  for (int again : {Config::PackageIdx::PackageSpecialOffer, Config::PackageIdx::PackageUltimateOffer})
    shop.renew(again);
  // Comes after the renewal, so that the sections show the offers as renewed.
  RefreshItems();
  ShopScroll->setPosition({0, 1});
  QfAnalyticsProp::AllEvent("m_shop_enter", {{"stage", ProjectUtility::GetLogStageIdx()},
                                             {"place", std::string(engine::nameOf(shop.shopOpenLocation))},
                                             ProjectUtility::logMainStage()});
}
void PageShop::OnShowAfter() {
  FullScreenUI::OnShowAfter();
  // Scrolling waits until now because OnShowBefore sets the list to its top and decides which
  // sections are visible.
  SetFocus(FocusContents);
}
void PageShop::Hide() {
  FullScreenUI::Hide();
  FocusContents = IShopContents::None;
}

void PageShop::SetFocus(ShopContentsType type) {
  static constexpr float gliding = 2;
  FocusContents = type;
  auto* wanted = section(type);
  // A section that is missing or hidden leaves the list where it is, so a wish that cannot be met
  // does no harm.
  if (wanted && wanted->object.activeSelf()) ShopScroll->scrollTo(wanted->object, gliding, true);
}

void PageShop::RefreshItems() {
  for (auto* contents : object.below<IShopContents>()) contents->Init();
  // These follow the Init calls, so they have the last word on whether the three sections are
  // visible.
  section(Adsticket)->object.setActive(!GameRoot::ShopSystem().NoAds);
  section(CardBox)->object.setActive(GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_9));
  section(IShopContents::SeasonalMiniGameTicket)->object.setActive(GameRoot::isEvent());
}
void PageShop::RefreshText() {
  if (object.activeSelf()) RefreshItems();
}
