// A step of a tutorial. Each kind is a small component under steps/ or pages/ that does one thing and then calls
// Done(). Most of them need no class of their own:
//
//   static engine::Known<TutorialAct<freeTrucks>> freeTrucks_{"TutorialEntityFreeTrucks"};  // does it and is over
//   static engine::Known<TutorialWait<isWoodThere>> isWood_{"TutorialEntityIsWoodThere"};   // waits until it holds
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "tutorial/TutorialTerms.hpp"

#include <functional>
#include <string>
#include <vector>

class TutorialFrame;

class TutorialEntity : public engine::Component {
public:
  TutorialTerms terms;
  bool EndTuto = false;  // with this step the tutorial counts as seen
  bool Complete = false;
  std::vector<engine::Ref<engine::Object>> activeList;          // of the tutorial's file: shown while the step lasts
  std::vector<engine::Ref<engine::Object>> IgnoreDeactiveList;  // those of them that stay

  void StartEntity();
  void Done();

  static int woodIn(int storage);  // pieces in a storage of the sawmill that is played

  void fields(engine::Fields& f) override;
  void loaded() override { setEnabled(false); }  // until it begins

protected:
  virtual void begin() = 0;

  TutorialFrame& frame() const;
  static engine::Object* find(TutorialIdent id);               // null while it is not there or hidden
  static engine::Vec2 middleOf(const engine::Object& target);  // in the world; of its collider, if it has one
  static std::string themeName();                              // of the event that is open; empty: none

  // --- waiting: nothing may keep a player for ever ---
  static constexpr double patience = 20;  // real seconds for what the game has to do
  static constexpr double noLimit = 1e9;  // for what the player has to do: they can skip
  static constexpr float untilMissed = 3;
  static engine::Routine wait(std::function<bool()> holds, double limit = patience);
  void finishWhen(std::function<bool()> holds, double limit = patience);
  // What the step is about may come a little later; what stays away is passed over.
  using Then = std::function<void(engine::Object&)>;
  void whenThere(TutorialIdent id, Then then);
  void passOver();  // without the step that counts the tutorial wasn't seen

private:
  engine::Routine waitAndFinish(std::function<bool()> holds, double limit);
  engine::Routine waitFor(TutorialIdent id, Then then);
};

template <void (*act)()>
class TutorialAct : public TutorialEntity {
  void begin() override {
    act();
    Done();
  }
};

template <bool (*holds)()>
class TutorialWait : public TutorialEntity {
  void begin() override { finishWhen(holds); }
};
