// Who taps twice means what he saw at first. Each button that can be found is pressed here, and the same place again a
// moment later: the second press spends nothing and ends nothing, unless it is more of the same.
#include "engine/driver/ObjectPath.hpp"
#include "engine/driver/Script.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/World.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "orders/OrderSystem.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/AdSupplySystem.hpp"
#include "shop/OpenSlotAdSystem.hpp"
#include "stage/ClickCallback.hpp"
#include "stage/PlayedGame.hpp"
#include "start/GameCopy.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

#include <deque>
#include <map>
#include <set>
#include <sstream>

#include <fmt/core.h>
#include <gtest/gtest.h>

using engine::Box;
using engine::Input;
using engine::Object;
using engine::Screen;
using engine::Vec2;
using nlohmann::json;

namespace {

// --- where the search begins ---

struct Start {
  // The name becomes the end of the test's name, so it has to be unique and made of letters,
  // digits or underscores.
  const char *name, *script;
  bool hasMeans = true;       // to buy whatever there is
  bool opensScreens = false;  // also those that nothing leads to
  friend void PrintTo(const Start& start, std::ostream* out) { *out << start.name; }
};
// This runs before the start's own script, which can therefore take some of it away again: Order
// gives Cash -940 after the 1000 from here.
constexpr char means[] = R"(
  do offers off
  do hud all
  do give Cash 1000
  do give AdsTicket 5
  do give Money 1000000000000
  do give Material 1000
  do give BuildCoin 100
  do give Nail 100
  do give Paint 100
  do reward 2 2 3
  do reward 5 7 3
  do reward 5 8 3
  do workshop open
  do village name Test
  do workers 4 4)";
// Each entry becomes one test in both suites below. The scripts end with a wait or an until, so
// that the search begins once things have settled.
const Start starts[] = {
    {"NewPlayer", R"(do offers off
        do give Cash 60
        wait 3)",
     false},
    {"Offers", R"(do build 201
        do build 202
        do forest 2
        do truck 2 on
        do manager 1 1
        do manager 14 20
        do workshop wood 400
        do logs 30 200 5
        do auto packaging on
        until orders.normal == SelectWait 20
        wait 3)",
     true, true},
    {"Order", R"(do build 201
        do logs 30 200 5
        until orders.normal == SelectWait 20
        do order accept money
        do give Cash -940
        wait 3)"},
    {"BackAgain", R"(do build 201
        do auto trucks on
        wait 60
        away 7200
        wait 2)"},
    {"LateSawmill", R"(do stage 10
        wait 10
        tap PopupStageOpen/okBtn
        wait 2
        tap PageGacha/SkipBtn
        wait 0.5
        tap PageGacha/ConfirmBtn
        wait 4
        do close PopupReservation
        wait 1
        do give Money 1000000000000000000000000000000
        do build 202
        do build 301
        do build 401
        do forest 2
        do workers 10 10
        do manager 21 1
        do logs 30 200 9
        wait 3)"},
    {"Village", R"(do village house 1 5
        wait 1
        tap VillageBtn
        wait 5
        tap buildBtnObj
        wait 3
        do give VillageCoin 1375
        tap House/Walls
        wait 2
        hold LevelUpBtn 5
        until village.houses.1.level == 9 0
        back
        do give VillageCoin 1000000
        wait 4)"},
    {"Event", R"(do stage 3
        wait 12
        do event 1
        until scene == Event 15
        do workers 4 4
        do give Money 1000000000000
        do give MiniGameTicket 5
        wait 4)"},
};

// --- what can be pressed ---

struct Target {
  std::string path;
  Box box;
  // Known for buttons of the screen only; things on the stage are listed with false.
  bool isCostly;
};

// Of the screen or of the stage; empty: nothing that would feel it.
std::string pathAt(Vec2 pixel) {
  // The screen comes before the stage, as it does for a finger. Whatever takes the touch there
  // without being pressable hides the stage behind it, and so does any other part of the UI.
  auto& screen = Screen::current();
  if (Object* taker = screen.input.takerAt(pixel)) return Input::canPress(*taker) ? taker->path() : "";
  if (screen.isOverUI(pixel) || !screen.camera()) return "";
  // Only the first thing hit counts. If that has no ClickCallback, the answer is empty, even when
  // something behind it has one.
  auto hit = engine::BoxCollider::at(screen.camera()->toWorld(pixel));
  return hit.empty() || !hit[0]->object.get<ClickCallback>() ? "" : hit[0]->object.path();
}

