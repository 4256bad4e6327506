// Requests to servers. They run beside the game, one after the other; `deliver` hands out the answers, once a frame.
// Headless play never leaves the machine: each request is answered "offline".
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace engine {

struct HttpAnswer {
  int status = 0;  // 0: there was no answer, `error` says why
  std::string error = {};
  std::string body = {};
  std::map<std::string, std::string> headers = {};  // names in lower case: "date"

  bool ok() const { return status >= 200 && status < 300; }
};

class HttpClient {
public:
  using Done = std::function<void(const HttpAnswer&)>;
  using Headers = std::map<std::string, std::string>;

  explicit HttpClient(bool offline = false);
  ~HttpClient();  // requests on their way are dropped, and their answers never come

  void get(const std::string& url, Done done, double timeLimit = 10, Headers headers = {});
  void postJson(const std::string& url, std::string json, Done done, double timeLimit = 10, Headers headers = {});
  void deliver();

private:
  struct Request;
  struct Worker;
  void send(Request request);
  bool offline_;
  std::unique_ptr<Worker> worker_;
};

}  // namespace engine
