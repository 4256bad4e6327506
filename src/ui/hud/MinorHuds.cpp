/*
 * Holds the smaller HUD screens on top of HudScreen: one writes money, cash and material as they
 * change, one hands out icons from a growing pool, and one has a way back to the main game and two
 * halves that are shown separately. Their overrides call HudScreen's version first, which their
 * own steps add to.
 */
#include "ui/hud/MinorHuds.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameSystem.hpp"

#include <algorithm>

static KnownScreen<HUD> top{"HUD"};
static KnownScreen<HUDLeft> left{"HUDLeft"};
static KnownScreen<HudRight> right{"HudRight"};
static KnownScreen<HUDTravel> travel{"HUDTravel"};

HUD::HUD() {
  aniType = {HUDType::All, HUDType::OnlyTop};
  // One below the usual order of a HUD, so this one lies under those. ScreenTopOn(false) also
  // returns to this value.
  pageOrder = UISystem::START_PAGE_SORTING_NUMBER - 1;
}
void HUD::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUD::MoneyText, &HUD::CashText, &HUD::MaterialText>(this);
}
void HUD::OnShowBefore() {
  HudScreen::OnShowBefore();
  SyncData();
}
void HUD::SyncData() {
  // Runs at every show, so the old subscriptions go first or each text would be written several
  // times. Money and Material belong to the mode that is current now; after a change of CurMode
  // this has to run again to follow the new one.
  amounts_.clear();
  auto& user = GameRoot::UserData();
  user.CurMode->Money.subscribe(
      amounts_, [this](const BigInteger& money) { MoneyText->setText(QfUtility::CalculateMoneyToString(money)); });
  user.Cash.subscribe(amounts_, [this](int gems) { CashText->setText(std::to_string(gems)); });
  user.CurMode->Material.subscribe(
      amounts_, [this](int points) { MaterialText->setText(QfUtility::CalculateMoneyToString(points)); });
}
// Knows the places of Cash and Money only. Any other id, Material included, gives a default Vec2.
engine::Vec2 HUD::GetHUDWorldPos(int currencyId) const {
  if (currencyId == Config::CurrencyID::Cash) return CashText->object.place.worldPosition();
  if (currencyId == Config::CurrencyID::Money) return MoneyText->object.place.worldPosition();
  return {};
}

void HUDLeft::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDLeft::iconRoot, &HUDLeft::cachedComponets>(this);
}
engine::Object& HUDLeft::GetCachedObject() {
  // An inactive icon counts as free. It is handed out without being activated, so the caller must
  // show it before asking again, or gets the same one twice.
  auto unused = std::ranges::find_if(cachedComponets, [](auto& icon) { return !icon->activeSelf(); });
  if (unused != cachedComponets.end()) return **unused;
  // The first icon is the pattern for all later ones, so the file must supply at least one. The
  // copy joins the list and can be reused once it is hidden.
  return *cachedComponets.emplace_back(&engine::clone(*cachedComponets[0], *iconRoot));
}

void HUDTravel::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDTravel::TopRoot, &HUDTravel::BottomRoot, &HUDTravel::BackBtn>(this);
}
void HUDTravel::loaded() {
  HudScreen::loaded();
  BackBtn->onClick.add({this, [] { GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false); }});
}
// Each half comes back by its own call, so one can be shown without the other.
void HUDTravel::HideAll() {
  TopRoot->setActive(false);
  BottomRoot->setActive(false);
}
void HUDTravel::ShowTopRoot() { TopRoot->setActive(true); }
void HUDTravel::ShowBottomRoot() { BottomRoot->setActive(true); }
