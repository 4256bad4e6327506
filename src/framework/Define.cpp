/*
 * Reads the named constants from their table, in thousandths or as they stand, and lets single
 * values be replaced in place.
 */
#include "framework/Define.hpp"

#include "engine/Fields.hpp"
#include "framework/Tables.hpp"

void DefineData::fields(engine::Fields& f) {
  f.add<&DefineData::index, &DefineData::value, &DefineData::isPlain>(this);
}

// dicData gives the place of the row in mDataList, so the next lookup by name already finds the
// new value.
void Define::change(const std::string& name, int value) {
  if (auto at = dicData.find(name); at != dicData.end()) mDataList[at->second].value = value;
}

float DefineExtention::FValue(const Define& tableData, const std::string& key) {
  const DefineData* row = tableData.GetData(key);
  return row ? float(row->value) / 1000.0f : 0.0f;
}

float DefineExtention::value(const std::string& key) { return FValue(Tables::GetTable<Define>(), key); }
// The cast drops the decimals toward zero: 2900 is 2.9 and gives 2.
int DefineExtention::whole(const std::string& key) { return int(value(key)); }

int DefineExtention::plain(const std::string& key) {
  const DefineData* row = Tables::GetTable<Define>().GetData(key);
  return row ? row->value : 0;
}
