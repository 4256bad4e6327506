/*
 * Signs the player in and out, and copies the saved game to the cloud and back. What is visible
 * follows from the signed-in user and the HasLogined record, which showView reads afresh after a
 * change. Each request runs between wait(true) and wait(false), and its callback ends the wait
 * before it shows a message. Saving and loading first ask for the date of the copy in the cloud,
 * then for the player's consent where a copy exists, and only then move data. A finished sign-in
 * looks for letters, gives the one-time bonus and tells the caller that opened the popup.
 */
#include "platform/pages/PopupDataSave.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Loading.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/pages/PopupAccounts.hpp"
#include "platform/pages/PopupMailBox.hpp"
#include "platform/pages/ServicePages.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfBackEndProp.hpp"
#include "platform/QfCloudDataProp.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/ServiceSettings.hpp"

static KnownScreen<PopupDataSave> known{"PopupDataSave"};

using Keys = Config::RecordKeys;

static constexpr const char *saveTitle = "str_popup_option_save", *loadTitle = "str_popup_option_load",
                            *doneTitle = "str_popup_data_title", *failed = "str_data_failed";
// Time for the question to close before the work it confirmed begins.
static constexpr float questionCloses = 0.5f;  // seconds

static PluginSystem& plugins() { return GameRoot::PluginSystem(); }
static const std::optional<CloudUser>& user() { return QfPlatformLoginProp::fUser; }
static int bonus() { return DefineExtention::whole("login_bonus_gem"); }

static void say(const char* title, const char* text) { sayMessage(localized(title), localized(text)); }

void PopupDataSave::fields(engine::Fields& f) {
  using Popup = PopupDataSave;
  UIBase::fields(f);
  f.add<&Popup::LoginRoot, &Popup::UserInfoRoot, &Popup::GoogleLoginBtn, &Popup::AppleLoginBtn, &Popup::UserInfoText,
        &Popup::SaveBtn, &Popup::LoadBtn, &Popup::MailSendBtn, &Popup::LogOutBtn, &Popup::PostBtn, &Popup::PostRoot,
        &Popup::bonusGem, &Popup::bonusGemText>(this);
}

void PopupDataSave::loaded() {
  UIBase::loaded();
  GoogleLoginBtn->onClick.add({this, &PopupDataSave::OnClickGoogleLogin});
  SaveBtn->onClick.add({this, &PopupDataSave::OnClickSave});
  LoadBtn->onClick.add({this, &PopupDataSave::OnClickLoad});
  LogOutBtn->onClick.add({this, &PopupDataSave::OnClickLogOut});
  MailSendBtn->onClick.add({this, writeToSupport});
  PostBtn->onClick.add({this, [] { GameRoot::UISystem().openNamed("PopupMailBox"); }});
}

void PopupDataSave::OnShowBefore() {
  UIBase::OnShowBefore();
  AppleLoginBtn->object.setActive(false);  // its provider is on other devices only
  MailSendBtn->object.setActive(!serviceSetting("support_mail").empty());
  bonusGemText->setText(formatText("+{0}", bonus()));
  // Must come before CheckPost: showView hides the letters, and the check shows them again once
  // some are found.
  showView();
  if (user()) CheckPost();
}
void PopupDataSave::OnHideAfter() {
  UIBase::OnHideAfter();
  // The callback belongs to one opening; kept, it would also run for a later sign-in that its
  // caller did not ask for.
  cb_LoginCallback = {};
}

void PopupDataSave::showView() {
  LoginRoot->setActive(!user());
  UserInfoRoot->setActive(user().has_value());
  PostRoot->setActive(false);
  bonusGem->setActive(GameRoot::UserData().GetRecordValue(Keys::HasLogined) < 1);
  if (user()) UserInfoText->setText("User ID : " + user()->UserId);
}

// Keeps the player's hands off until the answer has come.
void PopupDataSave::wait(bool on) {
  // Remembered so that disabled can tell whether this popup is the one that put up the loading
  // screen.
  waiting_ = on;
  if (!GameRoot::Loading) return;
  if (on)
    GameRoot::Loading->Show(false);
  else
    GameRoot::Loading->Hide(true);
}
void PopupDataSave::disabled() {
  // A popup that is switched off in the middle of a request would otherwise leave the loading
  // screen standing.
  if (waiting_) wait(false);
}

// --- signing in ---

void PopupDataSave::OnClickGoogleLogin() {
  PopupAccounts::Ask({this, [this](const std::string& profile) {
                        // An empty profile means that the dialog was closed without a choice, so
                        // nothing changes.
                        if (!profile.empty()) signIn(profile);
                      }});
}

void PopupDataSave::signIn(const std::string& profile) {
  wait(true);
  auto answered = [this](const CloudUser* found) {
    // Ends the wait first, so that neither the message nor the bonus appears under the loading
    // screen.
    wait(false);
    showView();
    found ? signedIn() : say("str_ui_sign_in", "str_backend_login_failed");
  };
  plugins().LoginProp->Login(QfPlatformLoginProp::LoginPlatformType::Google, profile, {this, answered});
}

