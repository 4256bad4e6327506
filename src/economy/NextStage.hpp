// The next sawmill and its price.
#pragma once

// Whether the player can pay for the next stage, which is then the target. Otherwise it is the present one, or -1 after
// the last.
bool TryGetUnlockStage(int& targetStageIdx);
[[nodiscard]] bool payForStage(int stage);
