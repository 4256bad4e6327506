/*
 * Fills the popup for the current stage from that stage's row in the StageData table, and logs an
 * event when the player confirms. Init does all the filling and can run again on an open popup,
 * which is how RefreshText brings the texts up to date. OnClickOK logs first and then hides the
 * popup.
 */
#include "ui/stage/PopupStageOpen.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/StageData.hpp"
#include "managers/pages/VehicleComponentManagerCard.hpp"
#include "production/VehicleSystem.hpp"
#include "ui/stage/StageTexts.hpp"

static KnownScreen<PopupStageOpen> known{"PopupStageOpen", [](PopupStageOpen& popup) { popup.Init(); }};

void PopupStageOpen::StageOpenRewardImg::fields(engine::Fields& f) {
  f.add<&StageOpenRewardImg::RewardImg, &StageOpenRewardImg::OutLineObj>(this);
}
void PopupStageOpen::fields(engine::Fields& f) {
  using Popup = PopupStageOpen;
  UIBase::fields(f);
  f.add<&Popup::StageImg, &Popup::ManagerCard, &Popup::NameText, &Popup::DescText, &Popup::MultipleText,
        &Popup::OpenRewardImgList, &Popup::okBtn>(this);
}
void PopupStageOpen::loaded() {
  UIBase::loaded();
  okBtn->onClick.add({this, &PopupStageOpen::OnClickOK});
}

void PopupStageOpen::Init() {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(currentStage().StageIdx);
  // Without a row for this stage the widgets keep whatever they showed before.
  if (!row) return;
  StageImg->setSprite(Config::GetStagemapImg(row->stage_icon_image));
  NameText->setText(localized(formatText("str_stage_{0}", row->stage)));
  DescText->setText(localized(row->desc));
  MultipleText->setText(formatText("x{0}", VehicleSystem::incomeFactorOf(row->stage)));
  ManagerCard->object.setActive(row->unlock_manager > 0);
  // An unlock_manager of 0 means that no manager comes with the stage, so the card is hidden and
  // not set.
  if (row->unlock_manager > 0) ManagerCard->Set(row->unlock_manager);
  for (size_t i = 0; i < OpenRewardImgList.size(); ++i) {
    auto& [reward, edge] = OpenRewardImgList[i];
    // Slots past the end of unlock_image get an empty name and are hidden together with their
    // parent. With four slots and two pictures, slots 2 and 3 vanish.
    std::string name = i < row->unlock_image.size() ? row->unlock_image[i] : "";
    reward->object.parent()->setActive(!name.empty());
    reward->setSprite(unlockPicture(name));
    bool isBigMachine = name.find("BigMachine") != std::string::npos;
    edge->object.setActive(isBigMachine);
    // The last underscore and what follows it give way to "_White": a name like "BigMachine_3"
    // asks for "BigMachine_White". A name without an underscore is kept whole and gets the ending
    // added.
    if (isBigMachine) edge->setSprite(Config::GetDynamicImg(name.substr(0, name.rfind('_')) + "_White"));
  }
}

void PopupStageOpen::OnClickOK() {
  QfAnalyticsProp::AllEvent("m_stage_start", {{"lv", currentStage().StageIdx}});
  Hide();
}
