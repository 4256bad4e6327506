// What each rank brings. The player's own is marked.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <vector>

class ItemArticleTotal;
class ItemRankMyRank;
namespace Quenfel {
struct SeasonalRankRewardData;
}

class ItemRankRewardInfo : public engine::Component {
public:
  engine::Maybe<engine::Text> headerText;
  std::vector<engine::Ref<ItemArticleTotal>> prizes;
  engine::Ref<engine::Object> disableObj, enableObj;

  bool Set(const Quenfel::SeasonalRankRewardData& row);  // whether it is the player's
  void SetLastEanble(bool enable);

  void fields(engine::Fields& f) override;
};

class PopupSeasonalRankInfo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSeasonalRankInfo"};

  std::vector<engine::Ref<ItemRankRewardInfo>> itemList;
  engine::Ref<ItemRankRewardInfo> lastItem;  // for all other ranks
  engine::Ref<ItemRankMyRank> myRank;
  engine::Ref<engine::Object> noRewardObj;  // nothing comes to those who reached no milestone

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
