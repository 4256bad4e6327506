/*
 * Fills and times the bubble that explains a reward. Init writes the texts and closes the bubble,
 * OnClickInfo opens it, and update closes it after showTime or at a touch. The touch and the click
 * share hasClosed_, so that a tap which closes the bubble doesn't open it again.
 */
#include "ui/rewards/ItemInfo.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/RewardLook.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "managers/pages/ManagerPopup.hpp"

static engine::Known<ItemInfo> known{"ItemInfo"};

void ItemInfo::fields(engine::Fields& f) {
  f.add<&ItemInfo::Bubble, &ItemInfo::Title, &ItemInfo::Line0, &ItemInfo::Line1, &ItemInfo::showTime,
        &ItemInfo::imgCardIcon, &ItemInfo::OnClickInfo>(this);
}
void ItemInfo::loaded() { Bubble->setActive(false); }

// What a box holds besides its cards.
static std::string extrasOf(int box) {
  switch (box) {
    case Config::ItemId::RareWoodBox:
    case Config::ItemId::EpicWoodBox:
    case Config::ItemId::VillageManagerBox:
      return "";
    case Config::ItemId::LegendBox:
      return "str_legend_box_desc_2";
    default:
      return "str_pass_reward_box_desc_2";
  }
}

// The grade for the card picture: 3 for the legend box, 1 for the free and rare wood boxes, 2 for
// the other boxes.
static int bestCardOf(int box) {
  using Box = Config::ItemId;
  if (box == Box::LegendBox) return 3;
  return box == Box::FreeBox || box == Box::RareWoodBox ? 1 : 2;
}

// An empty key hides the text's object as well as clearing it.
static void write(engine::Text& text, const std::string& key) {
  text.object.setActive(!key.empty());
  text.setText(key.empty() ? "" : localized(key));
}

void ItemInfo::Init(int _rewardType, int _productId) {
  rewardType = _rewardType;
  productId = _productId;
  bool isBox = rewardType == Config::RewardType::Box;
  // Stays null for other rewards and for a box without a row; then both lines and the card picture
  // are hidden.
  auto* box = isBox ? Tables::GetTable<Quenfel::ItemData>().GetData(productId) : nullptr;
  write(*Title, rewardLook(*Tables::Instance(), rewardType, productId).name);
  write(*Line0, box ? box->des1 : "");
  write(*Line1, box ? extrasOf(productId) : "");
  imgCardIcon->object.setActive(box);
  if (box) imgCardIcon->setSprite(Config::GetGradeCardImg(bestCardOf(productId)));
  Bubble->setActive(false);
}

void ItemInfo::say(const std::string& text) {
  // Clears lines and picture of an earlier reward. It may also hide the title, hence the switching
  // on below; the text is shown as given, not looked up as a key.
  Init(0, 0);
  Title->object.setActive(true);
  Title->setText(text);
}

void ItemInfo::OnClickInfo() {
  if (rewardType == Config::RewardType::Manager) return ManagerPopup::open(productId, {}, {.canTrain = false});
  // An empty title means there is nothing to say.
  if (Title->text().empty() || hasClosed_) return;
  Bubble->setActive(true);
  shownFor_ = 0;
}

void ItemInfo::update(float seconds) {
  bool isTouched = engine::Input::current().pressed();
  // Must be read before the bubble is closed below, or it would always be false. It keeps its
  // value until the next touch.
  if (isTouched) hasClosed_ = Bubble->activeSelf();
  if (!Bubble->activeSelf()) return;
  shownFor_ += seconds;
  if (shownFor_ > showTime || isTouched) Bubble->setActive(false);
}
