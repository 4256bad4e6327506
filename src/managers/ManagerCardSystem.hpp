// The manager cards of the sawmill that is being played: hands them out, says what the next level costs and whether a
// manager already works by himself. The cards themselves are records of the player; what a card does at its level is
// read from the tables by economy/ManagerAbilities.hpp.
#pragma once
#include "economy/ManagerCards.hpp"
#include "engine/Collections.hpp"
#include "game/GameType.hpp"

class ManagerCardSystem : public ManagerCards {
public:
  // Reads the constants and takes over the granting of cards. With every new stage and game type.
  void Create();
  void UpdateOneSecond();  // of the legendary skills

  // --- cards ---
  void AddManagerCardData(int idx, int count);
  void AddManagerCardDataMode(int idx, int count, GameType mode);  // None: the sawmill that is being played

  // --- levels: what the step from `level` to the next one costs ---
  int ManagerNeedCard(int manageridx, int level) const;
  int ManagerNeedCost(int manageridx, int level) const;  // biz points
  bool IsManagerMaxLevel(int manageridx) const;

  // --- working by itself ---
  int StageManagerAutoLevel(int manageridx) const;  // from which it does so here
  int NextStageAutoLevel(int manageridx) const;     // from which he will in the next one; 0: he will, or there is none
  bool IsManagerStageAutoCheck(int manageridx) const;
  // It does already, or its cards and that many more are enough to get there.
  bool CheckManagerAuto(int managerIdx, int addValue) const;
  bool IsManagerPossibleAutoCheck(int /*manageridx*/) const { return false; }

  // The manager's level that the next promotion of a facility needs; 0: none.
  int ManagerLvCondition(int facilityidx, int machinespeedlevel) const;
  // With the buffs of that kind that run: BuffSystem::BuffType and BuffTarget.
  float GetManagerBuffValue(int type, int target, float initvalue) const;

  void SetLegendCoolTime(int managerIdx);                               // its skill was used
  engine::ObservableMap<int, engine::Property<int>> LegendManagerCool;  // seconds left; 0 or less: ready

  // --- constants ---
  int seasonal_drive_auto = 0, seasonal_storage_manager_auto = 0;  // levels outside the main sawmill
  int ManagerOpenStage = 0;                                        // Spare; the first one with managers
  // Gems for one card that is missing, or for a thousand biz points.
  static inline int workshop_manager_purchase_dia = 0, rare_production_manager_purchase_dia = 0,
                    epic_sales_manager_purchase_dia = 0, manager_purchase_biz_dia = 0,
                    epic_village_estate_manager_purchase_dia = 0, epic_village_manage_manager_purchase_dia = 0;
};
