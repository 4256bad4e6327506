/*
 * Shows the visitor on the stage and what he offers for an ad. The status of AdSupplySystem ties
 * the two classes together: while it is Show, the visitor can be seen and tapped, and the tap
 * opens the popup. The popup marks itself as open with ShowPopup, fetches the reward, and at its
 * end cancels a supply that wasn't taken.
 */
#include "shop/pages/PopupAdsSupply.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/QfUtility.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "shop/AdSupplySystem.hpp"
#include "ui/widgets/Icons.hpp"

static KnownScreen<PopupAdsSupply> known{"PopupAdsSupply"};
static engine::Known<AdSupplyVIP> visitor{"AdSupplyVIP"};

static AdSupplySystem& supply() { return GameRoot::AdSupplySystem(); }

void PopupAdsSupply::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupAdsSupply::CurrencyImg, &PopupAdsSupply::RewardText, &PopupAdsSupply::RewardBtn>(this);
}
void PopupAdsSupply::loaded() {
  UIBase::loaded();
  RewardBtn->onClick.add({this, &PopupAdsSupply::OnClickReward});
}

void PopupAdsSupply::OnShowBefore() {
  UIBase::OnShowBefore();
  supply().ShowPopup = true;
  supply().RefreshReward();
  // The reward is optional. Without one, the picture and the text keep what they had, and nothing
  // is read from it.
  if (!supply().AdSupplyReward) return;
  auto& reward = *supply().AdSupplyReward;
  CurrencyImg->setSprite(ProjectUtility::GetRewardIconImg(reward.rewardType, reward.rewardIdx));
  bool isMoney = reward.rewardIdx == Config::CurrencyID::Money;
  RewardText->setText("+" +
                      (isMoney ? QfUtility::CalculateMoneyToString(reward.rewardValue) : reward.rewardValue.text()));
}
void PopupAdsSupply::OnHideAfter() {
  UIBase::OnHideAfter();
  supply().ShowPopup = false;
  // Runs after every hiding, also the one that follows the reward. Only a status that is still
  // Show is cancelled; in another one there is nothing left to send away.
  if (supply().AdSupplyProperty == AdSupplySystem::Status::Show) supply().CancelSupply();
}

// The popup stays open until ShowAd calls back with the reward, and the effect plays from that
// reward, not from the one on display.
void PopupAdsSupply::OnClickReward() {
  supply().ShowAd({this, [this](const Config::RewardItemData& reward) {
                     ProjectUtility::PlayGoodsEffect(reward.rewardType, reward.rewardIdx, reward.rewardValue);
                     Hide();
                   }});
}

// --- on the stage ---

void AdSupplyVIP::fields(engine::Fields& f) { f.add<&AdSupplyVIP::CharacterObj, &AdSupplyVIP::OnClickVIP>(this); }
void AdSupplyVIP::loaded() {
  supply().AdSupplyProperty.subscribe(
      status_, [this](AdSupplySystem::Status now) { CharacterObj->setActive(now == AdSupplySystem::Status::Show); });
}
void AdSupplyVIP::OnClickVIP() {
  if (supply().AdSupplyProperty == AdSupplySystem::Status::Show) GameRoot::UISystem().OpenUI<PopupAdsSupply>();
}
