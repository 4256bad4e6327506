/*
 * Owns the game's systems and hands them out to the rest of the program. The constructor notes the
 * object in instance_ and then builds the systems as one block; the static accessors go through
 * instance_ to that block, so they may be used only while a root exists and its block is complete.
 * The remaining functions keep no state of their own: they pass delayed calls on to DelayedCalls,
 * changes of the played mode to InGameSystem, and the hiding of loading screens to the Loading
 * class.
 */
#include "game/GameRoot.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "badges/TimerSystem.hpp"
#include "events/EventSystem.hpp"
#include "events/OneTimeEventSystem.hpp"
#include "framework/DelayedCalls.hpp"
#include "framework/Loading.hpp"
#include "framework/UISystem.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/OrderSystem.hpp"
#include "pass/AttendanceSystem.hpp"
#include "pass/LumberPassSystem.hpp"
#include "pass/SpecialDeliverySystem.hpp"
#include "platform/PluginSystem.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "shop/AbilitySystem.hpp"
#include "shop/AdsAbilitySystem.hpp"
#include "shop/AdSupplySystem.hpp"
#include "shop/BoostSystem.hpp"
#include "shop/BuffSystem.hpp"
#include "shop/OpenSlotAdSystem.hpp"
#include "shop/PiggyBankSystem.hpp"
#include "shop/SellerSystem.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/EffectSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/NavigatorSystem.hpp"
#include "stage/SceneSystem.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

// Members are built from top to bottom and destroyed from bottom to top, so a system that needs
// another one during its own construction or destruction must stand below it. Moving a line
// changes both orders. The leading :: names the type, as each member bears the same name as its
// class. A new system needs a member here and an accessor below.
struct GameRoot::Systems {  // made in this order
  ::UISystem UISystem;
  ::UserDataSystem UserData;
  ::InGameSystem InGameSystem;
  ::EffectSystem EffectSystem;
  ::TimerSystem TimerSystem;
  ::BuffSystem BuffSystem;
  ::ShopSystem ShopSystem;
  ::VillageSystem VillageSystem;
  ::BoostSystem BoostSystem;
  ::NavigatorSystem NavigatorSystem;
  ::GameNotificationSystem GameNotification;
  ::PluginSystem PluginSystem;
  ::TutorialSystem TutorialSystem;
  ::CostumeSystem CostumeSystem;
  ::AbilitySystem AbilitySystem;
  ::AdSupplySystem AdSupplySystem;
  ::AttendanceSystem AttendanceSystem;
  ::EventSystem EventSystem;
  ::SceneSystem SceneSystem;
  ::SellerSystem SellerSystem;
  ::OpenSlotAdSystem OpenSlotAdSystem;
  ::ManagerCardSystem ManagerCardSystem;
  ::OrderSystem OrderSystem;
  ::FacilitySystem FacilitySystem;
  ::MissionSystem MissionSystem;
  ::AdsAbilitySystem AdsAbilitySystem;
  ::VehicleSystem VehicleSystem;
  ::WorkSpaceSystem WorkSpaceSystem;
  ::ForestSystem ForestSystem;
  ::TreeSystem TreeSystem;
  ::LumberPassSystem LumberPassSystem;
  ::SpecialDeliverySystem SpecialDeliverySystem;
  ::OneTimeEventSystem OneTimeEventSystem;
  ::PiggyBankSystem PiggyBankSystem;
};

// Null before the first root is made and again after it is gone. The accessors don't check this,
// so asking for a system needs a living root.
GameRoot* GameRoot::instance_ = nullptr;

// The type is set before the systems are made, so their constructors can already read it as Main.
GameRoot::GameRoot() {
  instance_ = this;
  CurGameType = GameType::Main;
  // systems_ is filled only after the whole block has been built. Until then the accessors have
  // nothing to reach, so the constructor of a system must not ask GameRoot for another one; such
  // work belongs in a method that is called later, such as those in the schedule.
  systems_ = std::make_unique<Systems>();
}
GameRoot::~GameRoot() {
  // reset() empties the pointer before it deletes the block, so the destructors of the systems
  // can't use the accessors either, although instance_ is still set.
  systems_.reset();
  // Comes after the systems, so their destructors run while OnResetScene still holds its entries.
  // What is left in it is then dropped and can't be called for a root that is gone.
  OnResetScene.clear();
  instance_ = nullptr;
}

