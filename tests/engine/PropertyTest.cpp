// Observable values under handlers that misbehave.
#include "engine/Callback.hpp"
#include "engine/Collections.hpp"
#include "engine/Property.hpp"

#include <memory>

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

TEST(Property, TellsTheCurrentValueThenRealChanges) {
  Property<int> level = 3;
  Subscriptions set;
  std::vector<int> heard;
  level.subscribe(set, [&](int now) { heard.push_back(now); });
  level = 3;
  level = 4;
  level.tell();
  set.clear();
  level = 5;
  // 3 comes from subscribing and the first 4 from the change; tell() repeats it. Setting 3 again
  // is silent, and 5 comes after the subscription has ended.
  EXPECT_THAT(heard, ElementsAre(3, 4, 4));
}

TEST(Property, LaterListenersHearTheNewestValueLast) {
  Property<int> money = 0;
  Subscriptions set;
  std::vector<int> heard;
  money.onChange(set, [&](int now) {
    if (now < 0) money = 0;  // a handler that corrects the value
  });
  money.onChange(set, [&](int now) { heard.push_back(now); });
  money = 7;
  money = -1;
  // The first handler turns -1 into 0 before the second has its turn, so the second never sees -1
  // and ends on the valid value.
  EXPECT_THAT(heard, ElementsAre(7, 0));
}

TEST(Property, HandlersMayEndTheirSubscriptionAndTheProperty) {
  auto stars = std::make_unique<Property<int>>(1);
  Subscriptions set;
  int calls = 0;
  stars->subscribe(set, [&](int) {
    ++calls;
    // This ends the subscription whose handler is still running, so the handler has to stay alive
    // until it returns.
    set.clear();  // during the very first delivery
  });
  *stars = 2;
  EXPECT_EQ(calls, 1);
  // Destroys the property in the middle of telling. The handler after it must not be called, so
  // the count stays at 1.
  stars->onChange(set, [&](int) { stars.reset(); });
  stars->onChange(set, [&](int) { ++calls; });
  *stars = 3;
  EXPECT_EQ(calls, 1);
}

// A static hook outlives the game whose pages have filled it.
TEST(Hook, IsEmptyOnceAllOwnersHaveEnded) {
  Hook<> hook;
  {
    Tracked owner;
    hook.set({&owner, [] {}});
    EXPECT_FALSE(hook.empty());
  }
  EXPECT_TRUE(hook.empty());
}

TEST(ObservableMap, KeepsOrderAndAddresses) {
  ObservableMap<int, std::string> names;
  // The reference must survive a hundred further entries. The keys added below are even, so none
  // meets 9.
  std::string& first = names.add(9, "nine");
  for (int i = 0; i < 100; ++i) names.add(i * 2, std::to_string(i));
  EXPECT_EQ(&first, names.find(9));
  // The order is that of adding, not of the keys: 9 comes before 0.
  EXPECT_EQ(names.begin()->key, 9);
  EXPECT_TRUE(names.remove(9));
  EXPECT_FALSE(names.remove(9));
  EXPECT_EQ(names.begin()->key, 0);
}
