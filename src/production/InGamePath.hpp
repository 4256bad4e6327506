// A fixed route on the stage and the time it takes: roads of trucks, walks of managers.
//
//   InGamePath Turn1 mainPath="0 0, 2 0, 2 2" totalTime=1.5 State=RightTopTurn
//
//   time += seconds;
//   object.place.setWorldPosition(path->GetPathByRatio(time / path->totalTime));
#pragma once
#include "engine/Component.hpp"
#include "engine/motion/Spline.hpp"

class InGamePath : public engine::Component {
public:
  // What a truck does and where it faces on this route.
  enum class TruckState {
    Idle,
    IdleR,
    BottomRun,
    BottomRightTurn,
    BottomLeftTurn,
    RigtRun,
    RightTopTurn,
    RightBottomTurn,
    TopRun,
    TopRightTurn,
    TopLeftTurn,
    LeftRun,
    LeftBottomTurn,
    LeftTopTurn,
    WorkingLoad_Bottom,
    WorkingUnLoad,
    WorkingLoad_Left
  };

  engine::Spline mainPath;  // seen from this object
  TruckState State = TruckState::Idle;
  float totalTime = 5;  // seconds
  float speed = 0;      // units a second: files may write it in place of the time
  bool yields = false;  // it leads into another road: who takes it lets those on that road pass first

  float TotalDuration() const { return totalTime; }  // Spare
  void SetPath(engine::Spline path) { mainPath = std::move(path); }
  void SetTime(float time) { totalTime = time; }

  // Points of the world. Beyond the end a route stays at its end unless asked otherwise.
  engine::Vec2 GetPathByRatio(float ratio, engine::PathEnd inst = engine::PathEnd::Stop) const;
  engine::Vec2 GetPathByTime(float time, engine::PathEnd inst = engine::PathEnd::Stop) const;
  engine::Vec2 directionAt(float ratio) const;  // of length 1
  engine::Vec2 GetPathFirst() const { return GetPathByRatio(0); }
  engine::Vec2 GetPathLast() const { return GetPathByRatio(1); }
  float GetPathRatioByTime(float time) const { return time / totalTime; }

  // The route as a row of points.
  int GetPathIndexMax() const { return int(mainPath.points().size()); }
  engine::Vec2 GetPathIndex(int idx) const;  // far off the stage when there is no such point
  float GetTimebyIdx(int idx) const;         // Spare; as a fraction; 0 when there is no such point
  int GetPathIdxAtRatio(float ratio, engine::PathEnd inst = engine::PathEnd::Stop) const;
  int GetPathIdxAtTime(float time, engine::PathEnd inst = engine::PathEnd::Stop) const;  // Spare
  int GetRatioByIdx(engine::Vec2 place) const;                                           // the nearest point

  void fields(engine::Fields& f) override;
  void loaded() override;
};
