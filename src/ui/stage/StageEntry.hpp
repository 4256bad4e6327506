// What the player is shown on entering a sawmill: one thing after the other, in the order of the list at the end of the
// .cpp. A new screen that may be due gets its line there.
#pragma once

void connectStageEntry();  // once, at the start
