// The whole way of the wood, played as the player sees it.
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/Passers.hpp"
#include "orders/OrderSystem.hpp"
#include "production/InGameAdsLoggingTruck.hpp"
#include "production/InGameFacilityBase.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameForkliftBase.hpp"
#include "production/InGameLoggingTruck.hpp"
#include "production/InGamePlanter.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/InGameWorker.hpp"
#include "production/TruckLook.hpp"
#include "shop/pages/PopupAdsSupply.hpp"
#include "stage/effects/ManagerTalkEffect.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/PanAndZoom.hpp"
#include "stage/PlayedGame.hpp"
#include "ui/stage/InGameFullSign.hpp"
#include "ui/stage/InGameVehicleCoolTimeUI.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"

#include <algorithm>
#include <map>
#include <set>

#include <fmt/core.h>
#include <gtest/gtest.h>

namespace {

// Searches below the stage that is current at the time of the call, so call it again after a stage
// change instead of keeping its pointers.
std::vector<InGameTreeStorage*> storages() { return InGameLumberStage::current()->object.below<InGameTreeStorage>(); }

// Each storage of the line notes its type when it is charged for the first time. The list
// therefore holds the order of first arrivals, and one comparison checks both that every stop was
// reached and that none came too early.
TEST(Sawmill, FirstPiecesPassTheLineInOrder) {
  PlayedGame game;
  const std::vector<int> line{1, 6, 9, 11, 13, 16, 19, 28};
  std::vector<int> reached;
  for (auto* storage : storages())
    if (int type = storage->StorageType; std::ranges::count(line, type))
      storage->OnCharged.add({storage, [type, &reached] {
                                // Type is a copy, because the variable ends with its turn of the
                                // loop, while the list is shared by all listeners and must outlive
                                // the play below.
                                if (!std::ranges::count(reached, type)) reached.push_back(type);
                              }});
  for (auto command : {"workers 3 1", "truck 1 on", "build 201"}) game.run(command);
  // Stops as soon as all eight stops are noted. After 300 seconds it gives up, and the comparison
  // then shows how far the wood came.
  for (int seconds = 0; reached.size() < line.size() && seconds < 300; ++seconds) game.play(1);
  EXPECT_EQ(reached, line);
}

// Goes frame by frame instead of using longer plays, since a jump or a brief overlap between two
// looks would otherwise be missed. The loop ends at the first failure, so one collision isn't
// reported again in thousands of frames.
void watchTrucks(int seconds, std::initializer_list<const char*> commands) {
  PlayedGame game;
  for (auto command : commands) game.run(command);
  // At 60 frames a second, a step of 0.1 means a speed of 6 units a second. A truck that is set to
  // another place in one go exceeds it.
  constexpr float longestStep = 0.1f, length = 2.6f, width = 0.9f;
  auto& trucks = InGameLumberStage::current()->IngameTruckList;
  std::vector<engine::Vec2> before;
  for (int frame = 0; frame < seconds * 60 && !testing::Test::HasFailure(); ++frame) {
    game.app.frame();
    std::vector<engine::Vec2> now;
    for (auto& truck : trucks) now.push_back(truck->object.place.worldPosition());
    for (size_t i = 0; i < now.size(); ++i) {
      // The first frame has nothing to compare with. Index i must mean the same truck in both
      // lists, so the truck list may not grow or change its order during the watch.
      if (!before.empty()) EXPECT_LT(distance(now[i], before[i]), longestStep) << "truck " << i << ", frame " << frame;
      for (size_t j = 0; j < i; ++j) {
        engine::Vec2 gap = now[i] - now[j];
        // Two trucks collide only if they are too close in both directions. A gap of 3.0 by 0.1
        // passes because 3.0 exceeds the length, while 2.0 by 0.5 fails.
        EXPECT_FALSE(std::abs(gap.x) < length && std::abs(gap.y) < width)
            << "truck " << i << " at " << now[i].x << ", " << now[i].y << " and truck " << j << " at " << now[j].x
            << ", " << now[j].y << ", frame " << frame;
      }
    }
    before = std::move(now);
  }
  // Trucks that stand still would pass all checks above, so a minimum of carried trees proves that
  // they really drove.
  EXPECT_GT(GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::TreeCarryCnt), 80);
  // After the whole drive the labels must still lie on what they follow.
  for (auto* label : engine::World::current().root().below<InGameVehicleCoolTimeUI>())
    EXPECT_LT(distance(label->object.place.worldPosition(), label->FollowTrans->place.worldPosition()), 0.1f);
}
TEST(Sawmill, TrucksDriveSmoothlyAndNeverIntoEachOther) {
  watchTrucks(600, {"forest 2", "forest 3", "workers 8 4", "truck 4 on", "auto trucks on"});
}
TEST(Sawmill, TrucksDriveSmoothlyAndNeverIntoEachOtherLong) {  // with the largest loads, too
  watchTrucks(3600, {"forest 2", "forest 3", "workers 8 4", "truck 4 on", "auto trucks on"});
  // Each call creates a game of its own, so nothing of the first hour carries over into this one.
  watchTrucks(3600, {"forest 2", "forest 3", "forest 4", "forest 5", "workers 10 10", "truck 4 on", "auto trucks on",
                     "build 201", "build 202", "build 203", "manager 12 20"});
}

