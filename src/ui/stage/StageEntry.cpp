// What the player is shown when he enters a sawmill.
#include "economy/CardBoxes.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "platform/pages/PopupLocalPushAgreement.hpp"
#include "platform/pages/PopupReservation.hpp"
#include "shop/pages/EntryOffers.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "ui/stage/PopupStageOpen.hpp"
#include "village/WorkSpaceSystem.hpp"

void InGameSystem::Get_StageReward(int stageIdx, engine::Callback<> hideaciton) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stageIdx);
  if (!row || row->entrance_reward < 1 || row->entrance_reward > 3) return hideaciton();
  int box = Config::ShopProductIdx::FreeBox + row->entrance_reward - 1;
  OpenCardBox(box, ProjectUtility::GetRandomGachaListByShopIdx(box), std::move(hideaciton));
}

// The tutorial about the machines needs some logs.
static void fillYard() {
  auto* yard = GameRoot::UserData().CurMode->StageData.StorageData.find(Config::TreeStorageType::YardWareHouse_1);
  auto* stage = InGameLumberStage::current();
  if (yard && stage) stage->AddTreeToChangeStage(2 - yard->GetTreeCount());
}

// Whoever left in the middle of a tutorial begins it again. The others begin by themselves when it is time.
static const char* dueTutorial() {
  auto& tutorials = GameRoot::TutorialSystem();
  bool isFirstStage = GameRoot::UserData().CurMode->StageData.StageIdx == 1;
  if (!isFirstStage) return GameRoot::WorkSpaceSystem().hasHousesToSpare() ? "18" : nullptr;
  bool hasSold = GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt) > 0;
  return !tutorials.IsClearTuto("1") ? "1" : !tutorials.IsClearTuto("3") ? "3" : hasSold ? "11" : nullptr;
}
static void queueTutorial(ScreenQueue& queue) {
  auto& tutorials = GameRoot::TutorialSystem();
  const char* due = dueTutorial();
  if (!due) return;
  if (due == std::string_view("3")) fillYard();
  queue.add([&tutorials, due](engine::Callback<> next) {
    tutorials.OnActiveTutoEnd.add(next);
    tutorials.StartTutorial(due, false);
  });
}

// As soon as the player can pay for the next sawmill.
void InGameSystem::watchForNextStage() {
  auto& tutorials = GameRoot::TutorialSystem();
  if (GameRoot::UserData().CurMode->StageData.StageIdx != 1 || tutorials.IsClearTuto("12")) return;
  auto look = [&tutorials](auto&) {
    int next = 0;
    if (!tutorials.IsClearTuto("12") && GameRoot::UserData().CurMode->StageData.TryGetUnlockStage(next))
      tutorials.StartTutorial("12", false);
  };
  GameRoot::UserData().CurMode->Money.subscribe(disposables, look);
  GameRoot::UserData().BuildCoin.onChange(disposables, look);
}

// The makers' other games: one a day, until the player has shared them.
static void queueReservation(ScreenQueue& queue, bool isFirstEntry) {
  static constexpr int firstStage = 4;
  auto& user = GameRoot::UserData();
  auto game = PopupReservation::NotSharedYet();
  bool isHere = GameRoot::CurGameType == GameType::Main && user.CurMode->StageData.StageIdx >= firstStage;
  GameTime now = TimeSystem::GetCurTime();
  if (!isHere || !game || (isFirstEntry && !user.NextReservationTime) || now <= user.NextReservationTime) return;
  queue.add([game](engine::Callback<> next) {
    GameRoot::UserData().NextReservationTime = ProjectUtility::GetNextResetTime(TimeSystem::GetCurTime());
    auto& ui = GameRoot::UISystem();
    ui.OpenUI<PopupReservation>({&ui, [game](PopupReservation& popup) { popup.Init(*game); }}, next);
  });
}

void InGameSystem::queueScreens(bool isNewStage) {
  waiting_.clear();
  queueTutorial(waiting_);
  watchForNextStage();
  if (isNewStage)
    waiting_.add([this](engine::Callback<> next) { showNewStage(next); });
  else if (PopupOfflineReward::queueIfDue(waiting_))
    PopupLocalPushAgreement::queueIfNeverAsked(waiting_);
  queueOffers(waiting_, isNewStage);
  queueReservation(waiting_, !isNewStage);
}

void InGameSystem::showNewStage(engine::Callback<> next) {
  GameRoot::UISystem().OpenUI<PopupStageOpen>(
      {this, [this, next](PopupStageOpen& popup) {
         popup.Init();
         popup.OkAction = {this,
                           [this, next] { Get_StageReward(GameRoot::UserData().CurMode->StageData.StageIdx, next); }};
       }});
}
