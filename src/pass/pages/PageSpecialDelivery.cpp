/*
 * Shows the player's delivery level and lets boxes be opened free, for gems or for an
 * advertisement. The page and its boxes work apart: the page redraws from the delivery record when
 * level or experience changes, while a box redraws from its table row and SpecialDeliverySystem.
 * The three buttons of a box all end in open(), which leaves the decision to the system and then
 * draws the result.
 */
#include "pass/pages/PageSpecialDelivery.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "pass/pages/PopupSpecialDeliveryInfo.hpp"
#include "pass/SpecialDeliveryData.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/GemPrice.hpp"

static KnownScreen<PageSpecialDelivery> known{"PageSpecialDelivery"};
static engine::Known<ItemSpecialDeliveryOpenBox> box{"ItemSpecialDeliveryOpenBox"};

// --- the level ---

void PageSpecialDelivery::fields(engine::Fields& f) {
  using Page = PageSpecialDelivery;
  FullScreenUI::fields(f);
  f.add<&Page::infoBtn, &Page::levelTxt, &Page::progressTxt, &Page::progressSlider, &Page::itemArticleTotal,
        &Page::Next>(this);
}
void PageSpecialDelivery::loaded() {
  FullScreenUI::loaded();
  infoBtn->onClick.add({this, &PageSpecialDelivery::OnClickInfoButton});
}
void PageSpecialDelivery::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  // Clearing first keeps a second show without a hide in between from subscribing twice.
  disposables.clear();
  deliveryRecord().DeliveryLevelProperty.onChange(disposables, [this](int) { showLevel(); });
  // Unlike onChange above, subscribe also calls showLevel at once, which fills the page as it
  // opens.
  deliveryRecord().DeliveryExperienceProperty.subscribe(disposables, [this](int) { showLevel(); });
}
void PageSpecialDelivery::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  disposables.clear();
}

void PageSpecialDelivery::showLevel() {
  // A level without a row in the table counts as the highest: both texts say so, the slider stands
  // at 1 of 1, and the reward and its arrow are hidden. With 5 experience and a box_count of 20
  // the text is 5/20.
  auto* row = Tables::GetTable<SpecialDeliveryLevel>().GetData(deliveryRecord().DeliveryLevel());
  levelTxt->setText(row ? localized("str_level", row->level) : localized("str_max"));
  progressTxt->setText(row ? formatText("{0}/{1}", deliveryRecord().DeliveryExperience(), row->box_count)
                           : localized("str_max"));
  progressSlider->set(row ? float(deliveryRecord().DeliveryExperience()) : 1, row ? float(row->box_count) : 1);
  itemArticleTotal->object.setActive(row);
  Next->setActive(row);
  if (row) itemArticleTotal->Set(row->reward_type, row->reward_idx, row->value, row->icon_image);
}

void PageSpecialDelivery::OnClickInfoButton() {
  GameRoot::UISystem().OpenUI<PopupSpecialDeliveryInfo>(
      {this, [](PopupSpecialDeliveryInfo& popup) { popup.Set(deliveryRecord().DeliveryLevel()); }});
}

// --- a box ---

void ItemSpecialDeliveryOpenBox::fields(engine::Fields& f) {
  using Box = ItemSpecialDeliveryOpenBox;
  f.add<&Box::Index, &Box::freeBtn, &Box::gemBtn, &Box::freeBtnText, &Box::gemBtnText, &Box::adsBtn, &Box::lid>(this);
}
void ItemSpecialDeliveryOpenBox::loaded() {
  freeBtn->onClick.add({this, &ItemSpecialDeliveryOpenBox::open});
  explainRefusal(*freeBtn, [] { return localized("str_ads_not_yet"); });
  gemBtn->onClick.add({this, &ItemSpecialDeliveryOpenBox::open});
  adsBtn->Init({this, &ItemSpecialDeliveryOpenBox::open}, QfMaxProp::AdRewardType::SpecialDeliveryBoxOpen);
}
void ItemSpecialDeliveryOpenBox::enabled() {
  // The box is redrawn whenever the time left changes, so the countdown moves and the lid returns
  // once canOpen allows it.
  GameRoot::SpecialDeliverySystem().SpecialDeliveryResetRemindTime.subscribe(disposables, [this](int) { Set(); });
  GameRoot::ShopSystem().NoAds.onChange(disposables, [this](bool) { Set(); });
}

// An open box shows the free button whatever its price type, because that button carries the
// countdown. A Gem box, for instance, shows gemBtn while closed; once open, that gives way to a
// freeBtn that can't be pressed and tells the time left.
void ItemSpecialDeliveryOpenBox::Set() {
  enum PriceType { AD = -1, Free, Gem };
  auto& row = *Tables::GetTable<SpecialDeliveryBox>().GetData(Index);
  auto& system = GameRoot::SpecialDeliverySystem();
  bool isClosed = system.canOpen(Index);
  lid->setActive(isClosed);
  freeBtn->object.setActive(!isClosed || row.price_type == Free);
  freeBtn->setInteractable(isClosed);
  freeBtnText->setText(isClosed ? localized("str_get_free")
                                : ProjectUtility::GetTimeStringFormattingShort(system.SpecialDeliveryResetRemindTime));
  gemBtn->object.setActive(isClosed && row.price_type == Gem);
  gemBtnText->Set(float(row.box_cost));
  adsBtn->object.setActive(isClosed && row.price_type == AD);
  adsBtn->NoAdsCheck();
  adsBtn->SetAdsText(GameRoot::ShopSystem().NoAds ? localized("str_no_ads_button") : "1/1");
}

void ItemSpecialDeliveryOpenBox::open() {
  auto& system = GameRoot::SpecialDeliverySystem();
  // Read before OpenBox, whose success may change the answer. A refusal is taken for a lack of
  // gems only if the box could be opened; otherwise the tap just redraws it.
  bool isClosed = system.canOpen(Index);
  if (!system.OpenBox(Index) && isClosed)
    ProjectUtility::InsufficientGem(Tables::GetTable<SpecialDeliveryBox>().GetData(Index)->box_cost);
  Set();
}
