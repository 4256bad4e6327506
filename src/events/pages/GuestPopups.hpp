// What is said about the guest of the month: he is coming, he is gone, he stays, and what he is about.
#pragma once
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/Config.hpp"
#include "framework/UIBase.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/Rows.hpp"

#include <string>
#include <vector>

namespace Quenfel {
struct OneTimeEventData;
}

std::string guestTitle(const Quenfel::OneTimeEventData& guest);  // "Bella is looking for work"

class PopupEventOnetimeOpen : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventOnetimeOpen"};

  engine::Ref<engine::Text> titleText, timeText;
  engine::Ref<engine::Image> titleImg;

  void Init(bool iconFly_) { iconFly = iconFly_; }  // his picture flies to his button afterwards

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void disabled() override { disposables.clear(); }

private:
  void showTime();
  engine::Subscriptions disposables;
  int cardIdx = 0;
  bool iconFly = false;
};

class PopupEventOnetimeEnd : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventOnetimeEnd"};

  engine::Ref<engine::Image> rewardImg;
  engine::Ref<engine::Object> GiftsLeft;   // they are the player's already
  engine::Ref<ItemArticleTotal> itemList;  // the first of them

  void Init(const Quenfel::OneTimeEventData& guest, const std::vector<Config::RewardItemData>& gifts);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemArticleTotal> cells_;
};

class PopupEventOnetimeClear : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventOnetimeClear"};

  engine::Ref<engine::Image> charRoot;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};

class PopupHelpInfoEventOnetime : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupHelpInfoEventOnetime"};

  engine::Ref<engine::Text> titleText, itemText;
  engine::Ref<engine::Image> catImg;

  void OnShowBefore() override;
  void RefreshText() override;
  void fields(engine::Fields& f) override;
};
