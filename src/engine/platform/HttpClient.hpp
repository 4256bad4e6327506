// Requests to servers. They run beside the game; `deliver` hands out the answers, once a frame. When the time limit of
// a request is over it hands out an error, whatever hangs: the server, the network or the search for the server's name.
// An answer that is too long is an error as well.
// Headless play never leaves the machine: each request is answered "offline".
#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace engine {

struct HttpAnswer {
  int status = 0;  // 0: there was no answer, `error` says why
  std::string error = {};
  std::string body = {};
  std::map<std::string, std::string> headers = {};  // names in lower case: "date"
  bool redirected = false;                          // it came from another address than the one asked

  bool ok() const { return status >= 200 && status < 300; }
};

class HttpClient {
public:
  using Done = std::function<void(const HttpAnswer&)>;
  using Headers = std::map<std::string, std::string>;

  static constexpr size_t usualLength = 64 * 1024;  // most bytes of an answer with its headers

  explicit HttpClient(bool offline = false);
  ~HttpClient();  // requests on their way are dropped, and their answers never come

  void get(const std::string& url, Done done, double timeLimit = 10, Headers headers = {},
           size_t mostBytes = usualLength);
  void postJson(const std::string& url, std::string json, Done done, double timeLimit = 10, Headers headers = {},
                size_t mostBytes = usualLength);
  void deliver();

private:
  struct Request;
  struct Waiting;
  void send(Request request, Done done);

  bool offline_;
  std::vector<Waiting> waiting_;
};

}  // namespace engine
