// An offer of the stage, before the player watches the ad for it. The offer rests while they read; closing the popup
// declines it. Each offer has a popup of its own, whose file says how it looks.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "platform/QfMaxProp.hpp"
#include "shop/AdsAbilitySystem.hpp"

class AdsButton;

// Holds the whole course of an offer, from showing to taking or declining. A subclass passes its
// two types to the constructor and supplies the words, and the goods if there are some to show.
// One that overrides fields() must call this one too, or the button and the texts stay unbound.
class PopupAds : public UIBase {
public:
  enum Place { Hud, Facility, Visitor };  // from where it was opened

  engine::Ref<AdsButton> btnAds;
  engine::Ref<engine::Text> textDesc;
  // Filled by showGoods() of PopupAdsVIP; the popups without goods leave it alone.
  engine::Maybe<engine::Text> textValue;

  // The place is kept by the ad button for its log, so btnAds must be bound before this is called.
  void SetPlace(Place place);
  void OnClickGet();
  void RefreshText() override;

  void OnShowBefore() override;
  void OnHideBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  // Both types are fixed for the popup's life: the first picks the ability to wait for, switch and
  // read, the second tells the button which ad to show.
  PopupAds(AdsAbilitySystem::AdAbilityType type, QfMaxProp::AdRewardType adType) : type(type), adType(adType) {}
  // A reference to the values of AdsAbilitySystem, so the state read at hiding is the current one
  // and not that of the opening.
  AdAbilityValues& offer() const;
  virtual std::string description() const = 0;
  // Called at the end of each RefreshText(). Empty by default, for offers whose description says
  // it all.
  virtual void showGoods() {}

private:
  const AdsAbilitySystem::AdAbilityType type;
  const QfMaxProp::AdRewardType adType;
};

class PopupAdsAddWood : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsAddWood"};
  PopupAdsAddWood() : PopupAds(AdsAbilitySystem::AddWood, QfMaxProp::AdRewardType::AddWood) {}

protected:
  std::string description() const override;
};

class PopupAdsSpeedMultiple : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsSpeedMultiple"};
  PopupAdsSpeedMultiple() : PopupAds(AdsAbilitySystem::Speed, QfMaxProp::AdRewardType::Speed) {}

protected:
  std::string description() const override;
};

class PopupAdsSpeedSale : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsSpeedSale"};
  PopupAdsSpeedSale() : PopupAds(AdsAbilitySystem::SpeedSale, QfMaxProp::AdRewardType::SpeedSale) {}

protected:
  std::string description() const override;
};

class PopupAdsVIP : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsVIP"};
  PopupAdsVIP() : PopupAds(AdsAbilitySystem::Vip, QfMaxProp::AdRewardType::AdSupply) {}
  static void open(Place place);
  static bool openForLackOfMoney();  // while he is there; false: he isn't

protected:
  std::string description() const override;
  void showGoods() override;
};

// Has two amounts where the others have one at most: nails from the offer's Value and paint from
// its Value2.
class PopupAdsMaterial : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsMaterial"};
  engine::Ref<engine::Object> nailParent, paintParent;
  engine::Ref<engine::Text> nailValueText, paintValueText;
  PopupAdsMaterial() : PopupAds(AdsAbilitySystem::Material, QfMaxProp::AdRewardType::AdSupplyMaterial) {}
  void fields(engine::Fields& f) override;

protected:
  std::string description() const override;
  void showGoods() override;
};

class PopupAdsVillageSpeedMultiple : public PopupAds {
public:
  static constexpr UIPath path{"UI/Popup/PopupAdsVillageSpeedMultiple"};
  PopupAdsVillageSpeedMultiple() : PopupAds(AdsAbilitySystem::VillageSpeed, QfMaxProp::AdRewardType::VillageSpeed) {}

protected:
  std::string description() const override;
};
