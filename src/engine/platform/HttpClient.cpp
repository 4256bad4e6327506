#include "engine/platform/HttpClient.hpp"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <csignal>
#include <deque>
#include <mutex>
#include <thread>

#include <httplib.h>

namespace engine {

struct HttpClient::Request {
  std::string method, url, body;
  Headers headers;
  double timeLimit;
  Done done;
};

// Sends one request after the other on a thread of its own.
struct HttpClient::Worker {
  std::mutex mutex;
  std::condition_variable changed;
  std::deque<Request> waiting;
  std::vector<std::pair<Done, HttpAnswer>> answered;
  httplib::Client* active = nullptr;
  bool ending = false;
  std::thread thread;

  void run();
  HttpAnswer send(const Request& request);
};

HttpClient::HttpClient(bool offline) : offline_(offline), worker_(std::make_unique<Worker>()) {
  std::signal(SIGPIPE, SIG_IGN);  // a server that hangs up must not end the game
}

HttpClient::~HttpClient() {
  {
    std::lock_guard lock(worker_->mutex);
    worker_->ending = true;
    if (worker_->active) worker_->active->stop();
  }
  worker_->changed.notify_one();
  if (worker_->thread.joinable()) worker_->thread.join();
}

void HttpClient::get(const std::string& url, Done done, double timeLimit, Headers headers) {
  send({"GET", url, "", std::move(headers), timeLimit, std::move(done)});
}
void HttpClient::postJson(const std::string& url, std::string json, Done done, double timeLimit, Headers headers) {
  headers["Content-Type"] = "application/json";
  send({"POST", url, std::move(json), std::move(headers), timeLimit, std::move(done)});
}

void HttpClient::send(Request request) {
  std::lock_guard lock(worker_->mutex);
  if (offline_) {
    worker_->answered.emplace_back(std::move(request.done), HttpAnswer{.error = "offline"});
    return;
  }
  worker_->waiting.push_back(std::move(request));
  worker_->changed.notify_one();
  if (!worker_->thread.joinable()) worker_->thread = std::thread([worker = worker_.get()] { worker->run(); });
}

void HttpClient::deliver() {
  std::vector<std::pair<Done, HttpAnswer>> answered;
  {
    std::lock_guard lock(worker_->mutex);
    answered.swap(worker_->answered);
  }
  for (auto& [done, answer] : answered)
    if (done) done(answer);
}

void HttpClient::Worker::run() {
  std::unique_lock lock(mutex);
  while (true) {
    changed.wait(lock, [this] { return ending || !waiting.empty(); });
    if (ending) return;
    Request request = std::move(waiting.front());
    waiting.pop_front();
    lock.unlock();
    HttpAnswer answer = send(request);
    lock.lock();
    answered.emplace_back(std::move(request.done), std::move(answer));
  }
}

HttpAnswer HttpClient::Worker::send(const Request& request) {
  size_t scheme = request.url.find("://");
  if (scheme == std::string::npos) return {.error = "not an address: " + request.url};
  size_t path = request.url.find_first_of("/?", scheme + 3);
  httplib::Client client(request.url.substr(0, path));
  if (!client.is_valid()) return {.error = "not an address: " + request.url};

  auto limit = std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::duration<double>(request.timeLimit));
  client.set_connection_timeout(std::min<std::chrono::microseconds>(limit, std::chrono::seconds(5)));
  client.set_read_timeout(limit);
  client.set_write_timeout(limit);
  client.set_follow_location(true);

  httplib::Request sent;
  sent.method = request.method;
  sent.path = path == std::string::npos ? "/" : request.url.substr(path);
  if (sent.path[0] == '?') sent.path.insert(0, 1, '/');
  sent.body = request.body;
  for (auto& [name, value] : request.headers) sent.set_header(name, value);
  // The time limits above are for each piece that arrives; this one is for all.
  sent.progress = [end = std::chrono::steady_clock::now() + limit](uint64_t, uint64_t) {
    return std::chrono::steady_clock::now() < end;
  };

  {
    std::lock_guard lock(mutex);
    if (ending) return {};
    active = &client;
  }
  httplib::Result result = client.send(sent);
  {
    std::lock_guard lock(mutex);
    active = nullptr;
  }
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
