/*
 * Fills a one-button message popup and runs the caller's callback when the button is clicked. The
 * longer Show builds on the shorter one and adds a reward card. Both store the callback and the
 * hiding rule for OnClickYes, so each call replaces the whole content of the popup. A console
 * command opens a sample with a reward.
 */
#include "ui/popups/PopupMessage.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/Icons.hpp"

static KnownScreen<PopupMessage> known{"PopupMessage"};

void PopupMessage::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMessage::textTitle, &PopupMessage::textMessage, &PopupMessage::textYesBtn, &PopupMessage::YesBtn,
        &PopupMessage::itemCard, &PopupMessage::itemImage, &PopupMessage::itemCount, &PopupMessage::OnClickYes>(this);
}

void PopupMessage::Show(const std::string& title, const std::string& message, engine::Callback<> onYes,
                        const std::string& yes_str_key, bool clickHide) {
  textTitle->setText(title);
  textMessage->setText(message);
  textYesBtn->setText(localized(yes_str_key));
  OnYes = std::move(onYes);
  YesBtn->costs = bool(OnYes);  // it was a question
  ClickHide = clickHide;
  // An earlier message may have left the card on, so a plain message has to turn it off.
  itemCard->setActive(false);
}

void PopupMessage::Show(const std::string& title, const std::string& message, int rewardType, int rewardIdx,
                        const BigInteger& rewardValue, engine::Callback<> onYes, const std::string& yes_str_key,
                        bool clickHide) {
  Show(title, message, std::move(onYes), yes_str_key, clickHide);
  // Must follow the shorter Show, which has just hidden the card.
  itemCard->setActive(true);
  itemImage->setSprite(ProjectUtility::GetRewardIconImg(rewardType, rewardIdx));
  itemCount->setText(QfUtility::CalculateMoneyToString(rewardValue));
}

void PopupMessage::OnClickYes() {
  auto yes = OnYes;  // it may open this popup again with another message
  // Hiding comes before the callback; the other way round it would close a message the callback
  // had just put here.
  if (ClickHide) Hide();
  yes();
}

static engine::Command message{"message", "TITLE_KEY TEXT_KEY", [](const engine::Words& words) {
                                 // Both texts are looked up now and copied into the lambda, so it
                                 // doesn't need `words` when the popup opens.
                                 std::string title = localized(words.text(0)), text = localized(words.text(1));
                                 auto& ui = GameRoot::UISystem();
                                 // Picks the longer Show, with 50 Cash as the sample reward and no
                                 // callback.
                                 ui.OpenUI<PopupMessage>({&ui, [title, text](PopupMessage& popup) {
                                                            popup.Show(title, text, Config::RewardType::Currency,
                                                                       Config::CurrencyID::Cash, 50);
                                                          }});
                               }};
