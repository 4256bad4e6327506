// The village belongs to the main sawmill: what the player's sawmill earns, sells and knows is the same there. Only the
// event's sawmill has its own.
#include "economy/CardBoxes.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/StageData.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "orders/Buyers.hpp"
#include "production/ForestSystem.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <nlohmann/json.hpp>

namespace {

// A main sawmill prepared so that the answers there differ from those in the event. The questions
// below are then asked on this one state, with only the current game type changing.
struct InTheVillage : Buyers {
  InTheVillage() {
    // The purchase, the boxes, the counted trees, the second construction, the manager and the
    // wood are what the questions depend on. On empty records two places could give the same
    // answer by chance.
    auto& shop = shopRecord();
    shop.PurchasePackages.add(Config::PackageIdx::PackageManagementExpert);
    shop.DailyFreeBoxCnt = 1;
    shop.AdBoxCount = 2;
    user().AddRecordCount(Config::RecordCountKeys::TreeCarryCnt, 20);
    workshopRecord().ConstructionCntProerty = 2;
    own(ManagerCards::ContractManagerIdx, 5);
    store(20, 5);
  }
  // The game type is static and the test ends in the event, so it has to be set back for whatever
  // runs next.
  ~InTheVillage() override { GameRoot::CurGameType = GameType::Main; }

  OrderSystem& begun() {
    orders().Init();
    return orders();
  }
  // Answers yes or no instead of giving amounts, so it doesn't matter which of the new offers pays
  // materials or how much.
  bool doBuyersPayMaterials() {
    begun().CreateNormalOrder();
    return std::ranges::any_of(orders().ReadyNormalOrder,
                               [](auto& offer) { return offer.RewardNail + offer.RewardPaint > 0; });
  }
  bool isWorkshopSupplied() {
    // All places share this stage record, and Init reads it. Without the reset, an offer made for
    // the place asked before would still be there.
    currentStage().OrderData.WorkspaceOrderState = int(State::Off);
    return begun().WorkspaceOrderState == State::SelectWait;
  }
  int kindInNewForest() {
    GameRoot::ForestSystem().AddForest(2);
    int kind = GameRoot::ForestSystem().FindForestSelectTreeIdx(2);
    // Removes the forest after its kind was read, so that the next place starts without it as
    // well.
    currentStage().PurchaseForestList.clear();
    return kind;
  }
};

}  // namespace

TEST_F(InTheVillage, AllIsAsAtHome) {
  using Answer = std::function<nlohmann::json()>;
  auto& managers = GameRoot::ManagerCardSystem();
  auto& driver = *Tables::GetTable<Quenfel::ManagerCard>().GetData(ManagerCards::TruckManagerIdx);
  // The questions are functions because they must be asked anew after the place has changed.
  // Answers as JSON let numbers, texts and yes or no stand in one table, be compared and be
  // printed on failure.
  const std::pair<const char*, Answer> answers[] = {
      {"income of a machine", [] { return MachineInfoExtention::GetMachineValue(101, 1).text(); }},
      {"driver in card boxes", [&] { return ProjectUtility::IsUnLockManager(driver); }},
      {"what he waits for", [&] { return managerCondition(driver); }},
      {"when he drives alone", [&] { return managers.StageManagerAutoLevel(driver.index); }},
      {"free card box", [] { return GameRoot::ShopSystem().isFreeBoxLeft(); }},
      {"card boxes for ads", [] { return shopRecord().boxesForTickets().get(); }},
      {"boxes of tree cards", [] { return ProductCatalogue::isSoldHere(Config::ShopProductIdx::RareWoodBox); }},
      {"boxes of its own managers", [] { return ProductCatalogue::isSoldHere(Config::ShopProductIdx::VillageBox); }},
      {"boxes of the workshop", [] { return ProductCatalogue::isSoldHere(Config::ShopProductIdx::WorkspaceBox); }},
      {"room for wood", [this] { return begun().storageMaxCapacity; }},
      {"nails or paint from buyers", [this] { return doBuyersPayMaterials(); }},
      {"wood for the workshop", [this] { return isWorkshopSupplied(); }},
      {"trees of a new forest", [this] { return kindInNewForest(); }},
  };
  for (auto& [what, answer] : answers) {
    // Changes the game type alone. The data mode stays, so a difference between two answers comes
    // from the rules of the place and not from other records.
    auto at = [&answer](GameType place) {
      GameRoot::CurGameType = place;
      return answer();
    };
    auto home = at(GameType::Main);
    EXPECT_EQ(at(GameType::Village), home) << what;
    // Without this check a question that gives the same answer everywhere would pass and prove
    // nothing about the village.
    EXPECT_NE(at(GameType::Event), home) << what;
  }
}
