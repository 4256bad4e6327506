// Steps that change something in the game, so that the next lines come true. All of them are over at once.
#include "badges/GameNotificationSystem.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "events/EventData.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/InGameWorker.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/AdSupplySystem.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialEntity.hpp"
#include "tutorial/TutorialMap.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

static UserDataSystem& user() { return GameRoot::UserData(); }

// --- money and coins ---

static void givePriceOfCanter() {
  auto& money = user().CurMode->Money;
  auto* canter = Tables::GetTable<MachineInfo>().GetData(Config::FacilityType::Canting_1);
  // Money is only ever raised, never taken. If the canter costs 200, a player with 150 gets
  // exactly 200 and one with 350 keeps 350. Without a row for the canter nothing is given.
  if (!canter || money.get() >= canter->require_build_cost) return;
  money = canter->require_build_cost;
  // The counter in the HUD has a value of its own, which has to be set too or it would go on
  // showing the old amount.
  user().HUDMoney = money.get();
}
static engine::Known<TutorialAct<givePriceOfCanter>> giveCurrency{"TutorialEntityGiveCurrency"};

// The player has exactly this much.
class TutorialEntityMatchMoney : public TutorialEntity {
public:
  // Kept as text because amounts are BigIntegers and may not fit a built-in number.
  std::string MatchMoney;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityMatchMoney::MatchMoney>(this);
  }

protected:
  void begin() override {
    // Text that can't be parsed counts as 0, and so does an empty amount that fails to parse; the
    // player then loses all money.
    BigInteger wanted = BigInteger::parse(MatchMoney).value_or(0);
    // SetReward gets the difference, not the total, and it may be negative: with 500 in hand and
    // 300 wanted it is -200. That is how this step can also take money away, unlike
    // givePriceOfCanter.
    user().SetReward(Config::RewardType::Currency, Config::CurrencyID::Money, wanted - user().CurMode->Money.get(),
                     true);
    Done();
  }
};
static engine::Known<TutorialEntityMatchMoney> matchMoney{"TutorialEntityMatchMoney"};

// A gift that flies to its counter. Players without ads need no tickets.
class TutorialEntityGetRewardCurrency : public TutorialEntity {
public:
  int currencyID = Config::CurrencyID::Money, currencyValue = 0;

  void fields(engine::Fields& f) override {
    using Step = TutorialEntityGetRewardCurrency;
    TutorialEntity::fields(f);
    f.add<&Step::currencyID, &Step::currencyValue>(this);
  }

protected:
  void begin() override {
    // False in one case only: the gift is ad tickets and the player has NoAds. Any other currency
    // is given to everybody.
    bool isNeeded = currencyID != Config::CurrencyID::AdsTicket || !GameRoot::ShopSystem().NoAds;
    // The step doesn't wait for the flight to end, so the next one may begin while the gift is
    // still on its way.
    if (isNeeded) ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, currencyID, currencyValue);
    Done();
  }
};
static engine::Known<TutorialEntityGetRewardCurrency> getRewardCurrency{"TutorialEntityGetRewardCurrency"};

// --- managers ---

class TutorialEntityAddManager : public TutorialEntity {
public:
  int managerIdx = 1, managerCnt = 1;  // and how many cards of him

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityAddManager::managerIdx, &TutorialEntityAddManager::managerCnt>(this);
  }

protected:
  void begin() override {  // once, however often the tutorial begins
    // Looks for a card of this manager, not at how many there are. Whoever has one gets nothing
    // more, even if managerCnt is higher.
    if (!ManagerCardSystem::FindManagerCardData(managerIdx))
      GameRoot::ManagerCardSystem().AddManagerCardData(managerIdx, managerCnt);
    Done();
  }
};
static engine::Known<TutorialEntityAddManager> addManager{"TutorialEntityAddManager"};

static void addVillageManager() {  // once, too
  // Must be the index of a manager in the card data, as both the check and the reward use it.
  static constexpr int rentCollector = 10008;
  if (!ManagerCardSystem::FindManagerCardData(rentCollector))
    user().SetReward(Config::RewardType::Manager, rentCollector, 1, true);
}
static engine::Known<TutorialAct<addVillageManager>> setVillageManager{"TutorialEntitySetVillageManager"};

// --- the village ---

static constexpr int firstHouse = 1;

// Enough for the first three levels of the first house.
static void givePriceOfThreeLevels() {
  BigInteger sum = 0;
  // Both ends count, so levels 1, 2 and 3 are added. With costs of 10, 20 and 30 the sum is 60: a
  // player with 45 coins is raised to 60, one with 80 keeps them.
  for (int level = 1; level <= 3; ++level) sum += VillageSystem::levelCost(firstHouse, level);
  auto& coins = villageRecord().VillageCoinProperty;
  // Assigned from right to left: first the coins in the record, then the counter in the HUD, so
  // both show the same sum.
  if (coins.get() < sum) user().HUDVillageCoin = coins = sum;
}
static engine::Known<TutorialAct<givePriceOfThreeLevels>> setVillageCoin{"TutorialEntitySetVillageCoin"};

