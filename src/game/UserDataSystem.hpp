// Everything that the player owns, and the only writer of the save. Reached as GameRoot::UserData(). The records hang
// on pointers, so a file that uses one includes its header, which also has the short way to it:
// shopRecord().AdBoxCount.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Collections.hpp"
#include "engine/RecordList.hpp"
#include "framework/Config.hpp"
#include "framework/GameTime.hpp"
#include "game/GameType.hpp"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>

class AbilityData;
class BoostTokenData;
class CostumeData;
class EventData;
class ItemData;
class IUserDataMode;
class OneTimeEventSaveData;
class SaveStore;
class ShopData;
class UserDataEvent;
class UserDataMain;
class UserDataTravel;
class VillageData;
class WorkerSkinData;
class WorkSpaceData;
struct AskedLetterData;
struct AttendanceData;
struct ChapterPassData;
struct OpenSlotAdData;
struct UniqueCustomerData;

enum class SaveFound : int;
enum class DataState : int { None, Main, Event, Travel };

class UserDataSystem : public engine::Tracked {
public:
  UserDataSystem();
  ~UserDataSystem();

  // --- data sets ---
  IUserDataMode* CurMode;                // the one that is being played; never null
  IUserDataMode& modeOf(GameType mode);  // the village belongs to the main sawmill; None: the one that is being played
  const std::unique_ptr<UserDataMain> mainData;
  std::unique_ptr<UserDataEvent> eventData;
  const std::unique_ptr<UserDataTravel> travelData;
  ::DataState DataState = ::DataState::None;
  GameType LastMode = GameType::Main;

  void ChangeDataMode(::DataState state);
  void InitDataState() { DataState = ::DataState::None; }
  bool IsMainState() const { return DataState == ::DataState::Main; }  // Spare
  UserDataEvent& CurEventData() { return *eventData; }
  void RemoveEventData();

  // --- currencies that all data sets share ---
  engine::Property<int> Cash;  // gems
  engine::Property<int> AdsTicket;
  engine::Property<int> BuildCoin;

  // What the HUD shows. It follows when a reward has landed.
  engine::Property<BigInteger> HUDMoney, HUDVillageCoin;
  engine::Property<int> HUDCash, HUDMaterial, HUDAdsTicket, HUDBuildCoin, HUDNail, HUDPaint;
  void SyncHUDCurrency(int currencyID);  // negative: money, gems, material, nails, paint and build coins

  BigInteger amountOf(Config::CurrencyID currency) const;  // of any currency, in the data set that is being played

  // Grants, or charges a negative amount. What is sold goes through pay(), which asks whether the player has enough,
  // and what a table promises is handed over by Gifts. Boxes and time travels are the event's only when `mode` says so.
  void SetReward(Config::RewardType rewardType, int rewardIdx, const BigInteger& rewardCnt, bool hudRefresh,
                 GameType mode = GameType::None);
  // Manager cards and tree cards are granted by the systems that know them.
  void grantThrough(Config::RewardType type, std::function<void(int idx, int count, GameType mode)> grant);

  // --- records ---
  engine::RecordList<::ItemData> ItemData;  // boxes and time travels
  engine::RecordList<::ItemData>& items();  // those that can be used here: the event's sawmill has its own
  engine::ObservableList<std::string> BuyInappIds;
  std::vector<std::string> Tutorial;  // cleared ones
  const std::unique_ptr<::ShopData> ShopData;
  std::unique_ptr<EventData> userEventData;
  const std::unique_ptr<::WorkSpaceData> WorkSpaceData;
  const std::unique_ptr<::VillageData> VillageData;
  engine::RecordList<OneTimeEventSaveData> OneTimeEvents;
  std::vector<AskedLetterData> AskedLetters;
  std::vector<int> InviteUserReward;  // steps already paid
  engine::ObservableList<int> HasSkinIdxs;
  engine::ObservableMap<int, ::WorkerSkinData> WorkerSkinData;  // by facility
  bool IsHasSkinIdx(int skinIdx) const { return HasSkinIdxs.contains(skinIdx); }
  int PiggyCash = 0;  // Spare

  void FixItemData();  // items that an earlier version knew under other numbers

  // Named numbers. A few keys exist once for each argument.
  engine::ObservableMap<std::string, int> RecordCount, RecordValue;
  void SetRecordValue(Config::RecordKeys key, int value, const std::string& argument = "");
  int GetRecordValue(Config::RecordKeys key, const std::string& argument = "") const;  // -1 until it is set
  void AddRecordCount(Config::RecordCountKeys key, int count, const std::string& argument = "");
  int GetRecordCount(Config::RecordCountKeys key, const std::string& argument = "") const;
  void ResetRecordCount(Config::RecordCountKeys key, const std::string& argument = "");
  static std::string recordText(Config::RecordKeys key, const std::string& argument);  // under which it is kept
  static std::string recordText(Config::RecordCountKeys key, const std::string& argument);

  // --- what lasts for this run only ---
  engine::RecordList<::CostumeData> CostumeData;
  engine::ObservableList<int> EquipCostumes;  // the Idx of each worn one
  void AddCostume(int costumeIdx, int grade, int level);
  void EquipCostume(int idx);
  void UnEquipCostume(int idx) { EquipCostumes.remove(idx); }
  engine::RecordList<::AbilityData> AbilityData;
  engine::RecordList<::BoostTokenData> BoostTokenData;
  const std::unique_ptr<::OpenSlotAdData> OpenSlotAdData;
  const std::unique_ptr<AttendanceData> AttData;
  const std::unique_ptr<::ChapterPassData> ChapterPassData;
  const std::unique_ptr<::UniqueCustomerData> UniqueCustomerData;
  GameTime SellerTime;

  // --- options ---
  bool Bgm = true, Effect = true, Vib = true, SlowGraphic = false;
  bool AutoFelling = false;  // Spare
  bool SubscribeOrder = false;
  Config::Language Language = Config::Language::ko;
  int64_t UUID = 0;
  void SetUUID(int64_t uuid) { UUID = uuid; }

  GameTime SkinAdTime, NextReservationTime, NextReservationRedDotTime, NextInviteRedDotTime;
  BigInteger HeartBeatCount = 1;

  // --- saving ---
  void useStore(std::unique_ptr<SaveStore> store);   // without one nothing is saved
  SaveStore* store() const { return store_.get(); }  // damaged files to tell of; the copy in the cloud
  engine::Hook<> BeforeSave, BeforeLoad;             // for systems that keep something beside the save
  SaveFound Load();                                  // damage leaves the records as they are
  void Update(float seconds);                        // once a frame
  void Save(bool Immediately);                       // else about 30 seconds after the first change
  bool SaveFile();                                   // now; false when it failed
  engine::Property<bool> CannotSave;                 // the last attempt failed; others follow
  // While records are rebuilt nothing is saved; what was asked for meanwhile follows soon after.
  void holdSaves(bool hold) { held_ = hold; }

private:
  bool take(std::span<const uint8_t> bytes);
  void grantCurrency(int currencyID, const BigInteger& amount, GameType mode);
  void grantItem(int itemIdx, int count);

  std::unordered_map<Config::RewardType, std::function<void(int, int, GameType)>> granters_;
  std::unique_ptr<SaveStore> store_;
  bool saving_ = false;  // a deferred save is due
  bool held_ = false;
  float waitedSeconds_ = 0;
};
