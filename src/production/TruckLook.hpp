// How a truck looks: it faces where it drives. A logging truck has its logs between the two halves of its picture.
#pragma once
#include "engine/Component.hpp"
#include "engine/ui/Sprite.hpp"
#include "production/WoodHops.hpp"

#include <string>
#include <vector>

class TruckLook : public engine::Component {
public:
  std::string picture = "LoggingTruck";
  engine::Ref<engine::Sprite> Body;
  engine::Maybe<engine::Sprite> Over;
  std::vector<engine::Ref<engine::Sprite>> Logs;  // in the order of loading
  engine::Maybe<engine::Object> OverCab;          // what hangs over the cab, wherever that is

  void face(engine::Vec2 direction);
  void doze(bool asleep);  // the driver; only in its bay
  void setLogs(int count);
  WoodSpot spot(int log) const;
  void tint(size_t log, engine::Colour colour) { Logs[log]->colour = colour; }

  void fields(engine::Fields& f) override;

private:
  int heading_ = -1;  // before it first faces anywhere
};
