/*
 * Pays the starter pack in three parts and remembers for each whether it was given. The package's
 * rows are split by two configurable bounds; rewards() tells which rows belong to a part, and
 * pay() marks the part, hands over those rows, then refreshes the badge and the running offers.
 * begin() pays the first part unconditionally, while take() goes through canTake().
 */
#include "shop/StarterPack.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "framework/Define.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/PackageSteps.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>

using Values = Config::RecordKeys;

// The value in a part's record once it was paid; with any other value the part counts as open.
static constexpr int taken = 2;

static const Quenfel::PackageDataData& row() {
  return *Tables::GetTable<Quenfel::PackageData>().GetData(Config::PackageIdx::PackageStarterPack);
}
// Parts count from 1 to 3; another number would reach outside the array.
static Values record(int part) {
  static constexpr Values records[] = {Values::StarterPackFirstReward, Values::StarterPackSecondReward,
                                       Values::StarterPackThirdReward};
  return records[part - 1];
}

// The makers may set the bounds from afar.
std::pair<int, int> StarterPack::rewards(int part) {
  int end = int(row().reward_type.size());
  // The third bound is fitted to the rows first and the second then to the third, so the parts
  // can't overlap or leave the package. With 6 rows and bounds 2 and 4 the parts are 0-2, 2-4 and
  // 4-6; a second bound of 5 is cut to 4 and leaves part two empty.
  int third = std::clamp(DefineExtention::plain("starterpack_third_reward_idx"), 0, end),
      second = std::clamp(DefineExtention::plain("starterpack_second_reward_idx"), 0, third);
  if (part == 1) return {0, second};
  if (part == 2) return {second, third};
  return {third, end};
}

bool StarterPack::isTaken(int part) { return GameRoot::UserData().GetRecordValue(record(part)) == taken; }

bool StarterPack::canTake(int part) {
  // The first part has no stage to reach; the other two take theirs from the package's row.
  int stages[] = {0, row().condition_first_value, row().condition_second_value};
  return shopRecord().PurchasePackages.contains(Config::PackageIdx::PackageStarterPack) && !isTaken(part) &&
         mainStage().StageIdx >= stages[part - 1];
}

static void pay(int part) {
  GameRoot::UserData().SetRecordValue(record(part), taken);
  auto [from, to] = StarterPack::rewards(part);
  ProjectUtility::givePackage(Config::PackageIdx::PackageStarterPack, from, to);
  GameRoot::GameNotification().UpdateNotification(GameNotificationSystem::StarterPack);
  GameRoot::ShopSystem().AssignPackage();  // the last part ends it
}
// Buying again pays the first part again, but leaves the records of the other two as they are, so
// those are not paid twice.
void StarterPack::begin() { pay(1); }
void StarterPack::take(int part) {
  if (canTake(part)) pay(part);
}

bool StarterPack::isUnderWay() {
  bool isBought = shopRecord().PurchasePackages.contains(Config::PackageIdx::PackageStarterPack);
  return isBought && !(isTaken(1) && isTaken(2) && isTaken(3));
}
