// The visitor who brings goods for watching an ad.
#pragma once

class AdSupplySystem {
public:
  void Init() {}
  void UpdateOneSeconds() {}
};
