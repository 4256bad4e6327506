// A step of a tutorial. Each kind is a small component under steps/ that does one thing and then calls Done().
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "tutorial/TutorialRegister.hpp"

#include <functional>

class PanAndZoom;
class TutorialFrame;

class TutorialEntity : public engine::Component {
public:
  bool EndTuto = false;  // with this step the tutorial counts as seen
  bool Complete = false;

  virtual void StartEntity() = 0;
  void Done();

  void fields(engine::Fields& f) override;

protected:
  TutorialFrame& frame() const;
  static PanAndZoom* stageCamera();                            // null between two scenes
  static engine::Object* find(TutorialIdent id);               // null while it is not there or hidden
  static engine::Vec2 middleOf(const engine::Object& target);  // in the world; of its collider, if it has one
  // Waits until this holds, but no longer than a player has patience.
  static engine::Routine wait(std::function<bool()> holds);
  void finishWhen(std::function<bool()> holds);

private:
  engine::Routine waitAndFinish(std::function<bool()> holds);
};
