// The guided tour for new players, and the record of what they have seen. A tutorial is a file of steps,
// assets/prefabs/Tutorial/; the game asks for it by its key at the moment when it is needed:
//
//   if (!GameRoot::TutorialSystem().IsClearTuto("7")) GameRoot::TutorialSystem().StartTutorial("7", false);
//
// One runs at a time, the others wait, and none begins while a popup is open. Buttons and whole features stay away
// until the tutorial about them is cleared.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "tutorial/TutorialRegister.hpp"

#include <deque>
#include <string>
#include <string_view>
#include <vector>

class TutorialMap;

class TutorialSystem : public engine::Tracked {
public:
  // --- what the player has seen ---
  bool IsClearTuto(std::string_view key) const;
  void TutoClear(std::string_view key);                        // remembers it as seen
  void ClearAll(const std::vector<std::string>& except = {});  // and ends the one that runs
  void InitTuto(std::string_view key);                         // forgets that it was seen
  void AllTutorialInit();
  void clearWhatWasPlayed();  // a save from before the tutorials shows by its sawmill what its owner knows
  // Changes whenever one is cleared or ends. Whoever hides something until then looks again.
  engine::Property<int> Progress;

  // --- running ---
  static bool exists(std::string_view key);
  void StartTutorial(std::string_view key, bool initCallback);  // a cleared one only runs what waits for its end
  void EndTuto();                                               // the one that runs
  bool IsActive(std::string_view compareKey = "") const;        // it runs; "": any of them
  bool isAwaited() const { return !activeTutoKeys.empty(); }    // one runs, or will as soon as it can
  std::string place() const;                                    // its key and step, "3/Upgrade"; "": none runs
  engine::Hook<> OnActiveTutoEnd;                               // once, when none is left
  engine::Property<bool> TutoStart;                             // from the first one until none is left

  // --- what steps point at ---
  void AddRegister(TutorialRegister& target);
  void RemoveRegister(TutorialIdent ident);
  // The first one that is shown, or else a hidden one, if that will do; null: none.
  TutorialRegister* GetRegister(TutorialIdent ident, bool hiddenToo = false) const;
  // Targets that come and go with what is built. They are marked like all others.
  static bool IsDynamaicTarget(TutorialIdent ident);
  engine::Object* GetTarget(TutorialIdent ident) const;
  void ClearRegisiter();  // before another scene: the tutorial that runs has lost what it is about and is given up

  engine::Property<bool> TruckSleepCheckProperty;  // a logging truck drives home, or sleeps there

private:
  void next(float pause);
  void load();
  void arrived(const std::string& key, engine::Object* loaded);

  std::deque<std::string> activeTutoKeys;  // asked for and not yet over; the first one runs, or is about to
  bool isComing_ = false;                  // it is about to
  engine::Ref<TutorialMap> running_;
  std::vector<engine::Ref<TutorialRegister>> registerDic;
};
