// What the player is shown on entering the village.
#pragma once

void connectVillageEntry();  // once, at the start
