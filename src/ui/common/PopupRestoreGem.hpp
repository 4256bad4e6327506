// Gems that the player gets back. They fly to their counter when the popup closes.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UIBase.hpp"

class PopupRestoreGem : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupRestoreGem"};

  engine::Ref<engine::Text> RestoreGem;
  engine::Ref<engine::Button> ConfirmBtn;
  int gemCount = 0;

  void SetGem(int restoreGem);
  void OnHideBefore() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  virtual bool isGranting() const { return false; }  // else the caller has granted them
};

// The thanks for a new version.
class PopupUpdateReward : public PopupRestoreGem {
public:
  static constexpr UIPath path{"UI/Popup/PopupUpdateReward"};

protected:
  bool isGranting() const override { return true; }
};
