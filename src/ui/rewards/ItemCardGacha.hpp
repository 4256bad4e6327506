// The short face of one card, or of whatever else a card box holds: its picture in the colour of its grade, and where
// there is room its name, how many there are, and whether the player had none of it before.
//
//   CardFace Prize                                            # of the kit
//
//   Prize->Set({Config::RewardType::Manager, 12, 3}, isNew);
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/motion/Sequence.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/ConfigTypes.hpp"

#include <string>

class ItemCardGacha : public engine::Component {
public:
  engine::Ref<engine::Image> InfoImg, BgImg;
  engine::Maybe<engine::Text> NameText, CountText;
  engine::Maybe<engine::Object> newObj;
  engine::Maybe<engine::Object> Img_Upgrade, Reddot;  // a tree has the cards for its next level; that can be paid, too

  void Set(const ConfigTypes::RewardItemData& reward, bool isNew = false);
  void SetManager(int managerIdx, const BigInteger& amount, bool isNewManager = false);
  void SetTree(int treeIdx, const BigInteger& amount, bool isNewTree = false);
  void SetWorkerSkin(int skinIdx, bool isNewSkin = false);
  void SetItem(int type, int idx, const BigInteger& amount);  // anything that is no card

  // From a place of the world to its own.
  void SetFly(engine::Vec2 start, float duration);
  void SkipFly();
  // The sign over the card of a manager who has nothing more to learn.
  engine::Maybe<engine::Object> materialObj;
  void StartExchange();
  void SkipExchange();

  void fields(engine::Fields& f) override;

private:
  struct Face {
    std::string picture, name, count;
    int grade = 0;  // 0: none
    bool isNew = false;
  };
  void showFace(const Face& face);
  engine::Ref<engine::Sequence> flyTween, fadeTween;
};
