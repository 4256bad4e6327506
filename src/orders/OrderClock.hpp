// The clock of all order cool-downs: game time since the start of the program, and the time that the game was away.
// They are not saved, so after a start everything that was waited for is due.
#pragma once
#include "engine/World.hpp"
#include "game/GameRoot.hpp"
#include "orders/OrderSystem.hpp"

inline double orderTime() { return engine::World::current().time() + GameRoot::OrderSystem().timeAway; }

// When a wait that begins now is over, as the stage's record keeps it.
inline float orderTimeIn(int seconds) { return float(orderTime() + seconds); }
