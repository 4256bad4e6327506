// Boxes with levels, and a box that an ad fills better.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

#include <string>

// Declares the popups around boxes: one that offers an ad or a ticket, and two that show levels
// through the shared ItemSuitcaseRatio row. Each is filled by a call of its own, RefreshTicketBtn,
// Set or Show, apart from the wiring in fields and loaded.
class PopupStarBoxOpen : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupStarBoxOpen"};

  engine::Ref<engine::Button> norGetBtn;
  engine::Ref<engine::Object> adsBtn, adsTicketObj;
  engine::Ref<engine::Text> ticketCountText;

  void RefreshTicketBtn(int ticket);
  void OnClickNormal();
  static std::string GetBoxRewardImg(int type, bool isAds);

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  static void SendLog(bool showAds);
};

// One level of a box.
class ItemSuitcaseRatio : public engine::Component {
public:
  engine::Ref<engine::Text> LevelText;
  engine::Ref<engine::Object> CurrentObj;

  void SetLevel(int level, bool isCurrent);

  void fields(engine::Fields& f) override;
};

// Marks CurLevel as the current level; Set draws it, so a later change of the field shows only
// after another Set.
class PopupSuitcaseLevelInfo : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupSuitcaseLevelInfo"};

  engine::Ref<engine::ScrollView> Scroll;
  engine::Ref<ItemSuitcaseRatio> LevelItem;
  int CurLevel = 1;

  void Set();

  void fields(engine::Fields& f) override;
};

// Puts the level before and the new one side by side.
class PopupToastSuitcaseLevelUp : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupToastSuitcaseLevelUp"};

  engine::Ref<ItemSuitcaseRatio> Prev, Current;

  using UIBase::Show;
  // Takes the new level, not the old one. Without the using line above, this overload would hide
  // those of UIBase.
  void Show(int level);

  void fields(engine::Fields& f) override;
};
