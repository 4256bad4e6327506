// Presents the sawmill that the player has just moved to: its picture, what it is worth, and what can be built there.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

class PopupStageOpen : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupStageOpen"};

  engine::Ref<engine::Image> StageImg, ManagerCard;
  engine::Ref<engine::Text> NameText, DescText, MultipleText;
  std::vector<engine::Ref<engine::Image>> OpenRewardImgList;
  engine::Ref<engine::Object> Manager;
  engine::Ref<engine::Button> okBtn;

  void Init();
  void OnClickOK();
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void loaded() override;
};