void PopupDataSave::signedIn() {
  CheckPost();
  giveBonus();
  // The caller comes last, when the bonus has been given and saved; what it does may close this
  // popup.
  cb_LoginCallback(true);
}

void PopupDataSave::giveBonus() {
  auto& records = GameRoot::UserData();
  // Pays once per saved game: the first sign-in moves the record from 0 to 1, and later ones
  // return here.
  if (records.GetRecordValue(Keys::HasLogined) >= 1) return;
  records.SetRecordValue(Keys::HasLogined, 1);
  auto& place = SaveBtn->object.place;
  // The effect starts at the middle of the save button, converted from the button's own
  // coordinates to world coordinates.
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::Cash, bonus(),
                                  {.startPos = place.toWorld(place.box().center())});
  records.Save(true);  // the profile remembers nothing of the gems
  // The record is 1 by now, so this takes the bonus mark away.
  showView();
}

void PopupDataSave::OnClickLogOut() {
  plugins().LoginProp->Logout();
  // The back end has a session of its own, opened by CheckPost, so it is closed along with the
  // platform's.
  plugins().BackEndProp->Logout();
  showView();
}

void PopupDataSave::CheckPost() {
  auto& server = *plugins().BackEndProp;
  // The user is checked again because the player may have signed out while the requests were
  // running.
  auto looked = [this, &server] { PostRoot->setActive(user() && !server.Post.postList.empty()); };
  engine::Callback<> show{this, looked};
  // Needs a signed-in user, since the id is read without a check; both callers see to that. The
  // login comes first, its callback fetches the letters, and `show` runs when those are there.
  server.Login.AsyncCustomLogin(user()->UserId, {&server, [&server, show] { server.CheckPost(show); }});
}

// --- to the cloud and back ---

void PopupDataSave::askFirst(const char* title, const char* question, GameTime date,
                             const std::function<void()>& then) {
  // The date fills the gap in the question. The wait begins before the delay, so no button can be
  // pressed in that half second, and `then` has to end it, as upload and download do.
  sayMessage(localized(title), localized(question, date.text()), {this, [this, then] {
                                                                    wait(true);
                                                                    after(questionCloses, then);
                                                                  }});
}

void PopupDataSave::OnClickSave() {
  wait(true);
  // The running game is written out first, before the cloud is asked for anything.
  GameRoot::UserData().Save(true);
  plugins().DataProp->GetSaveDate({this, [this](CloudOutcome outcome, GameTime date) {
                                     // With no copy in the cloud nothing can be overwritten, so
                                     // the upload starts without a question. The wait stays on
                                     // here, and upload ends it.
                                     if (outcome == CloudOutcome::Missing) return upload(saveTitle);
                                     wait(false);
                                     if (outcome == CloudOutcome::Failed) return say(saveTitle, failed);
                                     // The question shows the date of the copy that would be
                                     // replaced; the wait is off while the player decides.
                                     askFirst(saveTitle, "str_data_save_confirm", date, [this] { upload(doneTitle); });
                                   }});
}

void PopupDataSave::upload(const char* title) {
  // Expects the wait to be on already. The title tells the two ways here apart: saveTitle for a
  // first copy, doneTitle after a question.
  plugins().DataProp->UpLoadData({this, [this, title](CloudOutcome outcome) {
                                    wait(false);
                                    say(title, outcome == CloudOutcome::Found ? "str_data_save_complete" : failed);
                                  }});
}

void PopupDataSave::OnClickLoad() {
  wait(true);
  GameRoot::UserData().Save(true);
  plugins().DataProp->GetSaveDate({this, [this](CloudOutcome outcome, GameTime date) {
                                     // All three outcomes lead to a message, so the wait ends at
                                     // once; askFirst turns it on again after consent.
                                     wait(false);
                                     if (outcome == CloudOutcome::Missing) return say(loadTitle, "str_data_no_data");
                                     if (outcome == CloudOutcome::Failed) return say(loadTitle, failed);
                                     askFirst(loadTitle, "str_data_load_confirm", date, [this] { download(); });
                                   }});
}

static void logFirstLoad() {
  auto& records = GameRoot::UserData();
  // Reported once, and only from the first stage: with the record at 0, stage 1 reports and stage
  // 2 does not.
  if (records.GetRecordValue(Keys::FirstLoadToOption) >= 1 || currentStage().StageIdx != 1) return;
  QfAnalyticsProp::AllEvent("m_setting_load", {});
  records.SetRecordValue(Keys::FirstLoadToOption, 1);
}

// Whatever is played from here on would be lost with the next start, so the game restarts at once.
void PopupDataSave::download() {
  auto answered = [this](CloudOutcome outcome) {
    wait(false);
    // Asked again although GetSaveDate found a copy, since this is a separate request with an
    // outcome of its own.
    if (outcome == CloudOutcome::Missing) return say(loadTitle, "str_data_no_data");
    if (outcome == CloudOutcome::Failed) return say(loadTitle, failed);
    logFirstLoad();
    // The restart is handed to the message instead of being called here, so the player can read
    // that the load succeeded.
    sayMessage(localized(doneTitle), localized("str_data_load_complete"), {}, GameRoot::ReLoadGame);
  };
  plugins().DataProp->DownLoadData({this, answered});
}
