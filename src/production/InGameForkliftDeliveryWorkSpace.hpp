// The workshop's forklift: it brings the wood for the workshop, to its building site or to the finished building, where
// each piece is counted at once.
#pragma once
#include "production/InGameForkliftDelivery.hpp"

class InGameForkliftDeliveryWorkSpace : public InGameForkliftDelivery {
public:
  engine::Ref<engine::Object> buildEndTrans, workSpaceEndTrans;  // where it unloads before and after

  InGameForkliftDeliveryWorkSpace() : InGameForkliftDelivery(std::make_unique<DeliveryWorkSpaceVehicleData>()) {}

  void Init(InGameLumberStage& hub) override;
  void OnClickForklift() override;
  Spell spell() const override;
  static inline engine::Hook<> ClickedAtWork;  // its manager is shown, if there can be one
  void fields(engine::Fields& f) override;

private:
  Config::ManagerAutoType driver() const override { return Config::ManagerAutoType::DeliveryWorkspaceVehicle; }
  bool isIntroduced() const override;
  bool isAwaited() const override;
  bool serves(const Order& order) const override { return order.Type == OrderSystem::OrderType::Workspace; }
  int waiting() const override { return 0; }
  void bring(int units, int pieces);  // into the workshop; its order counts the pieces
  void PopCallback(TreeInfoData piece) override;
  void recordLoad(const TreeInfoData* coming) override;
  void bringRecorded() override;
  float CalcSpeedBuff(int level) const override;
};
