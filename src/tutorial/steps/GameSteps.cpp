// Steps that change something in the game, so that the next lines come true.
#include "engine/Fields.hpp"
#include "framework/Config.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "tutorial/TutorialEntity.hpp"

// Back to the stage.
class TutorialEntityCloseAllPopup : public TutorialEntity {
public:
  void StartEntity() override {
    GameRoot::UISystem().ClosePopupAll();
    finishWhen([] { return GameRoot::UISystem().GetOpenPopupCount() == 0; });
  }
};
static engine::Known<TutorialEntityCloseAllPopup> closeAllPopup{"TutorialEntityCloseAllPopup"};

// The player can pay for the first canter.
class TutorialEntityGiveCurrency : public TutorialEntity {
public:
  void StartEntity() override {
    auto& money = GameRoot::UserData().CurMode->Money;
    auto* canter = Tables::GetTable<MachineInfo>().GetData(Config::FacilityType::Canting_1);
    if (canter && money.get() < canter->require_build_cost) {
      money = canter->require_build_cost;
      GameRoot::UserData().HUDMoney = money.get();
    }
    Done();
  }
};
static engine::Known<TutorialEntityGiveCurrency> giveCurrency{"TutorialEntityGiveCurrency"};

class TutorialEntityAddManager : public TutorialEntity {
public:
  int managerIdx = 1, managerCnt = 1;  // and how many cards of him

  void fields(engine::Fields& f) override {
    TutorialEntity::fields(f);
    f.add<&TutorialEntityAddManager::managerIdx, &TutorialEntityAddManager::managerCnt>(this);
  }
  void StartEntity() override {
    GameRoot::ManagerCardSystem().AddManagerCardData(managerIdx, managerCnt);
    Done();
  }
};
static engine::Known<TutorialEntityAddManager> addManager{"TutorialEntityAddManager"};
