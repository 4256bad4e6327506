// The packaging forklift: it takes what the current order still needs from the wood rooms to the packaging point, where
// the delivery trucks fetch it. It works for a spell after a tap and then sleeps, unless its manager drives it; a
// driver who falls asleep finishes his round.
#pragma once
#include "framework/Config.hpp"
#include "orders/OrderSystem.hpp"
#include "production/Forklift.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/SleepingVehicle.hpp"

#include <memory>
#include <vector>

class InGameForkliftDelivery : public Forklift, public SleepingVehicle {
public:
  std::vector<engine::Ref<InGameTreeStorage>> PushStorage;  // the wood rooms
  engine::Ref<engine::Object> PopTrans;                     // where it unloads, onto the object above
  engine::Ref<engine::Object> Fx_Sleep;

  explicit InGameForkliftDelivery(std::unique_ptr<DeliveryVehicleData> load = std::make_unique<DeliveryVehicleData>())
      : dvData(std::move(load)) {}

  virtual void Init(InGameLumberStage& hub);  // begins to work; the stage calls it
  bool NotWorking() const { return GetState() == State::Idle && TargetCnt() == 0; }
  int TargetCnt() const;  // pieces that the order still needs here, those aboard included
  Spell spell() const override;
  virtual void OnClickForklift();

  void fields(engine::Fields& f) override;

protected:
  using Order = OrderSystem::OrderInfo;

  // --- what the workshop's forklift does in its own way ---
  virtual Config::ManagerAutoType driver() const { return Config::ManagerAutoType::DeliveryVehicle; }
  virtual bool isIntroduced() const;               // the player may wake it
  virtual bool isAwaited() const { return true; }  // asleep, it keeps the player's business waiting
  virtual bool serves(const Order& order) const { return order.Type != OrderSystem::OrderType::Workspace; }
  virtual int waiting() const;                   // pieces of the order that it has unloaded and nobody has counted yet
  virtual void PopCallback(TreeInfoData piece);  // has unloaded it
  // What is aboard must not get lost when the game or the stage ends: the player's records know of it.
  virtual void recordLoad(const TreeInfoData* coming = nullptr);
  virtual void bringRecorded();                  // what was aboard then has arrived
  virtual float CalcSpeedBuff(int level) const;  // of its driver

  void FindWork() override;
  const WoodRows& aboard() const { return *dvData; }
  void showSleep();
  const Order* order() const;  // the current one, if it is for this forklift

private:
  void followDriver();
  void CancelDelivery();
  bool ChangePushStorage();
  bool mayUnload() const;
  bool movePiece() override;
  bool loadPiece();
  bool unloadPiece();
  const TreeInfoData* nextPiece() const override;

  std::unique_ptr<DeliveryVehicleData> dvData;
  engine::Ref<InGameTreeStorage> prevPushStorage;
};
