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
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "ui/common/Icons.hpp"

static KnownScreen<PopupStageOpen> known{"PopupStageOpen", [](PopupStageOpen& popup) { popup.Init(); }};

static int currentStage() { return GameRoot::UserData().CurMode->StageData.StageIdx; }

void PopupStageOpen::fields(engine::Fields& f) {
  using Popup = PopupStageOpen;
  UIBase::fields(f);
  f.add<&Popup::StageImg, &Popup::ManagerCard, &Popup::NameText, &Popup::DescText, &Popup::MultipleText,
        &Popup::OpenRewardImgList, &Popup::Manager, &Popup::okBtn>(this);
}
void PopupStageOpen::loaded() {
  UIBase::loaded();
  okBtn->onClick.add({this, &PopupStageOpen::OnClickOK});
}

void PopupStageOpen::Init() {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(currentStage());
  if (!row) return;
  StageImg->setSprite(Config::GetStagemapImg(row->stage_icon_image));
  NameText->setText(localized(formatText("str_stage_{0}", row->stage)));
  DescText->setText(localized(row->desc));
  MultipleText->setText(formatText("x{0}", row->stage_money_multiple));
  Manager->setActive(row->unlock_manager > 0);
  ManagerCard->setSprite(ProjectUtility::managerPortrait(row->unlock_manager));
  for (size_t i = 0; i < OpenRewardImgList.size(); ++i) {
    bool isUsed = i < row->unlock_image.size();
    OpenRewardImgList[i]->object.setActive(isUsed);
    if (!isUsed) continue;
    auto& picture = row->unlock_image[i];
    bool isOfShop = picture.find("Shop") != std::string::npos;
    OpenRewardImgList[i]->setSprite(isOfShop ? Config::GetDynamicShop(picture) : Config::GetDynamicImg(picture));
  }
}

void PopupStageOpen::OnClickOK() {
  if (IsHiding()) return;
  QfAnalyticsProp::AllEvent("m_stage_start", {{"lv", currentStage()}});
  Hide();
}
