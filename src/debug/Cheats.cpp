/*
 * Defines the developers' cheats and how each reads its argument. A cheat is a plain function;
 * alone, number, big and pair wrap it into a Run that takes the text, turns it into values and
 * returns false, without calling the function, when the text does not fit. Functions that need
 * rules of their own for the text are listed unwrapped. Cheat::all binds a group, name, caption
 * and clearing flag to each Run. True means that the argument was accepted, not that anything
 * changed: many cheats quietly do nothing when there is no stage, mission or guest.
 */
#include "debug/Cheats.hpp"

#include "debug/CheatWindow.hpp"
#include "engine/Values.hpp"
#include "engine/World.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "events/UniqueCustomerData.hpp"
#include "framework/Config.hpp"
#include "framework/StoredTime.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Language.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/PageGacha.hpp"
#include "pass/AttendanceData.hpp"
#include "pass/AttendanceSystem.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "production/InGameForest.hpp"
#include "production/InGameTreeStorage.hpp"
#include "production/TreeSystem.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

namespace {

UserDataSystem& user() { return GameRoot::UserData(); }

// --- what the field must hold ---

Cheat::Run alone(void (*cheat)()) {
  // Whatever stands in the field is ignored, and the result is always true.
  return [cheat](auto&) {
    cheat();
    return true;
  };
}
Cheat::Run number(void (*cheat)(int)) {
  return [cheat](auto& argument) {
    int value = 0;
    // Only the form is checked. Negative or very large numbers go through, so a cheat with limits
    // has to test them itself, as GameSpeed and ChangeLang do.
    if (argument.empty() || !engine::read(argument, value)) return false;
    cheat(value);
    return true;
  };
}
// An empty field is replaced by the text in missing before parsing: the village coins cheat then
// grants 1000, and SetMoney a number of 92 nines. Cheats without such a default have the empty
// text itself parsed.
Cheat::Run big(void (*cheat)(const BigInteger&), std::string missing = "") {
  return [cheat, missing](auto& argument) {
    auto value = BigInteger::parse(argument.empty() ? missing : argument);
    if (value) cheat(*value);
    return value.has_value();
  };
}
Cheat::Run pair(void (*cheat)(int, int)) {
  return [cheat](auto& argument) {
    auto parts = engine::split(argument, ',');
    int first = 0, second = 0;
    // Exactly two numbers are needed. "3,10" gives item 3 ten times; "3" and "3,4,5" are refused.
    if (parts.size() != 2 || !engine::read(parts[0], first) || !engine::read(parts[1], second)) return false;
    cheat(first, second);
    return true;
  };
}

// --- currencies: a counter ends at its highest number, and nothing keeps it above zero ---

template <Config::CurrencyID currency>
void grant(const BigInteger& amount) {
  // With the currency as a template argument, each one becomes a function of its own that fits big
  // without a capture.
  user().SetReward(Config::RewardType::Currency, currency, amount, true);
}
// Unlike grant, this writes the number given into the record.
void SetInviteFriend(const BigInteger& count) { user().SetRecordValue(Config::RecordKeys::FriendCount, count.toInt()); }

// --- the yard ---

void AddTree(int count) {
  if (auto* stage = InGameLumberStage::current()) stage->CheatAddPushTree(count);
}

void AddLastStorage(int count) {
  auto* stage = InGameLumberStage::current();
  if (!stage) return;
  // The rooms share one count and are filled in turn; a room is left when it takes no more. With 5
  // to place and space for 3 in the first room, the second gets the other 2. What fits nowhere is
  // dropped.
  for (auto* room : stage->object.below<InGameTreeStorage>())
    if (StorageData::isSaveRoom(room->StorageType))
      while (count > 0 && room->PushTree(1, 3, 1)) --count;
}

void DeleteTreeStorage() {
  auto* stage = InGameLumberStage::current();
  if (!stage) return;
  // The count is read once for each forest and bounds the loop, so it ends even if a PopTree takes
  // nothing out.
  for (auto& forest : stage->ForestList)
    for (int left = forest->carryWoodStorage->GetStorageTreeCount(); left > 0; --left)
      forest->carryWoodStorage->PopTree(Config::TreeGrade::Unboxing);
}

// --- cards, items and costumes ---

constexpr int handful = 10;

void AddTreeSkin(int tree) { GameRoot::TreeSystem().AddTreeSkinData(tree, handful); }
// Covers only rows with theme_idx 0; trees of other themes have to be added by number.
void AllAddSkinTree() {
  for (auto& row : Tables::GetTable<TreeTimeColor>().DataList())
    if (row.theme_idx == 0) AddTreeSkin(row.index);
}
void AddManager(int manager) { GameRoot::ManagerCardSystem().AddManagerCardData(manager, handful); }
void GetItem(int item, int count) { user().SetReward(Config::RewardType::Box, item, count, true); }
void GetCostume(int costume, int grade) { user().AddCostume(costume, grade, 1); }
void AllCostumeGradeUp() {
  // Each costume gets one GradeUp per click, so several clicks are needed to go further.
  for (auto& costume : user().CostumeData) costume.GradeUp();
}

void SendGachaLog() {
  // Acts only while UISystem can supply a PageGacha, and then does what its skip button does.
  if (auto* page = GameRoot::UISystem().GetUI<PageGacha>()) page->OnClickSkip();
}

// --- progress ---

void StartTutorial(int tutorial) { GameRoot::TutorialSystem().playAgain(std::to_string(tutorial)); }
void TutorialAllClear() {
  GameRoot::TutorialSystem().ClearAll();
  // Clearing is followed by switching the HUD and the floating elements back on, so that anything
  // a tutorial had hidden returns.
  GameRoot::UISystem().ScreenAction(true, UIBase::HUDType::All);
  GameRoot::UISystem().SetFloatingUIActiveAll(true);
}

// Handles missions 1 up to and including last, passing over numbers without progress. They are
// also marked as cleared, unlike in OnClick_ClearMission.
void QuestClearMission(int last) {
  constexpr int plenty = 999999;
  for (int index = 1; index <= last; ++index)
    if (auto* mission = user().CurMode->MissionDataDic.find(index)) {
      mission->MissionValueProperty = plenty;
      mission->IsMissionClearProperty = true;
    }
}
void OnClick_ClearMission(int index) {
  auto* mission = user().CurMode->MissionDataDic.find(index);
  auto* row = Tables::GetTable<Quenfel::Mission>().GetData(index);
  // Raises the value exactly to the goal in the table and leaves IsMissionClearProperty alone, so
  // the mission is fulfilled but not yet marked as cleared.
  if (mission && row) mission->MissionValueProperty = row->value;
}

// Empty text resets the records of all customers, and a number marks that one customer. Other text
// is refused before anything is changed or saved.
bool OnClick_UniqueCustomer(const std::string& argument) {
  int customer = 0;
  auto& met = *user().UniqueCustomerData;
  if (argument.empty())
    met.InitData();
  else if (engine::read(argument, customer))
    met.SetUniqueCustomer(customer, true);
  else
    return false;
  user().Save(false);
  return true;
}

void UpdateAtt() {
  auto& last = user().AttData->LastAttTime;
  // Shifts the last attendance back by a day, so one of today 10:00 becomes yesterday 10:00, and
  // Init then looks at it afresh. If there was none, there is nothing to shift.
  if (last) last = last.plusSeconds(-StoredTime::oneDay);
  GameRoot::AttendanceSystem().Init();
}
void OnClick_LumberPassReset() { GameRoot::LumberPassSystem().ResetToPass(passRecord().StartAccessTime); }
void ShowPackage(int package) { PopupPackageBase::open(package, ShopSystem::InAppPurchaseLocation::popup); }
void GotoStage(int stage) { GameRoot::InGameSystem().CheatGoToGameStage(stage); }

// --- village and workshop ---

void SetVillageCoinTime(int house) {
  // Puts the last collection at tick 1, so far in the past that the longest possible wait has gone
  // by.
  if (auto* built = VillageSystem::GetHouseData(house)) built->lastCoinGetTime = GameTime{1};
}

void AddWorkshopStorage(int wood) {
  auto& stock = workshopRecord().TreeCntProperty;
  // A negative number takes wood away, and nothing here stops the stock at zero.
  stock = stock + wood;
}

// --- events ---

// Forgets what was reached in the open event: the next visit finds a new sawmill.
void GotoSeasonal() {
  // Does nothing inside the event, since the sawmill being played would lose its records.
  // ResetEvent is the way to do it from there.
  if (GameRoot::isEvent()) return;
  GameRoot::EventSystem().EndEvent();
  GameRoot::EventSystem().Init();
}
void ResetEvent() {
  if (!GameRoot::EventSystem().isEnableEnter()) return;
  GameRoot::EventSystem().EndEvent();
  // From inside the event the game must first change to the main mode, so EnterEvent is handed
  // over to that change. From outside it can be called directly.
  if (GameRoot::isEvent())
    GameRoot::InGameSystem().ChangeInGameMode(GameType::Main, false, ProjectUtility::EnterEvent);
  else
    ProjectUtility::EnterEvent();
}

void OnClick_RemoveEventUserData() {
  if (GameRoot::isEvent()) return;
  // The records go first and Init comes last, so that the event system starts from the emptied
  // state.
  user().RemoveEventData();
  eventRecord().isWeekInit = false;
  GameRoot::EventSystem().Init();
}

bool OneTimeAddCoin(const std::string& argument) {
  int snacks = 0;
  // Never refuses: empty or unreadable text counts as 10, so "abc" gives 10 snacks and "25" gives
  // 25.
  if (argument.empty() || !engine::read(argument, snacks)) snacks = handful;
  if (auto* guest = GameRoot::OneTimeEventSystem().CurUserData()) guest->SavePoint = guest->SavePoint + snacks;
  return true;
}
void OneTimeReset() {
  auto& guests = GameRoot::OneTimeEventSystem();
  auto* guest = guests.CurUserData();
  if (!guest) return;
  // The guest keeps its Idx while its data is made new. The system is then created again to pick
  // up the fresh data.
  guest->CreateNew(guest->Idx);
  guests.Create();
}

// --- the system ---

void AddTime(int seconds) {
  // The event system is told of the shift separately and must get the same seconds, or events
  // would run on a different time from the rest.
  TimeSystem::AddTime(seconds);
  GameRoot::EventSystem().AddEditorTime(seconds);
}
void GameSpeed(int factor) {
  // Values outside 0 to World::fastest are ignored, though the panel still reports success. 0 is
  // allowed and stops the world.
  if (factor >= 0 && float(factor) <= engine::World::fastest) engine::World::current().speed = float(factor);
}
void ChangeLang(int language) {
  // The number must be an index into languageNames; with 5 names, 0 to 4 work. The test comes
  // before the cast, so no value outside the list becomes a Language.
  if (language >= 0 && language < int(Config::languageNames().size())) changeLanguage(Config::Language(language));
}

}  // namespace

