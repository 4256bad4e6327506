/*
 * Sets up the offers of the stage and the village and steers the VIP's visit. The constructor
 * gives the entries of abilities_ their times, conditions and rewards; UpdateOneSecond then drives
 * those that belong to the current place. Answers come in through OnOffSwitch, and others follow
 * the state through the listener methods. The VIP's car starts before his offer is due, and
 * vipAction and isVipExpected_ keep track of his trip and his answer. Init has to run before the
 * clock, as it hides the offers and thereby sets their first waiting times.
 */
#include "shop/AdsAbilitySystem.hpp"

#include "economy/Income.hpp"
#include "economy/ManagerAbilities.hpp"
#include "economy/ManagerCards.hpp"
#include "economy/RewardEffects.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/Random.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "production/StorageData.hpp"
#include "shop/InGameManagerVip.hpp"
#include "shop/InGameVipCar.hpp"
#include "stage/InGameLumberStage.hpp"
#include "tutorial/TutorialSystem.hpp"
#include "village/VillageSystem.hpp"
#include "village/WorkSpaceData.hpp"
#include "village/WorkSpaceSystem.hpp"

using State = AdAbilityState;
using Storage = Config::TreeStorageType;

// Returns a function rather than a number, so the constant is looked up when a time is needed and
// not while the constructor runs.
static auto seconds(const char* constant) {
  return [constant] { return DefineExtention::whole(constant); };
}
static void give(int currency, const BigInteger& amount) {
  if (amount > 0) ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, currency, amount);
}

// --- when some of them are wanted ---

static bool isYardNearlyEmpty() {
  // Yards the stage doesn't have are skipped, so the limit applies to the sum of the ones that
  // exist.
  int logs = 0;
  for (auto yard : {Storage::YardWareHouse_1, Storage::YardWareHouse_2, Storage::YardWareHouse_3})
    if (auto* storage = currentStage().StorageData.find(yard)) logs += storage->GetTreeCount();
  return logs <= DefineExtention::whole("tree_add_need_slot");
}

static bool isMuchToSell() {
  static constexpr int levelOfManager = 3;
  int room = 0, free = 0;
  for (auto wood : {Storage::WoodSaveRoom_1, Storage::WoodSaveRoom_2, Storage::WoodSaveRoom_3}) {
    auto* storage = currentStage().StorageData.find(wood);
    if (!storage) continue;
    room += storage->CurMaxColCapacity * storage->MaxRow;
    free += storage->GetRemindCapacity();
  }
  auto* manager = GameRoot::UserData().CurMode->managerCard(ManagerCards::ContractManagerIdx);
  bool isKnown = GameRoot::isEvent() || (manager && manager->Level() >= levelOfManager);
  // Percent test in whole numbers: room 200 with 50 free and a limit of 70 gives 15000 >= 14000,
  // so there is much to sell. Room 0 is ruled out first, since 0 >= 0 would pass.
  return isKnown && room > 0 && (room - free) * 100 >= room * DefineExtention::whole("speed_sale_ads_quantity_const");
}

// Nails or paint, of which the next step of the house needs more than there is.
static bool chooseMaterial(AdAbilityValues& material) {
  auto& workshop = workshopRecord();
  auto step = GameRoot::WorkSpaceSystem().GetTargetStepData();
  if (!workshop.IsOpenWorkSpace() || !step) return false;
  bool needsNails = workshop.NailProperty < step->required_nail,
       needsPaint = workshop.PaintProperty < step->required_paint;
  // If both are short, a random draw drops one, so an offer brings a single material.
  if (needsNails && needsPaint) (Random::between(0, 2) ? needsNails : needsPaint) = false;
  int amount = DefineExtention::whole("material_ads_reward");
  material.Value = needsNails ? amount : 0;
  material.Value2 = needsPaint ? amount : 0;
  return needsNails || needsPaint;
}

// --- the six ---

