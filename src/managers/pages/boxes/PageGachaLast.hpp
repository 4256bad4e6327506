// A card box whose cards come out one with each tap; a manager whom the player did not have introduces himself. At the
// end a sign marks those who have nothing more to learn.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/common/ItemCardGacha.hpp"
#include "ui/common/RewardParts.hpp"
#include "ui/common/Rows.hpp"

#include <map>

class PageGachaLast : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageGachaLast"};
  enum class GachaState { Init, Show, WaitOpen, Open_Card, Card_Wait, Open_Grid, Grid_Wait, Open_MaxManager };

  engine::Ref<CardBoxComponent> CardBoxObj;
  engine::Ref<ItemCardGacha> cardItem;
  engine::Ref<ItemCardGacha> gridItemList;  // the first of those side by side
  engine::Ref<engine::Text> countText;      // how many are left
  engine::Ref<engine::Button> SkipBtn;      // the whole screen
  engine::Ref<engine::Button> ConfirmBtn;

  using UIBase::Show;
  void Show(int shopIdx, const std::map<int, int>& rewardData);  // managers, and how many cards of each
  void OnClickSkip();

  void OnShowAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Routine PlayRewardAnimation();
  engine::Routine PlayGrid();
  void eachMaxManager(void (ItemCardGacha::*does)());
  void OpenComplete();

  GachaState state = GachaState::Init;
  std::map<int, int> reward;
  bool clickNext = false;
  Rows<ItemCardGacha> grid_;
};

// Introduces one manager.
class PageDoctorNew : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageDoctorNew"};

  engine::Ref<engine::Image> charObj, bgImage;
  engine::Ref<engine::Text> doctorName, gradeText;

  void Init(int managerIdx);
  void SetGradeInfo(int grade);

  void fields(engine::Fields& f) override;
};
