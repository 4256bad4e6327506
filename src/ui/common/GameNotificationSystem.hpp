// The red dots that mark what needs attention.
#pragma once

class GameNotificationSystem {
public:
  void Create() {}
  void UpdateOneSeconds() {}
};
