// What the developers' panel can do, one row for each of its buttons. Scripts do the same by name: do cheat SetCash 500
#pragma once
#include <functional>
#include <string>
#include <vector>

struct Cheat {
  enum Group { Currencies, Yard, Cards, Progress, Workshop, Events, System, GroupCount };
  // Takes what stands in the panel's field. False: that does not fit, and nothing has happened.
  using Run = std::function<bool(const std::string& argument)>;

  Group group;
  const char* name;
  const char* caption;
  bool clears;  // empties the field when it has worked
  Run run;

  static const std::vector<Cheat>& all();
};
