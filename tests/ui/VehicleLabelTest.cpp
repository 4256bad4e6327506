// The label over a truck: it shows the working spell and wakes the truck only when it sleeps.
#include "engine/ui/Text.hpp"
#include "ui/GameScreen.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/stage/InGameVehicleCoolTimeUI.hpp"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Set takes the slider's values as live properties, so the test changes them after the call and
// expects the bar to follow without another Set. Taps are judged by the toast they open and by the
// count in woken.
struct VehicleLabel : GameScreen {};

TEST_F(VehicleLabel, ShowsTheSpellAndWakesOnlySleepers) {
  Object& truck = world.root().addChild("Truck");
  truck.place.setWorldPosition({3, -2});
  Object& made = Prefab::load(InGameVehicleCoolTimeUI::path.path).instantiate(screen.worldUI());
  made.setActive(true);
  auto& label = *made.get<InGameVehicleCoolTimeUI>();

  Property<bool> isOn = true, isAuto = false;
  Property<int> seconds = 0;
  int woken = 0;
  auto set = [&] {
    label.Set(truck, InGameVehicleCoolTimeUI::Type::Trunck, {isOn, isAuto, seconds, 30, {&label, [&] { ++woken; }}});
  };
  set();
  EXPECT_NEAR(distance(made.place.worldPosition(), {3, -2}), 0, 1e-4);
  EXPECT_FLOAT_EQ(label.WorkOnSlider->amount, 1);
  // The bar fills as the time runs down: 0 of 30 seconds left shows 1, 15 left shows 0.5.
  seconds = 15;
  EXPECT_FLOAT_EQ(label.WorkOnSlider->amount, 0.5f);
  // Automatic work shows a full bar although seconds is still 15.
  isAuto = true;
  EXPECT_FLOAT_EQ(label.WorkOnSlider->amount, 1);

  // The answer stands in the toast and not in the label, so some frames run before it is read.
  auto answer = [&] {
    label.CoolTimeBtn->click();
    run(0.1f);
    return ui.GetUI<PopupToastSmall>()->Desc->text();
  };
  EXPECT_EQ(answer(), "Drives without a break");
  isOn = false;
  EXPECT_EQ(answer(), "Drives without a break") << "its driver has learnt to on the way home";
  isAuto = false;
  EXPECT_EQ(answer(), "On the way home for a nap");
  isAuto = true;
  EXPECT_EQ(woken, 0) << "it still drives home";
  // The three clicks so far have woken nobody, not even with isOn false, because the truck was
  // still under way.
  label.IsVehicleState(false);
  EXPECT_TRUE(label.IsSleep());
  label.CoolTimeBtn->click();
  EXPECT_EQ(woken, 1);

  label.Hide();
  EXPECT_FALSE(made.activeSelf());
  label.Show();
  seconds = 30;
  EXPECT_FLOAT_EQ(label.WorkOnSlider->amount, 1) << "it listens again only when it is set again";
  set();
  EXPECT_FLOAT_EQ(label.WorkOnSlider->amount, 1) << "automatic";
}

}  // namespace
