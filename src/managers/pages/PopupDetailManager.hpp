// Everything about one manager of the sawmill or the workshop. Those of vehicles and subscriptions can be told to work
// by themselves or not.
#pragma once
#include "framework/UISystem.hpp"
#include "managers/pages/PopupManagerBase.hpp"

#include <vector>

class ItemBannerPackage;

class PopupDetailManager : public PopupManagerBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupDetailManager"};

  engine::Ref<engine::Text> AutoText, NeedAutoOnLvText, needManagerInfo;
  engine::Ref<engine::Object> AutoRoot, purchaseGemInfo;  // the latter says that gems buy what is missing
  engine::Ref<engine::Toggle> AutoToggle;
  std::vector<engine::Ref<ItemBannerPackage>> bannerPackages;    // shown while one brings this manager's cards
  std::vector<engine::Ref<ItemBannerPackage>> SeasonalPacakges;  // in the event: the one that helps his machine

  // With `tooltip` it says which level the manager's machine waits for.
  void Set(int managerIdx, bool showButton = true, bool tooltip = false);
  void OnClickToggle(bool isOn);

  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void showMore() override;

private:
  void showAutomatic();
  void showMachineNeeds(bool tooltip);
  void showOffers();
  bool isAskedFor_ = false;  // by his machine
};
