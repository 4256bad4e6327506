/*
 * Turns record keys into the names of their enumerators; counters begin at 95, so AdWatchCount,
 * 97, is at place 2.
 */
#include "framework/RecordTypes.hpp"

#include "engine/Names.hpp"

std::string_view RecordTypes::recordName(RecordKeys key) { return engine::nameOf(key); }
std::string_view RecordTypes::recordName(RecordCountKeys key) {
  static constexpr auto names = engine::namesFrom<RecordCountKeys::BuyInAppCountTotal>();
  return names.at(key - RecordCountKeys::BuyInAppCountTotal);
}
