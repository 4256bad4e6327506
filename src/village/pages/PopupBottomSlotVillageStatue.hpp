// The panel of an area's pedestal: which of the player's statues stands there.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/popups/PageBases.hpp"
#include "ui/widgets/Rows.hpp"

class ItemVillageStatueBtn;

class PopupBottomSlotVillageStatue : public HUDAniBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupBottomSlotVillageStatue"};

  engine::Ref<ItemVillageStatueBtn> cardList;  // the first of them

  void Init(int areaIdx);

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnHideBefore() override;
  void OnHideAfter() override;

private:
  void refresh();

  int areaIndex = 0;
  Rows<ItemVillageStatueBtn> statues_;
  engine::Subscriptions disposables_;
};

// One statue. A press puts it up; one that the player doesn't own is covered.
class ItemVillageStatueBtn : public engine::Component {
public:
  engine::Ref<engine::Image> skinImg;
  engine::Ref<engine::Object> NoHas, reddot, Selected;

  void Set(int areaIndex, int statueIndex);
  void OnClickBtn();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int areaIndex_ = 0, statueIndex_ = 0;
};
