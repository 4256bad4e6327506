/*
 * Plays the game's servers from JSON files on this machine. ask() lets the mood decide first
 * whether to answer as a troubled server would; otherwise perform() finds the handler by method
 * and path, and its result becomes the body of a 200. Handlers refuse by throwing Refused, which
 * ask() turns into an error answer with errorCode and message. What they change is read from a
 * file and written back whole. Letters need a token, which login() or signUp() must have given out
 * before.
 */
#include "platform/LocalServices.hpp"

#include "engine/App.hpp"
#include "framework/TimeSystem.hpp"
#include "platform/Encoding.hpp"

#include <algorithm>
#include <map>

#include <fmt/core.h>

using nlohmann::json;

static constexpr double tokenLife = 24 * 3600, letterLife = 7 * 24 * 3600;
static constexpr size_t longestId = 64;
static const std::string documents = "/documents/";

namespace {

struct Refused {
  int status;
  std::string errorCode, message;
};

// A missing file reads as null. list() and table() turn that, and any other wrong kind, into an
// empty container, so the handlers need no case for the first use.
json list(json found) { return found.is_array() ? std::move(found) : json::array(); }
bool holds(const json& all, const json& one) { return std::find(all.begin(), all.end(), one) != all.end(); }
json table(json found) { return found.is_object() ? std::move(found) : json::object(); }

std::string textOf(const json& request, const char* key) {
  if (request.is_object() && request.contains(key) && request[key].is_string()) return request[key];
  // Throwing ends the whole request with a 400, so handlers can use the result without a check.
  throw Refused{400, "UndefinedParameterException", fmt::format("{} is missing", key)};
}

// Ids become names of files.
std::string idOf(const json& request, const char* key) {
  // Neither dot nor slash is among them, so an id like "../config" is refused before it can name a
  // file elsewhere.
  static constexpr const char* letters = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-_";
  std::string id = textOf(request, key);
  if (id.empty() || id.size() > longestId || id.find_first_not_of(letters) != id.npos)
    throw Refused{400, "UndefinedParameterException", fmt::format("{} is no id", key)};
  return id;
}

// Nobody who reads the file learns the password, nor that two accounts share one.
std::string sealed(const std::string& id, const std::string& password) {
  // An id cannot contain a line break, so no other pair of id and password joins to the same text.
  return encoding::sha256(id + "\n" + password);
}

}  // namespace

std::string LocalServices::folder() {
  return chosenFolder.empty() ? engine::App::current().options().data + "/services" : chosenFolder;
}

std::optional<engine::HttpAnswer> LocalServices::ask(const Request& request) {
  auto refusal = [](const Refused& why) {
    json body{{"errorCode", why.errorCode}, {"message", why.message}};
    // A message may repeat parts of the request, such as its path. Invalid UTF-8 in it is
    // replaced, since dump() would otherwise throw out of ask().
    return engine::HttpAnswer{.status = why.status, .body = body.dump(-1, ' ', false, json::error_handler_t::replace)};
  };
  // Silent gives no answer at all, whereas Off gives one that carries only an error.
  if (mood.kind == ServiceMood::Silent) return std::nullopt;
  if (mood.kind == ServiceMood::Off) return engine::HttpAnswer{.error = "unavailable"};
  if (mood.kind == ServiceMood::Garbage) return engine::HttpAnswer{.status = 200, .body = "<html>{\"id\": [}"};
  if (mood.kind == ServiceMood::Failing) return refusal({mood.status, mood.errorCode, ""});
  try {
    return engine::HttpAnswer{.status = 200,
                              .body = perform(request).dump(-1, ' ', false, json::error_handler_t::replace)};
  } catch (const Refused& why) {
    return refusal(why);
  } catch (const json::exception& fault) {  // somebody has written into the files
    return refusal({500, "ServerErrorException", fault.what()});
  }
}

json LocalServices::perform(const Request& request) {
  using Self = LocalServices;
  static const std::map<std::string, Handler> handlers{
      {"GET /config", &Self::config},
      {"GET /accounts", &Self::accounts},
      {"POST /accounts", &Self::addAccount},
      {"POST /signin", &Self::signIn},
      {"POST /login", &Self::login},
      {"POST /signup", &Self::signUp},
      {"POST /token", &Self::checkToken},
      {"POST /posts", &Self::posts},
      {"POST /posts/receive", &Self::receivePost},
      {"POST /InviteFriendBarkmoor", &Self::inviteFriend},
      {"POST /GetFriendsCountBarkmoor", &Self::countFriends},
      {"POST /attribution", &Self::attribution},
  };
  // Only a POST has its body parsed; the handlers of other methods get null.
  json body = request.method == "POST" ? encoding::readJson(request.body) : json();
  if (body.is_discarded()) throw Refused{400, "UndefinedParameterException", "the request is no JSON"};
  // The paths of documents contain names, so they are matched by their beginning and do not reach
  // the table, which needs the exact path.
  if (request.path.starts_with(documents)) {
    std::string path = request.path.substr(documents.size());
    return request.method == "POST" ? writeDocument(path, body) : readDocument(path);
  }
  auto handler = handlers.find(request.method + " " + request.path);
  if (handler == handlers.end()) throw Refused{404, "NotFoundException", "there is no " + request.path};
  return (this->*handler->second)(body);
}

