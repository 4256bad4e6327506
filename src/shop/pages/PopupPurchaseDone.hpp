// Thanks for a purchase and shows what it brought. All of it is the player's already.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/Rows.hpp"

class PopupPurchaseDone : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPurchaseDone"};

  engine::Ref<engine::Text> RewddInfoText;
  engine::Ref<ItemArticleTotal> itemList;    // the first of them
  engine::Ref<engine::Object> luckyWoodObj;  // what that offer does, instead of the goods

  static void show(int packageIdx);
  static void showStarterPack(int part);

  void Set(int packageIdx);
  void SetToPackageForm(int part);                                                  // of the starter pack
  void SetToSeasonalReward(const std::vector<Config::RewardItemData>& rewardList);  // at the end of an event

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void fill(const std::vector<Config::RewardItemData>& rewards);
  Rows<ItemArticleTotal> cells_;
};