std::vector<Target> targets() {
  auto& screen = Screen::current();
  std::vector<Target> all;
  for (Object* button : engine::objectsToPress())
    all.push_back({button->path(), screen.boxOf(*button), Input::isCostly(*button)});
  // Things on the stage have no box on the screen, so one is made from their collider. They count
  // only if a press on their middle would really reach them.
  for (auto* thing : engine::World::current().root().below<engine::BoxCollider>(false)) {
    if (!screen.camera()) break;
    // Half the size to either side of the offset, taken through the world to the screen: a width
    // of 2 at offset 0 reaches from -1 to 1 before it is converted.
    auto corner = [&](float side) {
      return screen.camera()->toScreen(thing->object.place.toWorld(thing->offset + thing->size * side));
    };
    Box box{corner(-0.5f), corner(0.5f) - corner(-0.5f)};
    bool isInView = Box{{}, screen.pixels()}.contains(box.center());
    if (isInView && pathAt(box.center()) == thing->object.path()) all.push_back({thing->object.path(), box, false});
  }
  return all;
}

// The buttons of the screen with their places, roughly: what looks alike is tried once.
using View = std::set<std::pair<std::string, std::string>>;
View view() {
  auto& screen = Screen::current();
  View buttons;
  for (Object* button : engine::objectsToPress()) {
    // Places are rounded to steps of 40 pixels, so a button that has moved a little makes no new
    // view: 270 and 280 both give 7. Buttons on the stage get no place at all, else each move of
    // the camera would look like something new.
    Vec2 place = screen.isOnStage(*button) ? Vec2{} : screen.boxOf(*button).center() / 40;
    buttons.insert({button->path(), fmt::format("{:.0f} {:.0f}", place.x, place.y)});
  }
  return buttons;
}

// --- what a press costs ---

// Plays on and counts what the player spends.
class Ledger {
public:
  // The first count only fills in what the player has. It finds a new till, as no mode is known
  // yet, and so it books nothing as spent.
  explicit Ledger(PlayedGame& game) : game_(game) { count(); }

  double clock() const { return game_.app.clock(); }
  void playUntil(double clock) {
    // The tolerance keeps a rounding error in the clock from adding a whole step. Counting after
    // each step shows what was spent even if a later step brings it back in.
    while (game_.app.clock() < clock - 1e-6) {
      game_.play(engine::App::step);
      count();
    }
  }
  // The finger stays down for 0.05 s, and one more step lets the game react to the release. All of
  // this goes through playUntil, so what the press costs at once is counted too.
  void press(Vec2 at) {
    Input::current().down(at);
    playUntil(clock() + 0.05);
    Input::current().up(at);
    playUntil(clock() + engine::App::step);
  }

  // That, and all that a press can end or begin.
  json state() const {
    // Two runs are compared by this value, so it may hold only what a press decides. Income is
    // left out; only losses are listed under spent, and that key is missing when there are none.
    auto& ads = GameRoot::PluginSystem().ADProp;
    auto& orders = GameRoot::OrderSystem();
    auto& user = GameRoot::UserData();
    auto& workshop = workshopRecord();
    // An ad that is still pending raises the number like one that has been watched. In the same
    // way the order in work counts with the completed ones: three completed and one current give
    // 4.
    json now{{"ads", user.GetRecordCount(Config::RecordCountKeys::AdWatchCount) + ads.isPending()},
             {"wood", workshop.TreeCntProperty.get()},
             {"houses", workshop.OrderCompleteList.size() + (workshop.CurOrder() != nullptr)},
             {"switches", {user.SubscribeOrder, user.AutoFelling, user.Bgm, user.Effect, user.Vib, user.SlowGraphic}}};
    for (auto* order : {&orders.NormalOrderState, &orders.SubscribeOrderState, &orders.WorkspaceOrderState})
      now["orders"].push_back(order->get());
    for (auto& [what, amount] : spent_) now["spent"][what] = amount.text();
    return now;
  }

private:
  // What passes by and is gone once the player has declined it.
  static int offers() {
    // The sum goes down when an offer disappears, and count() books that as spent. Offers also run
    // out by themselves, which is why a press is compared with a run that lasts about as long
    // without it.
    auto& abilities = GameRoot::AdsAbilitySystem();
    int all = GameRoot::AdSupplySystem().AdSupplyProperty == AdSupplySystem::Status::Show;
    for (int i = 0; i < AdsAbilitySystem::Count; ++i)
      all += abilities.GetAbilityValues(AdsAbilitySystem::AdAbilityType(i)).State != AdAbilityState::Hide;
    return all + int(GameRoot::OpenSlotAdSystem().RemainTimeProperty.size());
  }