// The saved list is given 50 logs, more than the truck's look has places for. The count of carried
// trees must then equal the places, so the surplus is neither drawn nor counted.
TEST(Sawmill, ATruckWithMoreLogsThanPlacesBringsWhatItHolds) {
  PlayedGame game;
  game.run("truck 1 on");
  auto& stage = *InGameLumberStage::current();
  GameRoot::UserData().CurMode->InGameTruckDataList[0].TreeList.resize(50);
  // Has to come after the list was enlarged, so that the truck is set up with the 50 logs already
  // in its data.
  stage.AddTruck(1);  // as at a start
  game.play(60);
  EXPECT_EQ(GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::TreeCarryCnt),
            int(stage.IngameTruckList[0]->Look->Logs.size()));
}

// Only those on their way may come near others.
template <class Actors, class Question>
void addStanding(std::vector<engine::Vec2>& places, const Actors& actors, Question isOnItsWay) {
  // Inactive actors are left out as well, since they may share a place without being seen there.
  for (auto& actor : actors)
    if (actor->object.active() && !isOnItsWay(*actor)) places.push_back(actor->object.place.worldPosition());
}
void expectApart(const std::vector<engine::Vec2>& places, engine::Vec2 size) {
  for (size_t i = 0; i < places.size(); ++i)
    for (size_t j = 0; j < i; ++j) {
      engine::Vec2 gap = places[i] - places[j];
      EXPECT_FALSE(std::abs(gap.x) < size.x && std::abs(gap.y) < size.y)
          << places[i].x << ", " << places[i].y << " and " << places[j].x << ", " << places[j].y;
    }
}
// Looks once a second for up to 15 minutes. Cats and forklifts are kept in separate lists because
// they need different distances, and the two kinds aren't compared with each other.
TEST(Sawmill, NobodyStandsWhereAnotherOneStands) {
  PlayedGame game;
  game.buildEverything();
  auto& stage = *InGameLumberStage::current();
  for (int seconds = 0; seconds < 900 && !HasFailure(); ++seconds) {
    game.play(1);
    std::vector<engine::Vec2> cats, forklifts;
    auto walks = [](auto& cat) { return cat.state == InGameUnit::State::Walking; };
    addStanding(cats, stage.workerList, walks);
    addStanding(cats, stage.planterList, walks);
    for (auto* figure : stage.object.below<InGameStroller>())
      if (figure->object.active()) cats.push_back(figure->object.place.worldPosition());  // not even in passing
    // Sellers and guests count wherever they are, without a question whether they walk, so a cat
    // may not stop on their places either.
    for (auto* seller : stage.object.below<Seller>()) cats.push_back(seller->object.place.worldPosition());
    for (auto* guest : stage.object.below<AdSupplyVIP>()) cats.push_back(guest->object.place.worldPosition());
    addStanding(forklifts, stage.PeelerList, [](auto& one) { return one.GetState() == Forklift::State::Run; });
    expectApart(cats, {0.45f, 0.3f});
    expectApart(forklifts, {1.05f, 0.52f});
  }
}

