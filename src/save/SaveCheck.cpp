/*
 * Decides whether the bytes of a save can be loaded, and throws Rejected with the reason at the
 * first thing that is wrong. checkContent tests the structure, then the presence and form of
 * values that the readers depend on; checkSave goes on to look for keys that appear twice. The
 * order matters, since later checks follow pointers that earlier ones have tested. Nothing is
 * copied: the returned reference points into the bytes, which must outlive it.
 */
#include "framework/Config.hpp"
#include "save/SaveMapping.hpp"

#include <algorithm>
#include <unordered_set>

#include <fmt/core.h>

// Rejects every file that lacks what the game cannot do without, before a single record is touched.
namespace save {

namespace {

void requireNumber(const flatbuffers::String* text, const char* what) {
  // number() would make a silent 0 of a missing or unreadable text, so parse is asked directly.
  if (!parse(text)) throw Rejected(fmt::format("{} is no number", what));
}

template <class T>
void requirePresent(const T* table, const char* what) {
  if (!table) throw Rejected(fmt::format("{} is missing", what));
}

template <class T, class Key>
void requireDifferentKeys(const Vector<Offset<T>>* tables, const char* what, Key key) {
  // decltype only asks for the key's type; Get(0) is not run, so a missing or empty list does no
  // harm here.
  std::unordered_set<decltype(key(*tables->Get(0)))> seen;
  each(tables, [&](const T& table) {
    // insert reports false for a key already seen: with missions 3, 7 and 3 the third one is
    // rejected.
    if (!seen.insert(key(table)).second) throw Rejected(fmt::format("{} {} is there twice", what, key(table)));
  });
}

// checkKeys and readPossessions dereference these keys without a test of their own.
void checkRecords(const Data::UserData& save) {
  each(save.recordcount(), [](auto& record) { requirePresent(record.idx(), "the key of a counter"); });
  each(save.recordvalue(), [](auto& record) { requirePresent(record.idx(), "the key of a value"); });
}

void checkOptions(const Data::OptionData* options) {
  requirePresent(options, "the table of options");
  requirePresent(options->language(), "the language");
  auto& names = Config::languageNames();
  if (std::ranges::find(names, options->language()->string_view()) == names.end())
    throw Rejected(fmt::format("there is no language \"{}\"", options->language()->str()));
}

void checkOrders(const Data::OrderData* orders) {
  if (!orders) return;
  auto check = [](const Data::OrderInfo* order) {
    // An order may be missing, but one that is there needs a readable reward.
    if (order) requireNumber(order->rewardvalue(), "the reward of an order");
  };
  each(orders->ownedorderdata(), [&](auto& order) { check(&order); });
  check(orders->autoorderdata());
  check(orders->waitorderdata());
}

// The main sawmill in the root, or the event's.
template <class Table>
void checkSawmill(const Table& sawmill) {
  requireNumber(sawmill.money(), "the money");
  requirePresent(sawmill.missionorder(), "the order of missions");
  each(sawmill.missiondata(), [](auto& mission) { requireNumber(mission.missionvalue(), "a mission's progress"); });
  // The units as a whole may be missing, but not one of these two tables alone.
  if (auto* units = sawmill.stageunitdata()) {
    requirePresent(units->worker(), "the table of lumberjacks");
    requirePresent(units->planter(), "the table of planters");
  }
  checkOrders(sawmill.orderdata());
}

void checkEvent(const Data::EventData* event) {
  if (!event) return;
  checkSawmill(*event);
  // The milestone money may be missing, in which case the event keeps its own, but a text that is
  // there must be a number.
  if (event->milestonemoney()) requireNumber(event->milestonemoney(), "the event's milestone money");
  each(event->rankbotlist(), [](auto& row) {
    requireNumber(row.curmoney(), "a rival's money");
    requireNumber(row.lastusermoney(), "the money that a rival saw");
  });
}

void checkFeatures(const Data::UserData& save) {
  // This has to come first because the next line follows the pointer.
  requirePresent(save.workplacedata(), "the workshop");
  each(save.workplacedata()->orderlist(), [](auto& order) { requireNumber(order.rewardgold(), "a house's reward"); });
  if (auto* village = save.villagedata()) requireNumber(village->villagecoin(), "the village coin");
  if (auto* pass = save.lumberpassdata())
    each(pass->lumbermissioninfos(),
         [](auto& mission) { requireNumber(mission.missionvalue(), "a pass mission's progress"); });
}

template <class Table>
void checkSawmillKeys(const Table& sawmill) {
  requireDifferentKeys(sawmill.missiondata(), "mission", [](auto& mission) { return mission.index(); });
  requireDifferentKeys(sawmill.storagedata(), "storage", [](auto& storage) { return storage.index(); });
  requireDifferentKeys(sawmill.facilitydata(), "facility", [](auto& facility) { return facility.index(); });
  requireDifferentKeys(sawmill.forestdatas(), "tree", [](auto& tree) { return tree.order(); });
  // One vehicle index may occur with several orders, so the key joins both. The underscore keeps 1
  // and 12 ("1_12") apart from 11 and 2 ("11_2"), which would otherwise both read 112.
  requireDifferentKeys(sawmill.vehicledata(), "vehicle",
                       [](auto& vehicle) { return fmt::format("{}_{}", vehicle.index(), vehicle.order()); });
}

void checkKeys(const Data::UserData& save) {
  requireDifferentKeys(save.recordcount(), "counter", [](auto& record) { return record.idx()->str(); });
  requireDifferentKeys(save.recordvalue(), "value", [](auto& record) { return record.idx()->str(); });
  checkSawmillKeys(save);
  // The event's sawmill is checked by itself, so it may use the same numbers as the main one.
  if (auto* event = save.eventdata()) checkSawmillKeys(*event);
  if (auto* village = save.villagedata()) {
    requireDifferentKeys(village->villagearealist(), "village area", [](auto& area) { return area.idx(); });
    requireDifferentKeys(village->villagehouselist(), "village house", [](auto& house) { return house.idx(); });
    requireDifferentKeys(village->villagestatuedatas(), "pedestal", [](auto& place) { return place.areaindex(); });
  }
  if (auto* pass = save.lumberpassdata()) {
    requireDifferentKeys(pass->lumberpassinfos(), "pass step", [](auto& step) { return step.index(); });
    requireDifferentKeys(pass->lumbermissioninfos(), "pass mission", [](auto& mission) { return mission.index(); });
  }
  requireDifferentKeys(save.legendcooltimedata(), "cool-down", [](auto& manager) { return manager.idx(); });
  requireDifferentKeys(save.selectworkerskindata(), "worn skin", [](auto& skin) { return skin.facilityidx(); });
}

}  // namespace

const Data::UserData& checkContent(std::span<const uint8_t> bytes) {
  flatbuffers::Verifier verifier(bytes.data(), bytes.size());
  // The verifier checks offsets and lengths against the buffer's size; reading a field before that
  // could lead outside the bytes.
  if (!Data::VerifyUserDataBuffer(verifier)) throw Rejected("its structure is damaged");
  const Data::UserData& save = *Data::GetUserData(bytes.data());
  checkRecords(save);
  checkOptions(save.optiondata());
  checkSawmill(save);
  checkEvent(save.eventdata());
  checkFeatures(save);
  return save;
}

const Data::UserData& checkSave(std::span<const uint8_t> bytes) {
  const Data::UserData& save = checkContent(bytes);
  checkKeys(save);
  return save;
}

}  // namespace save
