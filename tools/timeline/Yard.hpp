// The sawmill of GameRoot::UserData() as a flow of wood: what each station passes on and what that earns. It leaves out
// single cats and roads, so its figures are averages over some minutes of play.
#pragma once

struct Yard {
  double money = 0;   // a second, from cats and facilities
  double pieces = 0;  // a second, that reach the save rooms

  static Yard measure();
};

// Buyers' orders, one after the other.
struct Orders {
  double seconds = 0;  // for each of them
  double money = 0;    // for each of them
  int biz = 0;

  static Orders measure(double pieces);
};
