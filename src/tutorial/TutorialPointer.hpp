// What the steps have in common that show the player one thing, with a hole around it and a caption beside it. The
// thing may come late, move and change, and lie where nobody sees it: then it comes into view. What stays away, or
// stays grey, is passed over.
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
  virtual bool isUsable(const engine::Object&) const { return true; }  // as the step needs it
  static bool answers(const engine::Object& there);                    // a touch

private:
  void look(float seconds);
  void keepInView(engine::Object& there, float seconds);
  bool isSeen(const engine::Object& there) const;
  std::string caption() const;

  engine::Ref<engine::Object> found_;
  float missing_ = 0, unseen_ = 0;  // seconds
};
