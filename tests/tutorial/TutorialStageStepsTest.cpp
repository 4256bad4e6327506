// What steps do with the stage and its pages, in a sawmill that is played.
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "stage/PlayedGame.hpp"
#include "tutorial/TutorialMap.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/common/HUDTotal.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"

#include <gtest/gtest.h>

static engine::Object* thing(TutorialIdent id) {
  auto* mark = GameRoot::TutorialSystem().GetRegister(id, true);
  return mark ? &mark->object : nullptr;
}
static engine::BoxCollider* forestCollider() { return thing(TutorialIdent::Forest)->get<engine::BoxCollider>(); }

TEST(TutorialStageSteps, DoWhatTheySay) {
  PlayedGame game;
  game.run("workers 3 1");
  game.run("truck 1 on");
  game.play(5);
  auto& ui = GameRoot::UISystem();
  auto& vehicles = GameRoot::VehicleSystem();
  auto& money = GameRoot::UserData().CurMode->Money;
  auto camera = [] { return GameRoot::InGameSystem().CurInGame->ingameCamera.get(); };
  struct Case {
    std::string step;
    std::function<bool()> isDone;
  };
  const Case all[] = {
      {"WakeUpLoggingTruck", [&] { return vehicles.IsTruckOnProperty.get(); }},
      {"SleepForklift", [&] { return !vehicles.DeliveryOnProperty; }},
      {"WakeUpForklift", [&] { return vehicles.DeliveryOnProperty.get(); }},
      {"DForkliftCreateUI", [] { return thing(TutorialIdent::FirstDeliveryForkliftSleep) != nullptr; }},
      {"EnableCollider isEnabled=no targetKey=Forest", [] { return !forestCollider()->isEnabled(); }},
      {"DestoryCollider targetKey=Forest", [] { return !forestCollider(); }},
      {"CreatedCollider targetKey=Forest", [] { return forestCollider()->size.x == 9.77f; }},
      {"ObjActive id=Forest show=no", [] { return !thing(TutorialIdent::Forest)->active(); }},
      {"ObjActive id=Forest show=yes", [] { return thing(TutorialIdent::Forest)->active(); }},
      {"InGameCamera id=Debarker_1 basicZoom=no zoomSize=9", [&] { return camera()->ZoomSize() == 9; }},
      {"OutGameCamera", [&] { return camera()->ZoomSize() > camera()->zoomOutSize; }},
      {"UnlockContents", [] { return !thing(TutorialIdent::MissionBtn)->active(); }},
      {"UnlockContents isShowMission=yes", [] { return thing(TutorialIdent::MissionBtn)->active(); }},
      {"MatchMoney MatchMoney=1", [&] { return money.get() == 1; }},
      {"OpenPopup uiBaseType=PopupBottomSlot", [&] { return money.get() >= 315 && ui.isOpenUI<PopupBottomSlot>(); }},
      {"CloseAllPopup HudAni=yes HudAniValue=yes",
       [&] { return ui.GetOpenPopupCount() == 0 && ui.IsScreenAction(UIBase::HUDType::All); }},
      {"OpenPopup uiBaseType=PageManagerVehicle", [&] { return ui.GetUI<PageManagerVehicle>()->IsShown(); }},
      {"VehicleUIOpenTab",
       [&] {
         auto* key = thing(TutorialIdent::PurchaseTruckBtn);
         return key && key->active();
       }},
      {"CloseAllPopup", [&] { return ui.GetOpenPopupCount() == 0; }},
      {"CheckActivePopup", [] { return GameRoot::UserData().BuildCoin == 6; }},
      {"SetVillageManager", [] { return GameRoot::UserData().CurMode->managerCard(10008) != nullptr; }},
  };
  for (auto& [step, isDone] : all) {
    SCOPED_TRACE(step);
    size_t name = std::min(step.find(' '), step.size());
    std::string file = "Tutorial Lesson\n  TutorialEntity" + step.substr(0, name) + " A" + step.substr(name) +
                       "\n  TutorialEntityStageClear Next\n";
    auto& lesson = engine::Prefab::fromText("test", file).instantiate(*ui.UIRootT);
    lesson.get<TutorialMap>()->StartMap();
    game.play(3);
    EXPECT_EQ(lesson.get<TutorialMap>()->step(), "Next");
    EXPECT_TRUE(isDone());
    lesson.destroy();
  }
}
