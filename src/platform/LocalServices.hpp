// Stands in for the servers around the game: profiles, copies of saves, letters, invitations and the makers' settings.
// It answers the same requests as they would. What it knows are JSON files in a folder of its own; two players' folders
// that share it are two devices.
#pragma once
#include "engine/platform/HttpClient.hpp"
#include "platform/JsonFolder.hpp"

#include <optional>
#include <string>

// What developers let the local services do, so that each failure can be played.
struct ServiceMood {
  enum Kind { Normal, Off, Silent, Garbage, Failing } kind = Normal;
  double delay = 0;  // seconds
  int status = 0;    // of each answer while Failing
  std::string errorCode = {};
};

class LocalServices {
public:
  struct Request {
    std::string method, path, body;
  };
  struct Gift {
    int rewardType = 0, rewardIdx = 0, count = 0;
    std::string chart;  // the list of gifts that it stands in; the game shows those of giftBox
  };
  static constexpr const char* giftBox = "선물함";

  static inline ServiceMood mood;
  static inline std::string chosenFolder;  // empty: `services` in the folder of the game's data
  static std::string folder();

  explicit LocalServices(std::string place = folder()) : files_(std::move(place)) {}

  std::optional<engine::HttpAnswer> ask(const Request& request);  // nothing: they never answer
  void sendLetter(const std::string& text, const Gift& gift);     // to everybody

private:
  using json = nlohmann::json;
  using Handler = json (LocalServices::*)(const json&);
  json perform(const Request& request);

  json config(const json&);
  json accounts(const json&);
  json addAccount(const json&);
  json signIn(const json&);
  json login(const json&);
  json signUp(const json&);
  json checkToken(const json&);
  json posts(const json&);
  json receivePost(const json&);
  json inviteFriend(const json&);
  json countFriends(const json&);
  json attribution(const json&);
  json readDocument(const std::string& path);
  json writeDocument(const std::string& path, const json& document);

  json openSession(const std::string& id);
  std::string memberOf(const json& request);  // whose token it is
  json waitingLetters();
  void store(const std::string& name, const json& content);

  JsonFolder files_;
};