  void count() {
    using Id = Config::CurrencyID;
    auto& user = GameRoot::UserData();
    // Changing the mode swaps the money and items for others. The first count afterwards only
    // stores the new amounts, or the difference between two tills would pass for spending.
    bool isNewTill = std::exchange(sawmill_, user.CurMode) != user.CurMode;
    // Only drops are added up: 100, then 40, then 90 makes 60 spent, and the 50 that came in do
    // not reduce it.
    auto note = [&](const std::string& what, const BigInteger& now) {
      BigInteger before = std::exchange(had_[what], now);
      if (now < before && !isNewTill) spent_[what] = spent_[what] + before - now;
    };
    for (auto currency : {Id::Money, Id::Cash, Id::Material, Id::Nail, Id::Paint, Id::BuildCoin, Id::AdsTicket,
                          Id::VillageCoin, Id::MiniGameTicket})
      note(fmt::format("currency {}", int(currency)), user.amountOf(currency));
    for (auto& item : user.items()) note(fmt::format("item {}", item.ItemIdx), item.ItemCount());
    for (auto& [index, house] : villageRecord().VillageHouseDict)
      note(fmt::format("house {}", index), house.amount.get());
    note("offers", offers());
  }

  PlayedGame& game_;
  std::map<std::string, BigInteger> had_, spent_;
  const IUserDataMode* sawmill_ = nullptr;  // each has money and items of its own
};

// --- the search ---

struct Extent {
  // They have to ascend and stay below awhile, since the clock is only played forward and the runs
  // are compared at that time.
  std::vector<double> delays;  // between the two presses
  // Copies that run side by side do not know of each other's visits, so a button can be tried more
  // often than this.
  int visits;                  // of the same button in other situations
};

// Works through a growing list of situations, each of them a way of presses from the same start. A
// copy of the game walks the way and tries the buttons there; the results come back as JSON, and
// only note() in the game itself changes the list, the visits and the reports. The extent is held
// by reference and must outlive the search.
class Search {
public:
  Search(const Extent& extent, Vec2 size, const Start& start) : extent_(extent), game_(size) {
    script_ = std::string(start.hasMeans ? means : "") + "\n" + start.script + "\n";
    std::istringstream lines(script_);
    EXPECT_EQ(engine::Script(game_.app).run(lines, "start"), 0);
    // The start itself: no way to go and no view yet, so it is certain to be looked at.
    situations_.push_back({});
    if (start.opensScreens)
      for (auto& screen : PlayedGame::screens()) situations_.push_back({{Step{"open " + screen, {}}}});
  }

  // Tries every button in every situation that others lead to. Always in the same order, however many cores there are.
  int run() {
    // Results are taken in the order in which the copies were started, not in which they finish.
    // What is due and what is found next therefore does not depend on speed.
    static constexpr size_t atOnce = 4;  // other starts are searched at the same time
    std::deque<std::pair<size_t, GameCopy>> running;
    int presses = 0;
    // note() can add situations while the last copies are still running, so both conditions are
    // asked again each time round.
    for (size_t next = 0; next < situations_.size() || !running.empty();) {
      // Whether there is news is asked only when a situation's turn comes: by then earlier results
      // may have used up the visits of all its buttons, and it is passed over without a copy.
      for (; next < situations_.size() && running.size() < atOnce; ++next)
        if (hasNews(situations_[next])) running.emplace_back(next, [&] { return lookAround(situations_[next]); });
      if (running.empty()) break;
      auto [number, copy] = running.front();
      running.pop_front();
      for (auto& press : copy.result()) note(press, number), ++presses;
    }
    return presses;
  }

private:
  static constexpr double awhile = 2;  // until a press has had its effect

