#include "platform/pages/PopupOption.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/Language.hpp"
#include "game/UserDataSystem.hpp"

#include <algorithm>

static KnownScreen<PopupOption> known{"PopupOption"};

using Language = Config::Language;
static constexpr Language offered[] = {Language::en, Language::ko, Language::ja, Language::ru,
                                       Language::de, Language::tw, Language::es, Language::ptbr};

void PopupOption::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupOption::SoundToggle, &PopupOption::MusicToggle, &PopupOption::languages>(this);
}

void PopupOption::loaded() {
  UIBase::loaded();
  SoundToggle->onChange.add({this, &PopupOption::OnClickEffect});
  MusicToggle->onChange.add({this, &PopupOption::OnClickBGM});
  for (int i = 0; i < int(languages.size()); ++i)
    languages[size_t(i)]->onChange.add({this, [this, i](bool on) {
                                          if (on) OnClickSelectLang(i);
                                        }});
}

// A language that is not offered is shown as English, and stays what it is.
void PopupOption::OnShowBefore() {
  UIBase::OnShowBefore();
  auto& user = GameRoot::UserData();
  SoundToggle->setOn(user.Effect);
  MusicToggle->setOn(user.Bgm);
  auto current = std::find(std::begin(offered), std::end(offered), user.Language);
  isFilling_ = true;
  languages[current == std::end(offered) ? 0 : size_t(current - std::begin(offered))]->setOn(true);
  isFilling_ = false;
}

void PopupOption::OnClickEffect(bool on) {
  GameRoot::UserData().Effect = on;
  SoundPlayer::Instance()->EffectSwitch(on);
  GameRoot::UserData().Save(false);
}
void PopupOption::OnClickBGM(bool on) {
  GameRoot::UserData().Bgm = on;
  SoundPlayer::Instance()->BgmSwitch(on);
  GameRoot::UserData().Save(false);
}
void PopupOption::OnClickSelectLang(int index) {
  if (isFilling_ || offered[index] == GameRoot::UserData().Language) return;
  changeLanguage(offered[index]);
  GameRoot::UserData().Save(false);
}
