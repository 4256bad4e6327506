// What the player is playing.
#pragma once
#include <string_view>
#include <vector>

enum class GameType : int { Main = 0, Event = 1, Village = 2, None = 99 };

inline std::vector<std::string_view> names(GameType) { return {"Main", "Event", "Village"}; }  // as files write them
