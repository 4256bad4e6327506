// The buttons over the workshop while it is being built itself. One of them shows at a time, each knows when: it counts
// the wood and starts the next construction, tells how far that is, or says that it is done.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class ProgressText;

class ConstructionLabel : public InGameFloatingUI {
public:
  engine::Ref<engine::Button> button;

  void Follow(engine::Object& workshop);

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  virtual bool isWanted() const = 0;
  virtual void fill() {}
  virtual void OnClickBtn();  // opens the workshop's page

private:
  void refresh();
  engine::Subscriptions disposables_;
};

class InGameOpenSlotBonus : public ConstructionLabel {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenSlotBonus", false, 18};
  engine::Ref<ProgressText> textValue;

  void fields(engine::Fields& f) override;

protected:
  bool isWanted() const override;
  void fill() override;
  void OnClickBtn() override;
};

class InGameOpenSlotBuildProgress : public ConstructionLabel {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenSlotBuildProgress", false, 18};
  engine::Ref<engine::Text> textValuePercent;
  engine::Ref<engine::Slider> sliderValue;

  void fields(engine::Fields& f) override;

protected:
  bool isWanted() const override;
  void fill() override;
};

class InGameOpenSlotBuildComplete : public ConstructionLabel {
public:
  static constexpr FloatUIPath path{"UI/InGame/OpenSlotBuildComplete", false, 18};

protected:
  bool isWanted() const override;
};
