// What one rank of the season pass pays: for show, and to be claimed.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "pass/LumberPassSystem.hpp"

class ItemArticleTotal;

// For show. A special reward has the larger of two articles.
class ItemLumberPassStaticReward : public engine::Component {
public:
  bool isPremiumPass = false;
  engine::Ref<engine::Object> contentsParents;  // hidden when the rank pays nothing
  engine::Ref<ItemArticleTotal> itemArticleTotal, specialItemArticleTotal;

  virtual void Set(const Quenfel::LumberPassData& passData);
  void fields(engine::Fields& f) override;

protected:
  ItemArticleTotal& article() const;

private:
  bool isSpecial = false;
};

// Shines while it can be claimed, and a tap does so.
class ItemLumberPassReward : public ItemLumberPassStaticReward {
public:
  engine::Ref<engine::Button> btn;
  engine::Ref<engine::Object> img_RewardDim, lockObj, checkObj, claimObj;

  void Set(const Quenfel::LumberPassData& passData) override;
  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void Refresh();
  int index = 0;  // its rank
  engine::Subscriptions disposables;
};

// A row of the track: the rank on a line, and its two rewards.
class ItemLumberPass : public engine::Component {
public:
  engine::Ref<ItemLumberPassReward> itemNomalReward, itemPremiumReward;
  engine::Ref<engine::Object> enableLine, disEnableLine;  // of ranks that are reached, and of the others
  std::vector<engine::Ref<engine::Text>> txt_count;       // on both
  engine::Ref<engine::Object> img_bottomLine;             // below the player's rank

  void Set(const Quenfel::LumberPassData& passData);
  void fields(engine::Fields& f) override;
  void disabled() override { disposables.clear(); }

private:
  engine::Subscriptions disposables;
};
