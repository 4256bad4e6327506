// The player's records in the form of the save file, and back. Only UserDataSystem's own files use this; each topic has
// a file of its own: SawmillSave, OrderSave, VillageSave, EventSave, ShopSave, PassSave and PlayerSave.
//
// Reading never fails: checkSave has already turned away every file that misses something, and putInRange has put right
// what no game could have written, such as a date in the year 30000.
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/GameTime.hpp"
#include "production/WoodRows.hpp"
#include "save/UserData_generated.h"

#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

class EventData;
class ItemData;
class IUserDataMode;
class LumberPassData;
class PiggyBankData;
class ShopData;
class SpecialDeliveryData;
class UserDataMain;
class UserDataSystem;
class VillageData;
class WorkSpaceData;
struct OrderData;

namespace save {

namespace Data = Quenfel::Data;
using Builder = flatbuffers::FlatBufferBuilder;
template <class T>
using Offset = flatbuffers::Offset<T>;
template <class T>
using Vector = flatbuffers::Vector<T>;
template <class T>
using TableList = Offset<Vector<Offset<T>>>;

// --- the file as a whole ---

struct Rejected : std::runtime_error {
  using std::runtime_error::runtime_error;
};
// Both throw Rejected: when something leads outside or can't be read, and also when two records have the same key.
const Data::UserData& checkContent(std::span<const uint8_t> bytes);
const Data::UserData& checkSave(std::span<const uint8_t> bytes);
void putInRange(std::span<uint8_t> checkedSave);  // every number, with a warning

void writeSave(Builder& builder, const UserDataSystem& user);  // finishes the buffer
void readSave(const Data::UserData& save, UserDataSystem& user);

// --- what the topics share ---

// One table for each record, where the file keeps even an empty list.
template <class Records, class Write>
auto tablesEvenNone(Builder& builder, const Records& records, Write write) {
  std::vector<decltype(write(*records.begin()))> all;
  for (auto& record : records) all.push_back(write(record));
  return builder.CreateVector(all);
}
// The same, but an empty collection leaves no trace.
template <class Records, class Write>
auto tables(Builder& builder, const Records& records, Write write) {
  return records.empty() ? 0 : tablesEvenNone(builder, records, write);
}

template <class T, class Read>
void each(const Vector<Offset<T>>* tables, Read read) {
  if (tables)
    for (const T* table : *tables) read(*table);
}
inline std::vector<int> numbers(const Vector<int>* stored) {
  return stored ? std::vector<int>(stored->begin(), stored->end()) : std::vector<int>();
}

inline Offset<flatbuffers::String> text(Builder& builder, const BigInteger& number) {
  return builder.CreateString(number.text());
}
std::optional<BigInteger> parse(const flatbuffers::String* text);  // none also when it is absurdly long
BigInteger number(const flatbuffers::String* text);                // 0 when it is none
inline GameTime time(int64_t ticks) { return {ticks}; }
int clamped(const char* what, int value, int lowest, int highest);  // with a warning

// --- sawmills (SawmillSave, OrderSave) ---

struct SawmillTables {  // made before the table that holds them
  Offset<flatbuffers::String> money;
  TableList<Data::ManagerCard> managerCards;
  TableList<Data::TreeSkinData> treeSkins;
  TableList<Data::IngameTruckData> trucks;
  TableList<Data::MissionInfo> missions;
  Offset<Data::MissionOrderIndexs> missionOrder;
  TableList<Data::StorageData> storages;
  TableList<Data::VehicleData> vehicles;
  TableList<Data::FacilityData> facilities;
  TableList<Data::ForestData> trees;
  TableList<Data::PurChaseForestData> forests;
  Offset<Data::StageUnitData> units;
  Offset<Data::OrderData> orders;
};
SawmillTables writeSawmill(Builder& builder, const IUserDataMode& sawmill);
// The root and the event's table hold a sawmill under the same names.
void add(Data::UserDataBuilder& table, const IUserDataMode& sawmill, const SawmillTables& parts);
void add(Data::EventDataBuilder& table, const IUserDataMode& sawmill, const SawmillTables& parts);
void read(const Data::UserData& table, IUserDataMode& sawmill);
void read(const Data::EventData& table, IUserDataMode& sawmill);

TableList<Data::TreeData> writePieces(Builder& builder, const std::vector<TreeInfoData>& pieces);
void readPieces(const Vector<Offset<Data::TreeData>>* stored, std::vector<TreeInfoData>& pieces);

Offset<Data::OrderData> write(Builder& builder, const OrderData& orders);
void read(const Data::OrderData* stored, OrderData& orders);
TableList<Data::MissionInfo> writeMissions(Builder& builder, const IUserDataMode& sawmill);
void readMissions(const Vector<Offset<Data::MissionInfo>>* stored, IUserDataMode& sawmill);

// --- the features ---

Offset<Data::ItemData> write(Builder& builder, const ItemData& item);
Offset<Data::WorkPlaceData> write(Builder& builder, const WorkSpaceData& workshop);
void read(const Data::WorkPlaceData& stored, WorkSpaceData& workshop);
Offset<Data::VillageData> write(Builder& builder, const VillageData& village);
void read(const Data::VillageData& stored, VillageData& village);
Offset<Data::EventData> write(Builder& builder, const EventData& event, const IUserDataMode& sawmill);
void read(const Data::EventData& stored, EventData& event, IUserDataMode& sawmill);
Offset<Data::ShopData> write(Builder& builder, const ShopData& shop);
void read(const Data::ShopData& stored, const Vector<Offset<Data::PackageData>>* packages, ShopData& shop);
Offset<Data::PiggyBankData> write(Builder& builder, const PiggyBankData& bank);
void read(const Data::PiggyBankData& stored, PiggyBankData& bank);
Offset<Data::LumberPassData> write(Builder& builder, const LumberPassData& pass);
void read(const Data::LumberPassData& stored, LumberPassData& pass);
Offset<Data::SpecialDeliveryData> write(Builder& builder, const SpecialDeliveryData& delivery);
void read(const Data::SpecialDeliveryData& stored, SpecialDeliveryData& delivery);

}  // namespace save
