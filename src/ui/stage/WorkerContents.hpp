// The forest cats of a stage: lumberjacks and planters, each kind with a button that trains all of them and one that
// hires one more.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "game/StageData.hpp"

class PurchaseButton;
struct Offer;

class WorkerContents : public engine::Component, public ILocalizeRefresh {
public:
  // One thing that can be bought for a kind of cats.
  struct WorkContents {
    engine::Ref<engine::Text> textLevel;             // or how many there are
    engine::Ref<engine::Text> textDesc1, textDesc2;  // what they achieve, and what the next step adds
    engine::Ref<PurchaseButton> btnUpgrade;
    engine::Ref<engine::Object> maxObj;   // nothing more can be had
    engine::Ref<engine::Object> freeDot;  // this one is free
    void fields(engine::Fields& f);

    void show(const std::string& level, const std::string& desc, const std::string& desc2);
    void offer(const Offer& next);
  };

  WorkContents workerLevel, workerHire, planterLevel, planterHire;

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override;
  void RefreshText() override;

private:
  void showLumberjacks();
  void showPlanters();

  std::string incomeText(const BigInteger& perMinute, const BigInteger& atNextLevel) const;

  int adsSpeedBuffValue = 1;  // how much faster an ad lets them work
  engine::Subscriptions disposable;
};
