/*
 * Shows the player's settings and leads to the pages for saving, help, friends and other games.
 * OnShowBefore sets the controls from the user data, and each handler writes its change back,
 * applies it and saves. Popups opened from here get a callback where their closing can change
 * something on this page, such as the bonus or the reward marks. Writing to support from the help
 * page takes a longer path: a player who is not signed in goes through PopupDataSave first, and a
 * game without a copy in the cloud is uploaded before the mail opens.
 */
#include "platform/pages/PopupOption.hpp"

#include "engine/Fields.hpp"
#include "engine/platform/Desktop.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/Language.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/GameVersion.hpp"
#include "platform/pages/PopupDataSave.hpp"
#include "platform/pages/PopupFAQ.hpp"
#include "platform/pages/PopupInvite.hpp"
#include "platform/pages/PopupReservation.hpp"
#include "platform/pages/ServicePages.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfCloudDataProp.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/QuenfelNative.hpp"
#include "platform/ServiceSettings.hpp"
#include "tutorial/TutorialSystem.hpp"

#include <algorithm>

static KnownScreen<PopupOption> known{"PopupOption"};

using Language = Config::Language;
// The position in this list is also the index of the language's button and mark, so a change of
// order must be made in those too. The first entry is the one shown for languages not in the list.
static constexpr Language offered[] = {Language::en, Language::ko, Language::ja, Language::ru,
                                       Language::de, Language::tw, Language::es, Language::ptbr};

void PopupOption::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupOption::SoundToggle, &PopupOption::MusicToggle, &PopupOption::VibToggle, &PopupOption::langDropdown,
        &PopupOption::textLanguage, &PopupOption::Languages, &PopupOption::languages, &PopupOption::languageMarks,
        &PopupOption::saveBtn, &PopupOption::faqBtn, &PopupOption::instaBtn, &PopupOption::bonusGem,
        &PopupOption::Friends, &PopupOption::BannerInvite, &PopupOption::vazoroziDerBtn, &PopupOption::rookwellBtn,
        &PopupOption::vazoroziDerRewardObj, &PopupOption::rookwellRewardObj, &PopupOption::versionInfo>(this);
}

void PopupOption::loaded() {
  UIBase::loaded();
  SoundToggle->onChange.add({this, &PopupOption::OnClickEffect});
  MusicToggle->onChange.add({this, &PopupOption::OnClickBGM});
  VibToggle->onChange.add({this, &PopupOption::OnClickVibration});
  langDropdown->onClick.add({this, [this] { Languages->setActive(!Languages->activeSelf()); }});
  // The number is captured by value, since each button has to keep its own position in `offered`.
  for (int i = 0; i < int(languages.size()); ++i)
    languages[size_t(i)]->onClick.add({this, [this, i] { OnClickSelectLang(i); }});
  saveBtn->onClick.add({this, &PopupOption::OnClickDataSave});
  faqBtn->onClick.add({this, &PopupOption::OnClickFAQ});
  instaBtn->onClick.add({this, [] { engine::openAddress(serviceSetting("social_page")); }});
  BannerInvite->onClick.add({this, &PopupOption::OnClickInvite});
  vazoroziDerBtn->onClick.add({this, [this] { openGame(Config::INHOUSE_RESERVATION::VAZOROZIDER); }});
  rookwellBtn->onClick.add({this, [this] { openGame(Config::INHOUSE_RESERVATION::ROOKWELL); }});
  versionInfo->setText(std::string("version : ") + GameVersion::text);
}

void PopupOption::OnShowBefore() {
  UIBase::OnShowBefore();
  auto& user = GameRoot::UserData();
  SoundToggle->setOn(user.Effect);
  MusicToggle->setOn(user.Bgm);
  VibToggle->setOn(user.Vib);
  // Hides the parent and not just the toggle, so that whatever stands beside it in the same row
  // disappears as well.
  VibToggle->object.parent()->setActive(QuenfelNative::canVibrate);
  // The list may still be open from the last time the popup was shown.
  Languages->setActive(false);
  SetLang();
  SetBonusGem();
  SetReservation();
  // Friends appear in the main game only, and not before this step of the tutorial is done.
  Friends->setActive(GameRoot::CurGameType == GameType::Main &&
                     GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_17));
  instaBtn->object.setActive(!serviceSetting("social_page").empty());
}

// A language that is not offered is shown as English, and stays what it is.
void PopupOption::SetLang() {
  auto current = std::ranges::find(offered, GameRoot::UserData().Language);
  // Japanese is at position 2 and lights the third mark; a language that is not found gives 0.
  size_t shown = current == std::end(offered) ? 0 : size_t(current - std::begin(offered));
  for (size_t i = 0; i < languageMarks.size(); ++i) languageMarks[i]->setActive(i == shown);
  // The names are indexed by the value of the enum, not by the position in `offered`, hence the
  // step through the list.
  auto name = Config::languageNames()[size_t(offered[shown])];
  textLanguage->setText(localized("str_popup_option_language_" + std::string(name)));
}
void PopupOption::SetBonusGem() {
  // The same condition as in PopupDataSave, so both marks disappear with the first sign-in.
  bonusGem->setActive(GameRoot::UserData().GetRecordValue(Config::RecordKeys::HasLogined) < 1);
}