  struct Step {
    // If this is empty, the press counts; otherwise the press is not looked at.
    std::string opens;  // a screen by this command; else a press
    Vec2 press;
  };
  struct Situation {
    std::vector<Step> way;
    View view = {};  // empty: not known yet
  };

  bool isDue(const std::string& path) { return visits_[path] < extent_.visits; }
  bool hasNews(const Situation& situation) {
    // An unknown view is always worth a look. A known one is worth it as long as at least one of
    // its buttons is due.
    return situation.view.empty() ||
           std::ranges::any_of(situation.view, [this](auto& button) { return isDue(button.first); });
  }

  // In a copy of the game: follows the way and presses each button there.
  json lookAround(const Situation& situation) {
    // The copy itself walks to the situation and then stands still. Each attempt is made in a
    // further copy, so all of them begin from the same moment.
    json presses = json::array();
    try {
      for (auto& [opens, press] : situation.way) {
        Ledger ledger(game_);
        opens.empty() ? ledger.press(press) : game_.run(opens);
        ledger.playUntil(ledger.clock() + awhile);
      }
    } catch (const engine::CommandError&) {
      return presses;  // it is no screen
    }
    // What happens anyway in that time, without a press. Trucks, workers and offers go on
    // meanwhile, and none of that may be blamed on a button.
    json idle = GameCopy([&] {
                  Ledger ledger(game_);
                  ledger.playUntil(ledger.clock() + awhile);
                  return ledger.state();
                }).result();
    for (auto& target : targets())
      if (isDue(target.path)) presses.push_back(tryOut(target, idle));
    return presses;
  }

  static constexpr Vec2 spots[] = {{0.5f, 0.5f}, {0.15f, 0.2f}, {0.85f, 0.2f}, {0.15f, 0.8f}, {0.85f, 0.8f}};

  // It is pressed twice where something else comes up, once for each such thing.
  json tryOut(const Target& target, const json& idle) {
    Vec2 middle = target.box.center();
    // Kept from before the press, to see afterwards whether it has led to another scene.
    auto scene = GameRoot::CurGameType;
    json press = GameCopy([&] {
                   Ledger ledger(game_);
                   ledger.press(middle);
                   double begin = ledger.clock();
                   // Nothing at all and the button itself are no news. Each other path is noted
                   // once, at the first spot and delay where it turns up, so that one new window
                   // does not cause five double presses.
                   std::set<std::string> others{"", target.path};
                   std::set<size_t> changed;
                   for (double delay : extent_.delays) {
                     ledger.playUntil(begin + delay);
                     for (size_t i = 0; i < std::size(spots); ++i)
                       if (others.insert(pathAt(target.box.at(spots[i]))).second) changed.insert(i);
                   }
                   ledger.playUntil(begin + awhile);
                   // A change of scene passes as harmless without a look at the state, since the
                   // amounts there are not comparable.
                   bool isHarmless = GameRoot::CurGameType != scene || ledger.state() == idle;
                   return json{{"view", view()}, {"changed", changed}, {"isHarmless", isHarmless}};
                 }).result();
    press["path"] = target.path;
    press["at"] = {middle.x, middle.y};
    // A button fails this only if it changes the state and is not marked as costly.
    press["isGuarded"] = target.isCostly || press["isHarmless"];
    press["faults"] = json::array();
    // The spot must belong to the button before the press, too. A corner of its box can lie under
    // something else, and then the first press would go there.
    for (size_t spot : press["changed"])
      if (Vec2 at = target.box.at(spots[spot]); pathAt(at) == target.path)
        for (auto& fault : GameCopy([&] { return pressTwice(target.path, at); }).result())
          press["faults"].push_back(fault);
    return press;
  }

