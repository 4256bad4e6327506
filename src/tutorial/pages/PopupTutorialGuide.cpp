/*
 * Ties the guide's texts and root to their fields, reports by key which guide is shown, and on
 * hiding also ends the current tutorial and removes the explained object. StartTutorial only
 * reports; it starts nothing.
 */
#include "tutorial/pages/PopupTutorialGuide.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialSystem.hpp"

static KnownScreen<PopupTutorialGuide> known{"PopupTutorialGuide"};

void PopupTutorialGuide::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupTutorialGuide::TitleText, &PopupTutorialGuide::DescText, &PopupTutorialGuide::Root>(this);
}
void PopupTutorialGuide::StartTutorial(const std::string& key) {
  QfAnalyticsProp::AllEvent("m_popup_guide", {{"idx", key}});
}
void PopupTutorialGuide::Hide() {
  UIBase::Hide();
  GameRoot::TutorialSystem().EndTuto();
  // Not among the fields above, so it may well be empty.
  if (GuideObj) GuideObj->destroy();
}
