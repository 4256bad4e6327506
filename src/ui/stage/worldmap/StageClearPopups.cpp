/*
 * Backs the screens and pieces around a finished sawmill. A renovation popup leads on to the world
 * map, a menu line is filled with pictures, and a spot on the older map passes its touch on.
 * Widgets bind their parts in fields and join their buttons in loaded, so a tap goes from the
 * button through the widget's own method to a page or callback.
 */
#include "ui/stage/worldmap/StageClearPopups.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Config.hpp"
#include "game/GameRoot.hpp"
#include "ui/stage/worldmap/PageStageWorldMap.hpp"

static engine::Known<ItemRenovateMenu> line{"ItemRenovateMenu"};
static KnownScreen<PopupRenovate> done{"PopupRenovate"};
static KnownScreen<PopupClearToast> notice{"PopupClearToast"};
static engine::Known<ItemStageSpot> spot{"ItemStageSpot"};
static engine::Known<ItemStageMap> region{"ItemStageMap"};

void ItemRenovateMenu::fields(engine::Fields& f) {
  f.add<&ItemRenovateMenu::menu, &ItemRenovateMenu::clinic, &ItemRenovateMenu::newObj>(this);
}
// The menu picture's name is built from the key: a menuKey of Soup asks for Dynamic_Soup_Line,
// while clinicKey is used as it stands.
void ItemRenovateMenu::Set(const std::string& menuKey, const std::string& clinicKey, bool newMenu) {
  menu->setSprite(Config::GetDynamicImg("Dynamic_" + menuKey + "_Line"));
  clinic->setSprite(Config::GetDynamicImg(clinicKey));
  newObj->setActive(newMenu);
  object.setActive(true);
}

void PopupRenovate::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupRenovate::NextButton>(this);
}
void PopupRenovate::loaded() {
  UIBase::loaded();
  NextButton->onClick.add({this, &PopupRenovate::OnClickMap});
}
void PopupRenovate::OnClickMap() {
  // Hide waits inside the callback, so the popup goes only once OpenUI hands over the map page,
  // which is first set to its normal mode.
  GameRoot::UISystem().OpenUI<PageStageWorldMap>({this, [this](PageStageWorldMap& page) {
                                                    page.SetClearMode(false);
                                                    Hide();
                                                  }});
}

void ItemStageSpot::fields(engine::Fields& f) { f.add<&ItemStageSpot::stageBtn>(this); }
void ItemStageSpot::loaded() { stageBtn->onClick.add({this, &ItemStageSpot::OnClickStage}); }
// Drops the listener along with the old number, so OnClick must be assigned after this call.
// isLock stays as it was.
void ItemStageSpot::SetStage(int idx) {
  stage = idx;
  OnClick = {};
}
void ItemStageSpot::OnClickStage() {
  if (!isLock) OnClick(stage, object);
}
void ItemStageMap::fields(engine::Fields& f) { f.add<&ItemStageMap::Spots>(this); }
