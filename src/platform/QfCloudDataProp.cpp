/*
 * Copies the save between the disk and one document for each signed-in player, as base64 text.
 * Asking for the date and downloading both go through read(), which turns the answer into an
 * outcome; an upload judges its answer itself. A downloaded copy must pass decoding and
 * save::checkSave before it reaches the store.
 */
#include "platform/QfCloudDataProp.hpp"

#include "engine/Log.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/Encoding.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/Services.hpp"
#include "save/SaveMapping.hpp"
#include "save/SaveStore.hpp"

using engine::HttpAnswer;
using nlohmann::json;

static const std::optional<CloudUser>& user() { return QfPlatformLoginProp::fUser; }
static std::string documentOf(const CloudUser& user) { return "/documents/USERDATA/" + user.UserId; }

void QfCloudDataProp::UpLoadData(Done OnEnd) {
  if (!user()) return OnEnd(CloudOutcome::Failed);
  auto* store = GameRoot::UserData().store();
  std::vector<uint8_t> bytes = store ? store->saved() : std::vector<uint8_t>();
  // No store and an empty save are treated alike: neither may overwrite the copy in the cloud.
  if (bytes.empty()) return OnEnd(CloudOutcome::Missing);
  std::string text = encoding::base64(bytes);
  // saveDate is the moment of this upload, not of the last save. The same text goes under two
  // names; keep() looks at binary_str first.
  json document{
      {"binary", text}, {"saveDate", TimeSystem::GetCurTime().ticks}, {"userid", user()->UserId}, {"binary_str", text}};
  GameRoot::PluginSystem().Services->post(documentOf(*user()), document, {this, [OnEnd](const HttpAnswer& answer) {
                                                                            OnEnd(contentOf(answer).is_object()
                                                                                      ? CloudOutcome::Found
                                                                                      : CloudOutcome::Failed);
                                                                          }});
}

// The answer is worth nothing when another player, or none, is signed in by then.
void QfCloudDataProp::read(engine::Callback<CloudOutcome, const json&> then) {
  if (!user()) return then(CloudOutcome::Failed, json());
  // user() refers to the live sign-in, so the lambda holds a copy to compare with. If A asks and B
  // has signed in before the answer comes, B's game gets Failed and not A's document.
  auto answered = [then, asked = user()](const HttpAnswer& answer) {
    json document = contentOf(answer);
    if (asked != user())
      then(CloudOutcome::Failed, json());
    else if (answer.status == 404)
      then(CloudOutcome::Missing, json());
    else
      then(document.is_object() ? CloudOutcome::Found : CloudOutcome::Failed, document);
  };
  GameRoot::PluginSystem().Services->get(documentOf(*user()), {this, answered});
}

void QfCloudDataProp::GetSaveDate(engine::Callback<CloudOutcome, GameTime> OnReturn) {
  read({this, [OnReturn](CloudOutcome outcome, const json& document) {
          if (outcome != CloudOutcome::Found) return OnReturn(outcome, GameTime{});
          // A document whose date is missing or unreadable counts as Failed, so Found always comes
          // with a date from the document.
          auto ticks = document.contains("saveDate") ? wholeOf(document["saveDate"]) : std::nullopt;
          OnReturn(ticks ? CloudOutcome::Found : CloudOutcome::Failed, GameTime{ticks.value_or(0)});
        }});
}

// What cannot be read must not stand in for the player's save.
static bool isSave(const std::vector<uint8_t>& bytes) {
  try {
    save::checkSave(bytes);
    return true;
  } catch (const save::Rejected& fault) {
    engine::log::warning("The copy in the cloud cannot be used: {}", fault.what());
    return false;
  }
}

static bool keep(const json& document) {
  std::string text = textOf(document, "binary_str");
  auto bytes = encoding::readBase64(text.empty() ? textOf(document, "binary") : text);
  auto* store = GameRoot::UserData().store();
  // The order matters: bytes and store are tested before they are used, and keepDownload comes
  // last so that it gets only checked bytes.
  return bytes && store && isSave(*bytes) && store->keepDownload(*bytes);
}

void QfCloudDataProp::DownLoadData(Done OnEnd) {
  read({this, [OnEnd](CloudOutcome outcome, const json& document) {
          // keep() runs only after Found. Missing passes through unchanged, while a copy that was
          // there but could not be kept becomes Failed.
          bool isLost = outcome == CloudOutcome::Found && !keep(document);
          OnEnd(isLost ? CloudOutcome::Failed : outcome);
        }});
}
