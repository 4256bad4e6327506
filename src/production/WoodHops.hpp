// Wood never jumps: code that moves a piece shows it on its way, from tree to pile, onto belts, forks and trucks.
//
//   auto log = pile.PopTree(1);
//   moveWood(log->lay, *yard.PushTree(log->treeIdx, 1, 1));
//
// Storages and vehicles say where a piece lay that left them, and where one lies that came.
#pragma once
#include "engine/Component.hpp"
#include "engine/Geometry.hpp"
#include "production/WoodRows.hpp"

#include <vector>

// Where a piece lies, or lay until now.
struct WoodSpot {
  engine::Vec2 place;                   // of the world
  engine::Ref<engine::Object> picture;  // shows it there; none where wood goes out of sight

  WoodSpot(engine::Vec2 at) : place(at) {}
  // Some pictures show their wood beside the place where they stand.
  WoodSpot(engine::Object& shownBy, engine::Vec2 beside = {});
};

// A piece that was taken from somewhere.
struct TakenWood : TreeInfoData {
  WoodSpot lay;
};

// It sets off after that many seconds; until then it can't be seen.
void moveWood(const WoodSpot& from, const WoodSpot& to, float after = 0);

// What is in the air on a stage.
class WoodHops : public engine::Component {
public:
  static constexpr float time = 0.35f;  // seconds

  void update(float seconds) override;

private:
  friend void moveWood(const WoodSpot& from, const WoodSpot& to, float after);

  struct Hop {
    engine::Ref<engine::Object> picture;
    engine::Vec2 from, to;  // of the world
    bool isCopy;            // flies to a place without a picture and ends there; others fly home, wherever that drives
    float seconds;          // since it set off

    void pose();
  };
  std::vector<Hop> hops_;
};
