// Hands over the manager who comes with the game without ads to a player who has no card of his yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"
#include "ui/rewards/ItemArticle.hpp"

class PopupRemoveAdditionReward : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupRemoveAdditionReward"};

  engine::Ref<ItemArticleTotal> item;

  static bool isDue();
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
