/*
 * Reads the service settings from their table and looks up texts by key. A key without a row gives
 * an empty text, so callers have no null to check.
 */
#include "platform/ServiceSettings.hpp"

#include "engine/Fields.hpp"
#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/PrefabFile.hpp"
#include "framework/Table.hpp"

namespace {

struct Setting {
  std::string key, value;
  void fields(engine::Fields& f) { f.add<&Setting::key, &Setting::value>(this); }
};

// The game can be played without services, so a broken file only switches them off.
class Settings : public Table<Setting, std::string> {
public:
  Settings() {
    try {
      read(engine::findAsset("settings/Services.tsv"));
    } catch (const engine::FileError& error) {
      engine::log::warning("There are no services: {}", error.what());
    }
  }
};

}  // namespace

const std::string& serviceSetting(const std::string& key) {
  // Both live until the program ends, so the returned reference stays valid. The file is read at
  // the first call; later changes to it aren't seen.
  static const Settings settings;
  static const std::string none;
  auto* row = settings.GetData(key);
  return row ? row->value : none;
}
