/*
 * Runs each request on a thread of its own and calls back on the thread that calls deliver().
 * send() puts a future, a deadline and the callback into waiting_; deliver() sorts these into
 * answered, late and still waiting. The request itself follows redirects, with one budget of time
 * and bytes for the whole chain. Only the future ties a thread to the client, so the client can go
 * while threads still run.
 */
#include "engine/platform/HttpClient.hpp"

#include "engine/platform/HttpConnection.hpp"

#include <chrono>
#include <csignal>
#include <future>
#include <thread>

namespace engine {

using Clock = std::chrono::steady_clock;

struct HttpClient::Request {
  std::string method, url, body;
  Headers headers;
  double timeLimit;
  size_t mostBytes;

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

void HttpClient::get(const std::string& url, Done done, double timeLimit, Headers headers, size_t mostBytes) {
  send({"GET", url, "", std::move(headers), timeLimit, mostBytes}, std::move(done));
}
void HttpClient::postJson(const std::string& url, std::string json, Done done, double timeLimit, Headers headers,
                          size_t mostBytes) {
  headers["Content-Type"] = "application/json";
  send({"POST", url, std::move(json), std::move(headers), timeLimit, mostBytes}, std::move(done));
}

static Clock::time_point after(double seconds) {
  return Clock::now() + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(seconds));
}

// Nobody waits for the thread to end: to look up the name of a server can take long and cannot be stopped.
void HttpClient::send(Request request, Done done) {
  // Counted from here, so the limit also covers the start of the thread.
  auto end = after(request.timeLimit);
  // Holds its own request and a copy of offline_, because it may outlive the client.
  std::packaged_task<HttpAnswer()> task([request = std::move(request), offline = offline_] {
    return offline ? HttpAnswer{.error = "offline"} : request.send();
  });
  // The future has to be taken before the task is moved into the thread.
  waiting_.push_back({task.get_future(), end, std::move(done)});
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
  // Callbacks come last, when waiting_ is whole again: one that starts a new request adds to it.
  for (auto& [done, answer] : answered)
    if (done) done(answer);
}

// "/news" or "news" on a server, or another server altogether.
static std::string redirectedTo(const std::string& url, const std::string& location) {
  if (location.find("://") != std::string::npos) return location;
  size_t path = url.find_first_of("/?", url.find("://") + 3);
  if (location.starts_with('/')) return url.substr(0, path) + location;
  size_t folder = url.find_last_of('/', url.find('?'));
  return (folder < path || path == std::string::npos ? url + "/" : url.substr(0, folder + 1)) + location;
}

HttpAnswer HttpClient::Request::send() const {
  static constexpr int mostRedirects = 5;
  HttpBudget budget{after(timeLimit), mostBytes};
  HttpAnswer answer;
  std::string from = url, verb = method;
  // The first question and five redirects make six questions at most.
  for (int redirects = 0; redirects <= mostRedirects; ++redirects) {
    answer = ask(from, verb, verb == "GET" ? "" : body, headers, budget);
    answer.redirected = redirects > 0;
    auto location = answer.headers.find("location");
    if (answer.status < 300 || answer.status >= 400 || location == answer.headers.end()) return answer;
    std::string next = redirectedTo(from, location->second);
    // Otherwise headers and body meant for an encrypted connection would travel in the open.
    if (from.starts_with("https:") && !next.starts_with("https:")) return {.error = "redirected to an open server"};
    from = next;
    // 303 asks for the result with GET, which also drops the body. Other redirects repeat the
    // method and the body.
    if (answer.status == 303) verb = "GET";
  }
  return {.error = "too many redirects"};
}

}  // namespace engine