AdsAbilitySystem::AdsAbilitySystem() {
  // The functions below hold references into abilities_, so its entries mustn't move after this.
  auto& wood = abilities_[AddWood];
  wood.coolTime = [] {
    return DefineExtention::whole(GameRoot::isEvent() ? "seasonal_tree_add_ads_cool_time" : "tree_add_ads_cool_time");
  };
  wood.showTime = seconds("tree_add_btn_time");
  wood.isWanted = isYardNearlyEmpty;
  wood.OnResetValue = [&wood] {
    auto bound = [](const char* name) { return DefineExtention::whole(name); };
    wood.Value = Random::between(bound("tree_add_min_count"), bound("tree_add_max_count"));
  };
  wood.OnActiveValue = [&wood] {
    if (auto* sawmill = InGameLumberStage::current()) sawmill->StartAdsTruck(wood.Value.toInt());
  };

  auto& faster = abilities_[Speed];
  faster.coolTime = seconds("speed_x2_ads_cool_time");
  faster.showTime = seconds("speed_x2_btn_time");
  faster.activeTime = seconds("speed_x2_on_time");
  faster.Value = 2;

  auto& sale = abilities_[SpeedSale];
  sale.coolTime = seconds("speed_sale_ads_cool_time");
  sale.activeTime = speedSaleTime;
  // Once there is enough to sell, ReadyShow keeps the offer wanted even if the stock falls again,
  // so the wait isn't restarted; Hide clears it for the next round.
  sale.isWanted = [&sale] { return sale.ReadyShow || isMuchToSell(); };
  sale.OnResetValue = [&sale] { sale.Value = DefineExtention::plain("speed_sale_ads_multiple"); };

  auto& vip = abilities_[Vip];
  vip.coolTime = seconds("vip_ads_cool_time");
  vip.showTime = seconds("vip_ads_btn_time");
  // The car sets off 12 seconds ahead of the offer, which gives the VIP time to come. If his gift
  // is worth less than 1, bringVip hides the offer, which starts the wait again.
  vip.BeforeTime = 12;
  vip.OnBeforeShow = [this] { bringVip(); };
  vip.OnActiveValue = [&vip] { give(Config::CurrencyID::Money, vip.Value); };
  vip.OnTimeOutHide = [this] { sendVipHome(false); };

  auto& material = abilities_[Material];
  material.coolTime = seconds("material_ads_cool_time");
  // The wait runs while the workshop is open. What is lacking is checked once the wait is over,
  // and then again on later steps until something is.
  material.isWanted = [] { return workshopRecord().IsOpenWorkSpace(); };
  material.CheckShowCondition = [&material] { return chooseMaterial(material); };
  material.OnActiveValue = [&material] {
    give(Config::CurrencyID::Nail, material.Value);
    give(Config::CurrencyID::Paint, material.Value2);
  };

  auto& village = abilities_[VillageSpeed];
  village.coolTime = seconds("village_speed_x2_ads_cool_time");
  village.activeTime = seconds("village_speed_x2_on_time");
  village.isWanted = [] { return GameRoot::VillageSystem().IsProcessing.get(); };
  village.Value = 2;
}

int AdsAbilitySystem::speedSaleTime() {
  auto manager = ProjectUtility::GetSaleManagerAbilityValue(ManagerCards::FlashSale_Manager_Midx);
  return DefineExtention::whole("speed_sale_ads_on_time") + (manager ? manager->SpeedSaleDuration : 0);
}

// In the village it is offered as soon as there is work on an area, and ends with it.
void AdsAbilitySystem::SetVillageSpeed(bool on) {
  if (on && GameRoot::CurGameType == GameType::Village)
    abilities_[VillageSpeed].Show();
  else
    abilities_[VillageSpeed].Hide();
}

void AdsAbilitySystem::Init() {
  // Dropping the old subscriptions first lets Init run again without listeners doubling.
  disposables.clear();
  vipAction = false;
  for (auto& ability : abilities_) ability.Hide();
  GameRoot::VillageSystem().IsProcessing.subscribe(disposables, [this](bool on) { SetVillageSpeed(on); });
  abilities_[Vip].State.onChange(disposables, [](State now) {
    static constexpr auto firstVisit = TutorialSystem::Tuto_7;
    auto& tutorials = GameRoot::TutorialSystem();
    if (now == State::Show && !tutorials.IsClearTuto(firstVisit)) tutorials.StartTutorial(firstVisit, false);
  });
}

