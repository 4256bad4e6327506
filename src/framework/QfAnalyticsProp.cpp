/*
 * Passes game events to the analytics and attribution kits and counts them by name for the state
 * report. One Kits object holds the kits, their common file and the counts; begin() replaces it as
 * a whole, so counting starts afresh. QfParameter prepares the values that are sent.
 */
#include "framework/QfAnalyticsProp.hpp"

#include "engine/driver/Commands.hpp"
#include "framework/AnalyticsKits.hpp"

#include <array>
#include <map>
#include <memory>

#include <nlohmann/json.hpp>

QfParameter::Value QfParameter::ConvertToKitParameter() const {
  auto* whole = std::get_if<int64_t>(&value);
  auto* real = std::get_if<double>(&value);
  // Whole numbers and reals differ here: -1 becomes empty in both, but -0.5 stays a number.
  if ((whole && *whole < 0) || (real && *real <= -1)) return std::string();
  return value;
}
std::pair<std::string, std::string> QfParameter::ConvertToKeyValuePair() const {
  Value sent = ConvertToKitParameter();
  // Texts skip the JSON step, which would put them in quotes; numbers go through it, so 3 becomes
  // "3".
  if (auto* text = std::get_if<std::string>(&sent)) return {key, *text};
  return {key, std::visit([](auto& one) { return nlohmann::json(one).dump(); }, sent)};
}

namespace {
struct Kits {
  // Must stay the first member: the kits below take its pointer while they are built, and it is
  // destroyed after them.
  std::unique_ptr<EventFile> file;
  QfAnalyticsKitProp analytics{file.get()};
  QfAttributionProp attribution{file.get()};
  std::array<IAnalytics*, 2> analyticsList{&analytics, &attribution};  // in the order of QfAnalyticsProp::Analytics
  std::map<std::string, int> sent;                                     // how often each event

  explicit Kits(std::unique_ptr<EventFile> file) : file(std::move(file)) {}
};
}  // namespace

static std::unique_ptr<Kits>& kits() {
  // Made at first use, so events before begin() find kits too, though without a file.
  static auto kits = std::make_unique<Kits>(nullptr);
  return kits;
}

void QfAnalyticsProp::begin(const std::string& folder) {
  kits().reset();  // two would write into one file
  kits() = std::make_unique<Kits>(std::make_unique<EventFile>(folder));
}

void QfAnalyticsProp::AllEvent(const std::string& name, const Parameters& parameters) {
  // Counted once per event, however many kits get it.
  ++kits()->sent[name];
  for (auto* kit : kits()->analyticsList) kit->Event(name, parameters);
}
void QfAnalyticsProp::TargetEvent(Analytics kit, const std::string& name, const Parameters& parameters) {
  ++kits()->sent[name];
  // The enumeration value is the place in analyticsList, so both must keep the same order.
  kits()->analyticsList[size_t(kit)]->Event(name, parameters);
}
void QfAnalyticsProp::InAppPurchaseEvent(const InAppPurchase& purchase) {
  for (auto* kit : kits()->analyticsList) kit->InAppPurchaseEvent(purchase);
}
void QfAnalyticsProp::AttributionSendReadyLog() { kits()->attribution.AttributionReadyLogComplete(); }

static engine::StateReport report{"analytics", [](auto& into) { into = kits()->sent; }};
