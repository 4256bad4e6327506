// The base of every page, popup, HUD and loading screen. It fixes the order in which a screen comes and goes:
//
//   Show (still hidden) -> activated -> [the opener's OnLoad] -> OnShowBefore -> OnShowAfter
//   Hide -> OnHideBefore -> OnHideAfter (hidden again)
//
// With an animator the steps follow its states Init, Show, Idle and Hide; without one the whole show happens during the
// activation, before OnLoad, and the hide inside Hide(). Screens fill themselves in OnShowBefore, which shows every
// direct child: what code hides must therefore lie one level deeper.
//
// Its buttons can be pressed between a moment after it has come and the beginning of its hide. Whatever is tapped too
// early or too late reaches nothing, so no button has to ask.
//
// A screen says where its file is: `static constexpr UIPath path{"UI/Popup/PopupMessage"};`
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Pointer.hpp"
#include "engine/ui/Widgets.hpp"

#include <string>
#include <vector>

enum class UIBaseType { Ingame, Page, Popup, Top };

struct UIPath {
  const char* path;
  bool hud = false;    // hangs under the HUD root
  bool world = false;  // hangs on the world canvas
};

// Something whose texts change with the language.
class ILocalizeRefresh {
public:
  virtual ~ILocalizeRefresh() = default;
  virtual void RefreshText() = 0;
};

// Something whose colour depends on what is played.
class IColorRefresh {
public:
  virtual ~IColorRefresh() = default;
  virtual void UpdateColor() = 0;
};

class UIBase : public engine::Component, public engine::TouchGate, public ILocalizeRefresh {
public:
  enum class HUDType { None, All, OnlyBottom, OnlyTop, OnlyQuest, OnlyLeft };  // the parts of the HUD it answers for

  // A nested canvas or particle effect that sorts relative to the screen.
  struct SortingOrder {
    engine::Ref<engine::Object> target;
    int order = 0;
    void fields(engine::Fields& f);
  };

  UIBaseType uiType = UIBaseType::Popup;
  std::string uiShowStateName = "Show";
  engine::Maybe<engine::Animator> activeAnimator;
  engine::Maybe<engine::Button> closeBtn;
  std::vector<SortingOrder> sortingObjects;
  bool batchParticleOrder = false;    // its particle effects are drawn over everything else of it
  bool DontCloseInteraction = false;  // the back key never closes it
  float touchLockTime = 0.5f;         // until the close button works after an animated show has begun
  bool manualAnimator = false;        // the screen's own code starts its animation

  // One-shot: what is attached runs once at the next such step.
  engine::Hook<> OnUIHide, OnUIHideAfter, OnUIShowBefore, OnUIShowAfter;

  engine::Canvas& canvas() const;
  bool IsHiding() const { return hiding_; }
  bool IsShown() const { return shown_; }  // the show has ended and no hide has begun

  virtual void Show();
  virtual void OnShowBefore();
  virtual void OnShowAfter();
  virtual void CustomSortingOrder() {}
  virtual void OnHideBefore() {}
  virtual void OnHideAfter();
  virtual void Hide();
  virtual void SaveOringSortingData();
  virtual void RecoverySortingData();
  void RefreshText() override {}  // the language has changed: texts that code has written

  void ReOderParticleInUIBase();
  void ShowImediately();  // Spare
  void EndHide();         // jumps to the end of a hide that is under way

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void show(engine::DrawList& list) override;
  bool takesPresses() const override;
  void destroyed() override;

protected:
  void comes();  // whatever is tapped right now isn't meant for it

private:
  bool isAnimated() const;
  void stateEntered(const std::string& state);
  void stateLeft(const std::string& state);
  void beginHide();
  engine::Routine unlockCloseButton();

  std::string originLayer_;
  int originSortingOrder_ = 0;
  bool hiding_ = false, shown_ = false;
  double cameAt_ = 0;  // real time
};
