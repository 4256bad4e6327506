/*
 * Decides which screens follow one another when the player enters a stage or comes back to the
 * game. connectStageEntry hooks the functions here to InGameSystem and TutorialSystem. On an
 * entry, queueScreens picks the fitting lines of the steps table, and each adds two items to the
 * queue: a wait for a free screen, then a check that opens the screen or passes on. Control
 * travels through the next callback, which each screen has to hand on until it is called, or the
 * later screens don't come. The flag wasAway carries word from the offline reward to the question
 * about reminders.
 */
#include "ui/stage/StageEntry.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Screen.hpp"
#include "events/EventSystem.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "platform/pages/PopupInvite.hpp"
#include "platform/pages/PopupLocalPushAgreement.hpp"
#include "platform/pages/PopupReservation.hpp"
#include "production/FacilitySystem.hpp"
#include "production/InGameTreeStorage.hpp"
#include "shop/pages/OfferScreens.hpp"
#include "shop/pages/PagePackageNoAds.hpp"
#include "shop/pages/PopupPackageBase.hpp"
#include "shop/pages/PopupRemoveAdditionReward.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HUDTotal.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "ui/stage/PopupStageOpen.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"

using Next = engine::Callback<>;
using Location = ShopSystem::InAppPurchaseLocation;
using Values = Config::RecordKeys;

static UserDataSystem& user() { return GameRoot::UserData(); }
static bool isMain() { return GameRoot::CurGameType == GameType::Main; }

// --- a new stage ---

static void showNewStage(Next next) {
  auto& system = GameRoot::InGameSystem();
  // The first callback fills the popup, the second runs when it closes. The stage's reward is
  // handed out there, and next goes along with it, so the queue moves on after the reward and not
  // after the popup.
  GameRoot::UISystem().OpenUI<PopupStageOpen>({&system, [](PopupStageOpen& popup) { popup.Init(); }},
                                              {&system, [next] { GameRoot::InGameSystem().Get_StageReward(next); }});
}

// --- events ---

static bool knowsNoEvent() {
  auto& events = GameRoot::EventSystem();
  return user().GetRecordCount(Config::RecordCountKeys::EventFirstEnterCnt) == 0 && events.isEnableEnter() &&
         events.IsStageReached();
}
static void showFirstEvent(Next next) { GameRoot::UISystem().openNamed("PageSeasonalEnter", next); }
static void showLastReward(Next next) { GameRoot::UISystem().openNamed("PageSeasonalEnd", next); }
static void giveTickets(Next next) {
  GameRoot::EventSystem().SetLuckyWoodTicket();
  next();
}

// --- tutorials ---

static bool isDue(std::string_view tutorial) {
  return TutorialSystem::exists(tutorial) && !GameRoot::TutorialSystem().IsClearTuto(tutorial);
}
// The callback is added before the start, so that an end which comes during StartTutorial isn't
// missed.
static void play(std::string_view tutorial, const Next& next) {
  GameRoot::TutorialSystem().OnActiveTutoEnd.add(next);
  GameRoot::TutorialSystem().StartTutorial(tutorial, false);
}

