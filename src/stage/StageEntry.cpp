// What the player is shown when he enters a sawmill.
#include "framework/CardBoxes.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "stage/InGameLumber.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "ui/stage/PopupStageOpen.hpp"

void InGameSystem::Get_StageReward(int stageIdx, engine::Callback<> hideaciton) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stageIdx);
  if (!row || row->entrance_reward < 1 || row->entrance_reward > 3) return hideaciton();
  int box = Config::ShopProductIdx::FreeBox + row->entrance_reward - 1;
  OpenCardBox(box, ProjectUtility::GetRandomGachaListByShopIdx(box), std::move(hideaciton));
}

// --- the tutorials of the first stage ---

// The first machine works, and the yard has wood for it.
static void prepareMachines() {
  auto& data = GameRoot::UserData().CurMode->StageData;
  auto* stage = InGameLumberStage::current();
  auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>();
  if (!stage || !lumber) return;
  auto* yard = data.StorageData.find(Config::TreeStorageType::YardWareHouse_1);
  if (int missing = yard ? 2 - yard->GetTreeCount() : 0; missing > 0) stage->AddTreeToChangeStage(missing);
  for (int room : {Config::TreeStorageType::LogSaveRoom_1, Config::TreeStorageType::LogSaveRoom_2,
                   Config::TreeStorageType::LogSaveRoom_3})
    if (auto* logs = data.StorageData.find(room)) logs->Clear();
  if (auto* debarker = data.FacilityDataDic.find(Config::FacilityType::Debarker_1)) debarker->Level = 1;
  lumber->ResetStorageAll();
}

// There is a beam to sell, and buyers are waiting.
static void prepareOrders() {
  auto* room = GameRoot::UserData().CurMode->StageData.StorageData.find(Config::TreeStorageType::WoodSaveRoom_1);
  int row = 0;
  if (room && room->GetTreeCount() == 0) room->PushTree(1, Config::TreeGrade::Sawmill, 1, row);
  if (auto* lumber = GameRoot::InGameSystem().GetInGame<InGameLumber>()) lumber->ResetStorageAll();
}

// Whoever left in the middle of a tutorial begins it again.
static void queueTutorial(ScreenQueue& queue) {
  struct Lesson {
    const char* key;
    void (*prepare)();
  };
  static constexpr Lesson lessons[] = {{"1", [] {}}, {"3", prepareMachines}, {"7", prepareOrders}, {"11", [] {}}};
  auto& tutorials = GameRoot::TutorialSystem();
  for (auto& lesson : lessons) {
    if (tutorials.IsClearTuto(lesson.key)) continue;
    if (lesson.key == std::string_view("11") &&
        !GameRoot::UserData().GetRecordCount(Config::RecordCountKeys::OrderClearCnt))
      return;
    return queue.add([&tutorials, &lesson](engine::Callback<> next) {
      lesson.prepare();
      tutorials.OnActiveTutoEnd.add(next);
      tutorials.StartTutorial(lesson.key, false);
    });
  }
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

void InGameSystem::queueScreens(bool isNewStage) {
  waiting_.clear();
  queueTutorial(waiting_);
  watchForNextStage();
  if (!isNewStage) return PopupOfflineReward::queueIfDue(waiting_);
  waiting_.add([this](engine::Callback<> next) {
    GameRoot::UISystem().OpenUI<PopupStageOpen>({this, [this, next](PopupStageOpen& popup) {
                                                   popup.Init();
                                                   popup.OkAction = {
                                                       this, [this, next] {
                                                         int stage = GameRoot::UserData().CurMode->StageData.StageIdx;
                                                         Get_StageReward(stage, next);
                                                       }};
                                                 }});
  });
}
