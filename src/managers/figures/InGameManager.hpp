// The managers whom the player has hired, as they stroll about beside the yard or in the village. Each is there as soon
// as his card is open and the place that he runs is built; a tap opens his popup. He looks as his card's
// `ingame_character` says.
//
//   InGameManager Manager_03 ManagerIdx=3 roadPath=Road_03
#pragma once
#include "engine/Property.hpp"
#include "managers/figures/InGameStroller.hpp"

namespace Quenfel {
struct ManagerCardData;
}

class InGameManager : public InGameStroller {
public:
  int ManagerIdx = 0;                                // of the main sawmill; the event's has copies of most cards
  engine::Property<bool> IsThere;                    // he has appeared
  engine::Maybe<engine::Object> LegendGemManagerTr;  // where his gift hangs

  int card() const;  // the one that counts here; 0: none
  void OnClickManager();
  static inline engine::Hook<int> Clicked;  // with the card: its popup opens

  void fields(engine::Fields& f) override;
  void started() override;
  void destroyed() override;

protected:
  void ManagerOpenCheck();
  const Quenfel::ManagerCardData* row() const;
  virtual bool isWorkplaceBuilt() const;
  virtual void followWorkplace();  // calls ManagerOpenCheck when it is built
  virtual std::string atlas() const;

  engine::Subscriptions disposables;

private:
  std::string atlas_;  // that he has loaded
};

// Stands still and looks where the file says.
class InGameManagerHold : public InGameManager {
protected:
  bool isWorkplaceBuilt() const override { return true; }
  void followWorkplace() override {}
};

class InGameManagerVillage : public InGameManager {
protected:
  bool isWorkplaceBuilt() const override;
  void followWorkplace() override;
  std::string atlas() const override;
};