// A thing on the ground, seen along the two directions in which everything stands and drives.
engine::Box groundBox(const engine::Component& thing, engine::Vec2 half) {
  engine::Vec2 place = thing.object.place.worldPosition();
  // Turns the slanted ground into upright boxes. A step of (2, 1) in the world becomes (0, 2) here
  // and a step of (2, -1) becomes (2, 0), so things along either direction can be compared side by
  // side. The half sizes are measured in these turned coordinates, not in those of the world.
  return {engine::Vec2{place.x / 2 - place.y, place.x / 2 + place.y} - half, half * 2};
}
// The largest of the four distances between facing sides. It is positive when the boxes are apart
// along at least one axis and negative when they overlap. If a ends at 1 and b begins at 3 on one
// axis, the result is at least 2.
float gap(const engine::Box& a, const engine::Box& b) {
  return std::max({a.from.x - b.to().x, b.from.x - a.to().x, a.from.y - b.to().y, b.from.y - a.to().y});
}

// The long side follows the way the forklift faces. Going to the right top changes only the second
// turned axis, so for that direction and its opposite the half size becomes 0.25 by 0.44.
engine::Box bodyOf(const Forklift& forklift) {
  constexpr engine::Vec2 half{0.44f, 0.25f};
  auto facing = forklift.GetDirection();
  bool across = facing == Forklift::Direction::LeftBottom || facing == Forklift::Direction::RightTop;
  return groundBox(forklift, across ? engine::Vec2{half.y, half.x} : half);
}

TEST(Sawmill, ForkliftsKeepClearOfPilesAndMachines) {
  // These are half sizes in the turned coordinates of groundBox, so a machine takes up 3 by 0.9
  // there.
  constexpr engine::Vec2 pile{0.57f, 0.66f}, machine{1.5f, 0.45f}, board{0.7f, 0.7f};
  constexpr float room = 0.2f;
  constexpr int firstOfTheYard = 6;
  PlayedGame game;
  game.buildEverything();
  auto& stage = *InGameLumberStage::current();
  std::vector<std::pair<std::string, engine::Box>> things;
  // Storages with lower types are left out, and only those from 6 on are obstacles here.
  for (auto* storage : storages())
    if (storage->StorageType >= firstOfTheYard) things.emplace_back(storage->object.name, groundBox(*storage, pile));
  for (auto& facility : stage.FacilityList) things.emplace_back(facility->object.name, groundBox(*facility, machine));
  // The sprite serves only as a component by which groundBox reaches the place of the board; its
  // picture doesn't matter.
  things.emplace_back("the order board", groundBox(*stage.object.find("OrderBoard")->get<engine::Sprite>(), board));
  for (auto command : {"logs 30 100 5", "auto packaging on", "order accept 0"}) game.run(command);
  for (double seconds = 0; seconds < 300 && !HasFailure(); seconds += 0.1) {
    game.play(0.1);
    // The forklifts are searched anew at every step, while the things were measured once before
    // the play and must not move.
    for (auto* one : stage.object.below<Forklift>())
      for (auto& [name, thing] : things)
        if (one->object.active()) EXPECT_GT(gap(bodyOf(*one), thing), room) << one->object.name << " at " << name;
  }
}

