/*
 * Shows a title, a text and a link, and copies all three on request. Share opens the popup and
 * reports once it closes; the answer travels through a shared flag that copy() sets.
 */
#include "platform/pages/PopupShare.hpp"

#include "engine/Fields.hpp"
#include "engine/platform/Desktop.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/popups/Toasts.hpp"

static KnownScreen<PopupShare> known{"PopupShare"};

void PopupShare::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupShare::textTitle, &PopupShare::textMessage, &PopupShare::textLink, &PopupShare::CopyBtn>(this);
}
void PopupShare::loaded() {
  UIBase::loaded();
  CopyBtn->onClick.add({this, &PopupShare::copy});
}

// Links are longer than a line and hold no blanks.
static std::string inTwoLines(std::string link) {
  // For display only: "page?a=1" is shown as "page" and "?a=1" below it, while copy() takes the
  // link unbroken.
  if (size_t values = link.find('?'); values != link.npos) link.insert(values, "\n");
  return link;
}

void PopupShare::Share(const Content& content, engine::Callback<bool> OnEnd) {
  auto& ui = GameRoot::UISystem();
  // Held by both the popup and the closing callback, so the answer doesn't depend on the popup's
  // own members at closing time.
  auto shared = std::make_shared<bool>(false);
  ui.OpenUI<PopupShare>({&ui,
                         [content, shared](PopupShare& popup) {
                           popup.content_ = content;
                           popup.shared_ = shared;
                           popup.textTitle->setText(content.title);
                           popup.textMessage->setText(content.text);
                           popup.textLink->setText(inTwoLines(content.link));
                         }},
                        {&ui, [shared, OnEnd] { OnEnd(*shared); }});
}

void PopupShare::copy() {
  engine::copyText(content_.title + "\n" + content_.text + "\n" + content_.link);
  // Has to be set before Hide, since the closing callback reads it. Only Share provides the flag;
  // a popup opened another way has none.
  if (shared_) *shared_ = true;
  tell("str_ui_copied");
  Hide();
}
