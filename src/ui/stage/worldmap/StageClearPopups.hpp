// About a sawmill that is done: the list of sawmills leads to the next one by itself.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/stage/worldmap/ItemStageChapter.hpp"

class ItemRenovateMenu : public engine::Component {
public:
  engine::Ref<engine::Image> menu, clinic;
  engine::Ref<engine::Object> newObj;

  void Set(const std::string& menuKey, const std::string& clinicKey, bool newMenu);
  void fields(engine::Fields& f) override;
};

// It leads to the world map.
class PopupRenovate : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupRenovate"};

  engine::Ref<engine::Button> NextButton;

  void OnClickMap();
  void fields(engine::Fields& f) override;
  void loaded() override;
};

class PopupClearToast : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupClearToast"};
};

// An older kind of map, by regions: it passes on which sawmill was touched.
class ItemStageSpot : public engine::Component {
public:
  engine::Ref<engine::Button> stageBtn;
  engine::Callback<int, engine::Object&> OnClick;
  int stage = 0;
  bool isLock = false;

  void SetStage(int idx);
  void OnClickStage();
  void fields(engine::Fields& f) override;
  void loaded() override;
};
class ItemStageMap : public engine::Component {
public:
  std::vector<engine::Ref<ItemStageSpot>> Spots;
  engine::Callback<int, engine::Object&> OnClickStage;

  void OnClickStageSpot(int stage, engine::Object& pos) { OnClickStage(stage, pos); }
  void fields(engine::Fields& f) override;
};
