// Buffs: factors and additions that run for a while or for good, each aimed at a kind of thing or at one of them.
// Code that counts something asks here what they come to; without any the answer changes nothing.
//
// What a manager card adds at its level comes with ManagerAbilities.
#pragma once
#include "economy/ManagerAbilities.hpp"
#include "engine/Property.hpp"
#include "engine/RecordList.hpp"
#include "framework/GameTime.hpp"

class BuffSystem : public ManagerAbilities {
public:
  enum BuffType {
    None,
    FacilityObjectValue,
    StaffObjectValue,
    Boost,
    CasierProductSpeed = 301,
    CasierMoveSpeed,
    StageUpgradePrice,
    ManagerFacilityValue = 1001,
    ManagerProductSpeed,
    ManagerUpgradeValue,
    ManagerSpeedValue,
    ManagerImmediateTreatment
  };
  enum BuffTarget {
    Nobody,
    AllUpgrade = 101,
    AllCustomer,
    AllDoctor,
    AllSlot,
    SlotGroup,
    SlotGroupAll,
    Cashier,
    AllStaff
  };

  struct BuffInfo {
    int BuffIdx;  // who gave it
    BuffType Type;
    BuffTarget TargetType;
    int TargetIdx;  // -1: all of that kind
    float Value;
    bool Infinity;
    GameTime EndTime;
    engine::Property<int> RemainTime;  // seconds
  };
  engine::RecordList<BuffInfo> BuffList;

  void Create() { BuffList.clear(); }
  void UpdateOneSeconds();

  // `seconds` 0: for good. One that runs already begins anew with its old value.
  void AddBuff(BuffType type, int buffIdx, float value, BuffTarget target, int targetIdx, int seconds);
  void RemoveBuff(int buffIdx, int targetIdx);     // Spare; all of them
  bool HasBuff(int buffIdx, int targetIdx) const;  // Spare

  float GetValueTarget(BuffType type, BuffTarget target) const;
  float GetValueIdx(BuffType type, int buffIdx) const;
  static bool IsMultiple(BuffType type) { return type == FacilityObjectValue || type == Boost; }  // the others add
};
