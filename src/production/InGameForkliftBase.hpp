// A forklift of the yard. It carries wood from one group of storages to another: it drives to a source, loads piece by
// piece, drives to a destination, unloads, and parks where it stood at first when there is nothing to do. While it is
// free it looks for work twice a second, so it never misses any.
//
// Each kind is a class of its own that says which storages suit it.
#pragma once
#include "production/Forklift.hpp"
#include "production/InGameTreeStorage.hpp"

#include <vector>

class ForkLiftData;

class InGameForkliftBase : public Forklift {
public:
  using Storages = std::vector<engine::Ref<InGameTreeStorage>>;

  // --- set by the stage's file ---
  int PeelerIdx = 0;                 // its kind, 1001 to 1004
  int PeelerOrder = 0;               // 1: the second one of its kind, which must be bought
  Storages PushStorage, PopStorage;  // sources and destinations

  bool IsOwned() const;
  virtual void Init(InGameLumberStage& lumberstage);  // begins to work; the stage calls it
  void OnClickForklift();                             // a tap on it

  void fields(engine::Fields& f) override;

protected:
  // Choose the source or the destination of the next trip. False: none suits.
  virtual bool ChangePushStorage();
  virtual bool ChangePopStorage();
  virtual bool isWorthATrip(const InGameTreeStorage& source) const { return !source.IsEmptyTree(); }
  virtual bool topsUp() const { return false; }  // fetches more wood while some is aboard

  // Move one piece. False: there is none, or no room for it.
  bool loadPiece();
  virtual bool unloadPiece();

  void driveTo(InGameTreeStorage& storage, StorageState purpose);

  engine::Ref<InGameTreeStorage> prevPushStorage, prevPopStorage;  // chosen ones

private:
  void followUpgrades();

  void FindWork() override;
  bool movePiece() override;
  const TreeInfoData* nextPiece() const override;
  bool GoToPush();
  bool GoToPop();

  engine::Ref<InGameTreeStorage> loadBeganAt_;
};
