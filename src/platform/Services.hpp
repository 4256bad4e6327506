// The one door to the servers around the game. The setting `server` decides who stands behind it: "local:" are files on
// this machine, an address is a real server, and without one nothing answers. Nothing else in the game knows which.
//
//   GameRoot::PluginSystem().Services->get("/config", {this, [this](const engine::HttpAnswer& answer) { ... }});
//
// Answers come in a later frame, after ten seconds at the latest, and only to owners that are still there.
#pragma once
#include "engine/Callback.hpp"
#include "engine/platform/HttpClient.hpp"
#include "platform/LocalServices.hpp"
#include "platform/ServiceSettings.hpp"

#include <optional>
#include <string>
#include <vector>

#include <nlohmann/json.hpp>

class Services {
public:
  using Done = engine::Callback<const engine::HttpAnswer&>;
  static constexpr double patience = 10;                                                  // seconds
  static constexpr const char *unavailable = "unavailable", *late = "no answer in time";  // of an answer without status

  explicit Services(std::string server = serviceSetting("server")) : server_(std::move(server)) {}

  void get(const std::string& path, Done done, double timeLimit = patience);
  void post(const std::string& path, const nlohmann::json& body, Done done);
  void deliver(double now);  // once a frame, with the clock in seconds

private:
  struct Waiting {
    double due;  // while it is new: how long it takes
    bool isNew;
    engine::HttpAnswer answer;
    Done done;
  };
  void ask(const LocalServices::Request& request, Done done, double timeLimit);

  std::string server_;
  std::vector<Waiting> waiting_;
};

// --- reading answers, which may write numbers as texts ---

nlohmann::json contentOf(const engine::HttpAnswer& answer);  // null unless it went well and holds an object
std::string textOf(const nlohmann::json& object, const char* key);
std::optional<int64_t> wholeOf(const nlohmann::json& value);
std::optional<int> numberOf(const nlohmann::json& object, const char* key);
