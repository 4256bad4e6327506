// The card of one kind of tree: covered until the player has it, else its level, what it does, and how many cards the
// next level still needs. A tap opens the tree's popup.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"

class ItemTreeCard : public engine::Component {
public:
  engine::Ref<engine::Image> TreeImg, TreeBgImg;
  engine::Ref<engine::Text> TreeNameText, BuffValueText, LevelText, TreeCardCountText;
  engine::Ref<engine::Slider> LevelSlider;
  engine::Ref<engine::Object> LockObj;
  engine::Ref<engine::Object> Img_Upgrade;  // there are enough cards
  engine::Ref<engine::Object> Reddot;       // and enough build coins

  void Set(int treeIdx);
  void OnClickTreeCard();

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void TreeSetInfo();
  int TreeIdx = 0;
  engine::Subscriptions disposables;
};
