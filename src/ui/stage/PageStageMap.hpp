// The sawmills of the game, the first one at the bottom: those that are done, the one that is played, and what the next
// one costs and brings.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/common/PageBases.hpp"
#include "ui/common/Rows.hpp"

namespace Quenfel {
struct StageDataData;
}

class VehicleComponentManagerCard;

class StageMapItem : public engine::Component {
public:
  engine::Ref<engine::Text> TXT_Title, DescText, TXT_Multiple, TXT_FirstValue, TXT_SecondValue;
  engine::Ref<engine::Image> IMG_StageBase;
  engine::Ref<engine::Object> infoParents, IMG_ClearCheckIcon, SPR_Hide, costParents;
  std::vector<engine::Ref<engine::Image>> IMG_RewardList;  // what the stage unlocks; of a hidden one only the shapes
  engine::Ref<VehicleComponentManagerCard> ManagerCard;    // and who comes with it
  engine::Ref<engine::Image> HideManagerCard;              // his shape
  engine::Ref<engine::Text> TXT_JellyTutorial;             // where build coins come from, while this is the next stage
  engine::Ref<engine::Animator> RoadAnim;                  // of the road from the stage before
  engine::Ref<engine::Button> BTN_Reward;

  void Refresh_Contents(int stage);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showStage(const Quenfel::StageDataData& row);
  void showHidden(const char* titleKey, const Quenfel::StageDataData* row);
  void showUnlocks(const Quenfel::StageDataData& row, bool isHidden);
  void showHint(int stage);
  void showCosts(const Quenfel::StageDataData& row);
  void clearStage();
};

class PageStageMap : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageStageMap"};

  engine::Ref<engine::ScrollView> ScrollRect;
  engine::Ref<StageMapItem> StageComponentPrefab;

  void OnInit();
  void RefreshText() override { OnInit(); }

  void fields(engine::Fields& f) override;
  void loaded() override;
  void OnShowBefore() override;
  void OnHideAfter() override;

private:
  void showPayable();
  engine::Routine Set_Focus();
  Rows<StageMapItem> items_;
  engine::Subscriptions disposable;
};
