/*
 * Works out from the live records, tables and systems whether something waits for the player.
 * Small predicates of one signature are bound to categories in a single static table, beside a
 * flag for following money and, where things have entries of their own, a function that lists the
 * targets. A caller finds its row through badgeRule or walks badgeRules, then passes each target
 * to isOn. Predicates in rows without a target list ignore their argument. None of them stores an
 * answer, so each call looks at the state of that moment.
 */
#include "badges/BadgeRules.hpp"

#include "economy/Unlocks.hpp"
#include "events/EventSystem.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <algorithm>
#include <span>

using Category = GameNotificationSystem::NotificationCategory;

static StageData& stage() { return GameRoot::UserData().CurMode->StageData; }

// Each instantiation is a plain function without parameters, which is what the targets column can
// hold. It collects the index written in the row, not the row's position, so gaps in a table do no
// harm.
template <class Table>
static std::vector<int> allIndices() {
  std::vector<int> indices;
  for (auto& row : Tables::GetTable<Table>().DataList()) indices.push_back(row.index);
  return indices;
}

// --- vehicles ---

static bool canBuyForVehicles(int) {
  for (int row = 0; row < Config::VehicleUpgradeType::End; ++row)
    if (VehicleSystem::OfferVehicle(row).canBuy()) return true;
  return false;
}

// --- machines ---

static bool canBuildMachine(int) {
  // Only the facility next in line is priced; being able to pay for a later one does not count.
  return FacilitySystem::OfferFacility(GameRoot::FacilitySystem().NextOpenFacility()).canBuy();
}

// Until tutorial "3" is cleared this is false for each facility, however much money there is.
static bool canImproveMachine(int facility) {
  return GameRoot::TutorialSystem().IsClearTuto("3") && FacilitySystem::OfferLevel(facility).canBuy();
}

// --- forests ---

static bool canBuyForest(int forest) { return GameRoot::ForestSystem().OfferForest(forest).canBuy(); }
// The same question as canBuyForest, asked for the category as a whole: one affordable forest in
// the table is enough, and an empty table gives false.
static bool canBuyNextForest(int) {
  auto forests = allIndices<Quenfel::ForestData>();
  return std::any_of(forests.begin(), forests.end(), canBuyForest);
}

// For workers and planters alike, either another cat or a higher level for that kind will do.
static bool canBuyForCats(int) {
  for (auto kind : {StageUnitData::WorkerType, StageUnitData::PlanterType})
    if (ForestSystem::OfferCat(kind).canBuy() || ForestSystem::OfferCatLevel(kind).canBuy()) return true;
  return false;
}

static bool canImproveAnyTree(int) {
  auto& cards = GameRoot::UserData().CurMode->TreeSkinData;
  return cards.find([](auto& card) { return TreeSystem::TreeSkinUpgradeCheck(card.TreeIndex); }) != nullptr;
}

// --- the stage ---

static bool isMissionDone(int index) {
  // Progress that cannot be found counts as not done. In the main game the progress object judges
  // itself. In other game types the goal is looked up by the opened event's theme together with
  // the mission index: with a goal of 100, a value of 100 is done and 99 is not, and a missing row
  // means not done.
  auto* progress = GameRoot::MissionSystem().FindMission(index);
  if (!progress || GameRoot::CurGameType == GameType::Main) return progress && progress->IsPossibleClear();
  auto* mission = Tables::GetTable<SeasonalMission>().GetData({GameRoot::EventSystem().CurOpenedEventTheme(), index});
  return mission && progress->MissionValue() >= mission->value;
}
static bool isAnyMissionDone(int) {
  // Only missions in MissionOrderArray are asked about, so a finished one outside that list leaves
  // the badge off.
  auto& shown = GameRoot::UserData().CurMode->MissionOrderArray;
  return std::any_of(shown.begin(), shown.end(), isMissionDone);
}

static bool canOpenNextStage(int) {
  // TryGetUnlockStage wants somewhere to put the stage number; here only its return value matters.
  int next = 0;
  return stage().TryGetUnlockStage(next);
}

// --- managers ---

static bool canTrain(int manager) {
  return ManagerTraining::canPay(manager) && !GameRoot::ManagerCardSystem().IsManagerMaxLevel(manager);
}
static std::vector<int> managerCategories() {
  using Category = Config::ManagerCategory;
  // These values come back as the argument of canTrainAnyOf, one entry for each category of
  // managers.
  return {Category::Production, Category::Sale, Category::Super, Category::Workspace, Category::Village};
}
static bool canTrainAnyOf(int category) {
  auto& cards = Tables::GetTable<Quenfel::ManagerCard>().DataList();
  // A card counts only if its row has this category and belongs to the game type being played.
  // canTrain comes last, so it is asked only about cards that passed both.
  return std::any_of(cards.begin(), cards.end(), [category](auto& card) {
    return card.category == category && card.manager_gametype == int(GameRoot::CurGameType) && canTrain(card.index);
  });
}

// --- the workshop ---

static WorkSpaceData& workshop() { return *GameRoot::UserData().WorkSpaceData; }

// Offers stop waiting as soon as an order is chosen; from then on canBuildOn and isHouseDone have
// the say.
static bool hasHouseOffers(int) { return workshop().IsOpenWorkSpace() && !workshop().CurOrder(); }

