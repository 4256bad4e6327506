// The forests that the player owns.
#pragma once

class ForestSystem {
public:
  void Create() {}
};
