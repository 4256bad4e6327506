// Hands over the manager who comes with the game without ads to a player who has no card of his yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/common/ItemArticle.hpp"

class PopupRemoveAdditionReward : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupRemoveAdditionReward"};

  engine::Ref<engine::Button> okBtn;
  engine::Ref<ItemArticleTotal> item;

  static bool isDue();
  static void showManager();  // he is on the stage by now
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;
};
