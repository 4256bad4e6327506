/*
 * Binds three HUD components to values of the shop and the boosts. One copies a countdown to its
 * sign, one picks an animation from the boost flags and the reward record, and one keeps a button
 * up to date until the purchase. They subscribe in loaded(), and from then on changes of those
 * values drive them.
 */
#include "shop/pages/HudShopButtons.hpp"

#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "game/GameRoot.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/hud/HudSign.hpp"

static engine::Known<BoostSign> sign{"BoostSign"};
static engine::Known<HudBoostEffect> effect{"HudBoostEffect"};
static engine::Known<NoAdsButton> noAds{"NoAdsButton"};

void BoostSign::fields(engine::Fields& f) { f.add<&BoostSign::isOfVillage>(this); }
void BoostSign::loaded() {
  auto& boost = GameRoot::BoostSystem();
  // The countdown is chosen once, here; a later change of isOfVillage would have no effect.
  auto& time = isOfVillage ? boost.RemainVillageBoostTime : boost.RemainBoostTime;
  time.subscribe(time_, [this](int seconds) { object.get<HudSign>()->SetTime(seconds); });
}

void HudBoostEffect::loaded() {
  // The number is ignored. It serves as a signal to look at boost and box again.
  GameRoot::ShopSystem().FreeBoxRemindTime.subscribe(time_, [this](int) { CheckBoostReward(); });
}

void HudBoostEffect::CheckBoostReward() {
  auto& boost = GameRoot::BoostSystem();
  bool isBoosted = GameRoot::CurGameType == GameType::Village ? boost.IsVillageBoost : boost.IsBoost;
  bool isBoxTaken = shopRecord().boostReward(GameRoot::CurGameType);
  std::string state = isBoxTaken ? "Init" : "BoxReady";
  // Hidden only while both hold: the box is taken and the boost runs.
  object.setActive(!isBoxTaken || !isBoosted);
  auto& anim = *object.get<engine::Animator>();
  // This runs at every signal, so a state that is already playing is not started again.
  if (object.activeSelf() && anim.state() != state) anim.play(state);
}

void NoAdsButton::fields(engine::Fields& f) {
  PageButton::fields(f);
  f.add<&NoAdsButton::NoAdsSaleLabelObj>(this);
}
void NoAdsButton::loaded() {
  PageButton::loaded();
  object.get<engine::Button>()->costs = true;  // the "Skip" of tutorials lies over it
  auto& shop = GameRoot::ShopSystem();
  shop.NoAds.onChange(bought_, [this](bool) { Refresh(); });
  auto showSale = [this] {
    if (NoAdsSaleLabelObj) NoAdsSaleLabelObj->setActive(GameRoot::ShopSystem().IsNoAdsSaleNow());
  };
  showSale();
  shop.OnActivePackages.add({this, showSale});
}
bool NoAdsButton::isWanted() const { return !GameRoot::ShopSystem().NoAds; }
