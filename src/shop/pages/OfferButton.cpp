/*
 * Lets one HUD button stand for several packages and show one that runs. shownOffer() picks it
 * from the started offers, and shownPackage() adds the starter pack, which may be under way
 * without such an offer. follow() puts time and picture on the button and runs again when the
 * active packages or the pass rank change, or when the shown offer ends.
 */
#include "shop/pages/OfferButton.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "shop/StarterPack.hpp"
#include "ui/hud/HudSign.hpp"

#include <algorithm>

static engine::Known<OfferButton> known{"OfferButton"};

void OfferButton::fields(engine::Fields& f) {
  HudElement::fields(f);
  f.add<&OfferButton::packages, &OfferButton::showsLast, &OfferButton::passRank, &OfferButton::Time,
        &OfferButton::pictures, &OfferButton::PackageIcon>(this);
}

void OfferButton::loaded() {
  HudElement::loaded();
  object.get<engine::Button>()->onClick.add({this, &OfferButton::open});
  GameRoot::ShopSystem().OnActivePackages.add({this, &OfferButton::follow});
  if (passRank > 0) passRecord().LumberPassRankPreperty.onChange(offers_, [this](int) { follow(); });
  follow();
}

static bool runs(const PackageData& offer) {
  return !offer.isOver() && !shopRecord().PurchasePackages.contains(offer.PackageIdx);
}

PackageData* OfferButton::shownOffer() const {
  if (passRecord().LumberPassRankPreperty < passRank) return nullptr;
  PackageData* shown = nullptr;
  for (int package : packages) {
    auto* offer = shopRecord().startedOffer(package);
    if (!offer || !runs(*offer)) continue;
    // Of offers ending at 100 and 200 the first is shown, or with showsLast the second. When two
    // end together, the earlier in the list wins, with showsLast the later.
    if (!shown || (showsLast ? offer->EndTime >= shown->EndTime : offer->EndTime < shown->EndTime)) shown = offer;
  }
  return shown;
}

int OfferButton::shownPackage() const {
  if (auto* offer = shownOffer()) return offer->PackageIdx;
  bool isStarter = std::ranges::count(packages, Config::PackageIdx::PackageStarterPack) > 0;
  // 0 stands for no package: isWanted() then says no and open() does nothing.
  return isStarter && StarterPack::isUnderWay() ? int(Config::PackageIdx::PackageStarterPack) : 0;
}

void OfferButton::follow() {
  // The countdown of the offer shown before must go first, or it would go on writing its seconds
  // to the same sign.
  time_.clear();
  Refresh();
  auto* offer = shownOffer();
  if (!offer && Time) Time->SetTime(0);
  if (!offer) return;
  showPicture(offer->PackageIdx);
  // An EndTime of 0 ticks marks an offer without an end: its sign gets 0, and it is never left for
  // running out.
  offer->RemainTimeProperty.subscribe(time_, [this, isTimed = offer->EndTime.ticks != 0](int seconds) {
    if (Time) Time->SetTime(isTimed ? seconds : 0);
    if (isTimed && seconds < 1) follow();
  });
}

// Those of the event's first theme glitter.
void OfferButton::showPicture(int package) {
  static constexpr int firstTheme = 20001;
  // Pictures go by the place in packages: the second package takes pictures[1]. With too few
  // pictures the icon stays as it was.
  auto which = size_t(std::ranges::find(packages, package) - packages.begin());
  if (!PackageIcon || which >= pictures.size()) return;
  bool isFirst = GameRoot::EventSystem().CurOpenedEventTheme() == firstTheme;
  PackageIcon->setSprite(isFirst ? pictures[which] + "_02" : pictures[which]);
}

void OfferButton::open() {
  if (int package = shownPackage()) OnOpen.run(package);
}
