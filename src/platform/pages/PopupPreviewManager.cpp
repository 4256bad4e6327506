/*
 * Fills a popup with one manager's card, found in the card table by its index. Opening the popup
 * chooses no card by itself, so Set has to be called on it. The card's grade decides between two
 * looks: grade 3 brings the legend background and a longer text.
 */
#include "platform/pages/PopupPreviewManager.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/UISystem.hpp"
#include "managers/pages/ManagerTexts.hpp"

static KnownScreen<PopupPreviewManager> known{"PopupPreviewManager"};

static constexpr int legendary = 3;

void PopupPreviewManager::fields(engine::Fields& f) {
  using Popup = PopupPreviewManager;
  UIBase::fields(f);
  f.add<&Popup::textTitle, &Popup::textDesc, &Popup::imgManager, &Popup::LegendBG>(this);
}

void PopupPreviewManager::Set(int cardIdx) {
  // An index without a row in the table changes nothing: the popup keeps what it showed before.
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(cardIdx);
  if (!card) return;
  bool isLegend = card->grade == legendary;
  LegendBG->setActive(isLegend);
  textTitle->setText(ProjectUtility::GetManagerCategoryText(card->category));
  imgManager->setSprite(Config::GetUIAvatarImage(card->ui_avater));
  // A grade 3 card gets its summary on a line below the introduction, the others just a fixed
  // text.
  textDesc->setText(isLegend ? localized("str_invite_reward_info_02") + "\n" + managerSummary(cardIdx)
                             : localized("str_invite_reward_info_01"));
}
