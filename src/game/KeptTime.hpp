// A stored time that lies too far ahead: either the clock ran ahead when it was stored, or the clock has fallen back
// since. The time is put right for now, and holds again as soon as the clock comes near it. So a start in the wrong
// year ends neither the season nor a boost.
//
//   KeptTime("SeasonStart").follow(pass.StartAccessTime, 0);
#pragma once
#include "framework/GameTime.hpp"

#include <string>

class KeptTime {
public:
  explicit KeptTime(std::string record) : record_(std::move(record)) {}  // the player's record keeps it under this name

  void follow(GameTime& stored, double farthest) const;  // seconds from now
  void forget() const;                                   // another time is stored

private:
  std::string record_;
};
