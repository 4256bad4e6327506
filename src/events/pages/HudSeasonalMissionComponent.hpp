// The event on the HUD: the time that is left, the milestones that the event's money has reached and the way to the
// next one, and three missions. When these are done a button with tickets for the game of pairs brings the next three.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"

#include <vector>

class GlidingBar;
class SeasonalMissionItem;

class HudSeasonalMissionComponent : public engine::Component {
public:
  std::vector<engine::Ref<SeasonalMissionItem>> MissionItems;
  engine::Ref<engine::Button> MissionInfoBtn;  // to the page about the event
  engine::Ref<engine::Button> miniGameBtn;     // with the tickets
  engine::Ref<engine::Text> ticketText;
  std::vector<engine::Ref<engine::Image>> iconList;  // a mark for each milestone
  engine::Ref<GlidingBar> slider;
  engine::Ref<engine::Text> timeText, sliderText;
  engine::Ref<engine::Image> rewardImg;     // of the next milestone
  engine::Ref<engine::Object> allClearObj;  // no missions are left

  void OnClickMiniGame();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  void showMissions();
  void SwitchQuest();
  void OnChangeMileStone(int order);
  void OnChangeMileStoneMoney(const BigInteger& money);
  void announce(int reached);
  void celebrate();

  int firstNew_ = 0;  // of the milestones that are still to be announced
  bool mileStoneMax = false;
  BigInteger progressStart, progressEnd;  // the money for the last milestone, and for the next one
  engine::Subscriptions disposables;
};
