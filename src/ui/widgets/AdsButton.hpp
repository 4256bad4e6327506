// A button that gives something for watching an ad. It shows one of three faces: an ad ticket takes the ad's place
// while the player has one, and players without ads pay nothing. The caller gives the reward:
//
//   AdButton btnAds                                                    # of the kit
//
//   btnAds->Init({this, &PageShop::openBox}, QfMaxProp::AdRewardType::FreeBox);
//   btnAds->SetAdsText("5/5");
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "platform/QfMaxProp.hpp"

#include <functional>
#include <string>
#include <vector>

class AdsButton : public engine::Component {
public:
  engine::Ref<engine::Button> BTN_Ads, BTN_AdsTicket, BTN_NoAds;
  engine::Ref<engine::Text> TXT_Ads, TXT_AdsTicketDesc, TXT_No_Ads;
  engine::Ref<engine::Object> AdsParents;             // everything about tickets
  engine::Ref<engine::Text> TXT_AdsTicketHave;        // how many there are
  std::vector<engine::Ref<engine::Object>> IconObjs;  // what stands beside the texts
  int place_log = 0;                                  // where the button is, for the ad supply's event

  void Init(engine::Callback<> onSuccess, QfMaxProp::AdRewardType type);
  // What else follows on each face.
  void SetOption(engine::Callback<> onTicket, engine::Callback<> onNoAds, engine::Callback<> onAds);
  void NoAdsCheck();  // chooses the face
  void SetAdsText(const std::string& text);
  // What it gives; as long as it must wait it rests and tells the time that is left.
  void SetAdsText(const std::string& text, int secondsToWait);
  void SetAdsIconActive(bool on);
  void Interactable(bool on);
  std::function<std::string()> whyNot;  // what a tap says then; else that the next ad isn't ready

  void OnClickAds();
  void OnClickAdsTicket();
  void OnClickNoAds();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void watched() const;
  void tellOfReward(QfMaxProp::AdSkipType how) const;
  void tellMore(const char* event, QfMaxProp::AdSkipType how) const;

  QfMaxProp::AdRewardType type_ = QfMaxProp::AdRewardType::None;
  engine::Callback<> OnSuccess, OnTicket, OnNoAds, OnAds;
  bool isWanted_ = true;  // by the page; while an ad is on its way the button rests anyway
  engine::Subscriptions tickets_;
};

// Lies over a button and takes its touches while no ad is ready.
// Spare: the game doesn't use this yet.
class ButtonAdsDim : public engine::Component {
public:
  engine::Ref<engine::Object> Dim;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
};
