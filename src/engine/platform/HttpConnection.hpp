// One question to one server, and its answer. It takes no more time and no more bytes than are left, whatever the
// server sends: a body, a compressed one, or headers without end.
#pragma once
#include "engine/platform/HttpClient.hpp"

#include <chrono>

namespace engine {

struct HttpBudget {
  std::chrono::steady_clock::time_point end;
  size_t bytes;
};

HttpAnswer ask(const std::string& url, const std::string& method, const std::string& body,
               const HttpClient::Headers& headers, HttpBudget& left);

}  // namespace engine
