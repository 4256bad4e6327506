// The workshop that builds houses for customers.
#pragma once

class WorkSpaceSystem {
public:
  void Init() {}
  void UpdateOneSecond() {}
  bool IsRunWorkSpaceBuilding() const;  // one of its two constructions still needs wood

  int buildPlayTime = 0;  // seconds of play since the house order was accepted; kept beside the save
  void SavePlayerPrefs() const;
  void LoadPlayerPrefs();
};
