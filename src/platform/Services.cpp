/*
 * Sends requests to whoever the server setting names and hands the answers to callbacks. A real
 * address goes to the http client; otherwise ask makes the answer at once and parks it in waiting_
 * until deliver finds it due. Without regular calls of deliver, those callbacks would never run.
 * The functions at the end turn answers into values.
 */
#include "platform/Services.hpp"

#include "engine/App.hpp"
#include "engine/Values.hpp"
#include "platform/Encoding.hpp"

#include <charconv>

using engine::HttpAnswer;
using nlohmann::json;

void Services::get(const std::string& path, Done done, double timeLimit) {
  ask({"GET", path, ""}, std::move(done), timeLimit);
}
void Services::post(const std::string& path, const json& body, Done done) {
  // Text that isn't valid UTF-8 gets replacement characters; the default handler would throw.
  ask({"POST", path, body.dump(-1, ' ', false, json::error_handler_t::replace)}, std::move(done), patience);
}

static constexpr size_t longestAnswer = 4 << 20;  // a late player's save travels in one

void Services::ask(const LocalServices::Request& request, Done done, double timeLimit) {
  if (!server_.empty() && !server_.starts_with("local:")) {
    auto& http = engine::App::current().http();
    std::string address = server_ + request.path;
    return request.method == "GET" ? http.get(address, done, timeLimit, {}, longestAnswer)
                                   : http.postJson(address, request.body, done, timeLimit, {}, longestAnswer);
  }
  double wait = 0;
  std::optional<HttpAnswer> answer = HttpAnswer{.error = unavailable};
  if (!server_.empty()) {
    wait = LocalServices::mood.delay;
    answer = LocalServices().ask(request);
  }
  // No answer and one that takes too long look the same to the caller. A delay of 3 with a limit
  // of 3 is already late, although LocalServices has been asked by then.
  if (!answer || wait >= timeLimit) {
    wait = timeLimit;
    answer = HttpAnswer{.error = late};
  }
  waiting_.push_back({wait, true, *answer, std::move(done)});
}

// An answer that came into being in this frame waits for the next one.
void Services::deliver(double now) {
  isConnected_ = true;
  std::vector<Waiting> waiting, due;
  for (auto& one : waiting_) {
    // `due` turns from a duration into a moment here. A wait of 0 at 12.5 is due at 12.5, but
    // isNew holds it until the next call.
    if (one.isNew) one.due += now;
    bool isDue = !std::exchange(one.isNew, false) && one.due <= now;
    (isDue ? due : waiting).push_back(std::move(one));
  }
  // Put back before the callbacks run: one that asks again adds to waiting_, and its entry must
  // not be lost.
  waiting_ = std::move(waiting);
  for (auto& one : due) one.done(one.answer);
}

json contentOf(const HttpAnswer& answer) {
  json content = answer.ok() ? encoding::readJson(answer.body) : json();
  return content.is_object() ? content : json();
}

static std::string written(const json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }

std::string textOf(const json& object, const char* key) {
  return object.is_object() && object.contains(key) ? written(object[key]) : "";
}

std::optional<int64_t> wholeOf(const json& value) {
  std::string text = written(value);
  int64_t number = 0;
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text has to be a number: 42 and "42" pass; "42.5", an empty text and numbers beyond
  // int64_t give nothing.
  bool isWhole = error == std::errc() && end == text.data() + text.size();
  return isWhole ? std::optional(number) : std::nullopt;
}

std::optional<int> numberOf(const json& object, const char* key) {
  int number = 0;
  return engine::read(textOf(object, key), number) ? std::optional(number) : std::nullopt;
}