::UISystem& GameRoot::UISystem() { return instance_->systems_->UISystem; }
::UserDataSystem& GameRoot::UserData() { return instance_->systems_->UserData; }
::InGameSystem& GameRoot::InGameSystem() { return instance_->systems_->InGameSystem; }
::EffectSystem& GameRoot::EffectSystem() { return instance_->systems_->EffectSystem; }
::TimerSystem& GameRoot::TimerSystem() { return instance_->systems_->TimerSystem; }
::BuffSystem& GameRoot::BuffSystem() { return instance_->systems_->BuffSystem; }
::ShopSystem& GameRoot::ShopSystem() { return instance_->systems_->ShopSystem; }
::VillageSystem& GameRoot::VillageSystem() { return instance_->systems_->VillageSystem; }
::BoostSystem& GameRoot::BoostSystem() { return instance_->systems_->BoostSystem; }
::NavigatorSystem& GameRoot::NavigatorSystem() { return instance_->systems_->NavigatorSystem; }
::GameNotificationSystem& GameRoot::GameNotification() { return instance_->systems_->GameNotification; }
::PluginSystem& GameRoot::PluginSystem() { return instance_->systems_->PluginSystem; }
::TutorialSystem& GameRoot::TutorialSystem() { return instance_->systems_->TutorialSystem; }
::CostumeSystem& GameRoot::CostumeSystem() { return instance_->systems_->CostumeSystem; }
::AbilitySystem& GameRoot::AbilitySystem() { return instance_->systems_->AbilitySystem; }
::AdSupplySystem& GameRoot::AdSupplySystem() { return instance_->systems_->AdSupplySystem; }
::AttendanceSystem& GameRoot::AttendanceSystem() { return instance_->systems_->AttendanceSystem; }
::EventSystem& GameRoot::EventSystem() { return instance_->systems_->EventSystem; }
::SceneSystem& GameRoot::SceneSystem() { return instance_->systems_->SceneSystem; }
::SellerSystem& GameRoot::SellerSystem() { return instance_->systems_->SellerSystem; }
::OpenSlotAdSystem& GameRoot::OpenSlotAdSystem() { return instance_->systems_->OpenSlotAdSystem; }
::ManagerCardSystem& GameRoot::ManagerCardSystem() { return instance_->systems_->ManagerCardSystem; }
::OrderSystem& GameRoot::OrderSystem() { return instance_->systems_->OrderSystem; }
::FacilitySystem& GameRoot::FacilitySystem() { return instance_->systems_->FacilitySystem; }
::MissionSystem& GameRoot::MissionSystem() { return instance_->systems_->MissionSystem; }
::AdsAbilitySystem& GameRoot::AdsAbilitySystem() { return instance_->systems_->AdsAbilitySystem; }
::VehicleSystem& GameRoot::VehicleSystem() { return instance_->systems_->VehicleSystem; }
::WorkSpaceSystem& GameRoot::WorkSpaceSystem() { return instance_->systems_->WorkSpaceSystem; }
::ForestSystem& GameRoot::ForestSystem() { return instance_->systems_->ForestSystem; }
::TreeSystem& GameRoot::TreeSystem() { return instance_->systems_->TreeSystem; }
::LumberPassSystem& GameRoot::LumberPassSystem() { return instance_->systems_->LumberPassSystem; }
::SpecialDeliverySystem& GameRoot::SpecialDeliverySystem() { return instance_->systems_->SpecialDeliverySystem; }
::OneTimeEventSystem& GameRoot::OneTimeEventSystem() { return instance_->systems_->OneTimeEventSystem; }
::PiggyBankSystem& GameRoot::PiggyBankSystem() { return instance_->systems_->PiggyBankSystem; }

// --- calls that outlive the object that asked for them ---

engine::RoutineId GameRoot::WaitTimeAndCallback(float seconds, engine::Callback<> callback) {
  // The callback is moved on, not copied, and the id of the waiting routine goes back to the
  // caller.
  return DelayedCalls::current().WaitTimeAndCallback(seconds, std::move(callback));
}
engine::RoutineId GameRoot::WaitEndFrameCallback(engine::Callback<> callback) {
  return DelayedCalls::current().WaitEndFrameCallback(std::move(callback));
}
// Unlike the two above, this one gives back no id, so the caller has no handle on the single call.
// The order of the arguments differs too: the callback comes first, then the delay.
void GameRoot::WaitNoPopupCallback(engine::Callback<> callback, float delay) {
  DelayedCalls::current().WaitNoPopupCallback(std::move(callback), delay);
}
// Goes to the class itself and not to current(), as it is meant for all waiting calls at once.
void GameRoot::stopDelayedCalls() { DelayedCalls::stopAll(); }

// --- what is played ---

void GameRoot::ChangeGameType(GameType type, std::function<void()> ready, bool isForce) {
  // ready is moved along, so it is used up here, whether or not the change takes place.
  InGameSystem().ChangeGameType(type, std::move(ready), isForce);
}
void GameRoot::ChangeVillageScene(bool enter) { InGameSystem().ChangeVillageScene(enter); }
void GameRoot::InitGameType() { InGameSystem().InitGameType(); }
void GameRoot::ReLoadGame() { InGameSystem().ReLoadGame(); }

// --- the loading screens ---

engine::Ref<Loading>& GameRoot::Loading = ::Loading::Basic;
// These are references and not copies: a screen that the start writes into
// GameRoot::NextStageLoading is at the same moment in ::Loading::NextStage. Either name can
// therefore be used to show, hide or test it.
engine::Ref<Loading>& GameRoot::NextStageLoading = ::Loading::NextStage;
engine::Ref<Loading>& GameRoot::VillageLoading = ::Loading::Village;
engine::Ref<Loading>& GameRoot::SeasonalLoading = ::Loading::Seasonal;
void GameRoot::hideLoadings() { ::Loading::hideAll(); }
