// Owns every system of the game for the whole run and leads to them: GameRoot::UserData().Cash. Constructors only make
// plain objects, so a test makes a GameRoot and starts just the systems that it needs.
//
// A new system gets a forward declaration and an accessor here, a member and a line in GameRoot.cpp, and a row in
// start/Schedule.cpp, which says when it is called.
#pragma once
#include "engine/Callback.hpp"
#include "game/GameType.hpp"

#include <functional>
#include <memory>

namespace engine {
using RoutineId = int;
}

enum class Moment;
class Loading;
class AbilitySystem;
class AdSupplySystem;
class AdsAbilitySystem;
class AttendanceSystem;
class BoostSystem;
class BuffSystem;
class CostumeSystem;
class EffectSystem;
class EventSystem;
class FacilitySystem;
class ForestSystem;
class GameNotificationSystem;
class InGameSystem;
class LumberPassSystem;
class ManagerCardSystem;
class MissionSystem;
class NavigatorSystem;
class OneTimeEventSystem;
class OpenSlotAdSystem;
class OrderSystem;
class PiggyBankSystem;
class PluginSystem;
class SceneSystem;
class SellerSystem;
class ShopSystem;
class SpecialDeliverySystem;
class TimerSystem;
class TreeSystem;
class TutorialSystem;
class UISystem;
class UserDataSystem;
class VehicleSystem;
class VillageSystem;
class WorkSpaceSystem;

class GameRoot {
public:
  GameRoot();
  ~GameRoot();
  GameRoot(const GameRoot&) = delete;

  static bool isRunning() { return instance_ != nullptr; }
  static inline GameType CurGameType = GameType::Main;  // the place where the player is
  // Whether the event's records, prices and cards count there. Else the main sawmill's do: the village belongs to it.
  static bool isEvent() { return CurGameType == GameType::Event; }

  static ::UISystem& UISystem();
  static ::UserDataSystem& UserData();
  static ::InGameSystem& InGameSystem();
  static ::EffectSystem& EffectSystem();
  static ::TimerSystem& TimerSystem();
  static ::BuffSystem& BuffSystem();
  static ::ShopSystem& ShopSystem();
  static ::VillageSystem& VillageSystem();
  static ::BoostSystem& BoostSystem();
  static ::NavigatorSystem& NavigatorSystem();
  static ::GameNotificationSystem& GameNotification();
  static ::PluginSystem& PluginSystem();
  static ::TutorialSystem& TutorialSystem();
  static ::CostumeSystem& CostumeSystem();
  static ::AbilitySystem& AbilitySystem();
  static ::AdSupplySystem& AdSupplySystem();
  static ::AttendanceSystem& AttendanceSystem();
  static ::EventSystem& EventSystem();
  static ::SceneSystem& SceneSystem();
  static ::SellerSystem& SellerSystem();
  static ::OpenSlotAdSystem& OpenSlotAdSystem();
  static ::ManagerCardSystem& ManagerCardSystem();
  static ::OrderSystem& OrderSystem();
  static ::FacilitySystem& FacilitySystem();
  static ::MissionSystem& MissionSystem();
  static ::AdsAbilitySystem& AdsAbilitySystem();
  static ::VehicleSystem& VehicleSystem();
  static ::WorkSpaceSystem& WorkSpaceSystem();
  static ::ForestSystem& ForestSystem();
  static ::TreeSystem& TreeSystem();
  static ::LumberPassSystem& LumberPassSystem();
  static ::SpecialDeliverySystem& SpecialDeliverySystem();
  static ::OneTimeEventSystem& OneTimeEventSystem();
  static ::PiggyBankSystem& PiggyBankSystem();

  // --- calls that outlive the object that asked for them; a change of the scene drops them ---
  static engine::RoutineId WaitTimeAndCallback(float seconds, engine::Callback<> callback);
  static engine::RoutineId WaitEndFrameCallback(engine::Callback<> callback);
  // After the delay, once no popup is open, and a moment later.
  static void WaitNoPopupCallback(engine::Callback<> callback, float delay);
  static void stopDelayedCalls();

  static void callSystems(Moment now);  // start/Schedule.cpp says which of them, and what they do

  // --- what is played: InGameSystem carries it out ---
  static inline engine::Hook<> OnResetScene;  // before every change of the scene
  // Loads the scene of this type; `ready` runs when it is there. Without `isForce` the present type is left alone.
  static void ChangeGameType(GameType type, std::function<void()> ready, bool isForce);
  static void ChangeVillageScene(bool enter);
  static void InitGameType();  // none: while the game loads anew
  static void ReLoadGame();    // saves and starts anew from the files, as after a save came from the cloud

  // --- the loading screens, kept for the whole run: framework/Loading.hpp ---
  static engine::Ref<::Loading>& Loading;
  static engine::Ref<::Loading>& NextStageLoading;
  static engine::Ref<::Loading>& VillageLoading;
  static engine::Ref<::Loading>& SeasonalLoading;
  static void hideLoadings();

private:
  struct Systems;
  static GameRoot* instance_;
  std::unique_ptr<Systems> systems_;
};
