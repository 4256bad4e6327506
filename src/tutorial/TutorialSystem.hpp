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
  void TutoClear(std::string_view key);  // remembers it as seen
  void ClearAll();                       // and ends the one that runs
  void clearWhatWasPlayed();             // a save from before the tutorials shows by its sawmill what its owner knows
  // Changes whenever one is cleared or ends. Whoever hides something until then looks again.
  engine::Property<int> Progress;

  // --- running ---
  void StartTutorial(std::string_view key, bool initCallback);  // a cleared one only runs what waits for its end
  void EndTuto();                                               // the one that runs
  bool IsActive(std::string_view compareKey = "") const;        // it runs; "": any of them
  std::string place() const;                                    // its key and step, "3/Upgrade"; "": none runs
  engine::Hook<> OnActiveTutoEnd;                               // once, when none is left

  // --- what steps point at ---
  void AddRegister(TutorialRegister& target);
  TutorialRegister* GetRegister(TutorialIdent ident) const;  // the first one that is shown; null: none is
  void ClearRegisiter();  // before another scene, where nobody needs what waited to be told here

  engine::Property<bool> TruckSleepCheckProperty;  // a logging truck drives home, or sleeps there

private:
  void next(float pause);
  void load();
  void arrived(engine::Object* loaded);

  std::deque<std::string> activeTutoKeys;  // asked for and not yet over; the first one runs, or is about to
  bool isComing_ = false;                  // it is about to
  engine::Ref<TutorialMap> running_;
  std::vector<engine::Ref<TutorialRegister>> registerDic;
};
