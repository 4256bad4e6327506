// What the player is told when the game server refuses something.
#pragma once
#include "engine/Callback.hpp"

#include <string>

namespace engine {
struct HttpAnswer;
}

namespace BackendReturnObjectExtention {

// Tells it, where there is something to tell. True when the sign-in has run out and must be repeated.
bool ErrorChecker(const engine::HttpAnswer& result);

void tell(const std::string& key);  // a text under the usual title

}  // namespace BackendReturnObjectExtention

// Finished texts: title and message. A page shows them.
inline engine::Hook<const std::string&, const std::string&> OnBackendMessage;
