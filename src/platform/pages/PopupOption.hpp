// The player's settings, and the ways to everything around the game: saved progress, help, news, friends.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"

#include <vector>

class PopupOption : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupOption"};

  engine::Ref<engine::Toggle> SoundToggle, MusicToggle, VibToggle;
  engine::Ref<engine::Button> langDropdown;
  engine::Ref<engine::Text> textLanguage;
  engine::Ref<engine::Object> Languages;                   // unfolded by langDropdown
  std::vector<engine::Ref<engine::Button>> languages;      // as they are listed in the code
  std::vector<engine::Ref<engine::Object>> languageMarks;  // shown on the one that the game speaks
  engine::Ref<engine::Button> saveBtn, faqBtn, instaBtn;   // saved progress, help, news
  engine::Ref<engine::Object> bonusGem;                    // on saveBtn: the first sign-in pays
  engine::Ref<engine::Object> Friends;                     // the parts for players who have seen the village
  engine::Ref<engine::Button> BannerInvite, vazoroziDerBtn, rookwellBtn;
  engine::Ref<engine::Object> vazoroziDerRewardObj, rookwellRewardObj;  // sharing that game still pays
  engine::Ref<engine::Text> versionInfo;

  void OnClickVibration(bool on);
  void OnClickEffect(bool on);
  void OnClickBGM(bool on);
  void OnClickSelectLang(int index);
  void OnClickDataSave();
  void OnClickFAQ();
  void OnClcikMail();
  void OnClickInvite();
  void SetBonusGem();

  void OnShowBefore() override;
  void RefreshText() override { SetLang(); }
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void SetLang();
  void SetReservation();
  void openGame(Config::INHOUSE_RESERVATION game);
};