// The list is built on first use and must stay unchanged afterwards, because the buttons of the
// panel refer to its elements. The entries that call CheatWindow::current() do not check for null,
// so a cheat may be run only while the window exists, as both the buttons and the command ensure.
const std::vector<Cheat>& Cheat::all() {
  using Id = Config::CurrencyID;
  // Names for the flag in the fourth column: whether the field is emptied after success. With
  // keeps, the same argument can be used again by another click.
  constexpr bool clears = true, keeps = false;
  // The second column is what the "cheat" command searches for; of two equal names it would find
  // only the first. Within a group, buttons appear in the order of this list.
  static const std::vector<Cheat> cheats{
      {Currencies, "SetMoney", "Money", clears, big(grant<Id::Money>, std::string(92, '9'))},
      {Currencies, "SetCash", "Gems", clears, big(grant<Id::Cash>)},
      {Currencies, "SetMaterial", "Biz points", clears, big(grant<Id::Material>)},
      {Currencies, "SetBuildCoin", "Build coins", clears, big(grant<Id::BuildCoin>)},
      {Currencies, "SetAdsTicket", "Ad tickets", clears, big(grant<Id::AdsTicket>)},
      {Currencies, "SetLumberStar", "Lumber stars", clears, big(grant<Id::LumberStar>)},
      {Currencies, "SetInviteFriend", "Friends invited", clears, big(SetInviteFriend)},

      {Yard, "AddTree", "Logs in the yard", clears, number(AddTree)},
      {Yard, "AddLastStorage", "Finished wood", clears, number(AddLastStorage)},
      {Yard, "DeleteTreeStorage", "Empty the forest", keeps, alone(DeleteTreeStorage)},

      {Cards, "AddManager", "10 of manager", clears, number(AddManager)},
      {Cards, "AddTreeSkin", "10 of tree", clears, number(AddTreeSkin)},
      {Cards, "AllAddSkinTree", "10 of each tree", keeps, alone(AllAddSkinTree)},
      {Cards, "GetItem", "Item, count", clears, pair(GetItem)},
      {Cards, "GetCostume", "Costume, grade", keeps, pair(GetCostume)},
      {Cards, "AllCostumeGradeUp", "Better costumes", keeps, alone(AllCostumeGradeUp)},
      {Cards, "SendGachaLog", "Skip the card box", keeps, alone(SendGachaLog)},

      {Progress, "GotoStage", "Go to stage", keeps, number(GotoStage)},
      {Progress, "QuestClearMission", "Missions up to", keeps, number(QuestClearMission)},
      {Progress, "OnClick_ClearMission", "Mission", keeps, number(OnClick_ClearMission)},
      {Progress, "StartTutorial", "Start tutorial", keeps, number(StartTutorial)},
      {Progress, "TutorialAllClear", "Clear tutorials", keeps, alone(TutorialAllClear)},
      {Progress, "OnClick_UniqueCustomer", "Unique customer", keeps, OnClick_UniqueCustomer},
      {Progress, "UpdateAtt", "Attendance day", keeps, alone(UpdateAtt)},
      {Progress, "OnClick_LumberPassReset", "New season pass", keeps, alone(OnClick_LumberPassReset)},

      {Workshop, "AddVillageCoin", "Village coins", clears, big(grant<Id::VillageCoin>, "1000")},
      {Workshop, "SetVillageCoinTime", "Rent of house", keeps, number(SetVillageCoinTime)},
      {Workshop, "AddWorkshopStorage", "Wood", clears, number(AddWorkshopStorage)},
      {Workshop, "AddWorkshopNail", "Nails", clears, number([](int count) { grant<Id::Nail>(count); })},
      {Workshop, "AddWorkshopPaint", "Paint", clears, number([](int count) { grant<Id::Paint>(count); })},

      {Events, "OnClick_EventSetting", "Event dates", keeps,
       alone([] { CheatWindow::current()->OnClick_EventSetting(); })},
      {Events, "OnClick_RemoveEventUserData", "Forget progress", keeps, alone(OnClick_RemoveEventUserData)},
      {Events, "GotoSeasonal", "Anew at next visit", keeps, alone(GotoSeasonal)},
      {Events, "ResetEvent", "Anew at once", keeps, alone(ResetEvent)},
      {Events, "OneTimeAddCoin", "Snacks for guest", keeps, OneTimeAddCoin},
      {Events, "OneTimeReset", "Guest anew", keeps, alone(OneTimeReset)},

      {System, "AddTime", "Add seconds", keeps, number(AddTime)},
      {System, "GameSpeed", "Game speed", keeps, number(GameSpeed)},
      {System, "ShowPackage", "Show package", keeps, number(ShowPackage)},
      {System, "ChangeLang", "Language number", keeps, number(ChangeLang)},
      {System, "OnClick_Hide", "Close", keeps, alone([] { CheatWindow::current()->OnClick_Hide(); })},
  };
  return cheats;
}
