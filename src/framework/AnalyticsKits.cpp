/*
 * Turns analytics events into lines of JSON in a local file that both kits can share. The
 * analytics kit converts its parameters and writes at once. The attribution kit turns them into
 * texts and holds events back until AttributionReadyLogComplete is called, after which they go
 * straight through. EventFile appends the lines and swaps the file for a new one when it is full.
 */
#include "framework/AnalyticsKits.hpp"

#include "engine/Log.hpp"

#include <algorithm>
#include <filesystem>
#include <iterator>

#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;
using Parameters = QfAnalyticsProp::Parameters;

static constexpr std::streamoff fullFile = 4'000'000;  // bytes

EventFile::EventFile(const std::string& folder) : file_(folder + "/events.txt"), oldFile_(folder + "/events.old.txt") {
  open();
}
void EventFile::open() {
  // `app` keeps the lines of earlier runs, and `ate` starts at their end, so that tellp measures
  // the whole file.
  lines_.open(file_, std::ios::app | std::ios::ate);
  if (!lines_) engine::log::warning("{} cannot be written", file_);
}

void EventFile::write(const char* kit, const std::string& event, const std::optional<Parameters>& parameters) {
  Json line{{"kit", kit}, {"event", event}};
  if (parameters) {
    line["parameters"] = Json::object();
    // A key that occurs twice appears once in the line, with the later value.
    for (auto& one : *parameters) std::visit([&](auto& value) { line["parameters"][one.key] = value; }, one.value);
  }
  // Broken UTF-8 is replaced instead of throwing, and endl flushes, so a line is handed to the
  // system before the game goes on.
  lines_ << line.dump(-1, ' ', false, Json::error_handler_t::replace) << std::endl;
  // Checked after writing, so a file may pass 4,000,000 bytes by part of its last line. A failed
  // stream reports -1 and returns here too.
  if (lines_.tellp() < fullFile) return;
  // Closed first, because some systems refuse to rename an open file.
  lines_.close();
  std::error_code error;
  // Errors land in `error` instead of being thrown. If renaming fails, open goes on appending to
  // the same file.
  std::filesystem::rename(file_, oldFile_, error);
  open();
}

static std::optional<Parameters> orNone(Parameters parameters) {
  if (parameters.empty()) return std::nullopt;
  return parameters;
}

void QfAnalyticsKitProp::Event(const std::string& eventName, const Parameters& parameters) {
  Parameters sent = parameters;
  for (auto& one : sent) one.value = one.ConvertToKitParameter();
  if (file_) file_->write("analytics", eventName, orNone(std::move(sent)));
}

static Parameters asTexts(const Parameters& parameters) {
  Parameters texts;
  for (auto& one : parameters) {
    auto [key, text] = one.ConvertToKeyValuePair();
    texts.emplace_back(std::move(key), std::move(text));
  }
  return texts;
}

void QfAttributionProp::Event(const std::string& eventName, const Parameters& parameters) {
  // Waiting events are stored already converted, so they are sent later with the values they had
  // now.
  if (isReady_)
    EventWithParameter(eventName, asTexts(parameters));
  else
    list_LogReady.push_back({eventName, asTexts(parameters)});
}
void QfAttributionProp::EventWithParameter(const std::string& eventName, const Parameters& texts) {
  if (file_) file_->write("attribution", eventName, orNone(texts));
}
void QfAttributionProp::AttributionReadyLogComplete() {
  isReady_ = true;
  // The list is emptied before sending, so a second call sends nothing twice. Events go out in the
  // order in which they came.
  for (auto& waiting : std::exchange(list_LogReady, {})) EventWithParameter(waiting.eventName, waiting.parameters);
}

void QfAttributionProp::InAppPurchaseEvent(const InAppPurchase& purchase) {
  Parameters texts{{"af_content_id", purchase.product},
                   {"af_content_type", "InApp"},
                   {"af_currency", purchase.currency},
                   {"af_quantity", "1"},
                   {"af_order_id", purchase.order}};
  std::ranges::copy(asTexts(purchase.whereabouts), std::back_inserter(texts));
  // The price is added after asTexts has run and so is not converted by it.
  texts.emplace_back("af_revenue", purchase.price);
  EventWithParameter("af_purchase", texts);
}
