// The sawmill of GameRoot::UserData() as a flow of wood: its slowest part decides what all others pass on and earn. It
// leaves out single cats and roads, so its figures are averages over some minutes of play.
#pragma once

struct Yard {
  double money = 0;  // a second, from cats, facilities and buyers
  double biz = 0;    // points a second, from buyers

  static Yard measure();
};
