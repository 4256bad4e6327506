// A truck that takes packed wood to the buyers. It waits off the stage, comes to the packaging point when it is sent,
// loads what lies there, has it counted for the current order and drives off.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "engine/Property.hpp"
#include "framework/BigInteger.hpp"

#include <vector>

class InGameLumberStage;
class InGamePath;
class TruckLook;

class InGameDeliveryTruck : public engine::Component {
public:
  enum class State { None, Run1, Run2, Working, Idle };  // Run1: it comes, Run2: it goes

  engine::Ref<InGamePath> ComePath, GoPath;
  engine::Ref<TruckLook> Look;

  void Init(InGameLumberStage& hub);
  void ChangeState(State to);
  State CurState() const { return state; }
  int piecesAboard() const;  // of the packed wood; they are counted when it leaves
  engine::Vec2 bed() const;  // of the world
  void TutorialSet();        // stands on its way until TutorialEnd
  void TutorialEnd() { TutorialOn = false; }

  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  void placeAt(float fraction);
  float travelled() const;  // of its way, 1: it is there
  int freight() const;      // pieces of the packed wood that it takes along
  void AddTree();
  void showLoading();

  engine::Ref<InGameLumberStage> hub_;
  engine::Ref<InGamePath> curPath;
  engine::Subscriptions disposables_;
  State state = State::None;
  float workingTime = 0, deltaTime = 0, adsSpeedSaleBuffValue = 1;
  bool isLoading_ = false, TutorialOn = false;
};

// Sends them, one after the other, as long as packed wood waits for a buyer.
class InGameDeliveryTruckManager : public engine::Component {
public:
  std::vector<engine::Ref<InGameDeliveryTruck>> InGameTrucks;

  void Init(InGameLumberStage& hub);
  InGameDeliveryTruck* atThePackagingPoint() const;  // null: none
  void TutorialSet();
  void TutorialEnd();

  void fields(engine::Fields& f) override;
  void update(float seconds) override;

private:
  void StartTruck();
  engine::Ref<InGameLumberStage> hub_;
};
