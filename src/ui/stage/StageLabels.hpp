// What is written over a sawmill stage: the button over the place of the next machine, the arrows over machines whose
// next level can be paid, the boards on the buildings, the buttons of the workshop while it is being built, and whether
// each vehicle works or sleeps, which machines and piles wait for room, and who has something for the player.
// It sits beside the stage's hub, whose file says where the boards hang:
//
//   InGameLumberStage Stage with=StageLabels
//     Group StageNameTr pos="-12 4"
#pragma once
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/Property.hpp"
#include "ui/stage/InGameVehicleCoolTimeUI.hpp"

#include <deque>
#include <functional>

class InGameBuildingSign;
class InGameOpenSlot;

class StageLabels : public engine::Component {
public:
  engine::Maybe<engine::Object> StageNameTr, StageTr;  // in the main sawmill only
  engine::Maybe<engine::Object> PackageingTr, WorkshopNameTr;

  void fields(engine::Fields& f) override;
  void started() override;

private:
  void addSign(const engine::Maybe<engine::Object>& place, std::function<void(InGameBuildingSign&)> write);
  void addWorkshopSign();
  void addConstructionLabels();
  void addVehicleLabels();
  void addFullSigns();
  void addFullSign(engine::Object& place, engine::Property<bool>& isFull);
  void watchPiles();
  void addFigureLabels();
  template <class Vehicle>
  void labelWhenNeeded(engine::Ref<Vehicle> vehicle, InGameVehicleCoolTimeUI::Type type, TutorialIdent ident);
  void showOpenSlot();

  // The piles of the forests and the yard, once they have been full for a while.
  struct Pile {
    std::function<bool()> hasRoom;
    int seconds = 0;  // without room
    engine::Property<bool> isFull;
  };

  engine::Ref<InGameOpenSlot> openSlot_;
  std::deque<Pile> piles_;
  engine::Subscriptions disposables_;
};
