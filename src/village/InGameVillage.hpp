// The village's scene: it loads the map.
#pragma once
#include "stage/InGameMode.hpp"

class InGameLumberVillage;

class InGameVillage : public InGameMode {
public:
  engine::Ref<InGameLumberVillage> Village;  // empty until it has been loaded

  void Load() override;
  void LoadUI() override;
};
