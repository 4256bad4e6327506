/*
 * Asks `/config` once and lets its numbers replace constants of Define, while FetchRemote waits as
 * a routine. A failed answer goes through apply as well, where it has no entries, and still ends
 * the wait.
 */
#include "platform/QfRemoteProp.hpp"

#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"

static constexpr double patience = 3;

// Only the low 32 bits count. Other programs may have keys there, too; a constant that is no number ends the list.
static void apply(const engine::HttpAnswer& answer) {
  nlohmann::json values = contentOf(answer);
  for (auto& [key, value] : values.items()) {
    // Unknown keys are passed over before their value is read, so text under a foreign key doesn't
    // end the list.
    if (!Tables::GetTable<Define>().GetData(key)) continue;
    auto number = wholeOf(value);
    if (!number) return;
    // 4294967295 becomes -1, and 4294967297 becomes 1.
    Tables::Instance()->changeDefine(key, int(uint32_t(*number)));
  }
}

engine::Routine QfRemoteProp::FetchRemote() {
  auto isAnswered = std::make_shared<bool>(false);
  auto& plugins = GameRoot::PluginSystem();
  plugins.Services->get("/config",
                        {&plugins,
                         [isAnswered](const engine::HttpAnswer& answer) {
                           apply(answer);
                           *isAnswered = true;
                         }},
                        patience);
  co_await engine::until([isAnswered] { return *isAnswered; });
}
