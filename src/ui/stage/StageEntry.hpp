// What the player is shown when he enters a sawmill: one thing after the other, in the order of the list at the end of
// the .cpp. Whoever builds a screen that may be due then adds its line there.
#pragma once

void connectStageEntry();  // once, at the start
