// What the player is shown when he enters a sawmill.
#include "framework/CardBoxes.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CardBoxReward.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/stage/PopupOfflineReward.hpp"
#include "ui/stage/PopupStageOpen.hpp"

// Opens the card box that the stage's row names. The callback must run in every case, because the
// next screen in the queue waits for it; without a box it is therefore called at once.
void InGameSystem::Get_StageReward(int stageIdx, engine::Callback<> hideaciton) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stageIdx);
  if (!row || row->entrance_reward < 1 || row->entrance_reward > 3) return hideaciton();
  // Rewards 1 to 3 stand for consecutive products: 1 is FreeBox itself and 3 is FreeBox + 2.
  int box = Config::ShopProductIdx::FreeBox + row->entrance_reward - 1;
  OpenCardBox(box, ProjectUtility::GetRandomGachaListByShopIdx(box), std::move(hideaciton));
}

void InGameSystem::queueScreens(bool isNewStage) {
  // Drops what is left from an earlier entry, so that old screens do not mix with the new ones.
  waiting_.clear();
  if (!isNewStage) return PopupOfflineReward::queueIfDue(waiting_);
  waiting_.add([this](engine::Callback<> next) {
    GameRoot::UISystem().OpenUI<PopupStageOpen>({this, [this, next](PopupStageOpen& popup) {
                                                   popup.Init();
                                                   popup.OkAction = {
                                                       this, [this, next] {
                                                         // Read when the player presses OK and not when the
                                                         // screen is queued.
                                                         int stage = GameRoot::UserData().CurMode->StageData.StageIdx;
                                                         Get_StageReward(stage, next);
                                                       }};
                                                 }});
  });
}
