/*
 * Asks one question through httplib and holds it to the budget in `left`. ask() takes the address
 * apart and picks a client with or without TLS. Limited makes that client talk through a
 * Connection, which counts the bytes read and gives up at the deadline. talk() sends the request
 * and turns the result into an HttpAnswer. The budget is passed by reference, so what one question
 * uses up is missing for the next one.
 */
#include "engine/platform/HttpConnection.hpp"

#include "engine/Values.hpp"

#include <algorithm>
#include <optional>

#include <httplib.h>
#include <poll.h>

namespace engine {

namespace {

// Borrows the socket and the TLS state: nothing here closes them.
class Connection : public httplib::Stream {
public:
  Connection(int socket, SSL* ssl, HttpBudget& left) : socket_(socket), ssl_(ssl), left_(left) {}

  // Bytes that OpenSSL has already taken from the socket are invisible to poll(). Without asking
  // for them first, this would wait for a server that has nothing more to send.
  bool is_readable() const override { return (ssl_ && SSL_pending(ssl_) > 0) || isReady(POLLIN); }
  bool is_writable() const override { return isReady(POLLOUT); }
  ssize_t read(char* into, size_t size) override {
    // Headers pass through here too, so endless ones also run into the limit.
    if (left_.bytes == 0 || !is_readable()) return -1;
    size = std::min(size, left_.bytes);
    ssize_t got = ssl_ ? SSL_read(ssl_, into, int(size)) : recv(socket_, into, size, 0);
    if (got > 0) left_.bytes -= size_t(got);
    return got;
  }
  ssize_t write(const char* from, size_t size) override {
    if (!is_writable()) return -1;
    return ssl_ ? SSL_write(ssl_, from, int(size)) : ::send(socket_, from, size, MSG_NOSIGNAL);
  }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  int socket() const override { return socket_; }

private:
  bool isReady(short what) const {
    // The wait is measured against the deadline each time, so a server that sends a byte now and
    // then gains no time by it.
    auto time = std::chrono::duration_cast<std::chrono::milliseconds>(left_.end - std::chrono::steady_clock::now());
    pollfd waiting{socket_, what, 0};
    return time.count() > 0 && poll(&waiting, 1, int(time.count())) > 0;
  }

  int socket_;
  SSL* ssl_;
  HttpBudget& left_;
};

// The library's clients read through a connection of ours.
template <class Client>
class Limited : public Client {
public:
  Limited(const std::string& host, int port, HttpBudget& left) : Client(host, port), left_(left) {}

private:
  bool process_socket(const typename Client::Socket& socket, std::function<bool(httplib::Stream&)> talk) override {
    // Without TLS `socket.ssl` is null, and Connection uses recv() and send().
    Connection connection(socket.sock, socket.ssl, left_);
    return talk(connection);
  }
  HttpBudget& left_;
};

HttpAnswer talk(httplib::ClientImpl& client, httplib::Request& request, HttpBudget& left) {
  auto time = std::chrono::duration_cast<std::chrono::microseconds>(left.end - std::chrono::steady_clock::now());
  if (time.count() <= 0) return {.error = "no answer in time"};
  // These limit what the library does outside Connection, such as connecting.
  client.set_connection_timeout(time);
  client.set_read_timeout(time);
  client.set_write_timeout(time);

  HttpAnswer answer;
  // A copy, since left.bytes shrinks while the answer comes in.
  size_t longest = left.bytes;
  bool isTooLong = false;
  // Connection counts bytes as they arrive, this counts them unpacked: a small compressed body can
  // grow far beyond the limit. Returning false makes the library stop.
  request.content_receiver = [&](const char* data, size_t size, uint64_t, uint64_t) {  // it may have been compressed
    isTooLong = answer.body.size() + size > longest;
    if (!isTooLong) answer.body.append(data, size);
    return !isTooLong;
  };
  httplib::Result result = client.send(request);
  // Checked before the result, because a stop of our own looks like a failed connection there. An
  // answer that uses up the last byte of the budget counts as too long as well.
  if (isTooLong || left.bytes == 0) return {.error = "the answer is too long"};
  if (!result) return {.error = httplib::to_string(result.error())};
  answer.status = result->status;
  for (auto& [name, value] : result->headers) {
    // Servers may write "Location" or "location"; the lookup of redirects relies on lower case. Of
    // names that come twice the last value stays.
    std::string key;
    for (unsigned char letter : name) key += char(std::tolower(letter));
    answer.headers[key] = value;
  }
  return answer;
}

struct Address {
  std::string host, path;
  int port = 0;
  bool isSecure = false;
};

// "https://example.org:8080/news?page=2"; none when it is something else.
std::optional<Address> readAddress(std::string_view url) {
  Address address;
  address.isSecure = url.starts_with("https://");
  if (!address.isSecure && !url.starts_with("http://")) return {};
  url.remove_prefix(address.isSecure ? 8 : 7);
  // In the example above, "example.org:8080" is cut off at 16, which leaves "/news?page=2" as the
  // path.
  size_t path = std::min(url.find_first_of("/?"), url.size());
  address.path = url.substr(path);
  std::string_view server = url.substr(0, path);
  // An address like "[::1]:8080" has colons of its own, so the search for the port starts at the
  // bracket. The host then loses its brackets: "::1".
  size_t colon = server.find(':', server.starts_with('[') ? server.find(']') : 0);
  address.port = address.isSecure ? 443 : 80;
  if (colon != server.npos && !read(server.substr(colon + 1), address.port)) return {};
  address.host = server.substr(0, colon);
  if (address.host.starts_with('[')) address.host = address.host.substr(1, address.host.size() - 2);
  if (address.host.empty() || address.port < 1 || address.port > 65535) return {};
  return address;
}

}  // namespace

HttpAnswer ask(const std::string& url, const std::string& method, const std::string& body,
               const HttpClient::Headers& headers, HttpBudget& left) {
  auto address = readAddress(url);
  if (!address) return {.error = "not an address: " + url};
  httplib::Request request;
  request.method = method;
  request.path = address->path;
  if (!request.path.starts_with('/')) request.path.insert(0, 1, '/');
  request.body = body;
  for (auto& [name, value] : headers) request.set_header(name, value);
  if (address->isSecure) {
    Limited<httplib::SSLClient> client(address->host, address->port, left);
    return talk(client, request, left);
  }
  Limited<httplib::ClientImpl> client(address->host, address->port, left);
  return talk(client, request, left);
}

}  // namespace engine
