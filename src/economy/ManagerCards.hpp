// The manager cards that work in the sawmill that is being played, and the numbers of those with a skill of their own.
// All calculations ask here; ManagerCardSystem, which hands out cards, is one of these too.
#pragma once
#include "engine/Property.hpp"
#include "game/GameType.hpp"

#include <functional>

class IUserDataMode;
class ManagerCardData;
namespace Quenfel {
struct ManagerCardData;
}

class ManagerCards {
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

  // The event sawmill has copies of production and sales cards. None: the sawmill that is being played.
  static int GetGameTypeChangeManagerIdx(int idx, GameType sawmill = GameType::None);
  static bool hasCopy(const Quenfel::ManagerCardData& card);
  static int originalOf(int idx) { return idx > 1000 && idx < 2000 ? idx - 1000 : idx; }  // of such a copy
  // Where the player keeps it: all cards but those copies are the main sawmill's, wherever they are won and used.
  static IUserDataMode& keeperOf(int card);
  static ManagerCardData* FindManagerCardData(int idx);  // null when the player has none
  // Hands the card over now, or when the player gets it.
  static void withCard(int idx, engine::Subscriptions& set, std::function<void(ManagerCardData&)> use);

  static bool IsWorkspaceManager(int idx);   // Spare
  static bool IsTimeLegendManager(int idx);  // legendary, with a skill that the player triggers and waits for
};
