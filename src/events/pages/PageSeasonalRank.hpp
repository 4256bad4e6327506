// The whole ranking of the event that is played: its brackets, and who stands in each of them.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "ui/popups/PageBases.hpp"

#include <string>
#include <vector>

class RecycleScrollRect;
namespace Quenfel {
struct SeasonalRankData;
}

// The player's own row.
class ItemRankMyRank : public engine::Component {
public:
  engine::Ref<engine::Text> nameText, rankText, moneyText;

  void Set();
  void fields(engine::Fields& f) override;
};

class PageSeasonalRank : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageSeasonalRank"};

  // A sawmill as it stood when the page was opened, or the head of a bracket.
  struct RankItemData {
    const Quenfel::SeasonalRankData* headerData = nullptr;
    int rank = -1;
    std::string name = {}, money = {};
    bool isUserRank = false;
  };

  engine::Ref<engine::Button> rewardListBtn;
  engine::Ref<RecycleScrollRect> scroll;
  engine::Ref<engine::Object> RankItem;  // the slot to copy
  engine::Ref<ItemRankMyRank> myRank;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void MakeList();
  std::vector<RankItemData> rankItemList;
};

class ItemRankContent : public engine::Component {
public:
  engine::Ref<engine::Object> headerObj, contentObj, myRankObj;
  engine::Ref<engine::Object> moneyCutObj;  // what the bracket takes
  engine::Ref<engine::Text> titleText, moneyCutText, rankText, nameText, moneyText;
  engine::Ref<engine::Image> rankIconImg;

  void Set(const PageSeasonalRank::RankItemData& item);
  void fields(engine::Fields& f) override;

private:
  void SetHeader(const Quenfel::SeasonalRankData& band);
};
