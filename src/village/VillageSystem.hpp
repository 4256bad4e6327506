// The village: areas that are bought and open after a while, houses of the kinds that the workshop has finished, which
// earn village coins, decorations that raise what they earn while the player is away, and statues. Everything that the
// player has there is in VillageData; here is what it costs, what it brings and when it changes.
//
// A house is named by its row of WorkshopOrder. Its coins come in cycles: the gauge fills, and collecting begins the
// next one. Some managers collect by themselves.
#pragma once
#include "economy/Price.hpp"
#include "engine/Callback.hpp"
#include "engine/Collections.hpp"
#include "framework/BigInteger.hpp"

#include <string>

class VillageHouseInfoData;

class VillageSystem : public engine::Tracked {
public:
  enum AreaState : int { Lock, Progress, Open };
  // What village coins are spent on, as analytics counts it.
  enum UseCoinType : int { BuyManagerCard = 1, BuyBox, BuyObject, UnlockArea, HouseLevelUp, BuySkin, BuyStatue };
  static void SendVillageCoinUseLog(const BigInteger& amount, UseCoinType type, int idx);

  void Init();  // at the start and with every visit

  static void SetVillageName(const std::string& name);
  static inline engine::Hook<> OnNamed;

  // --- areas ---
  static bool IsOpenArea(int area);
  Offer OfferArea(int area);                                             // nothing while one before it is closed
  void StartProgressTime(int area, int seconds);                         // it opens when they are over
  engine::ObservableMap<int, engine::Property<int>> progRemainTimeDict;  // seconds left, by area at work
  engine::Property<bool> IsProcessing;                                   // there is one
  // While the village is played, each second or half second: areas open whose time has come.
  void RunProgressTime();
  float secondsToNextRun() const { return isTimeBoost ? 0.5f : 1; }
  void TimeTravel(int minutes);

  // --- houses: VillageHouses.cpp ---
  static VillageHouseInfoData* GetHouseData(int house);  // null: never built
  static bool IsOpenHouse(int house);                    // it is built
  static bool CanBuildHouse(int house);                  // its area is open, its blueprint there, one is finished
  static void BuildHouse(int house);                     // nothing when it can't be built
  static int houseManager(int house);                    // the one who shortens its cycle and collects; 0: nobody

  static bool IsAutoHouse(int house);                              // its manager collects
  static float houseCoinTime(int house);                           // seconds of a cycle
  static float houseGauge(int house);                              // how full it is, up to 1
  static BigInteger GetHouseRewardValue(int house, bool next);     // coins of a full minute; `next`: at the next level
  static BigInteger GetHouseReward(int house, bool next = false);  // coins of a cycle that begins now
  static BigInteger IncomeOfMinute(int house, bool next);          // what these cycles come to while they are collected
  // Coins a minute of all houses that somebody collects. While the player is away, shorter cycles don't count, but
  // decorations do.
  static BigInteger GetAllHouseReward(bool offline);
  static BigInteger CollectHouse(int house);  // grants the coins of a full gauge and returns them; else 0

  // What a house of this level asks for the next one, in coins.
  static BigInteger levelCost(int house, int level);
  static Offer OfferHouseLevel(int house);  // nothing at the last level and where a grade is due
  static int houseGradeCost(int house);     // spare houses that the grade takes which is due now; 0: none is due
  static bool GradeUpHouse(int house);
  static bool SellHouse(int house);  // a spare one; the caller grants the price

  // --- decorations and statues ---
  static Offer OfferObject(int object);  // nothing once it is there
  static void AddObject(int object);
  static float objectValueTotal();  // percent that they add to what is earned meanwhile
  static Offer OfferStatue(int statue);
  static void AddStatue(int statue, bool isSeen);  // nothing when the player has it

  // --- tutorials ---
  static bool IsReadyGradeTutorial();  // the first house can rise a grade
  static bool IsReadyAreaTutorial();   // the second area can be paid; once it is bought nobody has to learn that
  static bool IsFirstInvitePopup();    // friends can be invited, and the player hasn't been told yet
  static void InitInvitePopup(bool isCheck);

private:
  void refreshProgress();

  bool isTimeBoost = false;  // an ad makes the work twice as fast
  engine::Subscriptions disposables;
};
