/*
 * Converts between the game's values and the texts that travel to servers: JSON, base64, hashes,
 * dates and random ids. Text that cannot be read comes back as a discarded value or nullopt, while
 * randomText() throws when it gets no random bytes.
 */
#include "platform/Encoding.hpp"

#include <ctime>

#include <fmt/ranges.h>
#include <nlohmann/json.hpp>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <openssl/sha.h>

nlohmann::json encoding::readJson(std::string_view text) {
  static constexpr int deepest = 50;
  auto isRead = [](int depth, auto, auto&) { return depth <= deepest; };
  // The false turns exceptions off, so bad text yields a discarded value.
  return nlohmann::json::parse(text, isRead, false);
}

std::string encoding::base64(std::span<const uint8_t> bytes) {
  // Each begun group of 3 bytes makes 4 letters: 5 bytes need (5 + 2) / 3 * 4 = 8, and 1 for the
  // end.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // and the end that the library writes
  text.resize(size_t(EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), bytes.data(), int(bytes.size()))));
  return text;
}

// The library decodes whole groups of four; signs at the end only fill the last one.
std::optional<std::vector<uint8_t>> encoding::readBase64(std::string_view text) {
  size_t filling = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
  // In "A=B=" the filling is 1 and the first sign stands at 1, before 4 - 1 = 3, so the text is
  // refused.
  if (text.size() % 4 || text.find('=') < text.size() - filling) return std::nullopt;
  std::vector<uint8_t> bytes(text.size() / 4 * 3);
  auto* letters = reinterpret_cast<const uint8_t*>(text.data());
  if (EVP_DecodeBlock(bytes.data(), letters, int(text.size())) < 0) return std::nullopt;
  // The library decodes filling as zero bytes: "QQ==" gives 3, of which 3 - 2 = 1 is real.
  bytes.resize(bytes.size() - filling);
  return bytes;
}

std::string encoding::sha256(std::string_view text) {
  std::array<uint8_t, SHA256_DIGEST_LENGTH> digest;
  SHA256(reinterpret_cast<const uint8_t*>(text.data()), text.size(), digest.data());
  return fmt::format("{:02x}", fmt::join(digest, ""));
}

std::string encoding::isoDate(GameTime time) {
  auto day = time.calendar();
  std::tm local{};
  local.tm_year = day.year - 1900;
  local.tm_mon = day.month - 1;
  local.tm_mday = day.day;
  local.tm_hour = day.hour;
  local.tm_min = day.minute;
  local.tm_sec = day.second;
  // With -1 mktime() finds out itself whether summer time applies.
  local.tm_isdst = -1;
  std::time_t moment = std::mktime(&local);
  std::tm utc{};
  gmtime_r(&moment, &utc);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", utc.tm_year + 1900, utc.tm_mon + 1, utc.tm_mday,
                     utc.tm_hour, utc.tm_min, utc.tm_sec);
}

std::optional<GameTime> encoding::readIsoDate(const std::string& text) {
  std::tm utc{};
  const char* rest = strptime(text.c_str(), "%Y-%m-%dT%H:%M:%S", &utc);
  if (!rest) return std::nullopt;
  std::string_view end = rest;
  // Skips a fraction such as ".123". When nothing follows the digits, the search gives npos and
  // min() keeps the cut within the text.
  if (end.starts_with('.')) end.remove_prefix(std::min(end.find_first_not_of("0123456789", 1), end.size()));
  if (end != "Z") return std::nullopt;
  return GameTime::fromUnix(timegm(&utc));
}

// Numbers beyond the last whole round of the alphabet are dropped, so all letters are equally likely.
std::string encoding::randomText(size_t length, std::string_view letters) {
  std::string text;
  while (text.size() < length) {
    uint8_t number = 0;
    if (RAND_bytes(&number, 1) != 1) throw std::runtime_error("This machine gives no random numbers");
    // With 62 letters the limit is 256 / 62 * 62 = 248, so 248 to 255 are drawn again.
    if (number < 256 / letters.size() * letters.size()) text += letters[number % letters.size()];
  }
  return text;
}

std::string encoding::randomId() {
  return randomText(20, "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz");
}
