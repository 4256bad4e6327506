// Hints that show the player where to go.
#pragma once

class NavigatorSystem {
public:
  void Clear() {}
};
