// The panel about one machine of the sawmill. A machine that stands there is improved here: its income, its speed, and
// at some speed levels its whole build, which needs a good manager. One that is still missing is bought here. Arrows
// and tabs lead to the other machines.
//
//   GameRoot::UISystem().OpenUI<PopupBottomSlot>({this, [](PopupBottomSlot& panel) { panel.Set(101); }});
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/popups/PageBases.hpp"

namespace Quenfel {
struct MachineInfoData;
}

class BottomSlotManagerComponent;
class FacilityData;
class InGameFacilityBase;
class PurchaseButton;

class PopupBottomSlot : public HUDAniBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupBottomSlot"};

  // One thing that can be improved level by level.
  struct Slot {
    engine::Ref<engine::Object> RootObj;
    engine::Ref<engine::Image> Icon;
    engine::Ref<engine::Text> textFacilityName, textMinLevel, textMaxLevel;  // the level, and the next goal
    engine::Ref<engine::Slider> sliderLevel;                                 // between them
    engine::Ref<engine::Text> textNext;                                      // what the next level adds
    engine::Ref<PurchaseButton> btnUpgrade;
    engine::Maybe<PurchaseButton> btnPromote;
    engine::Maybe<engine::Text> ManagerLvConditionText;  // whom the promotion needs
    engine::Ref<engine::Object> Max;
    engine::Maybe<engine::Object> MultipleObj;  // the next goal multiplies the income
    engine::Maybe<engine::Text> MultipleText;
    void fields(engine::Fields& f);
    void showLevel(int level, int from, int goal, bool isLast, const std::string& gain);
  };
  // A machine that is still missing.
  struct LockSlot {
    engine::Ref<engine::Object> LockSlotRoot;
    engine::Ref<engine::Image> Icon;
    engine::Ref<engine::Text> MachineInfoText;
    engine::Ref<PurchaseButton> FacilitybuyBtn;
    void fields(engine::Fields& f);
  };

  engine::Ref<engine::Text> Title, ObstacleText;           // what has to come before the machine can be built
  engine::Ref<engine::Image> TreeBeforeImg, TreeAfterImg;  // the wood that goes in and comes out
  engine::Ref<engine::Object> FiguresObj, IncomeCoin;      // of a machine that works
  engine::Ref<engine::Text> textIncoming, textProgressing;
  Slot income, speed;
  LockSlot lockslot;
  engine::Ref<BottomSlotManagerComponent> ManagerComponent;
  engine::Ref<engine::Object> ToggleRoot;  // the machines of one production line
  std::vector<engine::Ref<engine::Toggle>> toggles;
  std::vector<engine::Ref<engine::Text>> FacilityNameList;  // on the tabs
  std::vector<engine::Ref<engine::Object>> LockToggleList;
  engine::Ref<engine::Image> LeftArrowBtn, RightArrowBtn;
  engine::Ref<engine::Button> btnSkin;  // to the outfits of its cats

  void Set(int facilityidx);
  void OnClickLeftArrow() { browse(-1); }
  void OnClickRightArrow() { browse(1); }
  void OnClickSkin();
  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnShowAfter() override;
  void OnHideBefore() override;
  void OnHideAfter() override;

private:
  // --- what it shows ---
  void showMachine();
  void showTabs();
  void showArrows();
  void showSite();
  void UpdateLvByIncome();
  void UpdateLvByProgress();
  void showFigures();
  float secondsAt(int speedLevel) const;  // for a piece
  InGameFacilityBase* onStage() const;

  // --- what the player has bought ---
  void OnClickFacilityBuy();
  void OnClickFacilityLvUp();
  void OnClickFacilitySpeedLvUp();

  void pointAtIncome();  // the mission that asks for it is next
  void stopPointing();

  // --- other machines ---
  void ChangeTab(int tab);
  void browse(int direction);
  void moveTo(int facility);
  const Quenfel::MachineInfoData* neighbour(int direction) const;

  int facilityIdx = -1;
  const Quenfel::MachineInfoData* machine_ = nullptr;
  engine::Ref<::FacilityData> facilityData;  // empty: it has not been built
  bool isPointing_ = false;                  // the guide's hand is here
  engine::Subscriptions disposables;
};
