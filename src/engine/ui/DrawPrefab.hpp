// Draws one prefab to a picture without the game, to look at a screen while it is written.
#pragma once
#include "engine/Geometry.hpp"

#include <string>

namespace engine {

// `sawmill --draw UI/Popup/PopupMessage popup.png`. Returns the program's exit code; the log says what is wrong.
int drawPrefab(const std::string& address, const std::string& file, Vec2 pixels = {1080, 1920});

}  // namespace engine
