#include "ui/rewards/ItemInfo.hpp"

#include "engine/Fields.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Input.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<ItemInfo> known{"ItemInfo"};

void ItemInfo::fields(engine::Fields& f) {
  f.add<&ItemInfo::Bubble, &ItemInfo::Title, &ItemInfo::Line0, &ItemInfo::Line1, &ItemInfo::showTime,
        &ItemInfo::imgCardIcon, &ItemInfo::OnClickInfo>(this);
}
void ItemInfo::loaded() { Bubble->setActive(false); }

namespace {
struct Words {
  const char* title = "";
  const char* line0 = "";
  const char* line1 = "";
};
}  // namespace

static Words ofCurrency(int currency) {
  switch (currency) {
    case Config::CurrencyID::Money:
      return {"str_gold"};
    case Config::CurrencyID::Cash:
      return {"str_shop_diamond"};
    case Config::CurrencyID::Material:
      return {"str_shop_bizpoint"};
    case Config::CurrencyID::Nail:
      return {"str_pass_reward_nail_pack"};
    case Config::CurrencyID::Paint:
      return {"str_pass_reward_paint_bucket"};
    case Config::CurrencyID::BuildCoin:
      return {"str_name_buildCoin"};
    case Config::CurrencyID::AdsTicket:
      return {"str_shop_ad_ticket"};
    case Config::CurrencyID::LumberStar:
      return {"str_lumber_star"};
    case Config::CurrencyID::MiniGameTicket:
      return {"str_shop_minigame_title"};
    case Config::CurrencyID::VillageCoin:
      return {"str_name_villageCoin"};
    default:
      return {};
  }
}
static Words ofBox(int box) {
  switch (box) {
    case Config::ItemId::FreeBox:
      return {"str_pass_reward_free_box_title", "str_pass_reward_free_box_desc_1", "str_pass_reward_box_desc_2"};
    case Config::ItemId::PremiumBox:
      return {"str_pass_reward_premium_box_title", "str_pass_reward_premium_box_desc_1", "str_pass_reward_box_desc_2"};
    case Config::ItemId::FishBox:
      return {"str_pass_reward_fish_box_title", "str_pass_reward_fish_box_desc_1", "str_pass_reward_box_desc_2"};
    case Config::ItemId::RareWoodBox:
      return {"str_pass_reward_wood_box_title", "str_pass_reward_wood_box_desc_1"};
    case Config::ItemId::EpicWoodBox:
      return {"str_pass_reward_wood_epicbox_title", "str_pass_reward_wood_epicbox_desc_1"};
    case Config::ItemId::WorkspaceBox:
      return {"str_pass_reward_workshop_box_title", "str_pass_reward_workshop_box_desc_1",
              "str_pass_reward_box_desc_2"};
    case Config::ItemId::LegendBox:
      return {"str_legend_box_title", "str_legend_box_desc_1", "str_legend_box_desc_2"};
    case Config::ItemId::VillageManagerBox:
      return {"str_shop_manager_box_05", "str_village_box_desc_1"};
    default:
      return {};
  }
}
static Words ofCard(int card) {
  switch (card) {
    case Config::CardIdx::RareCard:
      return {"str_pass_reward_rare_card"};
    case Config::CardIdx::EpicCard:
      return {"str_pass_reward_epic_card"};
    case Config::CardIdx::LegendCard:
      return {"str_pass_reward_legend_card"};
    default:
      return {};
  }
}
static Words wordsOf(int type, int idx) {
  switch (type) {
    case Config::RewardType::Currency:
      return ofCurrency(idx);
    case Config::RewardType::Box:
      return ofBox(idx);
    case Config::RewardType::Card:
      return ofCard(idx);
    case Config::RewardType::TimeTrevel:
      return {"str_shop_time_trevel_title"};
    default:
      return {};
  }
}

static std::string titleOf(int type, int idx) {
  switch (type) {
    case Config::RewardType::TreeCard: {
      auto* tree = Tables::GetTable<TreeTimeColor>().GetData({0, idx});
      return tree ? tree->name : "";
    }
    case Config::RewardType::WorkerSkin: {
      auto* skin = Tables::GetTable<VillageCloth>().GetData(idx);
      return skin ? skin->name : "";
    }
    default: {
      auto* package = Tables::GetTable<Quenfel::PackageData>().GetData(ProjectUtility::packageOf(type, idx));
      return package ? package->name : wordsOf(type, idx).title;
    }
  }
}

static int bestCardOf(int box) {
  using Box = Config::ItemId;
  if (box == Box::LegendBox) return 3;
  return box == Box::FishBox || box == Box::EpicWoodBox ? 2 : 1;
}

static void write(engine::Text& text, const std::string& key) {
  text.object.setActive(!key.empty());
  text.setText(key.empty() ? "" : localized(key));
}

void ItemInfo::Init(int _rewardType, int _productId) {
  rewardType = _rewardType;
  productId = _productId;
  Words words = wordsOf(rewardType, productId);
  write(*Title, titleOf(rewardType, productId));
  write(*Line0, words.line0);
  write(*Line1, words.line1);
  bool isBox = rewardType == Config::RewardType::Box;
  imgCardIcon->object.setActive(isBox);
  if (isBox) imgCardIcon->setSprite(Config::GetGradeCardImg(bestCardOf(productId)));
  Bubble->setActive(false);
}

void ItemInfo::say(const std::string& text) {
  Init(0, 0);
  Title->object.setActive(true);
  Title->setText(text);
}

void ItemInfo::OnClickInfo() {
  if (rewardType == Config::RewardType::Manager) return ManagerPopup::open(productId, {}, {.canTrain = false});
  if (Title->text().empty() || hasClosed_) return;
  Bubble->setActive(true);
  shownFor_ = 0;
}

void ItemInfo::update(float seconds) {
  bool isTouched = engine::Input::current().pressed();
  if (isTouched) hasClosed_ = Bubble->activeSelf();
  if (!Bubble->activeSelf()) return;
  shownFor_ += seconds;
  if (shownFor_ > showTime || isTouched) Bubble->setActive(false);
}
