// The manager cards of the sawmill that is being played.
#pragma once

class ManagerCardData;

class ManagerCardSystem {
public:
  // Cards with a skill of their own.
  static constexpr int TruckManagerIdx = 12, ForkLiftManagerIdx = 13, ContractManagerIdx = 14;
  static constexpr int Legend_Gem_Manager_Midx = 21, Legend_Offline_Midx = 27, Legend_Tree_Value_Midx = 28,
                       Legend_Factory_Value_Midx = 30, Legend_NotUse_Manager_Midx = 33, Legend_Machine_Value_Midx = 34,
                       Legend_Sale_Manager_Midx = 36, Legend_Factory_Value2_Midx = 37,
                       Legend_Workshop_Manager_Midx = 38, Legend_Tree_Manager_Midx = 39,
                       Legend_Product_Manager_Midx = 40, Legend_Village_Manager_Midx = 41,
                       Legend_Village_Value_Midx = 10015;

  // The event sawmill has copies of the production and sales cards.
  static int GetGameTypeChangeManagerIdx(int idx);
  // Null when the player has none.
  static ManagerCardData* FindManagerCardData(int idx);
  // Legendary managers whose skill the player triggers and waits for.
  static bool IsTimeLegendManager(int idx);
};
