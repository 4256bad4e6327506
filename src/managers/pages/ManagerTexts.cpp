/*
 * Turns a manager's abilities, origin and hiring conditions into the texts that popups and cards
 * show. managerEffects fetches his values for now and for the next level; the kind of arguments
 * they hold picks an effects overload, and changes drops the values that read the same at the
 * first and the top level. The summaries make one line from those values or from whether his work
 * runs by itself. managerAbsence answers for managers without a card and draws on managerCondition
 * and legendSource.
 */
#include "managers/pages/ManagerTexts.hpp"

#include "economy/CardBoxes.hpp"
#include "economy/ManagerAbilities.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"

#include <algorithm>
#include <utility>

using Managers = ManagerCardSystem;
using Effects = std::vector<ManagerEffect>;

// Whole division: units that don't fill another piece aren't shown, so one unit short of two
// pieces reads as 1.
static int pieces(int units) { return units / Config::TreeCapacity; }
// At most one decimal, and none for whole numbers: 1.5 gives "x1.5", 2 gives "x2".
static std::string factor(double value) { return formatText("x{0:0.#}", value); }

// --- the values of each kind, in the order in which they are shown ---

using Card = Quenfel::ManagerCardData;

// There is one overload for each kind of arguments. A null `next` must leave the next values empty
// but keep the number and order of the entries, because changes compares several such lists by
// position.
static Effects effects(const Card&, const ManagerAbilities::ProductionManagerArgs& now,
                       const ManagerAbilities::ProductionManagerArgs* next) {
  return {{localized("str_income") + " " + factor(now.Multiple), next ? formatText("x{0}", next->Multiple) : ""}};
}

static ManagerEffect load(int units, const int* next) {
  return {localized("str_capacity", pieces(units)), next ? std::to_string(pieces(*next)) : ""};
}
static ManagerEffect speed(float now, const float* next) {
  return {localized("str_speed", factor(now)), next ? factor(*next) : ""};
}
// The address of a member is taken only when there is a next level; load and speed pass the null
// on as an empty text.
static Effects effects(const Card&, const ManagerAbilities::DriveManagerArgs& now,
                       const ManagerAbilities::DriveManagerArgs* next) {
  return {load(now.Capacity, next ? &next->Capacity : nullptr), speed(now.Speed, next ? &next->Speed : nullptr)};
}

static Effects effects(const Card&, const ManagerAbilities::StorageManagerArgs& now,
                       const ManagerAbilities::StorageManagerArgs* next) {
  return {{localized("str_storage_quantity", pieces(now.StorageCapacity)),
           next ? std::to_string(pieces(next->StorageCapacity)) : ""},
          {localized("str_income") + " " + factor(now.SubscribeValue), next ? factor(next->SubscribeValue) : ""},
          {localized("str_frequency") + " " + std::to_string(now.SubscribeFrequency),
           next ? std::to_string(next->SubscribeFrequency) : ""}};
}

// A manager of sales or of the workshop has one value.
static std::string value(int manager, const ManagerAbilities::SaleManagerArgs& args) {
  std::string seconds = localized("str_time_second");
  switch (Managers::originalOf(manager)) {
    case Managers::BizPoint_Midx:
      return formatText("x{0}", args.BizPoint);
    case Managers::WaitTime_Midx:
      // The minus is left out at zero: 5 is shown as "-5" with the unit for seconds, 0 as "0" with
      // the same unit.
      return formatText(args.OrderWaitTime ? "-{0}{1}" : "{0}{1}", args.OrderWaitTime, seconds);
    case Managers::MaxCapacity_Midx:
      return formatText("+{0}%", args.OrderMax);
    case Managers::Gold_Manager_Midx:
      return formatText("x{0}", args.OrderCash);
    case Managers::FlashSale_Manager_Midx:
      return formatText("+{0}{1}", args.SpeedSaleDuration, seconds);
    default:
      return "";
  }
}
static std::string value(int manager, const ManagerAbilities::WorkSpaceManagerArgs& args) {
  switch (manager) {
    case Managers::Workspace_Reward_Midx:
      return formatText("{0}%", args.RewardMoney);
    case Managers::Workspace_Speed_Midx:
      return formatText("x{0}", args.BuildSpeed);
    case Managers::Workspace_Material_Decr_Midx:
      // Anything below 1 goes without the minus: 0 gives "0%", 15 gives "-15%".
      return formatText(args.MaterialDiscount < 1 ? "{0}%" : "-{0}%", args.MaterialDiscount);
    default:
      return "";
  }
}
static Effects effects(const Card& card, const ManagerAbilities::SaleManagerArgs& now,
                       const ManagerAbilities::SaleManagerArgs* next) {
  // The value now is set into the manager's own sentence, while the next one stands alone. An
  // index that value doesn't know gives an empty text in both places.
  return {{localized(card.stat_desc, value(card.index, now)), next ? value(card.index, *next) : ""}};
}

