// What steps do with the stage and its pages, in a sawmill that is played.
#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/BoxCollider.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/pages/PageAttendance.hpp"
#include "production/InGameDeliveryTruck.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/pages/PageShop.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "stage/PlayedGame.hpp"
#include "tutorial/pages/PopupTutorialBoostGive.hpp"
#include "tutorial/TutorialBalloon.hpp"
#include "tutorial/TutorialMap.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "ui/hud/HUDTotal.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/vehicles/PageManagerVehicle.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

#include <gtest/gtest.h>

// Gives null when nothing is registered under the id. The forklift case uses that null as its
// test, while the other callers in the table mostly dereference the result, so their id has to be
// registered by the time they ask.
static engine::Object* thing(TutorialIdent id) {
  auto* mark = GameRoot::TutorialSystem().GetRegister(id, true);
  return mark ? &mark->object : nullptr;
}
static engine::BoxCollider* forestCollider() { return thing(TutorialIdent::Forest)->get<engine::BoxCollider>(); }

// Begins the step in a tutorial of its own, before another one called "Next".
static TutorialMap& begin(const std::string& step) {
  // A step without settings, such as "SleepForklift", has no space, so find gives npos. Clamping
  // that to the size makes the second substr empty; unclamped, it would throw out_of_range.
  size_t name = std::min(step.find(' '), step.size());
  // The instance name A goes between the type and its settings: "ObjActive id=Forest show=no"
  // becomes "TutorialEntityObjActive A id=Forest show=no". The two leading spaces make both steps
  // children of the lesson.
  std::string file = "Tutorial Lesson\n  TutorialEntity" + step.substr(0, name) + " A" + step.substr(name) +
                     "\n  TutorialEntityStageClear Next\n";
  // The lesson belongs to the UI root, not to the caller. It stays there after this function
  // returns, until somebody destroys its object.
  auto& lesson = engine::Prefab::fromText("test", file).instantiate(*GameRoot::UISystem().UIRootT);
  lesson.get<TutorialMap>()->StartMap();
  return *lesson.get<TutorialMap>();
}

