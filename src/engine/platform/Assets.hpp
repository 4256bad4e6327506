// Where the game's files are. Made ones (atlases, sounds) stand in `assets` beside the program, written ones (prefabs,
// tables, texts) there or, while developing, in the `assets` two folders above.
#pragma once
#include <string>
#include <string_view>

namespace engine {

// The path of "sound/coin.ogg"; empty if there is no such file.
std::string findAsset(std::string_view path);

// Where the game keeps what belongs to the player who is logged in, wherever it was started from.
std::string playerFolder();

// All assets come from this folder instead; "" ends that. For tests.
void useAssets(std::string folder);

}  // namespace engine