static Effects effects(const Card& card, const ManagerAbilities::WorkSpaceManagerArgs& now,
                       const ManagerAbilities::WorkSpaceManagerArgs* next) {
  // These arguments serve several types of manager, so the type decides which fields are told: one
  // value for the workspace, load and speed for the forklift, and three store limits for the rest.
  if (card.manager_type == Config::ManagerType::Workspace)
    return {{localized(card.stat_desc, value(card.index, now)), next ? value(card.index, *next) : ""}};
  if (card.manager_type == Config::ManagerType::ForkLift)
    return {load(now.ForkLiftMax, next ? &next->ForkLiftMax : nullptr),
            speed(now.ForkLiftSpeed, next ? &next->ForkLiftSpeed : nullptr)};
  auto room = [](const std::string& name, int now, const int* next) {
    return ManagerEffect{name + " " + std::to_string(now), next ? std::to_string(*next) : ""};
  };
  return {room(ProjectUtility::GetWoodName(-1), now.WoodMax, next ? &next->WoodMax : nullptr),
          room(localized("str_order_nail"), now.NailMax, next ? &next->NailMax : nullptr),
          room(localized("str_order_paint"), now.PaintMax, next ? &next->PaintMax : nullptr)};
}

// The next value alone, without the sentence. Its form must suit the number in the description:
// hours from stat_1 for a timed skill, else stat_2 with the sign that fits. For Legend_Tree_Midx,
// 10 gives "-10%" and 0 gives "0%".
static std::string legendValue(int manager, const ManagerAbilities::LegendManagerArgs& args) {
  if (manager == Managers::Legend_Gem_Manager_Midx) return formatText("{0}", args.stat_2);
  if (Managers::IsTimeLegendManager(manager)) return std::to_string(args.stat_1) + localized("str_time_hour");
  if (manager == Managers::Legend_Tree_Midx) return formatText(args.stat_2 > 0 ? "-{0}%" : "{0}%", args.stat_2);
  return formatText(manager == Managers::Legend_Nail_Paint_Midx ? "+{0}%" : "x{0}", args.stat_2);
}
static Effects effects(const Card& card, const ManagerAbilities::LegendManagerArgs& now,
                       const ManagerAbilities::LegendManagerArgs* next) {
  // A timed skill puts both numbers into its sentence, but legendValue gives only the hours for
  // the next level.
  std::string words = Managers::IsTimeLegendManager(card.index) ? localized(card.stat_desc, now.stat_1, now.stat_2)
                                                                : localized(card.stat_desc, now.stat_2);
  return {{words, next ? legendValue(card.index, *next) : ""}};
}

static Effects effects(const Card& card, const ManagerAbilities::VillageManagerArgs& now,
                       const ManagerAbilities::VillageManagerArgs* next) {
  if (card.manager_type == Config::ManagerType::VillageManage) {
    std::string words = localized("str_village_house_max_time_decrease");
    // As with the other reductions, zero has no minus: 20 adds " -20%" to the words, 0 adds " 0%".
    return {{words + formatText(now.timeStat ? " -{0}%" : " {0}%", now.timeStat),
             next ? formatText("-{0}%", next->timeStat) : ""}};
  }
  // A legendary one brings his own description; the others share a general word before the factor.
  bool isForAll = card.grade == Config::ManagerGrade::Legend;
  return {{formatText("{0} x{1}", localized(isForAll ? card.stat_desc : "str_value"), now.incomeStat),
           next ? formatText("x{0}", next->incomeStat) : ""}};
}

