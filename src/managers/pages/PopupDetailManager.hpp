// Everything about one manager. Those of vehicles and subscriptions can be told to work by themselves or not; some
// legendary ones bring a gift every few hours.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

#include <vector>

class LegendSkillRow;
class ItemBannerPackage;
class ManagerDetails;

class PopupDetailManager : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailManager"};

  engine::Ref<engine::Text> Name, AutoText, NeedAutoOnLvText, needManagerInfo;
  engine::Ref<ManagerDetails> Details;
  engine::Ref<LegendSkillRow> Skill;
  engine::Ref<engine::Object> AutoRoot;
  engine::Ref<engine::Toggle> AutoToggle;
  engine::Ref<engine::Button> leftBtn, rightBtn;
  std::vector<engine::Ref<ItemBannerPackage>> offers;  // one is shown while it brings this manager's cards

  // With `tooltip` it says which level the manager's machine waits for.
  void Set(int managerIdx, bool showButton = true, bool tooltip = false);
  void OnClickToggle(bool isOn);
  void RefreshText() override;

  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showAutomatic();
  void showMachineNeeds(bool tooltip);
  int leftMid = -1, rightMid = -1;  // whom the arrows lead to
};
