// What developers may do to the player's state, and what `state` tells of it.
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageSystem.hpp"

#include <algorithm>
#include <cmath>

#include <fmt/core.h>
#include <nlohmann/json.hpp>

using engine::Command;
using engine::CommandError;
using engine::StateReport;
using engine::Words;

namespace {

// The names that `give` takes, spelled exactly so. Two of them are reported under other names:
// Cash as `gems` and Material as `biz`.
constexpr std::pair<const char*, Config::CurrencyID> currencies[] = {
    {"Money", Config::CurrencyID::Money},
    {"Cash", Config::CurrencyID::Cash},
    {"Material", Config::CurrencyID::Material},
    {"Nail", Config::CurrencyID::Nail},
    {"Paint", Config::CurrencyID::Paint},
    {"BuildCoin", Config::CurrencyID::BuildCoin},
    {"AdsTicket", Config::CurrencyID::AdsTicket},
    {"VillageCoin", Config::CurrencyID::VillageCoin},
    {"MiniGameTicket", Config::CurrencyID::MiniGameTicket},
    {"LumberStar", Config::CurrencyID::LumberStar}};

// Throws rather than returning a default, so a misspelt name never pays out another currency.
Config::CurrencyID currencyNamed(const std::string& name) {
  for (auto& [known, currency] : currencies)
    if (name == known) return currency;
  throw CommandError("there is no currency '" + name + "'");
}

Command give{"give", "CURRENCY AMOUNT", [](const Words& words) {
               // Read as a BigInteger, so the amount may be larger than a built-in integer holds.
               // It is checked before the currency: if both are wrong, the message is about the
               // amount.
               auto amount = BigInteger::parse(words.text(1));
               if (!amount) throw CommandError("'" + words.text(1) + "' is no whole number");
               GameRoot::UserData().SetReward(Config::RewardType::Currency, currencyNamed(words.text(0)), *amount,
                                              true);
             }};
Command save{"save", "", [](const Words&) {
               // A failed write is reported as an error of the command, so a script doesn't go on
               // as if the state were on disk.
               if (!GameRoot::UserData().SaveFile()) throw CommandError("the save could not be written");
             }};
// In seconds: 36525 days of 86400 make 3155760000.
constexpr double century = 100 * 365.25 * 86400;
Command clock_{"clock", "SECONDS", [](const Words& words) {
                 // The bound is for one command, not for the sum of several. It is the same in
                 // both directions, as negative seconds are accepted too.
                 if (std::abs(words.number(0)) > century)
                   throw CommandError("the clock goes no farther than a century");
                 TimeSystem::AddTime(words.number(0));
               }};
Command speed{"speed", "FACTOR", [](const Words& words) {
                auto& world = engine::World::current();
                double factor = words.number(0);
                // Written as a negated range, so that NaN, for which both comparisons are false,
                // is refused as well. 0 is allowed and makes the game stand still.
                if (!(factor >= 0 && factor <= world.fastest))
                  throw CommandError(fmt::format("the game runs at 0 to {} times its speed", world.fastest));
                world.speed = float(factor);
              }};
Command stage{"stage", "NUMBER", [](const Words& words) {
                // Looked up before anything changes, so a wrong number leaves the player on the
                // present stage.
                if (!Tables::GetTable<Quenfel::StageData>().GetData(words.whole(0)))
                  throw CommandError("there is no stage " + words.text(0));
                // The number has to be set first: NextGameStage is then called without being told
                // which stage is meant.
                currentStage().SetStageIdx(words.whole(0));
                GameRoot::InGameSystem().NextGameStage(false, true);
              }};

Command clear{"clear", "", [](const Words&) {
                // ClearStage tells by its result whether it went through; a refusal becomes the
                // command's error.
                if (!GameRoot::InGameSystem().ClearStage()) throw CommandError("the next stage costs more");
              }};

Command tutorials{"tutorials", "cleared; cleared but KEY...", [](const Words& words) {
                    if (words.text(0) != "cleared") throw CommandError("tutorials can only be cleared");
                    std::vector<std::string> except;
                    // Word 0 is "cleared" and word 1 is "but", so the keys begin at 2: "cleared
                    // but A B" keeps A and B out of the clearing. With "cleared" alone the list is
                    // empty.
                    for (size_t i = 2; i < words.size(); ++i) except.push_back(words.text(i));
                    // Has to be asked before ClearAll, which would make a new player look like one
                    // who has finished the first tutorial.
                    bool isNew = !GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_1);
                    GameRoot::TutorialSystem().ClearAll(except);
                    // There may be no camera; then only the tutorials and the invitation are dealt
                    // with.
                    auto* camera = GameRoot::InGameSystem().camera();
                    if (isNew && camera) camera->GoHome();  // from the forest, where it would have begun
                    VillageSystem::InitInvitePopup(true);   // the last thing that a new player is told
                  }};

Command startTutorial{"tutorial", "KEY", [](const Words& words) {
                        std::string key = words.text(0);
                        // An unknown key is refused here, before the tutorial system is asked to
                        // play it.
                        if (!TutorialSystem::exists(key)) throw CommandError("there is no tutorial " + key);
                        GameRoot::TutorialSystem().playAgain(key);
                      }};

// Rounded to hundredths: 12.3456 becomes 1234.56, then 1235, and is reported as 12.35.
StateReport time_{"time", [](auto& into) { into = std::round(engine::App::current().clock() * 100) / 100; }};
StateReport scene{"scene", [](auto& into) {
                    into = GameRoot::CurGameType == GameType::None ? "None" : engine::nameOf(GameRoot::CurGameType);
                  }};
// Read when the report is asked for, so it shows the number that a `stage` command has just set.
StateReport stageNumber{"stage", [](auto& into) { into = currentStage().StageIdx; }};
StateReport tutorial{"tutorial", [](auto& into) { into = GameRoot::TutorialSystem().place(); }};
// Four numbers: x and y of where the hand starts, then x and y of where it goes. Without a hand
// nothing is written.
StateReport hand{"hand", [](auto& into) {
                   if (auto at = GameRoot::TutorialSystem().hand())
                     into = {at->from.x, at->from.y, at->to().x, at->to().y};
                 }};
StateReport learnt{"learnt", [](auto& into) { into = GameRoot::UserData().Tutorial; }};
// Given as text, since a BigInteger may be beyond what a JSON number holds exactly. It is the
// money of the current mode, as are the points of `biz`, so both may change with the scene.
StateReport money{"money", [](auto& into) { into = GameRoot::UserData().CurMode->Money.get().text(); }};
StateReport bizPoints{"biz", [](auto& into) { into = GameRoot::UserData().CurMode->Material.get(); }};
// Kept by the user data itself and not by a mode, unlike `money` and `biz`.
StateReport gems{"gems", [](auto& into) { into = GameRoot::UserData().Cash.get(); }};

}  // namespace