// What no training changes isn't told, and what the next level leaves as it is has no next value.
template <class Args>
static Effects changes(const Card& card, const Args& now, const Args* next) {
  // The two ends of his training. std::get throws if a level held another kind of arguments than
  // `now`, so all levels of one manager must share the same kind.
  auto first = ProjectUtility::managerAbilityAt(card.index, 1),
       last = ProjectUtility::managerAbilityAt(card.index, card.max_level);
  // `same` treats the present level as the next one and so shows how the present value would look
  // in the next column. Comparing with it works on finished texts, so a difference lost in
  // rounding counts as none.
  Effects all = effects(card, now, next), same = effects(card, now, &now), told;
  Effects untrained = effects(card, std::get<Args>(first), nullptr),
          best = effects(card, std::get<Args>(last), nullptr);
  for (size_t i = 0; i < all.size(); ++i) {
    // If a driver's speed reads "x1.5" at level 1 and at the top while his load grows, only the
    // load is told. A value that grows later but not at the next level stays, without a next
    // value.
    if (untrained[i].now == best[i].now) continue;
    if (all[i].next == same[i].next) all[i].next.clear();
    told.push_back(all[i]);
  }
  return told;
}
// Takes the case in which there are no values even for the next level; as a plain function it is
// preferred to the template.
static Effects changes(const Card&, const std::monostate&, const std::monostate*) { return {}; }

Effects managerEffects(int manager) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  if (!card) return {};
  auto now = ProjectUtility::GetManagerAbilityValue(manager),
       next = ProjectUtility::GetManagerAbilityValue(manager, true);
  // Only a legendary one has no values before he is hired: then these are what he will bring.
  if (std::holds_alternative<std::monostate>(now)) now = std::exchange(next, {});
  // get_if gives null when `next` holds no values of the same kind, also after they were moved
  // into `now`; the next column then stays empty.
  return std::visit([&]<class Args>(const Args& args) { return changes(*card, args, std::get_if<Args>(&next)); }, now);
}

// --- in one line ---

std::string driverSummary(int manager, float hurry) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  auto ability = ProjectUtility::GetManagerAbilityValue(manager);
  auto* driver = std::get_if<ManagerAbilities::DriveManagerArgs>(&ability);
  if (!card || !driver) return "";
  // Only the speed now is raised, not the levels that changes compares, so the hurry can't make a
  // value appear or vanish. A speed of 2 with a hurry of 1.5 reads "x3".
  driver->Speed *= hurry;
  std::string line;
  // The arguments must be named here because a bare nullptr doesn't tell the template its type.
  // Values are set apart by three spaces.
  for (auto& effect : changes<ManagerAbilities::DriveManagerArgs>(*card, *driver, nullptr))
    line += (line.empty() ? "" : "   ") + effect.now;
  return line;
}

std::string automaticText(bool on) { return localized("str_automate") + localized(on ? "str_on" : "str_off"); }

std::string managerSummary(int manager) {
  // Managers whose work can run by itself are described by whether it does, not by their numbers.
  switch (Managers::originalOf(manager)) {
    case Managers::TruckManagerIdx:
    case Managers::ForkLiftManagerIdx:
    case Managers::Workspace_ForkLift_Midx:
      return automaticText(ManagerTraining::isAutomatic(manager));
    case Managers::ContractManagerIdx:
      return localized("str_recurring_order_manager") +
             localized(ManagerTraining::isAutomatic(manager) ? "str_on" : "str_off");
    default: {
      auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
      if (card && card->manager_type == Config::ManagerType::VillageManage)
        return automaticText(ManagerTraining::collectsRent(manager));
      auto effects = managerEffects(manager);
      // Only the first value is told, so the order in the effects overloads also decides what
      // small cards show.
      return effects.empty() ? "" : effects.front().now;
    }
  }
}

