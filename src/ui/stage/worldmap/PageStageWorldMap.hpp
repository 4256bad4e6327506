// The map of all sawmills, one part of it at a time. The player looks around; or the truck drives to the next sawmill,
// and the screen fades to white: `do worldmap clear` plays that.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/motion/Sequence.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "ui/stage/worldmap/ItemStageChapter.hpp"

class PageStageWorldMap : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageStageWorldMap"};

  engine::Ref<engine::Object> Map, EnterUI;  // what zooms; the bubble beside a spot
  engine::Ref<engine::Image> FadeWhite;
  engine::Ref<engine::ScrollView> Scroll;
  engine::Ref<engine::Button> EnterBtn, BackGroundBtn, PrevBtn;
  int targetStage = -1;  // whose bubble is shown

  void SetClearMode(bool value);  // for the drive: nothing else can be done
  void StartClearEffect();        // drives, then begins the next sawmill
  ItemStageChapter* chapter() const { return CurChapter.get(); }

  void OnClickEmpty();
  void OnClickPrevChapter();
  void OnClickStageSpot(int stage, engine::Object& pos);

  void OnShowBefore() override;
  void Hide() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void LoadChapterItem(int chapter, engine::Callback<> loadComp = {});
  void SetFocus();
  engine::Routine driveOn();
  void showDrive(float zoom, float share);

  engine::Ref<ItemStageChapter> CurChapter;
  bool isClear = false;
};

// Covers the screen.
class PageWhite : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageWhite"};
};