// During a tutorial, and where they don't belong, no time passes for them.
void AdsAbilitySystem::UpdateOneSecond() {
  if (GameRoot::TutorialSystem().IsActive()) return;
  bool isVillage = GameRoot::CurGameType == GameType::Village;
  for (int type = 0; type < Count; ++type)
    if (isVillage == (type == VillageSpeed)) abilities_[type].Update();
}

// --- what the player does ---

void AdsAbilitySystem::OnOffSwitch(AdAbilityType type, bool value) {
  // He is sent off before the state changes. His offer has no activeTime, so Active pays the money
  // and hides the offer in the same call.
  if (type == Vip) sendVipHome(value);
  value ? abilities_[type].Active() : abilities_[type].Hide();
}

void AdsAbilitySystem::ForceShow(AdAbilityType type) {
  if (type == Vip) GameRoot::TutorialSystem().IsActive() ? VipIsThere() : bringVip();
  // This path bypasses CheckShowCondition, so the material is chosen here; if nothing is lacking,
  // nothing is shown.
  if (type == Material && !chooseMaterial(abilities_[type])) return;
  abilities_[type].Show();
}

// --- who follows them ---

void AdsAbilitySystem::AddAbsAbilityStateListener(AdAbilityType type, engine::Subscriptions& set,
                                                  std::function<void(AdAbilityState)> stateCallback) {
  abilities_[type].State.subscribe(set, std::move(stateCallback));
}
void AdsAbilitySystem::followSpeed(engine::Subscriptions& set, std::function<void(int factor)> change) {
  AddAbsAbilityStateListener(Speed, set, [this, change = std::move(change)](State) { change(speed()); });
}
void AdsAbilitySystem::followSaleSpeed(engine::Subscriptions& set, std::function<void(float factor)> change) {
  AddAbsAbilityStateListener(SpeedSale, set, [this, change = std::move(change)](State) {
    // The value is in thousandths: 1500 means a factor of 1.5. While the sale isn't running the
    // factor is 1.
    change(IsSpeedSale() ? float(GetValue(SpeedSale).toDouble()) / 1000 : 1);
  });
}

// --- the VIP's visit ---

void AdsAbilitySystem::RegisterVipManager(InGameManagerVip& manager) { vipManager = &manager; }
void AdsAbilitySystem::RegisterVipManager(InGameVipCar& car) { vipCar = &car; }

void AdsAbilitySystem::bringVip() {
  auto& vip = abilities_[Vip];
  vip.Value = ProjectUtility::GetVipValue();
  // A gift below 1 isn't worth a visit. Otherwise vipAction keeps a second trip from starting
  // while the car is still on the first.
  if (vip.Value < 1)
    vip.Hide();
  else if (!vipAction)
    VipAction();
}
// A tutorial doesn't wait for him.
void AdsAbilitySystem::VipIsThere() {
  abilities_[Vip].Value = ProjectUtility::GetVipValue();
  // Without a car there is no trip to wait for, so the flag stays false and doesn't block the next
  // visit.
  vipAction = bool(vipCar);
  isVipExpected_ = true;
  if (vipCar) vipCar->Arrive();
  if (vipManager) vipManager->Arrive();
}
void AdsAbilitySystem::VipAction() {
  vipAction = bool(vipCar);
  isVipExpected_ = true;
  if (vipCar) vipCar->StartAction();
}
void AdsAbilitySystem::sendVipHome(bool happy) {
  isVipExpected_ = false;
  if (vipManager) vipManager->EndWalking(happy);
}
// A VIP who has had his answer by then stays in the car.
void AdsAbilitySystem::VipDownCar() {
  if (!isVipExpected_) return VipUpCar();
  if (vipManager) vipManager->StarWalking();
}
void AdsAbilitySystem::VipUpCar() {
  if (vipCar) vipCar->GotoHome();
}
// From here on bringVip may start the car again.
void AdsAbilitySystem::EndVipAction() { vipAction = false; }
