// What hangs over managers and cats.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameManager;

// The gift of the manager who brings gems, while it is ready. It leads to him.
class InGameLegendaryManagerGemUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameLegendaryManagerGemUI", false, 17};

  engine::Ref<engine::Button> GemBtn;

  void follow(InGameManager& manager);
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void look();

  engine::Ref<InGameManager> manager_;
  engine::Subscriptions disposables_;
};

// Whether a manager works or sleeps, and how long still.
class InGameManagerStatusUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameManagerStatusUI", true, 7};
  enum class Status { Sleep, Work };

  engine::Ref<engine::Object> WorkObj;
  engine::Ref<engine::Slider> TimeProgress;

  void Init(engine::Object& parent) override;
  void SetStatus(Status status);
  void UpdateValue(float value);  // what has passed
  void fields(engine::Fields& f) override;
};

// Bubbles over cats: news, a mood, somebody who speaks.
class InGameRapidCatUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/RapidCatUI", true, 7};
};
class InGameEmojiUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/EmojiUI", true, 3};
  void SetClinicGroup(int) { Show(); }
};
class InGameSpeachBubble : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameSpeachBubble", true, 16};
};

// Pops up and goes: he works by himself now.
class InGameAutoUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameAutoUI", true, 14};
  void Show() override;
};
