// What the steps have in common that show the player one thing, with a hole around it and a caption beside it. The
// thing may come late, move and change; what stays away is passed over.
#pragma once
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialHole.hpp"

class TutorialPointer : public TutorialEntity {
public:
  TutorialIdent id = TutorialIdent::None;
  engine::Maybe<engine::Object> target;  // of the tutorial's file, where there is no id
  bool mask = true;                      // dims everything else
  TutorialHole hole;
  std::string textKey;                     // the caption
  bool isFormat = false;                   // {0} is the event that is open
  std::string formatStr;                   // or this text
  float textXAddPos = 0, textYAddPos = 0;  // move the balloon

  void fields(engine::Fields& f) override;
  void update(float seconds) override { look(seconds); }

protected:
  void begin() override { look(0); }
  virtual void present(engine::Object& target);  // each frame while it is there
  virtual void found(engine::Object&) {}         // it has come, or another one in its place
  virtual void lost() {}                         // it has gone
  virtual bool canBeTouched() const { return true; }

private:
  void look(float seconds);
  std::string caption() const;

  engine::Ref<engine::Object> found_;
  float missing_ = 0;
};