// They pass each other in a full yard, while the player makes them faster.
void watchForklifts(double seconds) {
  // At 60 frames a second this is 15 seconds. A longer wait is taken for a jam in which forklifts
  // block each other.
  constexpr int longestWait = 15 * 60;  // frames
  PlayedGame game;
  game.buildEverything();
  for (auto command : {"auto packaging on", "workshop open", "auto workshop on"}) game.run(command);
  for (int machine : {101, 102, 201, 202, 203, 301, 302, 303, 401, 402, 403})
    game.run("speed-level " + std::to_string(machine) + " 30");
  auto& stage = *InGameLumberStage::current();
  auto& orders = GameRoot::OrderSystem();
  // Collected once, because the pointers are the keys under which the waiting times are kept. The
  // forklifts must therefore last for the whole watch.
  auto forklifts = stage.object.below<Forklift>();
  std::map<const Forklift*, std::pair<engine::Vec2, int>> stood;
  for (int frame = 0; frame < seconds * 60 && !testing::Test::HasFailure(); ++frame) {
    game.app.frame();
    for (auto* one : forklifts) {
      // The first access creates the entry with a count of zero. Place and frames are references,
      // so the writes below change the map itself.
      auto& [place, frames] = stood[one];
      engine::Vec2 now = one->object.place.worldPosition();
      // Only standing still while in the state Run counts as waiting. A movement or any other
      // state sets the count back to 0, so loading and unloading never add up to a jam.
      frames = one->GetState() == Forklift::State::Run && distance(now, place) < 1e-5f ? frames + 1 : 0;
      place = now;
      EXPECT_LT(frames, longestWait) << one->object.name << " waits at " << now.x << ", " << now.y;
      // Comparing the pointers takes each pair once and keeps a forklift from being checked
      // against itself.
      for (auto* other : forklifts)
        if (one < other)
          EXPECT_GT(gap(bodyOf(*one), bodyOf(*other)), 0)
              << one->object.name << " in " << other->object.name << ", frame " << frame;
    }
    // What follows happens once a minute of play, beginning with the very first frame.
    if (frame % 3600 != 0) continue;
    // The level rises by one each minute and goes round after 40: frame 0 gives 1, frame 36000
    // gives 11, and frame 144000 gives 1 again.
    for (int kind = 1001; kind <= 1004; ++kind) game.run(fmt::format("level {} {}", kind, 1 + frame / 3600 % 40));
    // Without this the rooms could fill up, the line would come to rest, and there would be no
    // traffic left to watch.
    for (int room : {28, 29, 30}) game.run("empty " + std::to_string(room));
    game.run("workshop wood 0");
    // Orders are looked at only in this minute's turn, so a finished one may wait up to a minute
    // before its reward is taken.
    if (orders.NormalOrderState == OrderSystem::OrderState::SelectWait) orders.SelectNormalOrder(0, 0);
    if (orders.NormalOrderState == OrderSystem::OrderState::WorkingComplete) orders.ReceiveRewardOrder();
    if (orders.WorkspaceOrderState == OrderSystem::OrderState::SelectWait) orders.StartWorkspaceOrder();
  }
}
TEST(Sawmill, ForkliftsPassEachOther) { watchForklifts(10 * 60); }
// Three hours are 180 turns of the minute's work, so the levels go through their 40 values four
// and a half times.
TEST(Sawmill, ForkliftsPassEachOtherLong) { watchForklifts(3 * 3600); }

TEST(Sawmill, WoodHopsToWhereItLies) {
  PlayedGame game;
  auto& pile = *InGameLumberStage::current()->ForestList[0]->carryWoodStorage;
  // The place in the pile is taken before the wood moves, so the target is known while the picture
  // is still on its way.
  auto lies = pile.PushTree(1, 1, 1);
  ASSERT_TRUE(lies);
  engine::Vec2 tree = lies->place + engine::Vec2{3, 2};
  auto now = [&] { return lies->picture->place.worldPosition(); };
  moveWood(tree, *lies, 0.5f);
  // The ends are about 3.6 apart. At this moment the wood must be more than 0.5 from both, so it
  // neither waits at the tree nor lies in the pile already.
  game.play(0.65);
  EXPECT_GT(distance(now(), lies->place), 0.5f);
  EXPECT_GT(distance(now(), tree), 0.5f);
  // At 1.05 seconds in all it must have landed.
  game.play(0.4);
  EXPECT_LT(distance(now(), lies->place), 0.01f);
}

