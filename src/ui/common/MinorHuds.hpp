// Other HUDs: a top bar, a column at either side, and a small bar that leads back to the sawmill.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/common/HudScreen.hpp"

#include <vector>

// Money, gems and biz points as the player owns them: they change before the icons of a reward have landed.
class HUD : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUD", true};

  engine::Ref<engine::Text> MoneyText, CashText, MaterialText;

  HUD();
  engine::Vec2 GetHUDWorldPos(int currencyId) const;

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;

private:
  void SyncData();
  engine::Subscriptions amounts_;
};

class HUDLeft : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDLeft", true};

  engine::Ref<engine::Object> iconRoot;
  std::vector<engine::Ref<engine::Object>> cachedComponets;  // package icons; the first one is copied

  HUDLeft() { aniType = {HUDType::All, HUDType::OnlyLeft}; }
  engine::Object& GetCachedObject();  // an icon that is not in use

  void fields(engine::Fields& f) override;
};

class HudRight : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDRight", true};

  HudRight() { aniType = {HUDType::All, HUDType::OnlyLeft}; }
};

class HUDTravel : public HudScreen {
public:
  static constexpr UIPath path{"UI/Page/HUDTravel", true};

  engine::Ref<engine::Object> TopRoot, BottomRoot;
  engine::Ref<engine::Button> BackBtn;

  HUDTravel() { aniType = {HUDType::All, HUDType::OnlyBottom}; }
  void HideAll();
  void ShowTopRoot();
  void ShowBottomRoot();

  void fields(engine::Fields& f) override;
  void loaded() override;
};
