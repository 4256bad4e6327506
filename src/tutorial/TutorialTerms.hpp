// When a tutorial, or a step of it, has something to say. By the time that its turn comes, what it was asked for may be
// over, and the player may have done what it asks for:
//
//   Tutorial Tutorial_11 needs=NextSawmillIsPayable
//
//   Touch Site id=Sawmill_1 unless=CanterStands
#pragma once

namespace engine {
class Fields;
}

struct TutorialTerms {
  enum Fact {
    Never,
    Always,
    DriverSleeps,    // of any truck
    DebarkerIsGood,  // as good as the first tutorials make it
    CanterStands,
    BuyersAreThere,  // with offers, waiting for their wood, or about to pay
    OrderIsAccepted,
    OrderIsDelivered,  // and not yet paid
    FirstOrderIsOver,
    ForkliftPacks,   // or has packed all
    ManagerIsHired,  // the first one
    NextSawmillIsPayable,
    WorkshopIsBegun,
    WorkshopIsDone,      // and can be opened
    HouseCanBePlaced,    // the first one of the village
    HouseStands,         // the same
    ManagerTakesRent,    // of it
    HouseCanRise,        // a grade
    SecondAreaIsPayable  // and for sale
  };
  Fact needs = Always;  // else a tutorial comes with the next occasion, and a step is passed over
  Fact unless = Never;  // else the player knows it already

  bool areMet() const;
  bool isKnown() const;

  void fields(engine::Fields& f);  // among those of the tutorial or the step
};