// Climbs from the object to the root and stops at the first one without any alpha. Only a climb
// that runs past the root ends with null, so null means seen. Whether the objects are active isn't
// asked here; the caller does that for the wood.
bool isSeen(const engine::Object* object) {
  for (; object && object->alpha > 0; object = object->parent()) {
  }
  return !object;
}

// From frame to frame: wherever wood is seen in the yard, some was seen close by just before.
TEST(Sawmill, WoodNeverAppearsFromNothing) {
  constexpr float nearby = 0.5f;
  PlayedGame game({2400, 800});  // all of the yard is in view
  game.buildEverything();
  // The lists below are collected only once, so whatever should be watched must exist by then.
  game.play(1);  // until the new forklifts are there
  game.run("look -8 -14 20");
  game.run("wood-truck 14");
  auto& stage = InGameLumberStage::current()->object;
  auto woods = stage.find("Yard")->below<InGameWood>();
  auto trucks = stage.below<TruckLook>();
  auto forklifts = stage.below<Forklift>();
  std::map<const engine::Object*, engine::Vec2> before;
  std::set<const engine::Object*> hidden;  // forks of forklifts that are seen from the other side
  int pieces = 0;
  for (int frame = 0; frame < 120 * 60 && !HasFailure(); ++frame) {
    game.app.frame();
    std::map<const engine::Object*, engine::Vec2> now;
    for (auto* wood : woods)
      if (wood->object.active() && isSeen(&wood->object)) now[&wood->object] = wood->object.place.worldPosition();
    for (auto& [wood, place] : now) {
      // Only wood that was not seen in the frame before is of interest. The first frame has no
      // earlier one, and wood on a fork that was hidden may show up because the forklift turned.
      if (frame == 0 || before.contains(wood) || hidden.contains(wood->parent())) continue;
      ++pieces;
      auto isNear = [&](engine::Vec2 other) { return distance(other, place) < nearby; };
      EXPECT_TRUE(std::ranges::any_of(before, [&](auto& one) { return isNear(one.second); }))
          << wood->path() << " at " << place.x << ", " << place.y << ", frame " << frame;
    }
    // Logs on trucks and the machines join only after the check. They are never tested themselves,
    // but in the next frame wood may come from them.
    for (auto* truck : trucks)
      for (size_t log = 0; log < truck->Logs.size(); ++log)
        if (truck->Logs[log]->object.active()) now[&truck->Logs[log]->object] = truck->spot(int(log)).place;
    // The source lies half a unit above the machine's own place, and with the nearness of 0.5 it
    // explains wood that comes out around that point.
    for (auto& machine : InGameLumberStage::current()->FacilityList)  // nobody sees into them
      now[&machine->object] = machine->object.place.worldPosition() + engine::Vec2{0, 0.5f};
    before = std::move(now);
    // Built anew in each frame, so it tells the next frame which forks were hidden just before it.
    hidden.clear();
    for (auto* forklift : forklifts)
      for (auto& fork : forklift->root)
        if (!fork->active()) hidden.insert(fork.get());
  }
  // Had hardly any wood appeared, the test would pass without having shown a thing.
  EXPECT_GT(pieces, 100);
}

TEST(Sawmill, CatsAtACutterSayThatItNeedsABetterManager) {
  PlayedGame game;
  for (auto command : {"offers off", "stage 3"}) game.run(command);
  game.play(5);
  for (auto command : {"build 201", "build 301", "speed-level 301 10"}) game.run(command);
  // Searches from the root of the world, so the talk is found wherever it hangs.
  auto haveSpoken = [] { return !engine::World::current().root().below<ManagerTalkEffect>().empty(); };
  for (int piece = 0; piece < 100 && !haveSpoken(); ++piece) {
    // Storage 19 is emptied and given logs again, and 22 is cleared, so that each round starts
    // alike and neither fills up. With 3 seconds a round the cats have up to 300 seconds to speak.
    for (auto command : {"empty 22", "empty 19", "logs 19 1 3"}) game.run(command);
    game.play(3);
  }
  EXPECT_TRUE(haveSpoken());
}