// A tutorial that was left in the middle begins again. The others begin by themselves when it is time.
static std::string_view nextTutorial() {
  if (!isMain()) return {};
  bool canSell = FacilitySystem::IsOpenFacility(Config::FacilityType::Canting_1);
  for (auto tutorial :
       {TutorialSystem::Tuto_1, TutorialSystem::Tuto_3, TutorialSystem::Tuto_8, TutorialSystem::Tuto_13})
    if (isDue(tutorial)) return tutorial == TutorialSystem::Tuto_8 && !canSell ? std::string_view() : tutorial;
  bool hasSold = user().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
  // Reached when none of the four above is due. It also takes at least one cleared order.
  return hasSold && isDue(TutorialSystem::Tuto_9) ? TutorialSystem::Tuto_9 : std::string_view();
}
// The tutorial about the machines needs some logs.
static void fillYard() {
  auto* yard = currentStage().StorageData.find(Config::TreeStorageType::YardWareHouse_1);
  auto* lumber = InGameLumberStage::current();
  // Tops the yard up to two: an empty yard gets 2, a yard with one tree gets 1.
  if (yard && lumber) lumber->AddTreeToChangeStage(2 - yard->GetTreeCount());
}
// The one about orders needs something to sell.
static void fillWoodRoom() {
  auto* lumber = InGameLumberStage::current();
  if (!lumber) return;
  for (auto* room : lumber->object.below<InGameTreeStorage>())
    if (room->StorageType == Config::TreeStorageType::WoodSaveRoom_1 && room->GetStorageTreeCount() == 0)
      room->PushTree(1, Config::TreeGrade::Sawmill, 1);
}
static void playNextTutorial(Next next) {
  // The step's check has already asked this, but it can't pass its answer on, so the question is
  // put again. The wood has to be in place before play starts the lesson.
  auto tutorial = nextTutorial();
  if (tutorial == TutorialSystem::Tuto_3) fillYard();
  if (tutorial == TutorialSystem::Tuto_8) fillWoodRoom();
  play(tutorial, next);
  // Started directly and not through play, so that next is added a single time.
  if (tutorial == TutorialSystem::Tuto_8) GameRoot::TutorialSystem().StartTutorial(TutorialSystem::Tuto_13, false);
}

// --- offers ---

static bool mayOffer() { return !OfferScreens::isQuiet; }
static bool isSpecialDue() {
  return user().GetRecordValue(Values::ForceShowSpecialPackage) == 1 &&
         GameRoot::ShopSystem().isOffered(Config::PackageIdx::PackageSpecialOffer);
}
static void offerSpecial(Next next) {
  // Cleared before the popup opens. isSpecialDue wants exactly 1, so the offer stays away until
  // that value is set again.
  user().SetRecordValue(Values::ForceShowSpecialPackage, -1);
  GameRoot::ShopSystem().renew(Config::PackageIdx::PackageSpecialOffer);
  PopupPackageBase::open(Config::PackageIdx::PackageSpecialOffer, Location::popup, next);
}
static constexpr int luckyWood = Config::EventPackageIdx::PackageEventLuckyWoodSpecialOffer;
static bool isLuckyWoodDue() {
  return GameRoot::isEvent() && mayOffer() && !shopRecord().PurchasePackages.contains(luckyWood);
}
static void offerLuckyWood(Next next) {
  GameRoot::ShopSystem().beginLuckyWood();
  PopupPackageBase::open(luckyWood, Location::popup, next);
}

// Those that run for a while begin at once. The HUD shows them.
static void beginOffers(bool isNewStage) {
  static constexpr int stageOfNoAds = 2;
  if (!mayOffer()) return;
  // The offer without ads needs a change into stage 2, the starter pack an entry without a stage
  // change, so one call begins at most one of them. The starter pack also waits until Tuto_12 is
  // cleared and its record still reads -1.
  auto& shop = GameRoot::ShopSystem();
  if (isNewStage && currentStage().StageIdx == stageOfNoAds) shop.OpenNoAdsTimePackage();
  bool isStarterNew = user().GetRecordValue(Values::StartPackShow) == -1;
  if (!isNewStage && isStarterNew && GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_12))
    shop.OpenStarterPackPackage();
}

// --- coming back ---

static bool wasAway = false;  // for so long that it was paid

static void rewardTimeAway(Next next) {
  // Set before the popup opens. The reminders step stands later in the queue and is checked on its
  // turn, so it finds the flag raised.
  wasAway = true;
  PopupOfflineReward::open(next);
}

// Who finds a lesson instead of the night's money takes that for lost. The village pays before its lessons anyway.
static void rewardBeforeLesson() {
  // This runs outside the queue when a tutorial's turn comes, so there is no next to pass on and
  // the callback is empty.
  if (GameRoot::CurGameType != GameType::Village && OfflineReward::secondsDue() > 0) rewardTimeAway({});
}

static void askForReminders(Next next) {
  // Lowered at once, so that one paid absence leads to one question at most.
  wasAway = false;
  GameRoot::UISystem().openNamed("PopupLocalPushAgreement", next);
}

