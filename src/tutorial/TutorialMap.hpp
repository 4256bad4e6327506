// One tutorial: the steps below it run one after the other, in the order of the file. The player may skip it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "tutorial/TutorialTerms.hpp"

#include <deque>
#include <string>

class TutorialEntity;

class TutorialMap : public engine::Component {
public:
  engine::Ref<engine::Button> skipBtn;
  TutorialTerms terms;
  bool HasEndPoint = false;  // on: it counts as seen from the step with EndTuto on; off: from its beginning
  int tutoNum = 0;           // for analytics
  std::string tutorialKey;
  engine::Callback<> skipAction;  // first, when the player skips it

  void StartMap();
  void OnClickSkip();
  void GiveUp();             // it ends here and may come again
  std::string step() const;  // the name of the one that runs

  void fields(engine::Fields& f) override;
  void loaded() override;
  // After everything else that happens in a frame, so that one step follows the other without a gap.
  void lateUpdate(float seconds) override;

private:
  void next();
  static void showHud();

  std::deque<engine::Ref<TutorialEntity>> scenario;  // not yet begun
  engine::Ref<TutorialEntity> curEntity;
  int finished_ = 0;
};
