/*
 * Provides buttons that lead into the shop or to the page for playing without ads, and a panel for
 * the piggy bank. ShopBanner connects the click to the virtual open, while isWanted in each kind
 * of banner holds its rule for being shown; enabling a banner calls Refresh. The panel is no such
 * banner: it fills itself in Init each time it is enabled.
 */
#include "shop/pages/ShopBanners.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/PiggyBankSystem.hpp"

using Content = Config::ContentsOpenType;
using From = ShopSystem::ShopOpenLocation;

static engine::Known<TicketBanner> ticket{"TicketBanner"};
static engine::Known<VipBanner> vip{"VipBanner"};
static engine::Known<HudPackageComponent> packages{"HudPackageComponent"};
static engine::Known<PiggyBankComponent> piggy{"PiggyBankComponent"};

void ShopBanner::loaded() {
  HudElement::loaded();
  object.get<engine::Button>()->onClick.add({this, [this] { open(); }});
}

bool TicketBanner::isWanted() const { return ProjectUtility::ContentsOpenCheck(Content::shop); }
void TicketBanner::open() { PageShop::open(From::hud, PageShop::Adsticket); }

void VipBanner::loaded() {
  ShopBanner::loaded();
  // NoAds can change while the banner stays enabled, and enabled wouldn't run then, so the change
  // itself must call Refresh.
  GameRoot::ShopSystem().NoAds.onChange(changes_, [this](bool) { Refresh(); });
}
bool VipBanner::isWanted() const { return !GameRoot::ShopSystem().NoAds; }
void VipBanner::open() { PagePackageNoAds::open(ShopSystem::InAppPurchaseLocation::oth_prod); }

bool HudPackageComponent::isWanted() const { return ProjectUtility::ContentsOpenCheck(Content::package); }
void HudPackageComponent::open() { PageShop::open(From::hud, PageShop::Package); }

void PiggyBankComponent::fields(engine::Fields& f) {
  using Panel = PiggyBankComponent;
  f.add<&Panel::CashText, &Panel::Desc, &Panel::Progress, &Panel::PurchaseBtn>(this);
}
void PiggyBankComponent::loaded() {
  PurchaseBtn->onClick.add({this, [] { GameRoot::UISystem().openNamed("PagePiggyBank"); }});
}
void PiggyBankComponent::Init() {
  auto& bank = GameRoot::PiggyBankSystem();
  // The amount is read once for each Init, so gems saved while the panel stays enabled appear only
  // after the next one.
  int saved = piggyBankRecord().PiggyBankSaveGem();
  CashText->setText(std::to_string(saved));
  Progress->set(float(saved), float(bank.cap()));
  Desc->setText(localized(bank.IsFullPiggyBank() ? "str_piggybank_desc2" : "str_piggybank_desc1"));
  // The button depends on the minimum and not on a full bank: with a minimum of 100, 99 saved gems
  // hide it and 100 show it.
  PurchaseBtn->object.setActive(saved >= bank.GetPiggyBankGemMin());
}
