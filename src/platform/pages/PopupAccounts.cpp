/*
 * Shows the accounts the server lists as rows and turns a press on a row, or on the button for a
 * new profile, into an id for the caller. Ask opens the popup with a shared string that starts
 * empty; choose writes the id into it and hides the popup, and the closing callback hands the
 * string on, so closing without a choice answers with an empty id. Requests remember the string
 * they were made for, and an answer that finds another one in the popup is dropped.
 */
#include "platform/pages/PopupAccounts.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/Encoding.hpp"
#include "platform/pages/ServicePages.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

using engine::HttpAnswer;
using nlohmann::json;

static engine::Known<ItemAccount> row{"ItemAccount"};
static KnownScreen<PopupAccounts> known{"PopupAccounts"};

void ItemAccount::fields(engine::Fields& f) {
  f.add<&ItemAccount::Name, &ItemAccount::Id, &ItemAccount::ChooseBtn>(this);
}
void ItemAccount::loaded() {
  // OnChoose is looked up at the press, so load can refill a row with another id without adding a
  // second listener.
  ChooseBtn->onClick.add({this, [this] { OnChoose(); }});
}

void PopupAccounts::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupAccounts::List, &PopupAccounts::account, &PopupAccounts::NewBtn, &PopupAccounts::NewName>(this);
}
void PopupAccounts::loaded() {
  UIBase::loaded();
  rows_ = Rows<ItemAccount>(*account);
  NewBtn->onClick.add({this, &PopupAccounts::makeProfile});
}

void PopupAccounts::Ask(Answer answer) {
  auto& ui = GameRoot::UISystem();
  auto chosen = std::make_shared<std::string>();
  ui.OpenUI<PopupAccounts>({&ui,
                            [chosen](PopupAccounts& popup) {
                              popup.chosen_ = chosen;
                              popup.load();
                            }},
                           {&ui, [chosen, answer] { answer(*chosen); }});
}

// Without its servers the dialog is of no use.
void PopupAccounts::load() {
  rows_.show(json::array(), [](ItemAccount&, const json&) {});
  NewBtn->object.setActive(false);
  auto answered = [this, question = chosen_](const HttpAnswer& answer) {
    // Compares the pointers, not the texts: a hidden popup holds null and a new question holds
    // another string.
    if (question != chosen_) return;
    json accounts = answer.ok() ? encoding::readJson(answer.body) : json();
    // A failed request leaves a null value and ends here too; an empty array passes and leaves
    // just the button for a new profile.
    if (!accounts.is_array()) {
      sayMessage(localized("str_ui_sign_in"), localized("str_backend_login_failed"));
      return Hide();
    }
    int number = 0;
    rows_.show(accounts, [&](ItemAccount& row, const json& account) {
      std::string id = textOf(account, "id");
      row.Name->setText(localized("str_ui_new_player", ++number));
      row.Id->setText(id);
      row.OnChoose = {this, [this, id] { choose(id); }};
    });
    // With two accounts the rows are numbered 1 and 2, and the new profile is offered as 3.
    List->setActive(number > 0);
    NewName->setText(localized("str_ui_new_player", number + 1));
    NewBtn->object.setActive(true);
  };
  GameRoot::PluginSystem().Services->get("/accounts", {this, answered});
}

void PopupAccounts::makeProfile() {
  // Hidden while the request runs, so a second press cannot create a second profile; load brings
  // it back.
  NewBtn->object.setActive(false);
  GameRoot::PluginSystem().Services->post("/accounts", json::object(),
                                          {this, [this, question = chosen_](const HttpAnswer& answer) {
                                             if (question != chosen_) return;
                                             std::string id = textOf(contentOf(answer), "id");
                                             id.empty() ? load() : choose(id);
                                           }});
}

void PopupAccounts::OnHideBefore() {
  UIBase::OnHideBefore();
  chosen_ = nullptr;
}

void PopupAccounts::choose(std::string id) {
  // The id must be written before Hide, because OnHideBefore lets go of the string.
  if (chosen_) *chosen_ = std::move(id);
  Hide();
}
