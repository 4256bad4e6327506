// What the game asks of the desktop around its window. Headless play leaves the desktop alone: `state` tells what was
// opened and copied last.
#pragma once
#include <string>

namespace engine {

void openAddress(const std::string& address);  // in the program for it; only "https:", "http:" and "mailto:"
void copyText(const std::string& text);        // to the clipboard

}  // namespace engine
