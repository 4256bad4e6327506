// Presents the sawmill that the player has just moved to: its picture, what it is worth, and what can be built there.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class VehicleComponentManagerCard;

class PopupStageOpen : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupStageOpen"};

  // What can be built there. Big machines have a white edge: a shape of theirs, a little larger.
  struct StageOpenRewardImg {
    engine::Ref<engine::Image> RewardImg, OutLineObj;
    void fields(engine::Fields& f);
  };

  engine::Ref<engine::Image> StageImg;
  engine::Ref<VehicleComponentManagerCard> ManagerCard;
  engine::Ref<engine::Text> NameText, DescText, MultipleText;
  std::vector<StageOpenRewardImg> OpenRewardImgList;
  engine::Ref<engine::Button> okBtn;

  void Init();
  void OnClickOK();
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
