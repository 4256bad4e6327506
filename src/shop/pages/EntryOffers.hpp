// What the shop shows a player who enters a sawmill.
#pragma once

class ScreenQueue;

void queueOffers(ScreenQueue& queue, bool isNewStage);