void LocalServices::store(const std::string& name, const json& content) {
  // A failed write becomes a 500, so no handler reports success for something that was not kept.
  if (!files_.write(name, content)) throw Refused{500, "ServerErrorException", "the disk does not take it"};
}

json LocalServices::config(const json&) {
  json config = files_.read("config");
  if (!config.is_object()) throw Refused{404, "NotFoundException", "nothing is set"};
  return config;
}
json LocalServices::attribution(const json&) { return json::object(); }

// --- profiles ---

json LocalServices::accounts(const json&) { return list(files_.read("accounts")); }

json LocalServices::addAccount(const json&) {
  json all = list(files_.read("accounts"));
  json fresh{{"id", encoding::randomId()}};
  all.push_back(fresh);
  store("accounts", all);
  return fresh;
}

json LocalServices::signIn(const json& request) {
  // The search compares whole objects, so an account is found only while its entry holds the id
  // and nothing else.
  json wanted{{"id", idOf(request, "token")}};
  json all = list(files_.read("accounts"));
  if (!holds(all, wanted)) throw Refused{401, "UnauthorizedException", "nobody has this id"};
  return wanted;
}

// --- copies of saves ---

// "USERDATA/abc"
static std::string documentName(const std::string& path) {
  // Without a slash the last index is taken: "abc" splits into "ab" and an empty document, which
  // idOf() refuses. For an empty path the index wraps to npos, both parts are empty, and it is
  // refused too.
  size_t slash = std::min(path.find('/'), path.size() - 1);
  json parts{{"collection", path.substr(0, slash)}, {"document", path.substr(slash + 1)}};
  // In "USERDATA/a/b" the document is "a/b", and idOf() refuses the second slash.
  return "documents/" + idOf(parts, "collection") + "/" + idOf(parts, "document");
}

json LocalServices::readDocument(const std::string& path) {
  json document = files_.read(documentName(path));
  if (!document.is_object()) throw Refused{404, "NotFoundException", "there is no such document"};
  return document;
}
json LocalServices::writeDocument(const std::string& path, const json& document) {
  store(documentName(path), document);
  return json::object();
}

// --- members, who may receive letters ---

json LocalServices::openSession(const std::string& id) {
  GameTime now = TimeSystem::GetCurTime();
  json sessions = table(files_.read("sessions")), running = json::object();
  // Only sessions that still run are carried over, so old tokens do not pile up in the file.
  for (auto& [token, session] : sessions.items())
    if (session.value("until", int64_t()) > now.ticks) running[token] = session;
  std::string token = encoding::randomText(32, "0123456789abcdef");
  running[token] = {{"id", id}, {"until", now.plusSeconds(tokenLife).ticks}};
  store("sessions", running);
  return {{"token", token}};
}

std::string LocalServices::memberOf(const json& request) {
  json sessions = table(files_.read("sessions"));
  auto session = sessions.find(textOf(request, "token"));
  if (session != sessions.end() && session->value("until", int64_t()) > TimeSystem::GetCurTime().ticks)
    return session->value("id", "");
  // An unknown token and one that has run out end alike. The code BadAccessToken makes
  // ErrorChecker() return true, upon which BackendLogin signs in again.
  throw Refused{401, "BadAccessToken", "bad access token"};
}

json LocalServices::login(const json& request) {
  std::string id = idOf(request, "id"), password = textOf(request, "password");
  json members = table(files_.read("members"));
  // An unknown id and a wrong password get the same 401, which BackendLogin answers with a signup.
  // If the id exists, that ends in the 409 of signUp().
  if (!members.contains(id) || members[id].value("password", "") != sealed(id, password))
    throw Refused{401, "BadUnauthorizedException", "bad id or password"};
  return openSession(id);
}

