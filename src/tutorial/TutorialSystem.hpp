// The guided tour for new players, and the record of what they have seen. A tutorial is a file of steps,
// assets/prefabs/Tutorial/; the game asks for it by its key at the moment when it is needed:
//
//   auto& tutorials = GameRoot::TutorialSystem();
//   if (!tutorials.IsClearTuto(TutorialSystem::Tuto_8)) tutorials.StartTutorial(TutorialSystem::Tuto_8, false);
//
// One runs at a time, the others wait, and none begins while a popup is open. Buttons and whole features stay away
// until the tutorial about them is cleared.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "tutorial/TutorialRegister.hpp"

#include <deque>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TutorialMap;

class TutorialSystem : public engine::Tracked {
public:
  // --- their keys, as saves and screens hold them, named like their files. Each teaches: ---
  static constexpr std::string_view Tuto_1 = "1";                        // the first cats, their logs, and a truck
  static constexpr std::string_view Tuto_4_1 = "2";                      // nothing, and nothing starts it
  static constexpr std::string_view Tuto_3 = "3";                        // the first machine, and the canter
  static constexpr std::string_view Tuto_4 = "4";                        // to wake a driver
  static constexpr std::string_view Tuto_5_1 = "5";                      // nothing, and nothing starts it
  static constexpr std::string_view Tuto_5_2 = "6";                      // that drivers fall asleep again
  static constexpr std::string_view Tuto_8 = "7";                        // the first order
  static constexpr std::string_view Tuto_10 = "8";                       // nothing, and nothing starts it
  static constexpr std::string_view Tuto_6 = "9";                        // to plant trees
  static constexpr std::string_view Tuto_7 = "10";                       // the VIP visitor
  static constexpr std::string_view Tuto_9 = "11";                       // the first manager
  static constexpr std::string_view Tuto_11 = "12";                      // the next sawmill
  static constexpr std::string_view Tuto_12 = "13";                      // the workshop
  static constexpr std::string_view Tuto_WorkSpaceBuildComplete = "14";  // that the workshop opens
  static constexpr std::string_view Tuto_13 = "15";                      // missions
  static constexpr std::string_view Tuto_14 = "16";                      // nothing, and nothing starts it
  static constexpr std::string_view Tuto_15 = "17";                      // an event and its game of pairs
  static constexpr std::string_view Tuto_16 = "18";                      // the way to the village
  static constexpr std::string_view Tuto_17 = "19";  // the village: its name, its first house, and rent
  static constexpr std::string_view Tuto_18 = "20";  // who collects the rent
  static constexpr std::string_view Tuto_19 = "21";  // a better house
  static constexpr std::string_view Tuto_20 = "22";  // the second area

  // --- what the player has seen ---
  bool IsClearTuto(std::string_view key) const;
  void TutoClear(std::string_view key);                        // remembers it as seen
  void ClearAll(const std::vector<std::string>& except = {});  // and ends the one that runs
  void InitTuto(std::string_view key);                         // forgets that it was seen
  void AllTutorialInit();                                      // Spare
  void clearWhatWasPlayed();  // at the start of the game: the sawmill shows what its owner knows
  // Changes whenever one is cleared or ends. Buttons that hide until then look again.
  engine::Property<int> Progress;

  // --- running ---
  static bool exists(std::string_view key);
  void StartTutorial(std::string_view key, bool initCallback);  // a cleared one only runs what waits for its end
  void playAgain(std::string_view key);                         // for developers: now, whatever it needs
  void EndTuto();                                               // the one that runs
  bool IsActive(std::string_view compareKey = "") const;        // it runs; "": any of them
  bool isAwaited() const { return !activeTutoKeys.empty(); }    // one runs, or will as soon as it can
  std::string place() const;                                    // its key and step, "3/Upgrade"; "": none runs
  std::optional<engine::Box> hand() const;                      // what the player is to touch, in pixels
  engine::Hook<> OnTurn;                                        // of one that comes: it waits for what is opened now
  engine::Hook<> OnActiveTutoEnd;                               // once, when none is left
  engine::Property<bool> TutoStart;                             // from the first one until none is left

  // --- what steps point at ---
  void AddRegister(TutorialRegister& target);
  void RemoveRegister(TutorialIdent ident);  // Spare
  // The first one that is shown, or else a hidden one, if that will do; null: none.
  TutorialRegister* GetRegister(TutorialIdent ident, bool hiddenToo = false) const;
  bool isShown(TutorialIdent ident, const engine::Object& target) const;  // that one, of several
  // Targets that come and go with what is built. They are marked like all others.
  static bool IsDynamaicTarget(TutorialIdent ident);
  engine::Object* GetTarget(TutorialIdent ident) const;
  void ClearRegisiter();  // before another scene: the tutorial that runs has lost what it is about and is given up

  engine::Property<bool> TruckSleepCheckProperty;  // a logging truck drives home, or sleeps there

private:
  void next(float pause);
  void load();
  bool isStillDue(const TutorialMap& map, const std::string& key);
  void arrived(const std::string& key, engine::Object* loaded);

  std::deque<std::string> activeTutoKeys;  // asked for and not yet over; the first one runs, or is about to
  bool isComing_ = false;                  // it is about to
  std::string playedAgain_;
  engine::Ref<TutorialMap> running_;
  std::vector<engine::Ref<TutorialRegister>> registerDic;
};
