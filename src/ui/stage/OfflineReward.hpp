// What was earned while the player was away: once for free, more for gems or an ad. It is the frame of the sawmill's
// popup and of the village's, which say in `terms` what is theirs.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/BigInteger.hpp"
#include "framework/ConfigTypes.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/UISystem.hpp"

class AdsButton;
class GemPrice;

class OfflineReward : public engine::Component {
public:
  engine::Ref<engine::Text> textValue, textTime, textTime2, textCashIncome, textProgressTime;
  engine::Ref<GemPrice> textCashCost;
  engine::Ref<engine::Slider> sliderTime;
  engine::Ref<engine::Image> Coin;  // of what was earned
  engine::Ref<engine::Button> btnContinue, btnCash;
  engine::Ref<AdsButton> btnAds;

  struct Terms {
    ConfigTypes::CurrencyID currency = ConfigTypes::CurrencyID::Money;
    const char *price = nullptr, *priceWithoutAds = nullptr;  // gems for three times as much: rows of Define
    QfAnalyticsProp::LogCostCashType purchase{};
    BigInteger (*earned)(int seconds) = nullptr;
    bool isAdOffered = true;  // for twice as much
  };
  Terms terms;

  int offlineTime = 0;  // seconds
  void Set(int diffTime);
  void OnClickOneReward() { collect("income_x1"); }
  void OnClickDoubleReward() { collect("income_x2"); }
  void OnClickTripleReward();

  static int secondsDue();   // for what is played now, as far as they count
  static int mostSeconds();  // that count
  // Opens the popup, or tells the one that is open of more time. `next` runs when the player has seen the coins land.
  template <class Popup>
  static void open(const engine::Callback<>& next) {
    engine::Callback<> onClose = afterLanding(next);
    auto& screens = UISystem::current();
    auto* open = screens.GetUI<Popup>();
    if (!open || !open->object.activeSelf() || open->IsHiding())
      return screens.OpenUI<Popup>({&screens, [](Popup& popup) { popup.Body->Set(secondsDue()); }}, std::move(onClose));
    open->Body->Set(secondsDue());
    open->OnUIHideAfter.add(std::move(onClose));
  }

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

private:
  void collect(const char* factor);  // a row of Define
  static engine::Callback<> afterLanding(engine::Callback<> next);
  UIBase& popup() const;

  int cashCost = 0;
  BigInteger value;
  engine::Subscriptions disposables;
};