json LocalServices::signUp(const json& request) {
  std::string id = idOf(request, "id"), password = textOf(request, "password");
  json members = table(files_.read("members"));
  if (members.contains(id)) throw Refused{409, "DuplicatedParameterException", "this id is taken"};
  members[id] = {{"password", sealed(id, password)}, {"received", json::array()}};
  store("members", members);
  return openSession(id);
}

json LocalServices::checkToken(const json& request) {
  // Called only because it throws for a bad token; the id is not needed.
  memberOf(request);
  return json::object();
}

// --- letters ---

static bool isReadable(const json& letter) {
  // value() throws when a key holds another type, so without this check a single wrong letter in
  // the file would turn the whole list into a 500.
  auto isText = [&](const char* key) { return !letter.contains(key) || letter[key].is_string(); };
  return letter.is_object() && isText("inDate") && isText("expirationDate");
}

// All profiles here are the same player's, who opens a letter once.
json LocalServices::waitingLetters() {
  json waiting = json::array(), received = json::array();
  for (auto& member : table(files_.read("members")))
    for (auto& inDate : list(table(member).value("received", json()))) received.push_back(inDate);
  GameTime now = TimeSystem::GetCurTime();
  for (auto& letter : list(files_.read("letters"))) {
    if (!isReadable(letter)) continue;
    auto end = encoding::readIsoDate(letter.value("expirationDate", ""));
    bool isOpened = holds(received, letter.value("inDate", ""));
    // A letter whose end is missing or cannot be read waits until it is opened.
    if (!isOpened && (!end || *end > now)) waiting.push_back(letter);
  }
  return waiting;
}

json LocalServices::posts(const json& request) {
  memberOf(request);
  return {{"postList", waitingLetters()}};
}

json LocalServices::receivePost(const json& request) {
  std::string member = memberOf(request), inDate = textOf(request, "inDate");
  // Only waiting letters are searched, so one that was opened or has expired ends in the 404 below
  // although the file still holds it.
  for (auto& letter : waitingLetters()) {
    if (letter.value("inDate", "") != inDate) continue;
    json members = table(files_.read("members"));
    members[member]["received"].push_back(inDate);
    // The letter is marked as opened before its items are returned, so a failed write refuses the
    // request and gives nothing. If the answer gets lost afterwards, the next try meets the 404,
    // and BackendPost falls back on its note.
    store("members", members);
    return {{"postItems", list(letter.value("items", json()))}};
  }
  throw Refused{404, "NotFoundException", "this letter is gone"};
}

void LocalServices::sendLetter(const std::string& text, const Gift& gift) {
  GameTime now = TimeSystem::GetCurTime();
  json letters = list(files_.read("letters"));
  std::string date = encoding::isoDate(now);
  // The number of letters so far stands in place of milliseconds, so that two letters of the same
  // second differ: with 3 in the file, "2026-01-01T12:00:00Z" becomes "2026-01-01T12:00:00.003Z".
  std::string id = fmt::format("{}.{:03}Z", date.substr(0, date.size() - 1), letters.size());
  json content{
      {"idx", gift.rewardIdx}, {"name", text}, {"reward_type", gift.rewardType}, {"reward_idx", gift.rewardIdx}};
  // Without a chart of its own the gift goes under giftBox, the chart that readItems() in
  // BackendPost requires before a letter can be received.
  json item{{"chartName", gift.chart.empty() ? giftBox : gift.chart}, {"item", content}, {"itemCount", gift.count}};
  letters.push_back({{"title", text},
                     {"content", text},
                     {"inDate", id},
                     {"sentDate", date},
                     {"expirationDate", encoding::isoDate(now.plusSeconds(letterLife))},
                     {"items", json::array({item})}});
  // store() would throw Refused, which only ask() catches, and no request is running here.
  // JsonFolder logs a failed write.
  files_.write("letters", letters);
}

// --- invitations ---

json LocalServices::inviteFriend(const json& request) {
  std::string user = idOf(request, "user_id"), guest = idOf(request, "friend_user_id");
  json all = table(files_.read("friends"));
  json& friends = all[user];
  if (!friends.is_array()) friends = json::array();
  // Inviting oneself or the same guest again succeeds without a change, so a repeated report does
  // not raise the count.
  if (user == guest || holds(friends, guest)) return json::object();
  friends.push_back(guest);
  store("friends", all);
  return json::object();
}

json LocalServices::countFriends(const json& request) {
  json all = table(files_.read("friends"));
  auto friends = all.find(idOf(request, "user_id"));
  // The answer is a bare number and no object, since GetFriendCount() reads the body as an int.
  // Somebody without an entry has 0 friends.
  return friends == all.end() ? 0 : friends->size();
}