// All cases share one game and run from top to bottom, so the state that one leaves behind is
// where the next one starts.
TEST(TutorialStageSteps, DoWhatTheySay) {
  PlayedGame game;
  game.run("workers 3 1");
  game.run("truck 1 on");
  game.play(5);
  auto& ui = GameRoot::UISystem();
  auto& vehicles = GameRoot::VehicleSystem();
  auto& money = GameRoot::UserData().CurMode->Money;
  auto& shop = GameRoot::ShopSystem();
  auto& workshop = workshopRecord();
  auto& workshopOrder = GameRoot::OrderSystem().WorkspaceOrderState;
  auto& truck = *InGameLumberStage::current()->deliveryTrunkM->InGameTrucks.at(0);
  // Compares two positions half a second apart, so asking moves the game on by that time. An
  // inactive truck counts as standing.
  auto isDriving = [&] {
    engine::Vec2 at = truck.object.place.worldPosition();
    game.play(0.5);
    return truck.object.active() && distance(truck.object.place.worldPosition(), at) > 0;
  };
  // Counts the labels that are switched on themselves, whatever their parents do.
  auto labels = [] {
    auto& kinds = engine::Screen::current().worldUI().children();
    return std::ranges::count_if(kinds, [](auto& kind) { return kind->activeSelf(); });
  };
  // This first value is replaced just before the step that hides the labels. The step that shows
  // them again is then measured against the same number.
  auto shownLabels = labels();
  // Fetches the camera on each call, so no case holds on to one from an earlier moment.
  auto camera = [] { return GameRoot::InGameSystem().CurInGame->ingameCamera.get(); };
  // A case without preparation leaves before empty, and the loop tests for that. An empty
  // std::function throws when it is called.
  struct Case {
    std::string step;
    std::function<bool()> isDone;
    std::function<void()> before = {};
  };
  // The order matters. MatchMoney brings the money below 100, so 315 or more after the next step
  // shows that the step itself paid. PageManagerVehicle is opened for VehicleUIOpenTab, and the
  // CloseAllPopup cases clear away what was opened before them.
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
      {"UnlockContents isShowbottomHUD=yes isShowMission=yes",
       [] { return thing(TutorialIdent::MissionBtn)->active(); }},
      {"MatchMoney MatchMoney=1", [&] { return money.get() < 100; }},
      {"OpenPopup uiBaseType=PopupBottomSlot", [&] { return money.get() >= 315 && ui.isOpenUI<PopupBottomSlot>(); }},
      {"CloseAllPopup HudAni=yes HudAniValue=yes",
       [&] { return ui.GetOpenPopupCount() == 0 && ui.IsScreenAction(UIBase::HUDType::All); }},
      {"OpenPopup uiBaseType=PageManagerVehicle", [&] { return ui.GetUI<PageManagerVehicle>()->IsShown(); }},
      {"VehicleUIOpenTab",
       [&] {
         // The button may not be registered yet, so null has to count as not done instead of being
         // dereferenced.
         auto* key = thing(TutorialIdent::PurchaseTruckBtn);
         return key && key->active();
       }},
      {"CloseAllPopup", [&] { return ui.GetOpenPopupCount() == 0; }},
      {"CheckActivePopup", [] { return GameRoot::UserData().BuildCoin == 6; }},
      {"SetMessage id=Forest descKey=str_tuto_1_1",
       [] {
         auto shown = engine::Screen::current().ui().below<TutorialBalloon>();
         return !shown.empty() && shown[0]->textContext->text() == localized("str_tuto_1_1");
       }},
      {"DeliveryTruckOn start=no", [&] { return truck.object.active() && !isDriving(); }},
      {"DeliveryTruckOn start=yes", isDriving},
      {"FloatingUI On=no", [&] { return labels() < shownLabels; }, [&] { shownLabels = labels(); }},
      {"FloatingUI On=yes", [&] { return labels() >= shownLabels; }},
      {"ComebackHud", [&] { return ui.IsScreenAction(UIBase::HUDType::All); },
       [&] { ui.ScreenAction(false, UIBase::HUDType::All); }},
      {"HudUIOpen hudType=Order", [] { return thing(TutorialIdent::FirstOrder)->active(); },
       [] {
         // Puts the order label out of sight first and checks that it is gone. Otherwise the step
         // could pass without having shown anything.
         GameRoot::TutorialSystem().InitTuto("7");
         EXPECT_FALSE(thing(TutorialIdent::FirstOrder)->active());
       }},
      {"WorkSpaceOrder", [&] { return workshopOrder == OrderSystem::OrderState::SelectWait; },
       [&] { workshopOrder = OrderSystem::OrderState::None; }},
      {"WorkSpaceBuild", [&] { return workshop.ConstructionCntProerty == 1; },
       [&] { workshop.CurBuildState = WorkSpaceSystem::Done; }},
      {"ShopFocus focusType=Gem", [&] { return ui.GetUI<PageShop>()->ShopScroll->position().y < 0.9f; },
       [&] {
         // The page gets three seconds to open before the step begins, so that there is a shop to
         // scroll.
         ui.openNamed("PageShop");
         game.play(3);
       }},
      {"CloseAllPopup", [&] { return ui.GetOpenPopupCount() == 0; }},
      {"ShowPopup popup=PopupStarterPack",
       [&] { return shop.IsActive(Config::PackageIdx::PackageStarterPack) && ui.GetOpenPopupCount() == 1; }},
      {"ShowPopup popup=PopupTutorialBoostGive", [&] { return ui.isOpenUI<PopupTutorialBoostGive>(); }},
      {"ShowPopup popup=PageAttendance", [&] { return ui.isOpenUI<PageAttendance>(); }},
      {"CloseAllPopup", [&] { return ui.GetOpenPopupCount() == 0; }},
      {"SetVillageManager", [] { return GameRoot::UserData().CurMode->managerCard(10008) != nullptr; }},
  };
  for (auto& [step, isDone, before] : all) {
    SCOPED_TRACE(step);
    // Has to come before begin, which already starts the lesson.
    if (before) before();
    auto& lesson = begin(step);
    game.play(3);
    // Reaching "Next" shows that the step under test has let go. The check after it covers the
    // effect, since a step could end without having done anything.
    EXPECT_EQ(lesson.step(), "Next");
    EXPECT_TRUE(isDone());
    // Otherwise this lesson would still be running beside the one of the next case.
    lesson.object.destroy();
  }
}

// Covers two steps that depend on the trees: one waits for a count of them, the other makes
// workers fell some.
TEST(TutorialStageSteps, KnowTheFirstForest) {
  PlayedGame game;
  game.run("workers 3 1");
  game.play(8);
  auto& stage = *InGameLumberStage::current();
  auto& lesson = begin("PurchasePlanter");
  game.play(0.5);
  // Half a second has to pass without the step ending, or the later success would not prove that
  // the tree count caused it.
  EXPECT_NE(lesson.step(), "Next");
  stage.MindTreeCountProperty = 18;
  game.play(0.1);
  EXPECT_EQ(lesson.step(), "Next");

  int felled = 0;
  // The handler is added after the first lesson is over, so the count starts with the Worker step.
  // The step's own end is not looked at here, just that trees fall within a tenth of a second.
  stage.OnMindTree.add({&stage, [&felled] { ++felled; }});
  begin("Worker");
  game.play(0.1);
  EXPECT_GT(felled, 0);
}