  // What the second press has changed, after each delay at which something else lies there.
  json pressTwice(const std::string& path, Vec2 at) {
    // The ledger is copied along with the game, so the state after a second press includes what
    // the first one has cost.
    Ledger ledger(game_);
    ledger.press(at);
    double begin = ledger.clock(), end = begin + awhile;
    // The results are collected first, because the state after a single press is known only once
    // this game has played to the end.
    json twice = json::array(), faults = json::array();
    for (double delay : extent_.delays) {
      ledger.playUntil(begin + delay);
      std::string second = pathAt(at);
      if (second.empty() || second == path) continue;
      // This game is never pressed twice itself. With delays of 0.1, 0.4 and 0.8 up to three
      // copies branch off from it, and all are compared at the same end, two seconds after the
      // first press.
      json state = GameCopy([&] {
                     ledger.press(at);
                     ledger.playUntil(end);
                     return ledger.state();
                   }).result();
      twice.push_back({{"second", second}, {"delay", delay}, {"at", {at.x, at.y}}, {"state", state}});
    }
    ledger.playUntil(end);
    json once = ledger.state();
    for (auto& press : twice)
      if (press["state"] != once) {
        // The difference goes from one press to two, so it names just what the second one has
        // added.
        press["changes"] = json::diff(once, press["state"]);
        faults.push_back(press);
      }
    return faults;
  }

  void note(const json& press, size_t situation) {
    std::string path = press["path"];
    // Counted here and not in the copies, whose changes are lost when they end.
    ++visits_[path];
    // One report for each button, however many situations it appears in.
    if (!press["isGuarded"] && reported_.insert(path).second)
      ADD_FAILURE() << path << " costs something, but has neither a pause nor costs=yes\n" << scriptTo(situation);
    for (auto& fault : press["faults"])
      if (std::string second = fault["second"]; reported_.insert(path + " " + second).second)
        ADD_FAILURE() << path << "\nand " << fault["delay"] << " s later, in the same place, " << second << "\nat "
                      << fault["at"] << " change " << fault["changes"] << "\n"
                      << scriptTo(situation);
    // A view that is known already leads nowhere new. Without this the search would go round in
    // circles, through opening and closing the same window.
    if (!seen_.insert(press["view"]).second) return;
    situations_.push_back({situations_[situation].way, press["view"]});
    situations_.back().way.push_back({"", {press["at"][0], press["at"][1]}});
  }

  std::string scriptTo(size_t situation) const {
    // The way can be replayed as a script. It ends at the situation; the press that failed is
    // named in the message before it.
    std::string lines = script_;
    for (auto& [opens, press] : situations_[situation].way)
      lines += (opens.empty() ? fmt::format("tap {:.0f} {:.0f}", press.x, press.y) : "do " + opens) + "\nwait 2\n";
    return lines;
  }

  const Extent& extent_;
  PlayedGame game_;
  std::string script_;
  std::deque<Situation> situations_;
  std::set<View> seen_;
  std::map<std::string, int> visits_;
  std::set<std::string> reported_;
};

struct PressAgain : testing::TestWithParam<Start> {
  void search(const Extent& extent, Vec2 size) {
    SCOPED_TRACE(fmt::format("{} x {}", size.x, size.y));
    // A start that fails to get going would have little to press and would pass; the lower limit
    // shows that there was a real search.
    EXPECT_GT(Search(extent, size, GetParam()).run(), 200);
  }
};

TEST_P(PressAgain, SpendsAndEndsNothing) { search({{0.1, 0.4, 0.8}, 1}, {540, 960}); }
INSTANTIATE_TEST_SUITE_P(Starts, PressAgain, testing::ValuesIn(starts), [](auto& start) { return start.param.name; });

// A suite of its own, so that the long search can be chosen or left out by name.
struct PressAgainEverywhere : PressAgain {};
TEST_P(PressAgainEverywhere, SpendsAndEndsNothing) {
  // Twice the delays, four visits instead of one, and a tall and a wide screen besides the usual
  // one.
  for (Vec2 size : {Vec2{540, 960}, {540, 1200}, {1366, 768}}) search({{0.05, 0.1, 0.2, 0.3, 0.5, 0.8}, 4}, size);
}
INSTANTIATE_TEST_SUITE_P(Starts, PressAgainEverywhere, testing::ValuesIn(starts),
                         [](auto& start) { return start.param.name + std::string("Long"); });

}  // namespace
