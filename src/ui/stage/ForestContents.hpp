// The forests of a stage: what grows in those that the player owns, and the price of the next one.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"

#include <vector>

class PurchaseButton;

// In the event each forest has the theme's three kinds of trees to choose from. A tap plants the kind at once.
class SeasonalSelectTreeComponent : public engine::Component {
public:
  std::vector<engine::Ref<engine::Toggle>> toggles;
  std::vector<engine::Ref<engine::Image>> TreeImg;  // one on each

  void Set(int forestIdx);
  void ChangeTab(int tab);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int ForestIdx = 0;
};

class ForestComponent : public engine::Component {
public:
  enum class state { None, Open, PurChase, Lock };

  engine::Ref<engine::Text> ForestNameText, SelectTreeNameText, NeedTreeText;
  engine::Ref<engine::Text> CompleteGrowthTreeCountText, GrowthTreeText, GrowthTimeCountText;
  engine::Ref<engine::Image> ForestSelectImg;   // by the kind of its trees; grey until it is bought
  engine::Ref<engine::Object> SeletctTreeObj;   // what is said of a forest that was bought
  engine::Ref<engine::Object> NeedTreeTextObj;  // and of one that another has to come before
  engine::Ref<PurchaseButton> PurChaseBtn;
  engine::Ref<engine::Button> TreeSelectBtn;               // what it plants, in the main sawmill
  engine::Ref<SeasonalSelectTreeComponent> SeasonalTrees;  // and in the event
  engine::Callback<> PurChaseAction;
  state CurState = state::None;

  void Set(int forestIdx, engine::Callback<> purchaseAction);
  void SetForestImg(int treeIdx);
  void SetInfo();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposable.clear(); }

private:
  void OnclickSelectTree();

  int ForestIdx = 0;
  engine::Subscriptions disposable;
};

class ForestContents : public engine::Component, public ILocalizeRefresh {
public:
  std::vector<engine::Ref<ForestComponent>> ForestComponentList;  // at least as many as there are forests

  void Init();
  void RefreshText() override { Init(); }

  void fields(engine::Fields& f) override;
  void enabled() override;
  void disabled() override;
};
