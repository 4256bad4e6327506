/*
 * Turns a failed answer of the game server into a localized message. ErrorChecker() reduces the
 * answer to a status, an error code and a message, takes the first row of the table that fits and
 * sends its text through OnBackendMessage. A few statuses without a row still get a general text;
 * others pass in silence.
 */
#include "platform/BackendErrors.hpp"

#include "engine/platform/HttpClient.hpp"
#include "framework/GameTexts.hpp"
#include "platform/Encoding.hpp"
#include "platform/Services.hpp"

#include <array>

namespace {

struct Case {
  int status;
  const char *errorCode, *message;  // parts of them; null: whatever they say
  const char* text;                 // null: nothing is said
};

// The first that fits counts.
constexpr std::array cases{
    Case{400, "HttpRequestException", nullptr, "str_bakcend_400_HttpRequestException"},
    Case{400, "UndefinedParameterException", nullptr, "str_backend_400_UndefinedParameterException"},
    Case{401, "Maintenance", nullptr, "str_bakcend_401_Maintenance"},
    Case{401, nullptr, "maintenance", "str_bakcend_401_Maintenance"},
    Case{401, "BadAccessToken", nullptr, "str_bakcend_401_BadAccessToken"},
    Case{401, nullptr, "client_date", "str_backend_401_ClientDate"},
    Case{403, "TooManyRequests", nullptr, "str_backend_403_ToManyRequest"},
    Case{403, nullptr, "blocked device", "str_backend_403_Blocked"},
    Case{408, nullptr, nullptr, "str_backend_408_TimeOut"},
    Case{429, nullptr, nullptr, "str_backend_429_Exceeded"},
    Case{500, nullptr, nullptr, "str_backend_ServerError"},
    Case{502, nullptr, nullptr, "str_backend_ServerError"},
    Case{503, nullptr, nullptr, "str_backend_ServerError"},
};
constexpr std::array undefined{400, 401, 403, 424};  // statuses that are told though no case fits

struct Failure {
  int status;
  std::string errorCode, message;
};

// Without an answer there is no status either.
Failure failureOf(const engine::HttpAnswer& answer) {
  // With status 0 and the error Services::late the failure becomes a 408, so the row for timeouts
  // fits. Any other failure without a status poses as the 400 of the first row.
  if (answer.status == 0 && answer.error == Services::late) return {408, "", ""};
  if (answer.status == 0) return {400, "HttpRequestException", answer.error};
  nlohmann::json body = encoding::readJson(answer.body);
  return {answer.status, textOf(body, "errorCode"), textOf(body, "message")};
}

bool has(const std::string& text, const char* part) { return !part || text.find(part) != text.npos; }

}  // namespace

void BackendReturnObjectExtention::tell(const std::string& key) {
  OnBackendMessage.run(localized("str_error_title"), localized(key));
}

bool BackendReturnObjectExtention::ErrorChecker(const engine::HttpAnswer& result) {
  Failure failure = failureOf(result);
  if (failure.status <= 299) return false;
  for (auto& one : cases) {
    // The order of the rows matters: a 401 with the code BadAccessToken whose message speaks of
    // "maintenance" ends at the row for maintenance, so no new sign-in follows.
    if (one.status != failure.status || !has(failure.errorCode, one.errorCode) || !has(failure.message, one.message))
      continue;
    tell(one.text);
    // The string_view makes this compare characters; two plain pointers would compare addresses.
    return one.text == std::string_view("str_bakcend_401_BadAccessToken");
  }
  // A 404 without a row ends without a word, while a 424 is told with its number and message.
  if (std::ranges::find(undefined, failure.status) != undefined.end())
    OnBackendMessage.run(localized("str_error_title"),
                         localized("str_backend_nondefined") + fmt::format("{} {}", failure.status, failure.message));
  return false;
}
