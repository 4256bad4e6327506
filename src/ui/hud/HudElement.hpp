// Something that comes and goes on the HUD. It is there when the player has been shown what it is for, in the sawmill
// where it belongs:
//
//   MissionPanel MissionComponent with=HudElement tutorial=7 onlyMain=yes
//
// An element that follows more than this derives from it, answers `isWanted` and calls Refresh whenever that changes.
#pragma once
#include "engine/Component.hpp"

#include <string>

class HudElement : public engine::Component {
public:
  std::string tutorial;  // must be over; empty: none
  std::string stage;     // that the main sawmill must have reached: a number, or a plain constant
  bool onlyMain = false, onlyEvent = false;
  bool isAlternative = false;  // has the place of the element before it, and is there when that is not

  void Refresh();
  void reveal();  // the tutorial shows it at the moment that it introduces it

  // For developers: all elements of the HUD that have a place in this sawmill, whatever they wait for.
  static void showAll(bool on) { isAllShown_ = on; }

  void fields(engine::Fields& f) override;
  void loaded() override { Refresh(); }

protected:
  virtual bool exists() const { return true; }    // there is something behind it
  virtual bool isWanted() const { return true; }  // now

private:
  bool isHere() const;
  bool isOpen() const;
  static inline bool isAllShown_ = false;
};
