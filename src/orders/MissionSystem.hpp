// The missions of the stage and what counts toward them.
#pragma once

class MissionSystem {
public:
  void Create() {}
  void EventCreate() {}
  void Init() {}
  void StartMissionOrder() {}
  void StageClearMissionInit() {}
};