TEST(Sawmill, LabelsThatArriveAfterTheirStageAreDropped) {
  PlayedGame game;
  game.run("truck 2 on");
  // No time is played between the two commands, so a label for the first stage's trucks can still
  // be under way when that stage goes.
  game.run("stage 2");
  game.play(10);
  auto labels = engine::World::current().root().below<InGameVehicleCoolTimeUI>();
  // With no label at all, the loop below would prove nothing.
  EXPECT_FALSE(labels.empty());
  for (auto* label : labels) EXPECT_TRUE(label->FollowTrans);
}

TEST(Sawmill, ANewMachineIsShownFromThePlayersOwnDistance) {
  PlayedGame game;
  game.run("look 0 -10 14");
  auto& site = *InGameLumberStage::current()->GetInGameFacility(Config::FacilityType::Canting_1);
  site.FocusFacility(false);
  game.play(3);
  auto& stage = *GameRoot::InGameSystem().CurInGame;
  // 14 is the last number of the look command above: the camera goes to the machine but keeps the
  // distance that was set before.
  EXPECT_FLOAT_EQ(stage.ingameCamera->ZoomSize(), 14);
  EXPECT_TRUE(stage.IsInView(site.object.place.worldPosition()));
}

TEST(Sawmill, TrucksSleepAndWakeWithoutAnyLabels) {
  PlayedGame game;
  game.run("truck 1 on");
  game.play(2);
  // With the labels gone, falling asleep and waking must work without one to write to.
  for (auto* label : engine::World::current().root().below<InGameVehicleCoolTimeUI>()) label->object.destroy();
  auto& truck = *InGameLumberStage::current()->GetFirstTruck();
  game.run("truck 1 off");
  // Switching the truck off doesn't put it to sleep at once; it gets a minute to come to rest.
  game.play(60);
  EXPECT_TRUE(truck.IsSleep());
  EXPECT_TRUE(truck.Sleep_Fx->activeSelf());
  // No time is played after the click, so the truck must be awake and its effect gone as soon as
  // the call returns.
  truck.OnClickTruck();
  EXPECT_FALSE(truck.IsSleep());
  EXPECT_FALSE(truck.Sleep_Fx->activeSelf());
}

// Whoever wakes one driver after the other reaches some who have just set out.
TEST(Sawmill, AVehicleThatHasJustBeenWokenLeadsToNoPage) {
  PlayedGame game;
  game.run("truck 2 off");
  game.play(2);
  auto& trucks = InGameLumberStage::current()->IngameTruckList;
  // Plays half a second before it looks, so that a page has time to open. Each question therefore
  // moves the game on.
  auto isPageOpen = [&] {
    game.play(0.5);
    return GameRoot::UISystem().isOpenUI<PageManagerVehicle>();
  };
  trucks[0]->OnClickTruck();
  // The second click reaches a truck while the first has just been woken. Only after some more
  // seconds may the same click open the page.
  trucks[1]->OnClickTruck();
  EXPECT_FALSE(isPageOpen());
  game.play(3);
  trucks[1]->OnClickTruck();
  EXPECT_TRUE(isPageOpen());
}

TEST(Sawmill, TruckOfAnAdComesAgainUntilAllLogsAreThere) {
  PlayedGame game;
  auto& stage = *InGameLumberStage::current();
  int brought = 0;
  // Arrivals are summed over all carry storages, since it doesn't matter here on which of them a
  // log lands.
  for (auto& storage : stage.carryWoodStorage) storage->OnCharged.add({storage.get(), [&brought] { ++brought; }});
  game.run("wood-truck 20");
  game.play(5);
  // After 5 seconds exactly one load may be there. The rest of the 20 needs further trips, and the
  // truck goes away only when all have come.
  EXPECT_EQ(brought, stage.adsLoggingTruck->Look->Logs.size());
  game.play(20);
  EXPECT_EQ(brought, 20);
  EXPECT_FALSE(stage.adsLoggingTruck->object.activeSelf());
}

