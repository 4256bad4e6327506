/*
 * Turns a reward into a Face and shows it. Set picks the method for the reward's type, that method
 * reads its table, and showFace writes the result into the parts this cell has. The flight and the
 * exchange sign are separate motions, each kept as a tween so that it can be completed early.
 */
#include "ui/rewards/ItemCardGacha.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "production/TreeSystem.hpp"
#include "ui/widgets/Icons.hpp"

using Type = Config::RewardType;

static engine::Known<ItemCardGacha> known{"ItemCardGacha"};

void ItemCardGacha::fields(engine::Fields& f) {
  using Card = ItemCardGacha;
  f.add<&Card::InfoImg, &Card::BgImg, &Card::NameText, &Card::CountText, &Card::newObj, &Card::Img_Upgrade,
        &Card::Reddot, &Card::materialObj>(this);
}

// Starts each face afresh: the upgrade mark and the red dot go off here, so whoever wants them
// must switch them on afterwards, as SetTree does. Grade 0 gives the plain background.
void ItemCardGacha::showFace(const Face& face) {
  static constexpr engine::Colour plain = engine::Colour::rgb(0xF5E4C3);
  InfoImg->setSprite(face.picture);
  BgImg->colour = face.grade ? Config::Instance()->GetGradeColor(face.grade) : plain;
  if (NameText) NameText->setText(face.name);
  if (CountText) CountText->setText(face.count);
  if (newObj) newObj->setActive(face.isNew);
  if (Img_Upgrade) Img_Upgrade->setActive(false);
  if (Reddot) Reddot->setActive(false);
}

void ItemCardGacha::Set(const Config::RewardItemData& reward, bool isNew) {
  switch (reward.rewardType) {
    case Type::Manager:
    case Type::Card:
      return SetManager(reward.rewardIdx, reward.rewardValue, isNew);
    case Type::TreeCard:
      return SetTree(reward.rewardIdx, reward.rewardValue, isNew);
    case Type::WorkerSkin:
      // A skin has no count to show, so the reward's value is dropped. The default case below
      // likewise drops isNew.
      return SetWorkerSkin(reward.rewardIdx, isNew);
    default:
      return SetItem(reward.rewardType, reward.rewardIdx, reward.rewardValue);
  }
}

void ItemCardGacha::SetManager(int managerIdx, const BigInteger& amount, bool isNewManager) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(managerIdx);
  // An index without a row leaves the previous face standing; the tree and skin methods do the
  // same.
  if (!card) return;
  showFace({ProjectUtility::managerPortrait(managerIdx), localized(card->name), formatText("x{0}", amount), card->grade,
            isNewManager});
}
void ItemCardGacha::SetTree(int treeIdx, const BigInteger& amount, bool isNewTree) {
  auto* tree = Tables::GetTable<TreeTimeColor>().GetData({0, treeIdx});
  if (!tree) return;
  showFace({Config::GetDynamicImg(tree->tree_image), localized(tree->name), formatText("x{0}", amount), tree->grade,
            isNewTree});
  // A new tree gets neither mark. For one already owned, the upgrade mark needs an offer without
  // obstacle, while the red dot needs one that can be bought now.
  if (isNewTree) return;
  const Offer level = TreeSystem::OfferLevel(treeIdx);
  if (Img_Upgrade) Img_Upgrade->setActive(level.isThere() && level.obstacle.empty());
  if (Reddot) Reddot->setActive(level.canBuy());
}
void ItemCardGacha::SetWorkerSkin(int skinIdx, bool isNewSkin) {
  auto* skin = Tables::GetTable<VillageCloth>().GetData(skinIdx);
  if (!skin) return;
  showFace({Config::GetUIAvatarImage(skin->image), localized(skin->name), "", Config::ManagerGrade::Legend, isNewSkin});
}
void ItemCardGacha::SetItem(int type, int idx, const BigInteger& amount) {
  bool isMoney = type == Type::Currency && idx == Config::CurrencyID::Money;
  // The grade and isNew are left at their defaults, which gives the plain background and no new
  // sign.
  showFace({ProjectUtility::GetRewardIconImg(type, idx), ProjectUtility::GetRewardString(type, idx),
            isMoney ? "x" + QfUtility::CalculateMoneyToShortString(amount) : formatText("x{0}", amount)});
}

// --- motions ---

void ItemCardGacha::SetFly(engine::Vec2 start, float duration) {
  // Finishes an earlier flight first, so that the way is measured from the card's resting place
  // and not from somewhere in between.
  SkipFly();
  auto& parent = object.parent()->place;
  // Both points are taken into the parent's space, since the offset counts there. The offset is
  // set at once, so the card already stands at the start before the tween's first step. With
  // InQuad, half the duration leaves 0.75 of the way: an offset of 200 has shrunk to 150.
  engine::Vec2 way = parent.toLocal(start) - parent.toLocal(object.place.worldPosition());
  object.place.setOffset(way);
  auto go = [this, way](float left) { object.place.setOffset(way * left); };
  flyTween = &engine::sequence(*this).value(1, 0, duration, {this, go}, engine::Ease::InQuad);
}
void ItemCardGacha::SkipFly() {
  if (flyTween) flyTween->complete();
}

void ItemCardGacha::StartExchange() {
  if (!materialObj) return;
  materialObj->setActive(true);
  // Invisible but active during the wait, then faded in: the sign stands in full after 0.2 + 0.3 =
  // 0.5 seconds.
  materialObj->alpha = 0;
  fadeTween = &engine::sequence(*this).wait(0.2f).fade(*materialObj, 1, 0.3f);
}
void ItemCardGacha::SkipExchange() {
  if (fadeTween) fadeTween->complete();
}
