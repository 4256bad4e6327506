// The manager cards of the sawmill that is being played: which card stands for a manager there, what its next level
// costs, and whether it already works by itself. The cards themselves are records of the player; what a card does at
// its level is read from the tables by economy/ManagerAbilities.hpp.
#pragma once
#include "engine/Collections.hpp"
#include "game/GameType.hpp"

class ManagerCardData;

class ManagerCardSystem {
public:
  // Cards with a skill of their own.
  static constexpr int TruckManagerIdx = 12, ForkLiftManagerIdx = 13, ContractManagerIdx = 14,
                       Workspace_ForkLift_Midx = 15, BizPoint_Midx = 16, WaitTime_Midx = 17, MaxCapacity_Midx = 18,
                       Gold_Manager_Midx = 19, FlashSale_Manager_Midx = 20, Legend_Gem_Manager_Midx = 21,
                       Workspace_Reward_Midx = 22, Workspace_Speed_Midx = 23, Workspace_Material_Decr_Midx = 24,
                       Workspace_Storage_Midx = 25, Legend_Tree_Midx = 26, Legend_Offline_Midx = 27,
                       Legend_Tree_Value_Midx = 28, Legend_Order_Gold_Midx = 29, Legend_Factory_Value_Midx = 30,
                       Legend_Nail_Paint_Midx = 31, Legend_Jelly_Midx = 32, Legend_NotUse_Manager_Midx = 33,
                       Legend_Machine_Value_Midx = 34, Legend_Build_Speed_Midx = 35, Legend_Sale_Manager_Midx = 36,
                       Legend_Factory_Value2_Midx = 37, Legend_Workshop_Manager_Midx = 38,
                       Legend_Tree_Manager_Midx = 39, Legend_Product_Manager_Midx = 40,
                       Legend_Village_Manager_Midx = 41, Legend_Village_Value_Midx = 10015;

  // Reads the constants and takes over the granting of cards. With every new stage and game type.
  void Create();
  void UpdateOneSecond();  // of the legendary skills

  // --- cards ---
  static int GetGameTypeChangeManagerIdx(int idx);  // the event sawmill has copies of production and sales cards
  static int originalOf(int idx) { return idx > 1000 && idx < 2000 ? idx - 1000 : idx; }  // of such a copy
  static ManagerCardData* FindManagerCardData(int idx);  // null when the player has none
  // Hands the card over now, or when the player gets it.
  static void withCard(int idx, engine::Subscriptions& set, std::function<void(ManagerCardData&)> use);
  void AddManagerCardData(int idx, int count);
  void AddManagerCardDataMode(int idx, int count, GameType mode);  // None: the sawmill that is being played

  // --- levels: what the step from `level` to the next one costs ---
  int ManagerNeedCard(int manageridx, int level) const;
  int ManagerNeedCost(int manageridx, int level) const;  // biz points
  bool IsManagerMaxLevel(int manageridx) const;

  // --- working by itself ---
  int StageManagerAutoLevel(int manageridx) const;  // from which it does so here
  bool IsManagerStageAutoCheck(int manageridx) const;
  // It does already, or its cards and so many more are enough to get there.
  bool CheckManagerAuto(int managerIdx, int addValue) const;
  bool IsManagerPossibleAutoCheck(int /*manageridx*/) const { return false; }

  // The manager's level that the next promotion of a facility needs; 0: none.
  int ManagerLvCondition(int facilityidx, int machinespeedlevel) const;
  // Of the buffs that run.
  float GetManagerBuffValue(int /*type*/, int /*target*/, float initvalue) const { return initvalue; }

  // --- kinds of managers ---
  static bool IsWorkspaceManager(int idx);
  static bool IsTimeLegendManager(int idx);  // legendary, with a skill that the player triggers and waits for

  void SetLegendCoolTime(int managerIdx);                               // its skill was used
  engine::ObservableMap<int, engine::Property<int>> LegendManagerCool;  // seconds left; 0 or less: ready

  // --- constants ---
  int seasonal_drive_auto = 0, seasonal_storage_manager_auto = 0;  // levels outside the main sawmill
  int ManagerOpenStage = 0;                                        // the first one with managers
  // Gems for one card, or one biz point, that is missing.
  static inline int workshop_manager_purchase_dia = 0, rare_production_manager_purchase_dia = 0,
                    epic_sales_manager_purchase_dia = 0, manager_purchase_biz_dia = 0,
                    epic_village_estate_manager_purchase_dia = 0, epic_village_manage_manager_purchase_dia = 0;
};
