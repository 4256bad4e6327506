// One plot of trees with its pile of logs. A fence stands before it until the player buys it.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "production/StorageData.hpp"

#include <optional>
#include <vector>

class InGameTree;
class InGameTreeStorage;

class InGameForest : public engine::Component {
public:
  std::vector<engine::Ref<InGameTree>> InGameTreeList;
  engine::Ref<engine::Object> FenceObj;  // shown until it is bought
  int ForestIndex = 1;
  engine::Ref<InGameTreeStorage> carryWoodStorage;  // the pile that the lumberjacks fill
  engine::Ref<engine::Object> MachineBoard;         // its sign, once it is bought
  engine::Ref<engine::Object> openReddot;           // it can be bought, or needs a planter
  bool IsOpen = false;

  void Init();  // before its trees
  void OpenForest();
  void OnClickForest() { Clicked.run(*this); }        // a tap on it
  static inline engine::Hook<InGameForest&> Clicked;  // the page about the forest opens
  bool IsCompleteMiningTree() const;                  // one may be felled
  bool IsCompleteGrowthTree() const;                  // one may be planted
  bool PushCarryWood();
  std::optional<TreeInfoData> PopCarryWood();

  const std::vector<engine::Ref<InGameTree>>& GetTreeList() const { return InGameTreeList; }  // Spare
  InGameTreeStorage& GetTreeStorage() const { return *carryWoodStorage; }                     // Spare
  int GetForestIdx() const { return ForestIndex; }
  bool GetIsOpen() const { return IsOpen; }

  void fields(engine::Fields& f) override;
  void disabled() override { disposables.clear(); }

private:
  void showPurchase();
  engine::Subscriptions disposables;
};
