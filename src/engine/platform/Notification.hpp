// A short message on the desktop, beside the window or in place of it.
#pragma once
#include <string>

namespace engine {

// Nothing happens where the desktop has no service for them.
void showNotification(const std::string& title, const std::string& text);

}  // namespace engine
