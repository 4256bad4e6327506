/*
 * Shows help pages in a web view, with arrows that follow its history and a button for mail.
 * ShowFAQ loads the start page and keeps the mail button hidden until the cloud reports a saved
 * copy. Page changes and that report both lead to Redraw_Arrow, which also hides the bar around
 * the buttons when none of them is visible.
 */
#include "platform/pages/PopupFAQ.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/pages/WebView.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfCloudDataProp.hpp"
#include "platform/ServiceSettings.hpp"

// Opened by name there is no caller with a mail callback, but ShowFAQ still has to run, because it
// loads the first page.
static KnownScreen<PopupFAQ> known{"PopupFAQ", [](PopupFAQ& popup) { popup.ShowFAQ({}); }};

void PopupFAQ::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupFAQ::btn_GoBack, &PopupFAQ::btn_Forward, &PopupFAQ::btn_Mail, &PopupFAQ::imgWebSize, &PopupFAQ::Buttons,
        &PopupFAQ::OnClick_Arrow, &PopupFAQ::OnClick_Mail>(this);
}
void PopupFAQ::loaded() {
  UIBase::loaded();
  imgWebSize->OnPage.add({this, &PopupFAQ::Redraw_Arrow});
}

static std::string startPage() {
  auto language = GameRoot::UserData().Language;
  // Three languages have pages of their own; a player with German gets "faq/en/start".
  const char* folder = language == Config::Language::ko ? "ko" : language == Config::Language::ja ? "ja" : "en";
  return std::string("faq/") + folder + "/start";
}

void PopupFAQ::ShowFAQ(engine::Callback<> mail) {
  cb_mail = std::move(mail);
  btn_Mail->object.setActive(false);
  imgWebSize->LoadURL(startPage());
  if (serviceSetting("support_mail").empty()) return;
  GameRoot::PluginSystem().DataProp->GetSaveDate({this, [this](CloudOutcome outcome, GameTime) {
                                                    // Missing and Failed both leave the button hidden.
                                                    // The redraw follows because the bar may have to
                                                    // appear for this button alone.
                                                    btn_Mail->object.setActive(outcome == CloudOutcome::Found);
                                                    Redraw_Arrow();
                                                  }});
}
void PopupFAQ::RefreshText() { imgWebSize->LoadURL(startPage()); }

void PopupFAQ::OnClick_Arrow(const std::string& key) { key == "Left" ? imgWebSize->GoBack() : imgWebSize->GoForward(); }
void PopupFAQ::Redraw_Arrow() {
  btn_GoBack->object.setActive(imgWebSize->CanGoBack());
  btn_Forward->object.setActive(imgWebSize->CanGoForward());
  // Asks for the button's own flag, which does not depend on whether the bar around it is hidden
  // at the moment.
  auto isShown = [](auto& button) { return button->object.activeSelf(); };
  Buttons->setActive(isShown(btn_GoBack) || isShown(btn_Forward) || isShown(btn_Mail));
}
