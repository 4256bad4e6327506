#include "production/InGameForkliftFacility.hpp"

#include "engine/Fields.hpp"
#include "production/InGameFacilityBase.hpp"

#include <algorithm>

static engine::Known<InGameForkliftFacility> feeder{"InGameForkliftFacility"};
static engine::Known<InGameForkliftFacilityCuttingFacility> cuttingFeeder{"InGameForkliftFacilityCuttingFacility"};

using Targets = std::vector<InGameTreeStorage*>;

Targets InGameForkliftFacility::accepting() const {
  Targets found;
  if (auto* piece = topPiece())
    for (auto& destination : PopStorage)
      if (isFree(*destination) && destination->IsPushable(piece->treeIdx, piece->treeGrade))
        found.push_back(destination.get());
  return found;
}

static Targets thoseThatNeedIt(const Targets& all) {
  Targets idle, empty;
  for (auto* storage : all) {
    auto* machine = storage->InGameFacility.get();
    if (!machine || machine->GetState() == InGameFacilityBase::State::Idle) idle.push_back(storage);
    if (storage->IsEmptyTree()) empty.push_back(storage);
  }
  return idle.empty() ? empty : idle;
}

void InGameForkliftFacility::CheckPopTreeStorage() {
  auto share = [](const Targets& among, int pieces) {
    int each = pieces / int(among.size());
    for (auto* storage : among) storage->DecidedGetTreeCount = each;
    among.front()->DecidedGetTreeCount += pieces % int(among.size());
  };
  Targets all = accepting();
  int pieces = CurGetTreeCount();
  if (all.empty()) return;
  if (pieces >= int(all.size())) return share(all, pieces);
  Targets needy = thoseThatNeedIt(all);
  if (needy.empty())
    all.front()->DecidedGetTreeCount = pieces;
  else if (pieces >= int(needy.size()))
    share(needy, pieces);
  else
    for (int i = 0; i < pieces; ++i) ++needy[size_t(i)]->DecidedGetTreeCount;
}

InGameTreeStorage* InGameForkliftFacility::GetDeclidedGetTreeStorage() const {
  for (auto* storage : accepting())
    if (storage->DecidedGetTreeCount > 0) return storage;
  return nullptr;
}

bool InGameForkliftFacility::ChangePopStorage() {
  CheckPopTreeStorage();
  prevPopStorage = GetDeclidedGetTreeStorage();
  return bool(prevPopStorage);
}

// What a machine does not take of its part goes to the next one.
bool InGameForkliftFacility::unloadPiece() {
  if (!topPiece() || !prevPopStorage) return false;
  int& part = prevPopStorage->DecidedGetTreeCount;
  if (part > 0 && InGameForkliftBase::unloadPiece()) {
    --part;
    return true;
  }
  if (!topPiece()) return false;
  int left = std::max(0, std::exchange(part, 0));
  if (auto* next = GetDeclidedGetTreeStorage()) {
    next->DecidedGetTreeCount += left;
    driveTo(*next, StorageState::Pop);
    return true;
  }
  return false;
}
