/*
 * Fills a two-button question and passes the answer to one of two callbacks. Show stores both
 * callbacks together with the hiding rule, and the click handlers read them later. askToConfirm is
 * the short form for a question with the standard title and buttons, where only the yes matters.
 */
#include "ui/popups/PopupMessageTwoButton.hpp"

#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"

static KnownScreen<PopupMessageTwoButton> known{"PopupMessageTwoButton"};

void PopupMessageTwoButton::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupMessageTwoButton::textTitle, &PopupMessageTwoButton::textMessage, &PopupMessageTwoButton::textYesBtn,
        &PopupMessageTwoButton::textNoBtn, &PopupMessageTwoButton::Head, &PopupMessageTwoButton::Icon,
        &PopupMessageTwoButton::OnClickYes, &PopupMessageTwoButton::OnClickNo>(this);
}

void PopupMessageTwoButton::Show(const std::string& title, const std::string& message, engine::Callback<> onYes,
                                 engine::Callback<> onNo, const std::string& yes_str_key, const std::string& no_str_key,
                                 bool clickHide, bool showIcon) {
  // The whole heading goes when there is no title, not just its text.
  Head->setActive(!title.empty());
  textTitle->setText(title);
  textMessage->setText(message);
  textYesBtn->setText(localized(yes_str_key));
  textNoBtn->setText(localized(no_str_key));
  OnYes = std::move(onYes);
  OnNo = std::move(onNo);
  ClickHide = clickHide;
  Icon->setActive(showIcon);
}

void PopupMessageTwoButton::OnClickYes() {
  auto yes = OnYes;  // it may open this popup again with another question
  // Only this button obeys ClickHide. If it is false the popup is still open while `yes` runs, and
  // the callback has to close it.
  if (ClickHide) Hide();
  yes();
}
void PopupMessageTwoButton::OnClickNo() {
  // Copied for the same reason as in OnClickYes: a new Show from inside the callback would
  // overwrite OnNo while it runs.
  auto no = OnNo;
  Hide();
  no();
}

void askToConfirm(const char* question, engine::Callback<> onYes) {
  auto& ui = GameRoot::UISystem();
  // The lambda holds the bare pointer and looks the text up only when the popup is there, so
  // `question` must stay valid until then; a string literal does.
  ui.OpenUI<PopupMessageTwoButton>({&ui, [question, onYes](PopupMessageTwoButton& popup) {
                                      popup.Show(localized("str_notice"), localized(question), onYes);
                                    }});
}

static engine::Command ask{
    "ask", "TITLE_KEY TEXT_KEY", [](const engine::Words& words) {
      std::string title = localized(words.text(0)), text = localized(words.text(1));
      auto& ui = GameRoot::UISystem();
      // No callbacks are given, so both buttons use the defaults of Show.
      ui.OpenUI<PopupMessageTwoButton>({&ui, [title, text](PopupMessageTwoButton& popup) { popup.Show(title, text); }});
    }};