TEST(Sawmill, LogsOfAnAdComeAlsoToThoseWhoLeaveMeanwhile) {
  PlayedGame game;
  // Kept as a number and not as a reference into the stage, because the restart below replaces the
  // running game.
  const int trip = int(InGameLumberStage::current()->adsLoggingTruck->Look->Logs.size());
  game.run("wood-truck " + std::to_string(3 * trip));
  game.play(5);
  // AdLogs holds what is still to be brought. Of three loads two are left after the first trip,
  // one after the restart, and none after the visit to the village.
  EXPECT_EQ(currentStage().AdLogs, 2 * trip);
  game.app.restart();
  game.play(6);
  EXPECT_EQ(currentStage().AdLogs, trip);
  game.run("village enter");
  game.play(10);
  game.run("village leave");
  game.play(10);
  EXPECT_EQ(currentStage().AdLogs, 0);
}

// A forest that stands still shows why: nobody plants, and there is no room for more wood.
TEST(Sawmill, AForestThatStandsStillSaysWhy) {
  PlayedGame game;
  auto& stage = *InGameLumberStage::current();
  auto& home = *stage.ForestList[0];
  game.run("give Money 1");
  EXPECT_TRUE(home.openReddot->activeSelf()) << "the first planter is free";
  game.run("workers 8 10");
  game.play(0.5);
  EXPECT_FALSE(home.openReddot->activeSelf());
  for (auto& cat : stage.planterList) {
    engine::Vec2 away = cat->position() - home.carryWoodStorage->object.place.worldPosition();
    // The cats must keep more than 2 units from the middle of the forest's own pile.
    EXPECT_GT(away.length(), 2) << "logs land on it";
  }
  auto signsOver = [](const engine::Component& pile) {
    // Counts only active signs that follow exactly this pile, so a sign over another pile can't be
    // mistaken for it.
    return std::ranges::count_if(engine::World::current().root().below<InGameFullSign>(), [&](auto* sign) {
      return sign->object.active() && sign->FollowTrans == &pile.object;
    });
  };
  auto& yard = *stage.carryWoodStorage.front();
  // Fills the forest's pile until no more wood is taken. The yard must not show a sign yet.
  while (stage.CreateWood(1, 1)) {
  }
  game.play(5);
  EXPECT_EQ(signsOver(*home.carryWoodStorage), 1);
  EXPECT_EQ(signsOver(yard), 0);
  while (stage.PushCarryWood()) {
  }
  // Otherwise the forklifts would carry wood away during the next seconds, and the yard would have
  // room again.
  for (auto& forklift : stage.PeelerList) forklift->object.setActive(false);
  while (stage.PushCarryWood()) {
  }
  game.play(5);
  EXPECT_EQ(signsOver(yard), 1);
  // A single free place is enough to make the sign go within about a second.
  yard.PopTree(1);
  game.play(1.1);
  EXPECT_EQ(signsOver(yard), 0);
}

// A long run of the full stage. Wood is counted in units, since some machines cut one piece into several.
class Watch {
public:
  // The listeners hold a pointer to this object, so it must stay at its address while the stage
  // plays.
  Watch() {
    for (auto* storage : storages()) {
      int type = storage->StorageType;
      storage->OnCharged.add({storage, [this, type] {
                                // Logs are counted as they reach the piles up to 5, before a truck
                                // takes them on. Counting them again in the yard would double
                                // them.
                                if (type <= lastPile) came_ += TreeInfoData::units(1);
                              }});
      // Only wood that leaves counts as movement. Wood that keeps arriving at a pile nobody
      // empties doesn't set its time back.
      storage->OnDeleteStack.add({storage, [this, type] { moved_[groupOf(type)] = now_; }});
    }
  }

