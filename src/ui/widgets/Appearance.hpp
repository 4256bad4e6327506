// How an object looks, or whether it shows at all, by named colours, by the game that is played and by what is open
// already. Files ask for these without code of the page.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "framework/ConfigTypes.hpp"
#include "framework/UIBase.hpp"
#include "game/GameType.hpp"

#include <string>
#include <vector>

// Tints the picture or text of its object with a named colour of the settings.
// Spare: the game doesn't use this yet.
class ImageColorSetting : public engine::Component, public IColorRefresh {
public:
  std::string keyColor;
  bool SetEventMode = false;
  std::vector<std::string> eventKeyColor;  // by event theme, for the event's sawmill

  void UpdateColor() override;
  void SetImageColor(engine::Colour colour);

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// Gives the text of its object a named colour once.
// Spare: the game doesn't use this yet.
class TextColorSetting : public engine::Component {
public:
  std::string keyColor;

  void SetTextColor(engine::Colour colour);

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// The picture of the money that the present sawmill earns, on a page or on the stage.
class MoneyIcon : public engine::Component {
public:
  void enabled() override;
};

// Shown in one game only, or in all others.
class EnableByGameMode : public engine::Component {
public:
  GameType targetType = GameType::Main;
  bool reverse = false;

  void fields(engine::Fields& f) override;
  void loaded() override;
};

// Shown once a content has opened, or a tutorial is over. Looked at when the page is made, and whenever it asks.
// Spare: the game doesn't use this yet.
class ContentsOpenActive : public engine::Component {
public:
  int openType = 0;         // Config::ContentsOpenType
  std::string tutorialIdx;  // asked instead when it is given
  bool reverse = false, onlyMain = false;
  bool enableCheck = false;  // looks again whenever what it lies in is shown

  void Refresh();

  void fields(engine::Fields& f) override;
  void loaded() override { Refresh(); }
  void enabled() override;
};