// --- settings ---

void PopupOption::OnClickVibration(bool on) {
  GameRoot::UserData().Vib = on;
  GameRoot::UserData().Save(false);
}
void PopupOption::OnClickEffect(bool on) {
  GameRoot::UserData().Effect = on;
  auto& sounds = *SoundPlayer::Instance();
  // Has to be read before EffectSwitch changes the state; it is true only when the sound goes from
  // off to on.
  bool isHeardAgain = on && !sounds.soundon;
  sounds.EffectSwitch(on);
  if (isHeardAgain) sounds.PlaySound("btn");  // the press itself was still silent
  GameRoot::UserData().Save(false);
}
void PopupOption::OnClickBGM(bool on) {
  GameRoot::UserData().Bgm = on;
  SoundPlayer::Instance()->BgmSwitch(on);
  GameRoot::UserData().Save(false);
}
void PopupOption::OnClickSelectLang(int index) {
  Languages->setActive(false);
  // Choosing the current language just closes the list, without a change or a save.
  if (offered[index] == GameRoot::UserData().Language) return;
  changeLanguage(offered[index]);
  GameRoot::UserData().Save(false);
}

// --- the saved game, help, and writing to the makers ---

void PopupOption::OnClickDataSave() {
  // The player may have signed in there, so the bonus mark is checked again when that popup
  // closes.
  GameRoot::UISystem().OpenUI<PopupDataSave>({}, {this, &PopupOption::SetBonusGem});
}
void PopupOption::OnClickFAQ() {
  GameRoot::UISystem().OpenUI<PopupFAQ>({this, [this](PopupFAQ& popup) {
                                           // The help page knows nothing of signing in; its mail
                                           // button comes back here to OnClcikMail.
                                           popup.ShowFAQ({this, &PopupOption::OnClcikMail});
                                         }});
}

// So that the makers can look at the player's game, it must lie in the cloud.
static void writeOnceSaved(PopupDataSave& popup) {
  // The last step of all the paths below: the popup closes and the mail to support begins.
  auto write = [&popup] {
    popup.Hide();
    writeToSupport();
  };
  auto& cloud = *GameRoot::PluginSystem().DataProp;
  cloud.GetSaveDate({&popup, [&cloud, &popup, write](CloudOutcome outcome, GameTime) {
                       // Found needs no upload, and a failed question does not keep the player
                       // from writing either; only a missing copy is uploaded first.
                       if (outcome != CloudOutcome::Missing) return write();
                       // The outcome is ignored on purpose of the flow: the mail opens whether or
                       // not the upload worked.
                       cloud.UpLoadData({&popup, [write](CloudOutcome) { write(); }});
                     }});
}

void PopupOption::OnClcikMail() {
  // A signed-in player writes at once; the others are told why they should sign in and are then
  // led to the popup for it.
  if (QfPlatformLoginProp::fUser) return writeToSupport();
  sayMessage(localized("str_popup_data_title"), localized("str_desc_faq_login"),
             {this, [this] {
                GameRoot::UISystem().OpenUI<PopupDataSave>({this, [](PopupDataSave& popup) {
                                                              // Set for this opening alone, since PopupDataSave
                                                              // clears it after hiding. It runs at the end of a
                                                              // successful sign-in, while that popup is still
                                                              // there to be passed on.
                                                              popup.cb_LoginCallback = {&popup,
                                                                                        [&popup](bool signedIn) {
                                                                                          if (signedIn)
                                                                                            writeOnceSaved(popup);
                                                                                        }};
                                                            }});
              }});
}

// --- friends and other games ---

void PopupOption::OnClickInvite() {
  // Needed on each opening, because PopupInvite returns to its default when it closes.
  GameRoot::UISystem().OpenUI<PopupInvite>({this, [](PopupInvite& popup) { popup.PlaceOption(); }});
}

void PopupOption::openGame(Config::INHOUSE_RESERVATION game) {
  // The game may have been shared in that popup, so the reward marks are drawn again when it
  // closes.
  GameRoot::UISystem().OpenUI<PopupReservation>({this, [game](PopupReservation& popup) { popup.Init(game); }},
                                                {this, &PopupOption::SetReservation});
}

static bool isShared(const char* game) {
  // Counted separately for each game under its name; one share is enough.
  return GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::GameShareCount, game) >= 1;
}
void PopupOption::SetReservation() {
  // The mark promises a reward for the first share, so it shows at a count of 0 and is gone from 1
  // on.
  vazoroziDerRewardObj->setActive(!isShared("VAZOROZIDER"));
  rookwellRewardObj->setActive(!isShared("ROOKWELL"));
}
