/*
 * Builds the player's data sets, switches between them, and turns all records into a save and
 * back. A change only sets saving_; Update counts the wait and then calls SaveFile, which checks
 * the bytes before the store gets them. Load passes what the store finds to take, then picks the
 * data set and refreshes the HUD, so the store has to be given by useStore first.
 */
#include "game/UserDataSystem.hpp"

#include "engine/Log.hpp"
#include "events/EventData.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "events/UniqueCustomerData.hpp"
#include "framework/QfUtility.hpp"
#include "game/GameRoot.hpp"
#include "game/ItemData.hpp"
#include "game/IUserDataMode.hpp"
#include "managers/CostumeData.hpp"
#include "managers/WorkerSkinData.hpp"
#include "pass/AttendanceData.hpp"
#include "pass/ChapterPassData.hpp"
#include "platform/AskedLetterData.hpp"
#include "save/SaveMapping.hpp"
#include "save/SaveStore.hpp"
#include "shop/AbilityData.hpp"
#include "shop/BoostTokenData.hpp"
#include "shop/OpenSlotAdData.hpp"
#include "shop/ShopData.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

static constexpr float SaveWaitStandardTime = 30;  // seconds that a deferred save waits

void requestSave() {
  if (GameRoot::isRunning()) GameRoot::UserData().Save(false);
}

UserDataSystem::UserDataSystem()
    : mainData(std::make_unique<UserDataMain>()),
      eventData(std::make_unique<UserDataEvent>()),
      travelData(std::make_unique<UserDataTravel>()),
      ShopData(std::make_unique<::ShopData>()),
      userEventData(std::make_unique<EventData>()),
      WorkSpaceData(std::make_unique<::WorkSpaceData>()),
      VillageData(std::make_unique<::VillageData>()),
      OpenSlotAdData(std::make_unique<::OpenSlotAdData>()),
      AttData(std::make_unique<AttendanceData>()),
      ChapterPassData(std::make_unique<::ChapterPassData>()),
      UniqueCustomerData(std::make_unique<::UniqueCustomerData>()) {
  // Set here and not in the list above: CurMode is declared before mainData, so an initializer
  // would read mainData before it exists.
  CurMode = mainData.get();
}

// Defined here because the unique_ptr members need their complete types to delete them; the header
// only declares those.
UserDataSystem::~UserDataSystem() = default;

// --- data sets ---

void UserDataSystem::ChangeDataMode(::DataState state) {
  // None matches no line, so CurMode keeps its data set and does not become null.
  if (state == ::DataState::Main) CurMode = mainData.get();
  if (state == ::DataState::Event) CurMode = eventData.get();
  if (state == ::DataState::Travel) CurMode = travelData.get();
  DataState = state;
}

void UserDataSystem::RemoveEventData() {
  // Asked before eventData is replaced, as that frees the object CurMode may point to.
  bool playing = CurMode == eventData.get();
  userEventData = std::make_unique<EventData>();
  eventData = std::make_unique<UserDataEvent>();
  if (playing) CurMode = eventData.get();
  Save(false);
}

// --- saving ---

void UserDataSystem::useStore(std::unique_ptr<SaveStore> store) { store_ = std::move(store); }

void UserDataSystem::Save(bool Immediately) {
  if (Immediately && !held_)
    SaveFile();
  else
    saving_ = true;
}

// The wait runs from the first change on; later ones ride on the same write.
void UserDataSystem::Update(float seconds) {
  if (!saving_ || held_) return;
  // The check comes before the addition, so the write happens in the frame after the sum has
  // passed 30. While saves are held the sum stands still.
  if (waitedSeconds_ <= SaveWaitStandardTime) {
    waitedSeconds_ += seconds;
    return;
  }
  saving_ = false;
  waitedSeconds_ = 0;
  SaveFile();
}

// A save that could not be read again must not replace one that can.
static bool isReadable(SaveStore::Bytes bytes) {
  try {
    save::checkSave(bytes);
    return true;
  } catch (const save::Rejected& fault) {
    engine::log::error("The save was not written, as it could not be read again: {}", fault.what());
    return false;
  }
}

bool UserDataSystem::SaveFile() {
  // Without a store this is no failed attempt: CannotSave stays as it was and no retry is asked
  // for.
  if (!store_) return false;
  BeforeSave.run();
  save::Builder builder(64 * 1024);
  save::writeSave(builder, *this);
  // A view into the builder's buffer, so the builder must live until the store has written.
  SaveStore::Bytes bytes(builder.GetBufferPointer(), builder.GetSize());
  bool written = isReadable(bytes) && store_->write(bytes);
  if (!written) saving_ = true;  // tried again soon
  CannotSave = !written;
  return written;
}

SaveFound UserDataSystem::Load() {
  SaveFound found = SaveFound::Nothing;
  if (store_) {
    BeforeLoad.run();
    found = store_->read([this](SaveStore::Bytes bytes) { return take(bytes); });
  }
  // Comes after reading, so that a LastMode taken from the save counts. Any mode but Event starts
  // in the main sawmill.
  ChangeDataMode(LastMode == GameType::Event ? ::DataState::Event : ::DataState::Main);
  SyncHUDCurrency(-1);
  // A negative ID leaves out these two currencies, so each is synced by its own call.
  SyncHUDCurrency(Config::CurrencyID::AdsTicket);
  SyncHUDCurrency(Config::CurrencyID::VillageCoin);
  return found;
}

bool UserDataSystem::take(std::span<const uint8_t> bytes) {
  try {
    save::checkSave(bytes);
    // The store's bytes are read-only, and putInRange changes numbers in place.
    std::vector<uint8_t> own(bytes.begin(), bytes.end());
    save::putInRange(own);
    // In a damaged file a number may lie where an offset does, so it is checked again. Keys may have become the same at
    // the edge of their range: the first one wins.
    save::readSave(save::checkContent(own), *this);
  } catch (const save::Rejected& fault) {
    engine::log::warning("A save cannot be read: {}", fault.what());
    return false;
  }
  // Reached only when the save was accepted. 0 means that the player has no UUID yet.
  if (!UUID) SetUUID(QfUtility::GetUUID());
  mainData->UpdatedData.clear();
  CostumeData.clear();
  EquipCostumes.clear();
  BoostTokenData.clear();
  UniqueCustomerData->InitData();
  return true;
}
