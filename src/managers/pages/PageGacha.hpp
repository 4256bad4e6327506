// A card box on the screen: it is opened with a tap, the cards come out one after the other, then all lie side by side.
// The player has had them since before the page came up.
#pragma once
#include "engine/Routine.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"
#include "managers/CardBoxReward.hpp"
#include "ui/rewards/ItemCardGacha.hpp"
#include "ui/rewards/RewardParts.hpp"
#include "ui/widgets/Rows.hpp"

class PageGacha : public UIBase {
public:
  static constexpr UIPath path{"UI/Page/PageGacha"};
  enum class GachaState { Init, Show, WaitOpen, Opening, Result };

  engine::Ref<CardBoxComponent> Box;
  engine::Ref<ItemCardGacha> cardItem;      // what comes out now
  engine::Ref<ItemCardGacha> gridItemList;  // the first of those side by side
  engine::Ref<engine::Button> OpenBtn, SkipBtn, ConfirmBtn;
  engine::Ref<engine::Object> Lid;  // a tap on the box opens it, too

  using UIBase::Show;
  void Show(const OpenedBox& box);
  void OnClickOpen();
  void OnClickSkip();

  void OnShowAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Routine PlayRewardAnimation();
  void showWaysToOpen(bool on);
  void showResult();

  GachaState state = GachaState::Init;
  OpenedBox box_;
  Rows<ItemCardGacha> grid_;
};
