// Objects from files: what a page needs to be written in a few lines, and what each mistake says.
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/World.hpp"

#include <gmock/gmock.h>

using namespace engine;
using testing::HasSubstr;

namespace {

struct Lamp : Component {
  int power = 1;
  Event onSwitch;
  std::string shown;
  void Say(std::string text) { shown = text; }
  // Files can set or call only what is listed here. `shown` is left out and serves the tests
  // alone.
  void fields(Fields& f) override { f.add<&Lamp::power, &Lamp::onSwitch, &Lamp::Say>(this); }
};
struct Panel : Component {
  // A record that sits on an object: `Root` is bound to that object itself, while `lamp` is found
  // by name among what lies below it.
  struct Slot {
    Ref<Object> Root;
    Ref<Lamp> lamp;
    int kind = 0;
    void fields(Fields& f) {
      f.self<&Slot::Root>(this);
      f.add<&Slot::lamp, &Slot::kind>(this);
    }
  };
  // A record without an object of its own, written as a plain line of keys.
  struct Step {
    float time = 0;
    Maybe<Lamp> target;
    void fields(Fields& f) { f.add<&Step::time, &Step::target>(this); }
  };
  // A Ref must find its object unless the file says Title=none. A Maybe may stay empty, as `Badge`
  // does in the sample.
  Ref<Lamp> Title;
  Maybe<Lamp> Badge;
  std::vector<Ref<Lamp>> tabs;
  std::vector<Slot> slots;
  std::vector<Step> steps;
  std::vector<int> numbers;
  void fields(Fields& f) override {
    f.add<&Panel::Title, &Panel::Badge, &Panel::tabs, &Panel::slots, &Panel::steps, &Panel::numbers>(this);
  }
};
// Makes the type known to files under this name, before any test runs.
Known<Lamp> lamp{"Lamp"};
Known<Panel> panel{"Panel"};

// Lines named like a list fill it in order, so the two `slots` rows become slots[0] and slots[1].
// On a row, `kind` goes to the record and `power` to the Lamp from the template, whose 5 holds
// where the row gives none.
constexpr const char* sample = R"ui(template Row of=Lamp power=5
  Group Inner
Panel Root numbers="1, 2,3" size="400 300"
  steps time=0.5 target=Title
  steps time=1
  Lamp Title at=top size="* 50" onSwitch="slots.Say(from title); Say(me)"
  Lamp tabs repeat=3 step="100 0"
  Row slots kind=7 power=9
    Lamp lamp
  Row slots
    Lamp lamp active=no
)ui";

struct PrefabTest : testing::Test {
  World world;
  Prefab prefab = Prefab::fromText("sample", sample);
};

TEST_F(PrefabTest, BindsReferencesRecordsAndEventsIntoEachCopy) {
  Object& first = prefab.instantiate(world.root());
  Object& second = clone(first);
  // With the original gone, a reference that still led into it instead of into the copy would show
  // below.
  first.destroy();
  world.frame(1);
  auto& copy = *second.get<Panel>();
  EXPECT_FALSE(second.active());
  EXPECT_EQ(copy.numbers, (std::vector{1, 2, 3}));
  EXPECT_EQ(copy.Title->object.parent(), &second);
  EXPECT_FALSE(copy.Badge);
  ASSERT_EQ(copy.tabs.size(), 3u);
  // The three tabs stand 100 apart, at 0, 100 and 200.
  EXPECT_EQ(copy.tabs[2]->object.place.position(), Vec2(200, 0));
  ASSERT_EQ(copy.slots.size(), 2u);
  EXPECT_EQ(copy.slots[0].kind, 7);
  EXPECT_EQ(copy.slots[0].Root->get<Lamp>()->power, 9);
  EXPECT_EQ(copy.slots[1].Root->get<Lamp>()->power, 5);
  EXPECT_EQ(copy.slots[1].lamp->object.parent(), copy.slots[1].Root.get());
  ASSERT_EQ(copy.steps.size(), 2u);
  EXPECT_EQ(copy.steps[0].target, copy.Title);
  // The event makes two calls: one to the first object named `slots`, one to the lamp's own Say,
  // as no object is named there.
  copy.Title->onSwitch();
  EXPECT_EQ(copy.slots[0].Root->get<Lamp>()->shown, "from title");
  EXPECT_EQ(copy.Title->shown, "me");
  // The star takes the width of the parent, 400.
  EXPECT_EQ(copy.Title->object.place.size(), Vec2(400, 50));
}

TEST_F(PrefabTest, TemplatesAddComponentsToThoseTheyBuildOn) {
  // Rich has its Lamp by way of Plain and adds a Panel. Title=none is needed because that Panel
  // would otherwise demand a Title.
  auto text = "template Plain of=Lamp\ntemplate Rich of=Plain with=Panel\nRich Root Title=none power=3";
  Object& made = Prefab::fromText("layers", text).instantiate(world.root());
  EXPECT_EQ(made.get<Lamp>()->power, 3);
  EXPECT_NE(made.get<Panel>(), nullptr);
}

TEST_F(PrefabTest, MistakesNameFileAndLineAndGuess) {
  struct Case {
    const char *text, *complaint;
  };
  for (auto [text, complaint] : std::vector<Case>{
           {"Lamp A powr=3", "broken:1: unknown key 'powr' for A (did you mean 'power'?)"},
           {"Lamp A\n  power=much", "broken:2: power: 'much' does not fit"},
           {"Lmap A", "broken:1: unknown kind 'Lmap' (did you mean 'Lamp'?)"},
           {"Lamp A with=Panle", "broken:1: unknown component 'Panle' (did you mean 'Panel'?)"},
           {"template Plain of=Lamp\nPlain A with=Lamp", "broken:2: A has a Lamp already"},
           {"Panel A\n  Lamp Titel", "broken:1: A needs an object 'Title' (did you mean 'Titel'?) or Title=none"},
           {"Panel A\n  Lamp Title\n  Lamp Bage", "broken:1: A needs an object 'Badge' (did you mean 'Bage'?)"},
           {"Panel A\n  Lamp Title\n  Lamp Title", "broken:3: a second Title for A: the first is in line 2"},
           {"Panel A\n  Group Title", "broken:2: A asks for another kind of object as 'Title'"},
           {"Panel A Title=none\n  steps tme=1", "broken:2: unknown key 'tme' in steps (did you mean 'time'?)"},
           {"Lamp A onSwitch=Sya", "broken:1: onSwitch: A has no operation 'Sya' (did you mean 'Say'?)"},
           {"Lamp A onSwitch=B.Say", "broken:1: onSwitch: no object 'B' in this file"},
           {"Lamp A\n   Lamp B", "broken:2: indent with two blanks a level"},
           {"Lamp A\n    Lamp B", "broken:2: indented too far"},
           {"Lamp A power=\"3", "broken:1: a quotation mark is not closed"},
           {"Lamp A\nLamp B", "broken:2: a second object at the top"},
           {"power=3", "broken:1: a key without an object"},
           {"# nothing", "broken:1: no object"}}) {
    try {
      Prefab::fromText("broken", text);
      // Does not end the test, so the remaining cases still run.
      ADD_FAILURE() << text;
    } catch (const FileError& error) {
      EXPECT_THAT(error.what(), HasSubstr(complaint)) << text;
    }
  }
}

}  // namespace
