#include "engine/platform/HttpClient.hpp"

#include <chrono>
#include <csignal>
#include <future>
#include <thread>

#include <httplib.h>

namespace engine {

using Clock = std::chrono::steady_clock;

struct HttpClient::Request {
  std::string method, url, body;
  Headers headers;
  double timeLimit;

  HttpAnswer send() const;
};

struct HttpClient::Waiting {
  std::future<HttpAnswer> answer;
  Clock::time_point end;
  Done done;
};

HttpClient::HttpClient(bool offline) : offline_(offline) {
  std::signal(SIGPIPE, SIG_IGN);  // a server that hangs up must not end the game
}
HttpClient::~HttpClient() = default;

void HttpClient::get(const std::string& url, Done done, double timeLimit, Headers headers) {
  send({"GET", url, "", std::move(headers), timeLimit}, std::move(done));
}
void HttpClient::postJson(const std::string& url, std::string json, Done done, double timeLimit, Headers headers) {
  headers["Content-Type"] = "application/json";
  send({"POST", url, std::move(json), std::move(headers), timeLimit}, std::move(done));
}

// Nobody waits for the thread to end: to look up the name of a server can take long and cannot be stopped.
void HttpClient::send(Request request, Done done) {
  auto limit = std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(request.timeLimit));
  std::packaged_task<HttpAnswer()> task([request = std::move(request), offline = offline_] {
    return offline ? HttpAnswer{.error = "offline"} : request.send();
  });
  waiting_.push_back({task.get_future(), Clock::now() + limit, std::move(done)});
  if (offline_)
    task();
  else
    std::thread(std::move(task)).detach();
}

void HttpClient::deliver() {
  std::vector<Waiting> waiting;
  std::vector<std::pair<Done, HttpAnswer>> answered;
  for (auto& one : waiting_) {
    if (one.answer.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
      answered.emplace_back(std::move(one.done), one.answer.get());
    else if (Clock::now() >= one.end)
      answered.emplace_back(std::move(one.done), HttpAnswer{.error = "no answer in time"});
    else
      waiting.push_back(std::move(one));
  }
  waiting_ = std::move(waiting);
  for (auto& [done, answer] : answered)
    if (done) done(answer);
}

HttpAnswer HttpClient::Request::send() const {
  size_t scheme = url.find("://");
  if (scheme == std::string::npos) return {.error = "not an address: " + url};
  size_t path = url.find_first_of("/?", scheme + 3);
  httplib::Client client(url.substr(0, path));
  if (!client.is_valid()) return {.error = "not an address: " + url};

  auto limit = std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::duration<double>(timeLimit));
  client.set_connection_timeout(limit);
  client.set_read_timeout(limit);
  client.set_write_timeout(limit);
  client.set_follow_location(true);

  httplib::Request sent;
  sent.method = method;
  sent.path = path == std::string::npos ? "/" : url.substr(path);
  if (sent.path[0] == '?') sent.path.insert(0, 1, '/');
  sent.body = body;
  for (auto& [name, value] : headers) sent.set_header(name, value);

  httplib::Result result = client.send(sent);
  if (!result) return {.error = httplib::to_string(result.error())};
  HttpAnswer answer{.status = result->status, .body = result->body};
  for (auto& [name, value] : result->headers) {
    std::string key;
    for (unsigned char letter : name) key += char(std::tolower(letter));
    answer.headers[key] = value;
  }
  return answer;
}

}  // namespace engine
