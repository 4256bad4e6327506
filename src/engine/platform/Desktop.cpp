/*
 * Passes addresses and texts to SDL and remembers the last of each, which two static reports hand
 * out as "opened" and "copied".
 */
#include "engine/platform/Desktop.hpp"

#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/Log.hpp"

#include <algorithm>
#include <array>

#include <nlohmann/json.hpp>
#include <SDL.h>

namespace engine {

static std::string opened, copied;

void openAddress(const std::string& address) {
  static constexpr std::array kinds{"https:", "http:", "mailto:"};
  // The comparison minds upper and lower case; an address of another kind is dropped without a
  // message and leaves `opened` as it was.
  if (std::ranges::none_of(kinds, [&](auto kind) { return address.starts_with(kind); })) return;
  opened = address;
  if (!App::current().options().headless && SDL_OpenURL(address.c_str()) != 0)
    log::warning("Nothing opens {}: {}", address, SDL_GetError());
}

void copyText(const std::string& text) {
  copied = text;
  if (!App::current().options().headless) SDL_SetClipboardText(text.c_str());
}

static StateReport openedReport{"opened", [](auto& into) {
                                  // Nothing is written until an address has been accepted.
                                  if (!opened.empty()) into = opened;
                                }};
static StateReport copiedReport{"copied", [](auto& into) {
                                  if (!copied.empty()) into = copied;
                                }};

}  // namespace engine
