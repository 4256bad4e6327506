// The season pass: a track of rewards (PassTrack.hpp), and the missions that earn its stars (PassMissions.hpp). The bar
// above both says how far the player has come.
#pragma once
#include "engine/Property.hpp"
#include "engine/Routine.hpp"
#include "ui/popups/PageBases.hpp"

class InfoComponent;
class TabSet;

class PageLumberPass : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageLumberPass"};
  enum ToggleTab { LumberPass, LumberMission };

  engine::Ref<TabSet> Tabs;
  engine::Ref<engine::Object> rankUpObj;  // a banner that tells the rank for a moment
  engine::Ref<engine::Text> txt_RankUp;
  engine::Ref<engine::Button> tooltipBnt;
  engine::Ref<InfoComponent> tooltip;  // how the pass works

  // `place_log` says where the premium pass was asked for.
  static void offerPremium(int place_log);

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void tellRank();
  engine::Routine Co_PlayRankupEffect();

  engine::Subscriptions disposables;
  bool isTelling_ = false;
};

// Rank and stars, and what brings the player on faster.
class LumberRankBar : public engine::Component {
public:
  engine::Ref<engine::Text> txt_Rank, txt_LumberStarCount;
  engine::Ref<engine::Slider> rankProgerssSlider;
  engine::Ref<engine::Button> btn_purchaseLumberStar, btn_GetPremiumLumber;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  void SetToRankUI();
  engine::Subscriptions disposables;
};
