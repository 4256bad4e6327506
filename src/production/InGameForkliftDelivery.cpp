/*
 * Brings wood of the current order's grade from the storages to the packaging point while its
 * driver is awake. FindWork decides on each trip from the sleep state, the order and the wood
 * aboard; loadPiece and unloadPiece then move single pieces and call recordLoad, so that
 * OrderData.OnTheWay mirrors the load. Init moves recorded wood to packedWood(), builds the
 * vehicle data for the driver's level and subscribes to tutorial, order and sleep states.
 * TargetCnt, the number of pieces still needed, limits loading, and also unloading while there is
 * an order.
 */
#include "production/InGameForkliftDelivery.hpp"

#include "engine/Fields.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "production/VehicleSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/NavigatorSystem.hpp"
#include "tutorial/TutorialSystem.hpp"

static engine::Known<InGameForkliftDelivery> known{"InGameForkliftDelivery"};

void InGameForkliftDelivery::fields(engine::Fields& f) {
  Forklift::fields(f);
  f.add<&InGameForkliftDelivery::PushStorage, &InGameForkliftDelivery::PopTrans, &InGameForkliftDelivery::CoolTimeUITr,
        &InGameForkliftDelivery::Fx_Sleep, &InGameForkliftDelivery::OnClickForklift>(this);
}

// --- beginning ---

void InGameForkliftDelivery::Init(InGameLumberStage& hub) {
  disposable.clear();
  // Wood recorded as aboard is moved over before the vehicle data is cleared, so the forklift
  // begins empty.
  bringRecorded();
  dvData->Clear();
  // -1 differs from the 0 that stands for a missing card, so followDriver builds the data in that
  // case too.
  dvData->Level = -1;
  followDriver();
  begin(hub, dvData.get());
  followAds(true);
  auto introduce = [this](auto) { CanBeWoken = isIntroduced(); };
  GameRoot::TutorialSystem().Progress.subscribe(disposable, introduce);
  GameRoot::OrderSystem().NormalOrderState.onChange(disposable, introduce);
  for (auto* reason : {&CanBeWoken, &IsSleepProperty}) reason->onChange(disposable, [this](bool) { showSleep(); });
  showSleep();
  spell().isOn.onChange(disposable, [this](bool isOn) {
    // Only an idle one looks for work here; one on a trip decides anew at its next FindWork.
    if (GetState() == State::Idle) FindWork();
    if (isOn && SoundPlayer::IsCreate()) SoundPlayer::Instance()->SpacePlaySound("effect_nyang", object);
  });
  auto& orders = GameRoot::OrderSystem();
  for (auto* line : {&orders.NormalOrderState, &orders.SubscribeOrderState, &orders.WorkspaceOrderState})
    line->onChange(disposable, [this](OrderSystem::OrderState now) {
      if (now == OrderSystem::OrderState::OrderCancel && order()) CancelDelivery();
    });
}

void InGameForkliftDelivery::recordLoad(const TreeInfoData* coming) {
  auto& onTheWay = currentStage().OrderData.OnTheWay;
  onTheWay.clear();
  for (auto& row : aboard().TreeList) onTheWay.insert(onTheWay.end(), row.begin(), row.end());
  if (coming) onTheWay.push_back(*coming);
}
void InGameForkliftDelivery::bringRecorded() {
  // The exchange empties the record as it is read, so another Init does not bring the same wood
  // again.
  for (auto& piece : std::exchange(currentStage().OrderData.OnTheWay, {})) packedWood().push_back(piece);
}

// --- its driver ---

// A new level changes an empty forklift only, so that no wood is lost.
void InGameForkliftDelivery::followDriver() {
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerCardSystem::GetGameTypeChangeManagerIdx(driver()));
  int level = card ? card->Level() : 0;
  // FindWork asks again whenever the forklift is idle, so a level put off because of wood aboard
  // is taken up later.
  if (dvData->Level == level || dvData->GetTreeCount() > 0) return;
  dvData->Create(-1, level, 0);
  SpeedBuff = CalcSpeedBuff(level);
}
float InGameForkliftDelivery::CalcSpeedBuff(int level) const {
  auto* stat = Tables::GetTable<DriveManagerStat>().GetData({GameRoot::isEvent(), level});
  return stat ? float(stat->index13_speed / 1000) : 1;
}

SleepingVehicle::Spell InGameForkliftDelivery::spell() const {
  auto& vehicles = GameRoot::VehicleSystem();
  return {vehicles.DeliveryOnProperty,
          vehicles.IsDeliveryAutoProperty,
          vehicles.DeliveryTimeProperty,
          vehicles.DeliveryOnTime,
          {this, [] { InGameLumberStage::current()->OnClickPutOnDelivery(); }}};
}
// With the first order, whoever accepted it.
bool InGameForkliftDelivery::isIntroduced() const {
  return GameRoot::TutorialSystem().IsClearTuto(TutorialSystem::Tuto_8) || GameRoot::OrderSystem().isOfferAccepted();
}

