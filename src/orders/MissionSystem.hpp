// The missions of the stage and what counts toward them.
#pragma once

class MissionSystem {
public:
  void Create() {}
  void EventCreate() {}
  void Init() {}
  void StartMissionOrder() {}
  void StageClearMissionInit() {}
  // Counts toward the active missions of this type; objectIdx -1 fits any of them.
  void AddActiveQuestTypeValue(int /*type*/, int /*value*/, int /*objectIdx*/) {}
};
