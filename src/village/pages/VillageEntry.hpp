// What the player is shown when he enters the village.
#pragma once

void connectVillageEntry();  // once, at the start