void InGameForkliftDelivery::showSleep() {
  bool isShown = CanBeWoken && IsSleep();
  Fx_Sleep->setActive(isShown);
  if (!isShown) return;
  if (isAwaited())
    GameRoot::NavigatorSystem().AddVehicleNavi(driver());
  else
    GameRoot::NavigatorSystem().RemoveVehicleNavi(driver());
}

void InGameForkliftDelivery::OnClickForklift() {
  if (CanBeWoken) click([] { Clicked.run(Config::VehicleUpgradeType::ForkLift_Delivery_Upgrade); });
}

// --- its order ---

const OrderSystem::OrderInfo* InGameForkliftDelivery::order() const {
  auto* current = GameRoot::OrderSystem().CurWorkOrder;
  return current && serves(*current) ? current : nullptr;
}
int InGameForkliftDelivery::waiting() const { return int(packedWood().size()); }
int InGameForkliftDelivery::TargetCnt() const {
  auto* wanted = order();
  // An order for 20 with 5 received and 3 waiting gives 12. Wood aboard is not subtracted, so the
  // methods that load compare the result with CurGetTreeCount().
  return wanted ? std::max(wanted->NeedTreeCnt - wanted->ReceiveCnt - waiting(), 0) : 0;
}

// What is aboard still goes to the packaging point.
void InGameForkliftDelivery::CancelDelivery() {
  // On the way to unload it just goes on; only a trip for wood is broken off.
  if (GetStorageState() != StorageState::Push) return;
  if (topPiece())
    driveTo(*PopTrans, *PopTrans->parent(), StorageState::Pop);
  else
    park();
}

// --- work ---

void InGameForkliftDelivery::FindWork() {
  bool isAwake = spell().isOn || spell().isAuto;
  if (GetState() == State::Idle) {
    followDriver();
    // Set only when idle, so a driver whose time runs out on a trip falls asleep after it.
    IsSleepProperty = !isAwake;
  }
  if (!isAwake && GetStorageState() == StorageState::Idle) return;
  // Asleep in the middle of loading, it may still fetch the rest; asleep at another point of a
  // trip, it only delivers or parks.
  bool mayFetch = isAwake || GetStorageState() == StorageState::Push;
  if (mayFetch && ChangePushStorage())
    driveTo(*prevPushStorage->PushWayTr, prevPushStorage->object, StorageState::Push);
  else if (mayUnload())
    driveTo(*PopTrans, *PopTrans->parent(), StorageState::Pop);
  else
    park();
}

// The room with the most wood of the order's grade.
bool InGameForkliftDelivery::ChangePushStorage() {
  // Without an order TargetCnt() is 0, so this also guards the use of order() below.
  if (TargetCnt() <= CurGetTreeCount()) return false;
  int grade = order()->NeedTreeGrade, most = 0;
  for (auto& room : PushStorage) {
    auto* piece = room->GetLastTreeInfo(grade);
    if (!piece || !isStopFree(*room->PushWayTr) || room->GetTreeCntByGrade(grade) <= most ||
        !dvData->IsPushable(piece->treeIdx, grade))
      continue;
    most = room->GetTreeCntByGrade(grade);
    prevPushStorage = room;
  }
  // Zero means that no room suited; prevPushStorage then still holds the earlier one.
  return most > 0;
}

// Wood of an order that was stopped may be left; what the next one does not need stays aboard.
bool InGameForkliftDelivery::mayUnload() const { return topPiece() && (!order() || TargetCnt() > 0); }

const TreeInfoData* InGameForkliftDelivery::nextPiece() const {
  if (GetStorageState() == StorageState::Pop) return topPiece();
  return order() && prevPushStorage ? prevPushStorage->GetLastTreeInfo(order()->NeedTreeGrade) : nullptr;
}

bool InGameForkliftDelivery::movePiece() {
  return GetStorageState() == StorageState::Push ? loadPiece() : unloadPiece();
}
bool InGameForkliftDelivery::loadPiece() {
  // With 12 pieces needed, loading ends at 12 aboard even if there is room for more.
  auto* piece = TargetCnt() > CurGetTreeCount() ? nextPiece() : nullptr;
  if (!piece) return false;
  recordLoad(piece);  // whoever hears of the emptier room finds it here
  bool isLoaded = load(*prevPushStorage, order()->NeedTreeGrade);
  // Recorded again from what is really aboard, which takes the piece out if the load failed.
  recordLoad();
  return isLoaded;
}
bool InGameForkliftDelivery::unloadPiece() {
  // Asked before each piece, so unloading stops once the order has enough; it also makes sure that
  // there is a piece to unload.
  if (!mayUnload()) return false;
  auto piece = unload();
  moveWood(piece->lay, PopTrans->parent()->place.worldPosition());
  // Recorded after unload(), so the piece no longer counts as aboard when PopCallback hands it to
  // the stage.
  recordLoad();
  GameRoot::UserData().AddRecordCount(Config::RecordCountKeys::ProductionClearCnt, 1);
  PopCallback(*piece);
  return true;
}
void InGameForkliftDelivery::PopCallback(TreeInfoData piece) { InGameStage->AddDeliveryWood(std::move(piece)); }
