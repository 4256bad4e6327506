/*
 * Gives the figures without a card their own habits on top of the shared bases. The boss and the
 * guest stroll and change just the animation, the length of a spell or the next decision, while
 * InGameStroller::update() keeps control. The two sellers don't stroll; they settle in started()
 * whether they are shown and answer a tap by opening an offer or running a hook.
 */
#include "managers/figures/Passers.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "framework/Random.hpp"
#include "game/GameRoot.hpp"
#include "shop/ShopSystem.hpp"

static engine::Known<InGameManagerBoss> boss{"InGameManagerBoss"};
static engine::Known<InGameManagerNPC> guest{"InGameManagerNPC"};
static engine::Known<InGameManagerSeller> ofEvent{"InGameManagerSeller"};
static engine::Known<Seller> seller{"Seller"};

// --- the boss ---

// At rest he looks at his board, nods off, is glad, or only stands there.
void InGameManagerBoss::ChangeAniState() {
  static constexpr const char* bossIdleAniName[] = {"Character_Idle_Ani1", "Character_Idle_Ani2",
                                                    "Character_Idle_Ani3"};
  // The draw 0 to 2 picks a clip and 3 means the ordinary one. While he isn't idle the choice is
  // fixed at 3, so that walking keeps its own animation.
  int choice = state == State::Idle ? Random::ofLooks(4) : 3;
  if (choice == 3) return InGameUnit::ChangeAniState();
  ani->play(bossIdleAniName[choice]);
}
float InGameManagerBoss::spell() const { return state == State::Idle ? 6 : InGameStroller::spell(); }

// --- a guest ---

void InGameManagerNPC::fields(engine::Fields& f) {
  InGameStroller::fields(f);
  f.add<&InGameManagerNPC::useIdleMotion, &InGameManagerNPC::idleAniDuration>(this);
}
void InGameManagerNPC::started() { appear(); }
// The duration from the file counts for a rest; walking spells stay random.
float InGameManagerNPC::spell() const {
  return state == State::Idle ? float(idleAniDuration) : InGameStroller::spell();
}
// With useIdleMotion every decision is to walk, so no new rest begins; without it the base draws
// between the two.
InGameUnit::State InGameManagerNPC::decide() const { return useIdleMotion ? State::Walking : InGameStroller::decide(); }

// --- sellers ---

void InGameManagerSeller::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&InGameManagerSeller::OnClickManager>(this);
}
void InGameManagerSeller::started() { object.setActive(GameRoot::isEvent()); }
void InGameManagerSeller::OnClickManager() {
  meow();
  GameRoot::ShopSystem().OpenEventPackageLuckyWoodSpecialOffer(ShopSystem::InAppPurchaseLocation::stall);
}

void Seller::fields(engine::Fields& f) {
  InGameUnit::fields(f);
  f.add<&Seller::OrderTrans, &Seller::OnClickSeller>(this);
}
// Looked up once, at the start: whoever handles the tap must have been added to Clicked by then,
// or he stays hidden.
void Seller::started() { object.setActive(!Clicked.empty()); }
void Seller::OnClickSeller() {
  meow();
  if (ani) ani->play("Glad");
  Clicked.run();
}