static void giveBonusManager(Next next) {
  // Runs when the popup closes. Outside the main game there is no gem manager to introduce, and
  // the queue moves straight on.
  auto meet = [next] { isMain() ? ManagerPopup::introduceGemManager(next) : next(); };
  auto& ui = GameRoot::UISystem();
  ui.openNamed("PopupRemoveAdditionReward", {&ui, meet});
}

// The picture of the popup flies to where its button then appears on the HUD, so that the player finds it again.
static void showInvite(Next next) {
  static constexpr const char* help = "PopupHelpInfoInvite";
  auto& ui = GameRoot::UISystem();
  VillageSystem::InitInvitePopup(true);
  auto* hud = ui.GetUI<HUDTotal>();
  // Stays null if the HUD isn't there or has no such button. The callbacks below check it again,
  // because time passes before they run.
  engine::Ref<engine::Object> button = hud ? hud->object.find("InviteBtn") : nullptr;
  // Hidden by its alpha while the icon is on its way. arrive brings it back, so a path that ends
  // the flight without arrive would leave the button invisible.
  if (button) button->alpha = 0;
  auto arrive = [button, next] {
    if (button) button->alpha = 1;
    next();
  };
  // Runs when the invitation closes. The icon starts at the middle of the screen, which is half
  // its size in pixels: 540, 960 on a screen of 1080 by 1920.
  auto flyHome = [&ui, button, next, arrive] {
    if (!button) return next();
    auto middle = engine::Screen::current().pixels() / 2;
    ProjectUtility::IconGetEffect(middle, *button, "HUD_Icon_Recommend", {&ui, arrive});
  };
  // The help opens from within the popup's own setup, after its option is placed.
  auto showHelp = [&ui](PopupInvite& popup) {
    popup.PlaceOption();
    ui.openNamed(help);
  };
  ui.OpenUI<PopupInvite>({&ui, showHelp}, {&ui, flyHome});
}

// The makers' other games: one a day, until the player has shared them.
static bool isReservationDue() {
  static constexpr int firstStage = 4;
  return isMain() && currentStage().StageIdx >= firstStage && PopupReservation::NotSharedYet() &&
         TimeSystem::GetCurTime() > user().NextReservationTime;
}
static void showReservation(Next next) {
  // Moved on before the popup opens, so isReservationDue says no from here until that time has
  // passed.
  user().NextReservationTime = ProjectUtility::GetNextResetTime(TimeSystem::GetCurTime());
  GameRoot::UISystem().openNamed("PopupReservation", next);
}

// --- one after the other ---

