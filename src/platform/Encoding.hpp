// How values travel to servers: bytes and dates as texts, and texts that nobody can guess.
#pragma once
#include "framework/GameTime.hpp"

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

namespace encoding {

// Discarded when it is no JSON. What lies deeper than anything we read is left out, or the stack would end with it.
nlohmann::json readJson(std::string_view text);

std::string base64(std::span<const uint8_t> bytes);
std::optional<std::vector<uint8_t>> readBase64(std::string_view text);
std::string sha256(std::string_view text);  // 64 hexadecimal digits

// ISO 8601 in UTC, "2026-01-01T12:00:00Z"; the game's clock shows local time.
std::string isoDate(GameTime time);
std::optional<GameTime> readIsoDate(const std::string& text);

// `letters` holds at most 256.
std::string randomText(size_t length, std::string_view letters);
std::string randomId();  // 20 letters and digits

}  // namespace encoding
