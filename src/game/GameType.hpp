// What the player is playing.
#pragma once

enum class GameType : int { Main = 0, Event = 1, Village = 2, None = 99 };