namespace {

// The values are bits: Both is 1 | 2, so it passes the test in queueScreens for either kind of
// entry. A further value would have to be a bit of its own, such as 4.
enum When { AtStart = 1, NewStage = 2, Both = 3 };  // the first entry after a start or elsewhere; a stage change

struct EntryStep {
  When when;
  bool (*isDue)();  // asked when its turn comes
  // Has to make sure that next is called in the end, also when there turns out to be nothing to
  // show.
  void (*open)(Next next);
};

// These two have names of their own because addTimeAway queues them as well, without the rest of
// the table.
constexpr EntryStep earnings{Both, [] { return OfflineReward::secondsDue() > 0; }, rewardTimeAway},
    reminders{Both, [] { return wasAway && PopupLocalPushAgreement::isDue(); }, askForReminders};

void openLeftBoxes(Next next) { Gifts::showBoxes(Gifts::openLeftLegendBoxes().boxes, next); }

// The order counts: reminders has to come after earnings, which raises wasAway, and the new stage
// is presented before anything else. giveTickets shows nothing and calls next at once. The
// reservation has two lines because at a start it also needs a NextReservationTime other than
// zero; while that is zero, a stage change is what brings it up.
constexpr EntryStep steps[] = {
    {NewStage, [] { return true; }, showNewStage},
    {NewStage, [] { return mayOffer() && !GameRoot::ShopSystem().NoAds; },
     [](Next next) { PagePackageNoAds::open(Location::popup, next); }},
    {Both, [] { return GameRoot::EventSystem().HasLastReward(); }, showLastReward},
    {Both, knowsNoEvent, showFirstEvent},
    {Both, [] { return !nextTutorial().empty(); }, playNextTutorial},
    {Both, [] { return GameRoot::isEvent() && isDue(TutorialSystem::Tuto_15); },
     [](Next next) { play(TutorialSystem::Tuto_15, next); }},
    {Both, isLuckyWoodDue, offerLuckyWood},
    {Both, GameRoot::isEvent, giveTickets},
    earnings,
    {AtStart, Gifts::areLegendBoxesLeft, openLeftBoxes},
    reminders,
    {AtStart, [] { return mayOffer() && PopupRemoveAdditionReward::isDue(); }, giveBonusManager},
    {AtStart, [] { return mayOffer() && isSpecialDue(); }, offerSpecial},
    {AtStart, [] { return isMain() && workshopRecord().HasHousesToSpare() && isDue(TutorialSystem::Tuto_16); },
     [](Next next) { play(TutorialSystem::Tuto_16, next); }},
    {AtStart, [] { return isMain() && VillageSystem::IsFirstInvitePopup(); }, showInvite},
    {AtStart, [] { return isReservationDue() && user().NextReservationTime; }, showReservation},
    {NewStage, isReservationDue, showReservation},
};

// Until no popup is open or on its way, such as the thanks for a purchase, and no tutorial runs, or is about to.
void waitForScreen(Next next) {
  static constexpr float moment = 0.5f;
  auto& ui = GameRoot::UISystem();
  engine::Callback<> again{&ui, [next] { waitForScreen(next); }};
  // While a tutorial is awaited, this looks again every half second. Otherwise it waits for the
  // popups to go and then starts over from the top, since a tutorial may have become due in the
  // meantime.
  if (GameRoot::TutorialSystem().isAwaited()) return (void)GameRoot::WaitTimeAndCallback(moment, again);
  ui.isFree() ? next() : GameRoot::WaitNoPopupCallback(again, 0);
}

// The queued function keeps a reference to the step, which is why the steps are constants that
// live as long as the program. A temporary step would be gone before its turn.
void queue(ScreenQueue& screens, const EntryStep& step) {
  screens.add(waitForScreen);
  screens.add([&step](Next next) { step.isDue() ? step.open(next) : next(); });
}

}  // namespace

// The first thing that a new player sees is the forest, from the first picture on.
static void lookAtFirstForest() {
  static constexpr engine::Vec2 middleOfTrees{-15, 7.25f};
  static constexpr float wholeForest = 11;
  auto* camera = GameRoot::InGameSystem().camera();
  // Jumps there without a pan, and just for a player whose next tutorial is Tuto_1.
  if (nextTutorial() == TutorialSystem::Tuto_1 && camera) camera->FocusPositionImmediately(middleOfTrees, wholeForest);
}

static void queueScreens(ScreenQueue& screens, bool isNewStage) {
  lookAtFirstForest();
  wasAway = false;
  beginOffers(isNewStage);
  // Drops what an earlier entry left over, so that screens of two stages don't mix. The loop below
  // fills the queue but, unlike addTimeAway, doesn't set it going.
  screens.clear();
  for (auto& step : steps)
    if (step.when & (isNewStage ? NewStage : AtStart)) queue(screens, step);
}

static void addTimeAway(ScreenQueue& screens) {
  // If the offline popup is still open, it is opened again with the new amount due and nothing is
  // queued.
  if (GameRoot::UISystem().isOpenUI<PopupOfflineReward>()) return PopupOfflineReward::open({});
  queue(screens, earnings);
  queue(screens, reminders);
  // A busy queue gets to the two new steps by itself; an idle one needs this push.
  if (!screens.isBusy()) screens.next();
}

void connectStageEntry() {
  auto& ui = GameRoot::UISystem();
  InGameSystem::Entered.set({&ui, queueScreens});
  InGameSystem::CameBack.set({&ui, addTimeAway});
  GameRoot::TutorialSystem().OnTurn.set(rewardBeforeLesson);
}
