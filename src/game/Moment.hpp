// When systems are called: start/Schedule.cpp says which of them does what then.
#pragma once

enum class Moment {
  NewPlayer = 1,      // nobody has played yet: before the first stage gets its records
  Start = 2,          // the player's records are loaded; there is no scene yet
  FirstScene = 4,     // the start is over
  NewStage = 8,       // the next stage has its records, but neither its money, which comes last, nor its scene
  OtherSawmill = 16,  // the scene of the event's sawmill has come, or the main one's again
  EnterVillage = 32,  // the village is played; its scene is on its way
  LeaveVillage = 64,  // the same for the sawmill after the village
  EverySecond = 128,  // whatever is played
  AnySawmill = Start | NewStage | OtherSawmill,  // whenever another sawmill's records count
};
constexpr Moment operator|(Moment a, Moment b) { return Moment(int(a) | int(b)); }
constexpr bool includes(Moment some, Moment one) { return (int(some) & int(one)) != 0; }
