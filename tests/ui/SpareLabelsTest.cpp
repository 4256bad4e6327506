// Spare labels over the stage do what their owners will tell them.
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/stage/labels/ArrowLabels.hpp"
#include "ui/stage/labels/ManagerLabels.hpp"
#include "ui/stage/labels/ManagerSlot.hpp"
#include "ui/stage/labels/OrderLabels.hpp"
#include "ui/stage/labels/ProgressLabels.hpp"
#include "ui/stage/labels/SlotGuides.hpp"
#include "ui/stage/labels/ValueLabels.hpp"

using namespace engine;

namespace {

// Makes labels of any kind at one common place. That place is a child of the world's root, which
// the base class has built by the time this member is made.
struct SpareLabelsTest : GameScreen {
  // T needs a static path that names its prefab, and an Init() that takes the object to follow.
  // The label is switched on before Init(), whatever its prefab says.
  template <class T>
  T& label() {
    Object& made = Prefab::load(T::path.path).instantiate(screen.worldUI());
    made.setActive(true);
    T& label = *made.get<T>();
    label.Init(place);
    return label;
  }
  Object& place = world.root().addChild("Place");
};

TEST_F(SpareLabelsTest, ShowWhatTheyAreTold) {
  // All seven labels live through the whole test. The cases hold them by reference and run later,
  // in the loop.
  auto& status = label<InGameManagerStatusUI>();
  auto& order = label<InGameOrderUI>();
  auto& progress = label<InGameFarmProgress>();
  auto& tip = label<InGameTipValue>();
  auto& reward = label<InGameRewardUI>();
  auto& upgrade = label<InGameUpgradeUI>();
  auto& slot = label<InGameManagerSlot>();
  auto shown = [](const Ref<Object>& object) { return object->activeSelf(); };
  struct Case {
    const char* what;
    std::function<void()> tell;
    std::function<bool()> isTrue;
  };
  // The order matters, as cases build on what earlier ones left behind. The bar shows what
  // remains: 0.25 gives 1 - 0.25 = 0.75, while 1.2 would give -0.2 and has to stop at exactly 0.
  const Case cases[] = {
      {"a bar never falls below nothing", [&] { status.UpdateValue(1.2f); },
       [&] { return !status.TimeProgress->value(); }},
      {"a quarter has passed", [&] { status.UpdateValue(0.25f); },
       [&] { return status.TimeProgress->value() == 0.75f; }},
      {"nothing is ordered any more",
       [&] {
         // The label may take up to half a second to go. The next case sets 3 and lets no time
         // pass, so it must be back at once.
         order.SetCount(0);
         run(0.5f);
       },
       [&] { return !order.object.activeSelf(); }},
      {"three are ordered", [&] { order.SetCount(3); },
       [&] { return order.object.activeSelf() && order.OrderCount->text() == "3"; }},
      {"a kind of wish has no amount", [&] { order.SetClinicGroup(7); }, [&] { return !shown(order.CountBg); }},
      {"no level can be had", [&] { progress.SetLvUpEnable(-1); },
       [&] { return !shown(progress.LvUpObj) && !shown(progress.FullLvUpObj); }},
      {"one level can be had", [&] { progress.SetLvUpEnable(0); },
       [&] { return shown(progress.LvUpObj) && !shown(progress.FullLvUpObj); }},
      {"a tip goes",
       [&] {
         tip.Hide();
         run(0.5f);
       },
       [&] { return !tip.object.activeSelf(); }},
      {"money is shortened, gems are not", [&] { reward.SetReward(1, 2, 1234); },
       [&] { return reward.amountText->text() == "+1234"; }},
      {"nobody works there", [&] { slot.Set(-1); }, [&] { return shown(slot.UnAutoObj) && !shown(slot.AutoObj); }},
      {"a tap squashes it", [&] { slot.Btn->click(); }, [&] { return slot.object.place.scale().y < 1; }},
      {"and it comes back",
       [&] {
         // No time has passed since the first tap, so this one meets a label that is still
         // squashed.
         slot.Btn->click();
         run(1);
       },
       [&] {
         // Compared exactly: two taps in a row must not leave a trace in the scale.
         return slot.object.place.scale() == Vec2{1, 1};
       }},
      {"he works by himself", [&] { slot.SetAuto(true); },
       [&] { return shown(slot.AutoObj) && shown(slot.DoctorPlusObj) && !slot.Btn->interactable(); }},
      {"a price that can't be paid",
       [&] {
         // The price is set before the level, and the player can't pay it yet. The next case
         // changes only Money, to exactly 99, so the button has to follow the money without being
         // told, and the exact price is enough.
         upgrade.UpgradePrice = 99;
         upgrade.OnUpdateLv(1);
       },
       [&] { return !upgrade.UpgradeBtn->Interactable(); }},
      {"until the money is there", [&] { GameRoot::UserData().CurMode->Money = 99; },
       [&] { return upgrade.UpgradeBtn->Interactable(); }},
  };
  for (auto& [what, tell, isTrue] : cases) {
    tell();
    EXPECT_TRUE(isTrue()) << what;
  }
}

TEST_F(SpareLabelsTest, EachBubbleGoesByItself) {
  auto& first = label<InGameNextSlotGuideFeedback>();
  run(2);
  auto& second = label<InGameNextSlotGuideFeedback>();
  auto& arrow = label<InGameFocusArrow>();
  // The first bubble is now 3.5 seconds old and the second 1.5. A timer shared by both would let
  // them go together or keep the first one here.
  run(1.5f);
  EXPECT_FALSE(first.object.activeSelf());
  EXPECT_TRUE(second.object.activeSelf());
  // Now the second bubble and the arrow are 3.5 seconds old as well.
  run(2);
  EXPECT_FALSE(second.object.activeSelf());
  EXPECT_FALSE(arrow.object.activeSelf());
}

TEST_F(SpareLabelsTest, ValuesComeOneAfterAnother) {
  auto& values = label<InGameProduction>();
  int ends = 0;
  // The first value must be there at once, before any time passes. The second has replaced it
  // after 1.5 seconds, and the label is gone after 3. The callback belongs to the whole list, so
  // two values still give one call.
  values.Show({{"Wood", "", "3"}, {"Money", "", "20"}}, {&values, [&] { ++ends; }});
  EXPECT_EQ(values.value->text(), "3");
  run(1.5f);
  EXPECT_EQ(values.value->text(), "20");
  run(1.5f);
  EXPECT_FALSE(values.object.activeSelf());
  EXPECT_EQ(ends, 1);
}

TEST_F(SpareLabelsTest, ADeskOpensOnceForItsPrice) {
  auto& desk = label<InGameOpenDesk>();
  int opened = 0;
  desk.SetCallback({&desk, [&] { ++opened; }});
  // 5 is less than the price of 10, so the click must do nothing. Later exactly 10 is enough.
  GameRoot::UserData().CurMode->Money = 5;
  desk.SetPrice(10);
  desk.OpenBtn->click();
  EXPECT_EQ(opened, 0);
  GameRoot::UserData().CurMode->Money = 10;
  desk.OpenBtn->click();
  // Calls the handler past the button, so that the desk itself has to refuse a second opening,
  // even if its button can't be clicked any more.
  desk.OnClickBtn();
  EXPECT_EQ(opened, 1);
  EXPECT_FALSE(desk.object.activeSelf());
}

}  // namespace