  // Must be called regularly, as it also sets the time that the listeners write down. A removal
  // between two calls gets the time of the earlier one.
  void look(double now) {
    now_ = now;
    std::map<int, int> waiting;
    for (auto* storage : storages()) waiting[groupOf(storage->StorageType)] += storage->GetStorageTreeCount();
    for (auto [group, pieces] : waiting) {
      // A small rest may lie for any length of time. Only from 4 pieces on does the waiting count,
      // and it must stay below 300 seconds.
      if (pieces < worthATrip) moved_[group] = now;
      EXPECT_LT(now - moved_[group], longestStop) << pieces << " pieces wait at storage " << group << " at " << now;
    }
  }

  void sell(PlayedGame& game) {
    for (int room : {28, 29, 30}) {
      // The units have to be read before the room is emptied, or they would be missing from the
      // balance.
      sold_ += unitsIn(*currentStage().StorageData.find(room));
      game.run("empty " + std::to_string(room));
    }
  }

  // What came and is nowhere now must be in the machines.
  int missing() const {
    // If 40 units came, 10 were sold, 20 lie in storages and 6 are on vehicles, the remaining 4
    // must be in the machines.
    auto& mode = *GameRoot::UserData().CurMode;
    int there = sold_;
    for (auto& storage : mode.StageData.StorageData) there += unitsIn(storage.value);
    for (auto& forklift : mode.StageData.VehicleData) there += unitsIn(forklift.value);
    for (auto& truck : mode.InGameTruckDataList) there += int(truck.TreeList.size()) * TreeInfoData::units(1);
    return came_ - there;
  }
  int sold() const { return sold_; }

private:
  static constexpr int lastPile = 5;
  static constexpr int worthATrip = 4;
  static constexpr double longestStop = 300;

  // Storages that the same vehicles empty: these take from the fullest first, so the others may wait long.
  static int groupOf(int type) {
    // Joins 25 to 27, 13 to 15, 11 and 12, 6 to 8, and 1 to 5 under their first number. So 12
    // gives 11, while 9 fits no range and stands for itself.
    for (int first : {25, 13, 11, 6, 1})
      if (type >= first && type < first + (first == 1 ? 5 : first == 11 ? 2 : 3)) return first;
    return type;
  }

  static int unitsIn(const WoodRows& rows) {
    // Each piece counts by its grade, so the sum stays the same when a machine cuts one piece into
    // several.
    int units = 0;
    for (auto& row : rows.TreeList)
      for (auto& piece : row) units += TreeInfoData::units(piece.treeGrade);
    return units;
  }

  std::map<int, double> moved_;
  double now_ = 0;
  int came_ = 0, sold_ = 0;
};

void playFullStage(double seconds) {
  PlayedGame game;
  game.buildEverything();
  Watch watch;
  // The wood of the start never passed the listeners, so this is usually negative. Later balances
  // are measured against it.
  int before = watch.missing();  // what the stage began with
  auto& debarker = *InGameLumberStage::current()->GetInGameFacility(101);
  // A log already in the machine lies in no storage. Without taking it off here, the balance would
  // fall below zero once the log came out, as if wood had been made from nothing.
  if (debarker.GetState() != InGameFacilityBase::State::Idle) before -= TreeInfoData::units(1);  // its first log
  // Up to 44 units may be inside the machines at a time; more than that counts as lost.
  constexpr int inMachines = 11 * 4;
  for (double end = game.app.clock() + seconds; game.app.clock() < end && !testing::Test::HasFailure();) {
    game.play(5);
    watch.look(game.app.clock());
    // Selling follows the look, so that the look still sees what has gathered in the rooms.
    watch.sell(game);
    EXPECT_GE(watch.missing() - before, 0) << "wood came from nowhere at " << game.app.clock();
    EXPECT_LE(watch.missing() - before, inMachines) << "wood was lost at " << game.app.clock();
  }
  // A stage at rest would keep its balance, too. Half an hour must therefore sell more than 180
  // units.
  EXPECT_GT(watch.sold(), seconds / 10);
}

TEST(Sawmill, FullStageRunsWithoutAStall) { playFullStage(30 * 60); }
TEST(Sawmill, FullStageRunsWithoutAStallLong) { playFullStage(10 * 3600); }

}  // namespace
