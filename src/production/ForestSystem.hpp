// The forests that the player owns.
#pragma once

class ForestSystem {
public:
  void Create() { AddForest(1); }
  void AddForest(int forestidx);
};
