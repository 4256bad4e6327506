// The guest of the month at his table: the player feeds him snacks, he tells what he thinks of the sawmill and has a
// gift for each level.
#pragma once
#include "engine/Property.hpp"
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/pages/ItemEventOnetime.hpp"
#include "ui/popups/PageBases.hpp"
#include "ui/widgets/Rows.hpp"

class ButtonPressed;

class PageEventOnetime : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageEventOnetime"};

  engine::Ref<engine::Image> bgRoot, woodImg, PillarImg, HeadImg, FrontImg, charParent;
  engine::Ref<engine::Text> titleText, timeText, catScriptText, levelText, expText, feedText;
  engine::Ref<engine::Button> infoBtn;
  engine::Ref<engine::Animator> treeAnim;
  std::vector<engine::Ref<engine::Image>> treeCutObjList;  // what he has eaten
  engine::Ref<ItemEventOnetime> itemList;                  // the first of them
  engine::Ref<engine::Slider> expSlider;
  engine::Ref<ButtonPressed> feedBtn;
  engine::Ref<engine::Object> levelObj, maxLevelObj, feedImg;

  void RefreshItemList();
  void OnLevelupAniEvent();  // called by the motion of the tree

  void OnShowBefore() override;
  void OnShowAfter() override;
  void OnHideAfter() override;
  void RefreshText() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void LoadChar();
  void speak();
  void showLevel(int level);
  void OnChangeLv(int level);
  void OnChangePoint(int points);
  void OnChangeSavePoint(int points);
  void OnChangeRemainTime(int seconds);
  void OnClickFeed();
  engine::Routine celebrate(bool isLast);
  engine::Routine chew();

  engine::Subscriptions disposables;
  engine::Ref<OneTimeEventSaveData> userData;
  Rows<ItemEventOnetime> rows_;
  bool isPlayLvUpAni = false, isPlayFeedAni = false;
  int oldLevel = -1;
};