// --- not to be had yet ---

// Some managers come once the player has done enough of their work by hand: the text that counts it.
static std::string workDone(const Card& card) {
  static constexpr struct {
    int manager;
    const char* text;
    Config::RecordCountKeys count;
  } works[] = {
      {Managers::TruckManagerIdx, "str_unlock_manager_2", Config::RecordCountKeys::TreeCarryCnt},
      {Managers::ForkLiftManagerIdx, "str_unlock_manager_3", Config::RecordCountKeys::ProductionClearCnt},
      {Managers::ContractManagerIdx, "str_unlock_manager_4", Config::RecordCountKeys::OrderClearCnt},
  };
  // Managers outside the list give an empty text, which managerCondition takes as a sign to go on
  // to the other conditions.
  for (auto& work : works)
    if (work.manager == Managers::originalOf(card.index))
      return localized(work.text, GameRoot::UserData().GetRecordCount(work.count), card.unlock_value);
  return "";
}

static std::string opensWith(const std::string& nameKey) {
  return localized("str_manager_need_condition", localized(nameKey));
}
static std::string opensAt(int stage) {
  auto* row = Tables::GetTable<Quenfel::StageData>().GetData(stage);
  return row ? opensWith(row->name) : "";
}

// conditionInFull recognises the secret by comparing with this very text, so managerCondition has
// to return it unchanged.
static const std::string farAway = "???";

std::string managerCondition(const Card& card) {
  if (card.category == Config::ManagerCategory::Super) return farAway;
  // Work done by hand goes before the stage, so its count is shown however far the player has
  // come.
  if (auto work = workDone(card); !work.empty()) return work;
  int stage = currentStage().StageIdx;
  // A sales manager is named only one stage ahead: with an unlock value of 5, stage 4 tells the
  // name of stage 5, while stage 3 gives farAway.
  if (card.category == Config::ManagerCategory::Sale)
    return stage == card.unlock_value - 1 ? opensAt(card.unlock_value) : farAway;
  auto* machine = Tables::GetTable<Quenfel::MachineInfo>().GetData(card.manager_machine);
  // The others are named by their machine, and only once the stage has reached the unlock value; a
  // missing machine row counts as far away.
  return machine && stage >= card.unlock_value ? opensWith(machine->machine_name) : farAway;
}

// A manager's card keeps what is far away a secret; players who ask are told.
static std::string conditionInFull(const Card& card) {
  std::string condition = managerCondition(card);
  if (condition != farAway) return condition;
  // The house is named if he has one in the table, else the stage of his unlock value. If that
  // stage has no row either, the text is empty.
  auto* house = Tables::GetTable<WorkshopOrder>().GetData(card.manager_house);
  return house ? opensWith(house->name) : opensAt(card.unlock_value);
}

std::string legendSource(int manager) {
  auto& guests = Tables::GetTable<OneTimeEvent>().DataList();
  // One event that hands out his card is enough to make him a guest.
  bool isGuest = std::ranges::count(guests, manager, &Quenfel::OneTimeEventData::card_idx) > 0;
  return localized(isGuest ? "str_manager_from_guest" : "str_manager_from_legend");
}

std::string managerAbsence(int manager) {
  auto* card = Tables::GetTable<Quenfel::ManagerCard>().GetData(manager);
  // The order matters: an owned card ends the search even if conditions are unmet, and a legendary
  // one is told by his source before any unlocking is asked about.
  if (!card || Managers::FindManagerCardData(manager)) return "";
  if (card->grade == Config::ManagerGrade::Legend) return legendSource(manager);
  if (!ProjectUtility::IsUnLockManager(*card)) return conditionInFull(*card);
  // Already unlocked and not dependent on cards: nothing stands in the way, so the text is empty.
  // ManagerPopup::open takes that as leave to train.
  if (!ProjectUtility::joinsByCard(*card)) return "";
  bool isOfVillage = card->category == Config::ManagerCategory::Village;
  return localized("str_manager_from_box", localized(isOfVillage ? "str_item_11" : "str_item_6"));
}
