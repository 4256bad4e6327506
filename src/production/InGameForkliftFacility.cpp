/*
 * Splits a load among the machines that accept its top piece and keeps count of what each will
 * still get. ChangePopStorage shares the load out when the parts no longer fit it and picks the
 * first stop; unloadPiece then works off the parts. Each promise stands both in parts_ and in the
 * storage's DecidedGetTreeCount, which other forklifts add to as well, so the two must change
 * together.
 */
#include "production/InGameForkliftFacility.hpp"

#include "engine/Fields.hpp"
#include "engine/World.hpp"
#include "production/InGameFacilityBase.hpp"

#include <algorithm>

static engine::Known<InGameForkliftFacility> feeder{"InGameForkliftFacility"};
static engine::Known<InGameForkliftFacilityCuttingFacility> cuttingFeeder{"InGameForkliftFacilityCuttingFacility"};

using Targets = std::vector<InGameTreeStorage*>;

// The machine that was served longest ago comes first, so that none goes short; those to which another forklift brings
// something come last.
Targets InGameForkliftFacility::accepting() const {
  Targets found;
  if (auto* piece = topPiece())
    for (auto& destination : PopStorage)
      if (destination->IsPushable(piece->treeIdx, piece->treeGrade)) found.push_back(destination.get());
  // False sorts before true, so storages without promised pieces lead; among equals the smallest
  // servedAt wins.
  std::ranges::stable_sort(
      found, {}, [](auto* storage) { return std::pair(storage->DecidedGetTreeCount > 0, storage->servedAt); });
  return found;
}

static Targets thoseThatNeedIt(const Targets& all) {
  Targets idle, empty;
  for (auto* storage : all) {
    // A storage without a machine counts as idle. Empty storages matter only if no machine is
    // idle.
    auto* machine = storage->InGameFacility.get();
    if (!machine || machine->GetState() == InGameFacilityBase::State::Idle) idle.push_back(storage);
    if (storage->IsEmptyTree()) empty.push_back(storage);
  }
  return idle.empty() ? empty : idle;
}

// --- the parts of its load ---

void InGameForkliftFacility::promise(InGameTreeStorage& storage, int pieces) {
  storage.DecidedGetTreeCount += pieces;
  parts_.push_back({&storage, pieces});
}

void InGameForkliftFacility::CheckPopTreeStorage() {
  // Its own old promises are withdrawn first, or accepting would rank those storages as if another
  // forklift served them.
  for (auto& part : std::exchange(parts_, {}))
    if (part.storage) part.storage->DecidedGetTreeCount -= part.pieces;
  Targets served = accepting();
  int pieces = CurGetTreeCount();
  if (served.empty()) return;
  // With 2 pieces for 5 machines, of which 3 are idle, the first 2 idle ones get one each.
  if (pieces < int(served.size())) {
    Targets needy = thoseThatNeedIt(served);
    served = needy.empty() ? Targets{served.front()} : needy;
    served.resize(std::min(served.size(), size_t(pieces)));
  }
  int each = pieces / int(served.size()), rest = pieces % int(served.size());
  // The whole remainder goes to one machine: 8 pieces for 3 give 2, 2 and 4.
  auto* gets = rest > 0 ? *std::ranges::min_element(served, {}, &InGameTreeStorage::gotMoreAt) : nullptr;
  for (auto* storage : served) promise(*storage, each + (storage == gets ? rest : 0));
  if (gets) gets->gotMoreAt = engine::World::current().time();  // each of them in turn
}

// The pointer leads into parts_, so it is void once the load is shared out again.
InGameForkliftFacility::Part* InGameForkliftFacility::partOf(const InGameTreeStorage* storage) {
  auto part = std::ranges::find_if(parts_, [storage](auto& one) { return one.storage.get() == storage; });
  return part == parts_.end() ? nullptr : &*part;
}

InGameTreeStorage* InGameForkliftFacility::GetDeclidedGetTreeStorage() {
  for (auto* storage : accepting())
    if (auto* part = partOf(storage); part && part->pieces > 0 && isStopFree(*storage->PopWayTr)) return storage;
  return nullptr;
}

// A machine keeps its part while another forklift stands there.
bool InGameForkliftFacility::isShared() const {
  // Only parts of machines that still accept the wood count; if one has filled up, the sum falls
  // short of the load and ChangePopStorage shares anew.
  int pieces = 0;
  for (auto* storage : accepting())
    for (auto& part : parts_) pieces += part.storage.get() == storage ? part.pieces : 0;
  return pieces > 0 && pieces == CurGetTreeCount();
}

bool InGameForkliftFacility::ChangePopStorage() {
  if (!isShared()) CheckPopTreeStorage();
  prevPopStorage = GetDeclidedGetTreeStorage();
  return bool(prevPopStorage);
}

// What a machine does not take of its part goes to the next one.
bool InGameForkliftFacility::unloadPiece() {
  auto* part = partOf(prevPopStorage.get());
  if (!topPiece() || !part) return false;
  if (part->pieces > 0 && InGameForkliftBase::unloadPiece()) {
    --part->pieces;
    --prevPopStorage->DecidedGetTreeCount;
    prevPopStorage->servedAt = engine::World::current().time();
    return true;
  }
  if (!topPiece()) return false;
  // Emptying this part first keeps GetDeclidedGetTreeStorage from choosing the same machine again.
  int left = std::exchange(part->pieces, 0);
  prevPopStorage->DecidedGetTreeCount -= left;
  auto* next = GetDeclidedGetTreeStorage();
  if (!next) return false;
  partOf(next)->pieces += left;
  next->DecidedGetTreeCount += left;
  driveTo(*next, StorageState::Pop);
  return true;
}