static void fillFirstHouse() {  // nobody has ever collected its rent
  // The empty value resets the time of the last collection. If the first house has no entry yet,
  // find yields null and nothing happens.
  if (auto* house = villageRecord().VillageHouseDict.find(firstHouse)) house->lastCoinGetTime = {};
}
static engine::Known<TutorialAct<fillFirstHouse>> setHouseCoin{"TutorialEntitySetHouseCoin"};

// --- the sawmill ---

static void fellTrees() {
  auto* stage = InGameLumberStage::current();
  // The stage is tested in the loop's condition, so without one there is no pass at all. Workers 0
  // to 2 finish their work at once, and places without a worker are skipped.
  for (int i = 0; stage && i < 3; ++i)
    if (auto* cat = stage->GetWorker(i)) cat->WorkDone();
}
// Two names for the same act; a tutorial that uses both makes the workers finish twice.
static engine::Known<TutorialAct<fellTrees>> getCurrency{"TutorialEntityGetCurrency"}, worker{"TutorialEntityWorker"};

static void collectConstruction() { GameRoot::WorkSpaceSystem().Completed(); }
static engine::Known<TutorialAct<collectConstruction>> workSpaceBuild{"TutorialEntityWorkSpaceBuild"};

static void orderConstructionWood() { GameRoot::OrderSystem().CreateWorkspaceBuildOrder(); }
static engine::Known<TutorialAct<orderConstructionWood>> workSpaceOrder{"TutorialEntityWorkSpaceOrder"};

// --- visitors ---

static void forceVip() { GameRoot::AdsAbilitySystem().ForceShow(AdsAbilitySystem::Vip); }
static engine::Known<TutorialAct<forceVip>> forceShowVipBanner{"TutorialEntityForceShowVipBanner"};

// The player takes the VIP's present. It may cost the ticket that was given for it.
static void takeVipPresent() {
  // The test keeps the count from falling below zero: 1 becomes 0, and 0 stays 0. A player without
  // a ticket, such as one with NoAds, still gets the present below.
  if (user().AdsTicket > 0) user().SetReward(Config::RewardType::Currency, Config::CurrencyID::AdsTicket, -1, true);
  GameRoot::AdsAbilitySystem().OnOffSwitch(AdsAbilitySystem::Vip, true);
  // Closed by its name, so this file needn't know the popup's class.
  GameRoot::UISystem().closeNamed("PopupAdsVIP");
}
static engine::Known<TutorialAct<takeVipPresent>> waitCheck{"TutorialEntityWaitCheck"};

class TutorialEntityFunc : public TutorialEntity {
public:
  enum class FuncType { ShowGemAdSupply, CancelAdSupply, RewardCloth, ShowAdSupply };
  FuncType Func = FuncType::ShowGemAdSupply;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityFunc::Func>(this);
  }

protected:
  void begin() override {
    auto& supply = GameRoot::AdSupplySystem();
    if (Func == FuncType::ShowGemAdSupply) supply.SetDirectGemSupply();
    if (Func == FuncType::ShowAdSupply) supply.SetDirectMoneySupply();
    // Read after the two calls above, but it matters only for CancelAdSupply: a supply is
    // cancelled only while its status is Show. Otherwise the step just ends.
    bool isThere = supply.AdSupplyProperty == AdSupplySystem::Status::Show;
    if (Func == FuncType::CancelAdSupply && isThere) supply.CancelSupply();
    Done();
  }
};
static engine::Known<TutorialEntityFunc> func{"TutorialEntityFunc"};

// --- the event ---

// Players without a ticket for the game of pairs have seen the rest.
class TutorialEntityNeedMiniGameTicket : public TutorialEntity {
  // Without a ticket the whole tutorial is skipped by way of the map, and Done isn't called. The
  // step must lie somewhere beneath a TutorialMap, because the result of above is used unchecked.
  void begin() override { eventRecord().MinigameTicket > 0 ? Done() : object.above<TutorialMap>()->OnClickSkip(); }
};
static engine::Known<TutorialEntityNeedMiniGameTicket> needTicket{"TutorialEntityNeedMiniGameTicket"};

// --- others ---

static void nothing() {}  // the seller has new goods by himself
static engine::Known<TutorialAct<nothing>> sellerRefresh{"TutorialEntitySellerRefresh"};

class TutorialEntityCheckNotification : public TutorialEntity {
public:
  GameNotificationSystem::NotificationCategory category{};

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityCheckNotification::category>(this);
  }

protected:
  void begin() override {
    GameRoot::GameNotification().UpdateNotification(category);
    Done();
  }
};
static engine::Known<TutorialEntityCheckNotification> checkNotification{"TutorialEntityCheckNotification"};

// Until the tutorial ends, or another step sets it.
class TutorialEntityTimeScale : public TutorialEntity {
public:
  // The default is normal speed, so a step without a value undoes an earlier one.
  float gameSpeedValue = 1;

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityTimeScale::gameSpeedValue>(this);
  }

protected:
  void begin() override {
    // The speed belongs to the world and is shared. TutorialEntityFollowCamera and
    // TutorialEntityOpenArea set it as well and put it back to 1 when they are disabled, so a
    // value set here doesn't outlast them and has to be set again afterwards.
    engine::World::current().speed = gameSpeedValue;
    Done();
  }
};
static engine::Known<TutorialEntityTimeScale> timeScale{"TutorialEntityTimeScale"};