// A house's next steps, or the workshop's own next construction.
static bool canBuildOn(int) {
  auto& system = GameRoot::WorkSpaceSystem();
  int state = workshop().CurBuildState;
  // While the workshop itself is unfinished, a completed construction turns the badge on. So does
  // an idle one that is not locked and whose wood covers the cost: at a cost of 50, 50 pieces are
  // enough and 49 are not.
  if (!system.isBuilt())
    return state == WorkSpaceSystem::Done || (state == WorkSpaceSystem::Idle && !system.LockConstruction &&
                                              workshop().TreeCntProperty >= system.constructionCost());
  // After that the steps of the current house count, and no steps means off. A finished house is
  // not reported here but by isHouseDone.
  auto steps = system.GetTargetStepData();
  return steps && state == WorkSpaceSystem::Idle && system.hasMaterials(*steps);
}
// The order has to be checked too, because CurBuildState also reaches Done for the workshop's own
// construction, when there may be no house.
static bool isHouseDone(int) { return workshop().CurOrder() && workshop().CurBuildState == WorkSpaceSystem::Done; }
static bool canUnlockBlueprint(int) {
  auto& houses = Tables::GetTable<WorkshopOrder>().DataList();
  return workshop().IsOpenWorkSpace() &&
         std::any_of(houses.begin(), houses.end(), [](auto& house) { return workshop().MayUnlock(house); });
}

// --- the shop ---

static bool isFreeBoxThere(int) {
  auto& shop = GameRoot::ShopSystem();
  // Nothing shows before tutorial "11" is cleared. After it a free box is enough, while a ticket
  // box must be ready and the player must hold a ticket.
  return GameRoot::TutorialSystem().IsClearTuto("11") &&
         (shop.isFreeBoxLeft() || (shop.isTicketBoxReady() && GameRoot::UserData().AdsTicket > 0));
}
static bool areFreeGemsThere(int) { return GameRoot::UserData().ShopData->FreeGemCnt > 0; }

static bool hasShopItem(int) {
  // Item indices that count in each kind of game. Item 2 is in both lists; three of item 11 light
  // the badge in the village but not elsewhere. The arrays differ in length, so spans give both
  // branches of the choice below one type.
  static constexpr int ofSawmills[] = {1, 2, 3, 4, 5, 6, 7, 8, 9}, ofVillage[] = {2, 11, 12, 13, 14};
  bool isVillage = GameRoot::CurGameType == GameType::Village;
  auto usable = isVillage ? std::span<const int>(ofVillage) : std::span<const int>(ofSawmills);
  return GameRoot::UserData().items().find(
      [&](auto& item) { return item.ItemCount() > 0 && std::ranges::count(usable, item.ItemIdx) > 0; });
}

// Sharing pays the first time, and then once a day.
static bool paysSharing(int) {
  auto& user = GameRoot::UserData();
  // With no invitation recorded the answer is true at once. After the first one it depends on
  // InviteBonusGem being above 0.
  return user.GetRecordCount(Config::RecordCountKeys::InviteCount) == 0 ||
         user.GetRecordCount(Config::RecordCountKeys::InviteBonusGem) > 0;
}

const std::vector<BadgeRule>& badgeRules() {
  // The columns are category, whether it follows money, the target list and the predicate. If a
  // row has a target list, its predicate must understand the values that list returns.
  static const std::vector<BadgeRule> rules{
      {Category::HudTotalManagerVehicle, true, nullptr, canBuyForVehicles},
      {Category::HudTotalManagerMachine, true, nullptr, canBuildMachine},
      {Category::MissionClear, false, nullptr, isAnyMissionDone},
      {Category::NextStageOpen, true, nullptr, canOpenNextStage},
      {Category::EnableMachineLvUp, true, allIndices<MachineInfo>, canImproveMachine},
      {Category::EnableForestOpen, true, allIndices<Quenfel::ForestData>, canBuyForest},
      {Category::EnableForestWorkerBuy, true, nullptr, canBuyForCats},
      {Category::EnableTreeUpgrade, false, nullptr, canImproveAnyTree},
      {Category::EnableForestPurchase, true, nullptr, canBuyNextForest},
      {Category::WorkOrderError, false, nullptr, [](int) { return !GameRoot::OrderSystem().IsActiveOrderGrade(); }},
      {Category::ManagerUpgrade, false, allIndices<Quenfel::ManagerCard>, canTrain},
      {Category::EnableManagerUpgradeGroup, false, managerCategories, canTrainAnyOf},
      {Category::EnableWorkSpaceOrderSelect, false, nullptr, hasHouseOffers},
      {Category::EnableWorkSpaceStepBuild, false, nullptr, canBuildOn},
      {Category::WorkspaceBuildComplete, false, nullptr, isHouseDone},
      {Category::EnableBlueprintUnlock, false, nullptr, canUnlockBlueprint},
      {Category::FreeBox, false, nullptr, isFreeBoxThere},
      {Category::FreeCash, false, nullptr, areFreeGemsThere},
      {Category::ShopUsableItem, false, nullptr, hasShopItem},
      {Category::Invite, false, nullptr, paysSharing},
  };
  return rules;
}

// The pointer leads into the static table, which is const and never resized, so callers may keep
// it.
const BadgeRule* badgeRule(Category category) {
  auto& rules = badgeRules();
  auto at = std::find_if(rules.begin(), rules.end(), [category](auto& rule) { return rule.category == category; });
  return at == rules.end() ? nullptr : &*at;
}
