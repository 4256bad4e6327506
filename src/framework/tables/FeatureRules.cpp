// The rules of TableValidator for workshop, village, shop, season pass, special delivery and constants.
#include "framework/Define.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/tables/ShopTables.hpp"
#include "framework/tables/TableValidator.hpp"
#include "framework/tables/VillageTables.hpp"

#include <algorithm>
#include <array>
#include <map>
#include <numeric>
#include <set>

// Compares table rows with one another and with numbers that the code fixes, and hands each broken
// rule to need() with a message, after which the checking goes on with the next rule. The methods
// share no data of their own: totals, maxima and "previous row" values live in locals that the row
// lambdas capture. Rules on a running value therefore depend on the order of the rows, and rules
// on a total stand after the loop that fills it. Rows found by GetData are tested for null before
// use, because a missing row is itself one of the things to report.
void TableValidator::checkWorkshop() {
  std::map<int, int> weights;  // of each grade, in all offers
  // The initialiser of the inner loop sets grade back to 1 for each row, so the five columns are
  // added in step with the list. Rows of 60, 40, 0, 0, 0 and 20, 50, 30, 0, 0 give the weights 80,
  // 90, 30, 0, 0, and a house of grade 4 is then reported.
  for (auto& row : table<WorkshopOrderRatio>().DataList())
    for (int grade = 1; int weight : {row.grade1, row.grade2, row.grade3, row.grade4, row.grade5})
      weights[grade++] += weight;
  // Counts the houses without a lock (lock_target_index -1) and is judged after the loop, when all
  // rows have been seen.
  int open = 0;
  each<WorkshopOrder>([&](auto& row) {
    needText(row.name, "name");
    needSprite(row.image, "image");
    needRewards(row.reward_type, row.reward_index, row.reward_count, "reward_type");
    need(row.reward_percent.size() == row.reward_type.size(), "reward_percent differs in length from reward_type");
    need(row.grade >= 1 && row.grade <= 5, "grade must be 1 to 5");
    // A grade outside 1 to 5 finds no entry, which the map creates as 0, so such a house fails
    // here as well as above.
    need(weights[row.grade] > 0, "no customer asks for this house");
    need(row.gold_reward_min < row.gold_reward_max, "gold_reward_min must be below gold_reward_max");
    need(row.time_limit_value == 2, "time_limit_value must be 2, as the card says");
    open += row.lock_target_index == -1;
    if (row.lock_target_index != -1) {
      needRow<WorkshopOrder>(row.lock_target_index, "lock_target_index");
      // As each lock points to a lower index, a chain of locks cannot form a circle or point to
      // itself. It must end at a house with -1.
      need(row.lock_target_index < row.index, "its blueprint must wait for an earlier house");
      need(row.lock_order_value > 0 && row.lock_jelly_cost > 0, "a blueprint must cost houses and build coins");
    }
    // Both start again for each house: time adds up the steps, while complete holds the percentage
    // reached by the step before.
    int time = 0, complete = 0;
    for (int step = 1; step <= row.max_step; ++step) {
      needRow<WorkshopStep>(std::pair(row.index, step), "max_step");
      // A missing step was reported just above and is skipped here. The steps after it are still
      // checked against the last one found.
      if (auto* part = table<WorkshopStep>().GetData({row.index, step})) {
        // complete_percent counts from the start of the house and not from the step before, so 30,
        // 70, 100 passes and 30, 30, 100 fails at step 2. Since complete begins at 0, the first
        // step must bring more than 0.
        need(part->build_time >= 1 && part->complete_percent > complete, "step {} must take time and bring progress",
             step);
        time += part->build_time;
        complete = part->complete_percent;
      }
    }
    // With max_step 0 the loop does not run and complete stays 0, so a house without steps is
    // reported here too.
    need(complete == 100, "the last step must end at 100 percent");
    need(time == row.build_time, "build_time must be {}, the sum of the steps", time);
  });
  need(open >= 3, "three houses must be open from the start");
  each<WorkshopStep>([&](auto& row) {
    // The first houses are built without a manager, the others at best with the highest one.
    auto* house = table<WorkshopOrder>().GetData(row.workshop_index);
    // Front and back stand for the lowest and the highest manager level. This relies on the rows
    // being in order of level, a rule that checkManagerStats keeps with its ladder from level 0.
    auto& stores = table<WorkShopManagerStat>().DataList();
    // The return ends the check of this step only. It must come before front() and back(), which
    // may not be called on an empty list.
    if (!house || stores.empty()) return need(false, "there is no such house or no store");
    auto& store = house->lock_target_index == -1 ? stores.front() : stores.back();
    need(row.required_wood <= store.workshop_wood_capacity && row.required_nail <= store.workshop_nail_capacity &&
             row.required_paint <= store.workshop_paint_capacity,
         "it needs more than the workshop can store");
  });
  for (int house : {1, 2}) needRow<WorkshopOrder>(house, "index");
  for (int slot : {1, 2, 3}) needRow<WorkshopOrderRatio>(slot, "slot_index");
}

void TableValidator::checkVillage() {
  each<VillageHouseUpgrade>([&](auto& row) {
    needRow<WorkshopOrder>(row.house_index, "house_index");
    auto& levels = row.need_evolve_huddle_level;
    // The two lists belong together entry by entry: three levels need three costs.
    need(levels.size() == row.need_evolve_house_cost.size() && rises(levels),
         "need_evolve_huddle_level must rise and be as long as need_evolve_house_cost");
    need(row.max_time > 0 && row.upgrade_per_cost > 1 && row.upgrade_base_cost > 0,
         "max_time, upgrade_per_cost and upgrade_base_cost are too small");
  });
  each<VillageArea>([&](auto& row) {
    for (int area : row.unlock_target)
      if (area != -1) needRow<VillageArea>(area, "unlock_target");
    // Only the first entry decides: an empty list or a leading -1 means that nothing has to be
    // unlocked before.
    bool open = row.unlock_target.empty() || row.unlock_target[0] == -1;
    // Comparing the two truth values covers both directions. Area 1 with a target fails, and so
    // does area 2 without one.
    need(open == (row.area_index == 1), "only area 1 is open from the start");
  });
  needRow<VillageArea>(2, "area_index");  // the first pedestal stands there
  each<VillageObject>([&](auto& row) {
    needText(row.name, "name");
    needSprite(row.icon, "icon");
    needOneOf(row.currency_type, {2, 10}, "currency_type");
  });
  needRow<VillageObject>(1002, "object_index");  // and comes with this
  each<VillageStatue>([&](auto& row) {
    for (auto& image : {row.image, row.icon, row.button}) needSprite(image, "statue images");
    need(row.index > 1 || row.price == 0, "the first statue must be free");
    // A free statue needs no valid currency, so price_type is looked at only when there is a
    // price.
    if (row.price > 0) needOneOf(row.price_type, {1, 3}, "price_type");
  });
  each<VillageShop>([&](auto& row) {
    needText(row.name, "name");
    // The rule holds both ways: row 3 with category 2 fails, and so does row 4 with category -1.
    need((row.shop_category == -1) == (row.idx <= 3), "rows 1 to 3 are the manager slots (shop_category -1)");
    needOneOf(row.price_type, {1, 3}, "price_type");
    // What category_index refers to depends on the category, and for category 2 it is the key of a
    // random box.
    if (row.shop_category == 2) needRow<RandomBox>(row.category_index, "category_index");
  });
  for (int slot : {1, 2, 3}) needRow<VillageShop>(slot, "idx");
}

void TableValidator::checkShop() {
  auto& currencies = engine::namesByValue<Config::CurrencyID>;
  about<Currency>();
  // The position in the list is the value of the currency. An empty name marks a number that no
  // currency uses, so gaps in the enumeration need no row.
  for (size_t id = 0; id < currencies.size(); ++id)
    need(currencies[id].empty() || table<Currency>().GetData(int(id)), "there is no row {} for {}", id, currencies[id]);
  each<Currency>([&](auto& row) {
    needText(row.currency_name, "currency_name");
    needSprite(row.currency_image, "currency_image");
  });
  for (int i = 1; i <= 14; ++i) about<Quenfel::ItemData>(), needRow<Quenfel::ItemData>(i, "index");
  each<Quenfel::ItemData>([&](auto& row) {
    needText(row.name, "name");
    needText(row.des1, "des1");
    // The second description may be left empty, but if it is filled in it must pass the same test
    // as the first.
    if (!row.des2.empty()) needText(row.des2, "des2");
    needSprite(row.icon, "icon");
  });

  using Product = Config::ShopProductIdx;
  for (auto product :
       {Product::GetToGem5,      Product::GetToGem50,       Product::GetToGem150,       Product::GetToGem400,
        Product::GetToGem900,    Product::GetToGem2600,     Product::GetToFish100,      Product::GetToFish400,
        Product::TimeTravel10,   Product::TimeTravel30,     Product::TimeTravel60,      Product::GetToMiniGame01,
        Product::FreeBox,        Product::PremiumBox,       Product::FishBox,           Product::WorkspaceBox,
        Product::RareWoodBox,    Product::EpicWoodBox,      Product::LegendBox,         Product::VillageBox,
        Product::PiggyBankBreak, Product::PiggyBankUpgrade, Product::NewPiggyBankBreak, Product::NewPiggyBankUpgrade})
    needRow<Quenfel::ShopData>(product, "idx");
  needRow<Quenfel::ShopData>(Config::PackageIdx::MainOfflineGem, "idx");
  // Players who lack gems are offered the first product for money that gives enough.
  int gems = 0;
  // Becomes true at the first row that costs money or gems and is no gem pack, and stays true for
  // the rest of the table.
  bool otherBefore = false;
  each<Quenfel::ShopData>([&](auto& row) {
    if (!row.name.empty()) needText(row.name, "name");
    needSprite(row.image, "image");
    need(row.price_type != 2 || !row.product_id.empty(), "product_id is empty");
    // Free gems and gems for ads have a price_type of 0 or -1 and so do not count as packs. They
    // may stand anywhere and hold any amount.
    bool gemPack = row.shop_category == Config::ShopCategory::Currency &&
                   row.category_index == Config::CurrencyID::Cash && row.reward_value > 0 && row.price_type > 0;
    // With packs of 50, 150 and 400, a search from the top for 100 gems stops at 150, the smallest
    // that is enough. In the order 50, 400, 150 it would stop at 400, so the row with 150 is
    // reported.
    need(!gemPack || (row.reward_value > gems && !otherBefore),
         "gem packs must rise and stand before what costs money or gems");
    if (gemPack) gems = row.reward_value;
    // This must follow the check above, so that a row is judged by what stands before it. Rows
    // with price_type 0 or -1 leave the flag alone and may stand between the packs.
    otherBefore |= row.price_type > 0 && !gemPack;
    if (row.shop_category == Config::ShopCategory::Box) needRow<RandomBox>(row.category_index, "category_index");
    if (row.shop_category == Config::ShopCategory::Package ||
        row.shop_category == Config::ShopCategory::SeasonalPackage)
      needRow<Quenfel::PackageData>(row.category_index, "category_index");
    needOneOf(row.price_type, {-1, 0, 1, 2}, "price_type");
    // Rules for single products are written as "another product, or the condition holds", so all
    // other rows pass.
    need(row.idx != 1 || (row.price_type <= 0 && row.daily_limit > 0), "these gems are free, some times a day");
    bool forAds = row.idx == 301 || row.idx == 10001;
    need(!forAds || (row.price_type == -1 && row.daily_limit > 0), "it is sold for ads, some times a day");
    need(row.shop_category != Config::ShopCategory::Timetravel || row.reward_value > 0, "a time travel needs minutes");
    // The event's boxes are found by the product's number.
    need(row.idx < 10001 || row.idx > 10003 || row.category_index == row.idx % 100, "category_index must be {}",
         row.idx % 100);
  });
  int capacity = 0;
  // The ladder comes first because the rising capacities below are compared in row order, which
  // says something about levels only if the rows are in order of level.
  needLadder<PiggyBank>(&Quenfel::PiggyBankData::level, 1);
  each<PiggyBank>([&](auto& row) {
    // Starting from 0 and comparing strictly, this also refuses a first level that holds nothing
    // and two levels of equal size.
    need(row.max_value_nomal > capacity, "capacities must rise");
    need(row.max_value_noads > row.max_value_nomal && row.new_max_value_noads > row.new_max_value_nomal,
         "capacities must be larger without ads");
    capacity = row.max_value_nomal;
  });
}

void TableValidator::checkPackages() {
  about<Quenfel::PackageData>();
  using Package = Config::PackageIdx;
  using EventPackage = Config::EventPackageIdx;
  // The packages are split by what is asked of time: at least 1 here, below 1 in untimed, and no
  // rule in others. All three lists must have their rows, so a package that is added to one of
  // them needs a row too.
  const std::set<int> timed = {Package::PackageWorkSpaceOffer,
                               Package::PackageNoads52,
                               Package::PackageNoads34,
                               Package::PackageStarterPack,
                               Package::VillageAuto,
                               EventPackage::PackageEventTruckPackFull,
                               EventPackage::PackageEventTruckPackHot,
                               EventPackage::PackageEventForkliftPackFull,
                               EventPackage::PackageEventForkliftPackHot,
                               Package::MainTruckAutoPack,
                               Package::MainForkLiftAutoPack,
                               Package::MainContractAutoPack,
                               Package::MainSpecialAutoPack};
  const std::set<int> untimed = {
      Package::PackageNoadsOrigin, Package::PackagePremiumPass, EventPackage::PackageEventLuckyWoodSpecialOffer,
      Package::MainOfflineCash,    Package::MainOfflineGem,     Package::VillageStarter};
  const std::set<int> others = {Package::PackageSpecialOffer,           Package::PackageUltimateOffer,
                                Package::PackageManagementExpert,       EventPackage::PackageEventSpecialOffer,
                                EventPackage::PackageEventStarterPack,  EventPackage::PackageEventBoostPack,
                                EventPackage::PackageEventProPack,      EventPackage::PackageEventPowerPack,
                                EventPackage::PackageEventUltimatePack, EventPackage::PackageEventSuperPackage};
  for (auto& list : {timed, untimed, others})
    for (int package : list) needRow<Quenfel::PackageData>(package, "idx");

  // Holds the reward numbers of the rows already passed, whatever their reward type.
  std::set<int> rewards;
  each<Quenfel::PackageData>([&](auto& row) {
    needText(row.name, "name");
    needText(row.desc, "desc");
    need(row.reward_type.size() == row.reward_idx.size() && row.reward_type.size() == row.reward_value.size(),
         "the lists of rewards differ in length");
    // Lists of unequal length were reported above, but the loop still runs, so it stops at the
    // shorter one to stay within both.
    for (size_t i = 0; i < std::min(row.reward_type.size(), row.reward_idx.size()); ++i)
      if (row.reward_idx[i] != -1)
        needReward(row.reward_type[i], row.reward_idx[i], "reward_type");  // -1: the season's manager
    need(!timed.contains(row.idx) || row.time >= 1, "this offer must end (time)");
    need(!untimed.contains(row.idx) || row.time < 1, "this offer must not end (time)");

    auto& products = table<Quenfel::ShopData>().DataList();
    int category = row.type_idx == 1 ? Config::ShopCategory::SeasonalPackage : Config::ShopCategory::Package;
    // checkShop makes sure that a product for a package names an existing package. This is the
    // other direction: a package must have a product, and in the category that fits its type_idx.
    need(std::any_of(
             products.begin(), products.end(),
             [&](auto& product) { return product.shop_category == category && product.category_index == row.idx; }),
         "no product of category {} sells it", category);

    // These packages belong to one facility each, and condition_idx must hold exactly its number.
    // Packages that are not in the map are free to use the column otherwise.
    const std::map<int, int> sellers = {{EventPackage::PackageEventBoostPack, 10301},
                                        {EventPackage::PackageEventProPack, 10401},
                                        {EventPackage::PackageEventPowerPack, 10402},
                                        {EventPackage::PackageEventUltimatePack, 10403}};
    if (auto facility = sellers.find(row.idx); facility != sellers.end())
      needOneOf(row.condition_idx, {facility->second}, "condition_idx");

    // The shop finds these three bundles by the manager they hold.
    if (row.idx >= Package::MainTruckAutoPack && row.idx <= Package::MainContractAutoPack) {
      // The card number follows the distance from the first bundle: MainTruckAutoPack itself gives
      // 12, the value after it 13 and the next one 14. Renumbering these packages would change
      // which manager is expected.
      int card = row.idx - Package::MainTruckAutoPack + 12;
      // The manager must be the first reward, with type 3, and its number must not occur in an
      // earlier row, or a search by manager would stop at that other package.
      need(!row.reward_idx.empty() && row.reward_type[0] == 3 && row.reward_idx[0] == card && !rewards.contains(card),
           "it must be the first package with manager {}", card);
    }
    // Added only after the check, since a bundle would otherwise find its own manager in the set
    // and be reported.
    rewards.insert(row.reward_idx.begin(), row.reward_idx.end());
  });
}

void TableValidator::checkPass() {
  needLadder<LumberPass>(&Quenfel::LumberPassData::index, 1);
  auto& tiers = table<LumberPass>().DataList();
  need(tiers.size() >= 36, "there must be 36 tiers");
  // Types -1 and 999 are let through without a lookup. The other types must name an existing
  // reward.
  auto needTierReward = [&](int type, int index, const char* column) {
    if (type != -1 && type != 999) needReward(type, index, column);
  };
  each<LumberPass>([&](auto& row) {
    needTierReward(row.nomal_reward_type, row.nomal_reward_idx, "nomal_reward_type");
    needTierReward(row.premium_reward_type, row.premium_reward_idx, "premium_reward_type");
    bool advertised = std::set{4, 6, 7, 8, 35, 36}.contains(row.index);
    need(!advertised || std::set{1, 2, 3, 999}.contains(row.premium_reward_type),
         "premium_reward_type must be 1, 2, 3 or 999");
    // The ladder from 1 makes the last index equal to the number of rows. With 36 tiers, rows 1 to
    // 35 pass at once and row 36 must have the free reward type -1.
    need(row.index < int(tiers.size()) || row.nomal_reward_type == -1, "the last free reward can never be taken");
  });
  needLadder<LumberPassMission>(&Quenfel::LumberPassMissionData::index, 1);
  needRow<LumberPassMission>(21, "index");
  each<LumberPassMission>([&](auto& row) {
    needText(row.desc, "desc");
    need(row.clear_value > 0 && row.clear_count > 0, "clear_value and clear_count must be above 0");
  });
}

void TableValidator::checkDelivery() {
  needLadder<SpecialDeliveryBox>(&Quenfel::SpecialDeliveryBoxData::idx, 1);
  needRow<SpecialDeliveryBox>(6, "idx");
  // Must be complete before the rewards are checked further down, so the boxes have to be walked
  // first.
  int dearest = 0;
  each<SpecialDeliveryBox>([&](auto& row) {
    dearest = std::max(dearest, row.box_cost);
    // Box 1 gives 0, boxes 2 and 3 give -1, and the boxes from 4 on give 1. Only these last ones
    // need a box_cost.
    int priceType = row.idx == 1 ? 0 : row.idx <= 3 ? -1 : 1;  // free, for ads, for gems
    needOneOf(row.price_type, {priceType}, "price_type");
    need(priceType < 1 || row.box_cost > 0, "box_cost must be above 0");
  });
  needLadder<SpecialDeliveryReward>(&Quenfel::SpecialDeliveryRewardData::idx, 1);
  needLadder<SpecialDeliveryRatio>(&Quenfel::SpecialDeliveryRatioData::reward_index, 1);
  // Both tables are ladders from 1, so equal sizes are enough to show that each reward has its
  // weights and no weights are left over.
  need(table<SpecialDeliveryRatio>().DataList().size() == table<SpecialDeliveryReward>().DataList().size(),
       "there must be a row for each reward");
  // One sum for each delivery level: position 0 belongs to column level_1, which is why the
  // message adds 1 to the position.
  std::array<int, 20> sums{};
  each<SpecialDeliveryRatio>([&](auto& row) {
    for (size_t i = 0; i < sums.size(); ++i) sums[i] += row.level[i];
  });
  // Three rewards with 6000, 3000 and 1000 in one column pass. A new reward therefore has to take
  // its weight from others in all 20 columns.
  for (size_t i = 0; i < sums.size(); ++i)
    need(sums[i] == 10000, "the weights of level_{} add up to {}, not 10000", i + 1, sums[i]);
  each<SpecialDeliveryReward>([&](auto& row) {
    bool isGems = row.reward_type == Config::RewardType::Currency && row.reward_idx == Config::CurrencyID::Cash;
    // Measured against the dearest of all boxes, because the rewards are not tied to a box. If the
    // dearest costs 300 gems, a reward of 250 gems is reported, even though cheaper boxes exist.
    need(!isGems || row.value >= dearest, "a box for {} gems must not hold only {}", dearest, row.value);
    needReward(row.reward_type, row.reward_idx, "reward_type");
    needText(row.desc, "desc");
  });
  needLadder<SpecialDeliveryLevel>(&Quenfel::SpecialDeliveryLevelData::level, 1);
  // The limit is the number of weight columns summed above. More levels would need more columns
  // and a larger array there.
  need(table<SpecialDeliveryLevel>().DataList().size() <= 20, "there are weights for 20 levels only");
  each<SpecialDeliveryLevel>([&](auto& row) {
    need(row.box_count > 0, "box_count must be above 0");
    needReward(row.reward_type, row.reward_idx, "reward_type");
    needSprite(row.icon_image, "icon_image");
  });
  int friends = 0;
  each<InviteFriend>([&](auto& row) {
    // Strictly rising from 0, so the first reward needs at least one invitation and no two rewards
    // share a count.
    need(row.invite_count > friends, "invite_count must rise");
    friends = row.invite_count;
    needReward(row.reward_type, row.reward_index, "reward_type");
    needText(row.localize, "localize");
  });
  for (int kind = 1; kind <= 5; ++kind) needRow<LocalPush>(kind, "index");
  each<LocalPush>([&](auto& row) {
    needText(row.title, "title");
    needText(row.desc, "desc");
  });
}

// Constants that the game reads without asking whether they are there.
static constexpr const char* neededConstants[] = {"delivery_truck_get_tree_time",
                                                  "delivery_truck_size",
                                                  "delivery_truck_speed",
                                                  "forklift_load_time",
                                                  "forklift_load_time_2",
                                                  "login_bonus_gem",
                                                  "lumberpass_exp_purchase_gem",
                                                  "lumberpass_exp_purchase_gem_add",
                                                  "lumberpass_need_exp",
                                                  "lumberpass_rankup_value",
                                                  "lumberpass_timeframe",
                                                  "no_ads_discount_display_type",
                                                  "no_ads_product_onoff",
                                                  "noads_package_type",
                                                  "offline_reward_multiple",
                                                  "onetime_event_machine_value",
                                                  "onetime_event_order_value",
                                                  "onetime_event_seasonal_machine_value",
                                                  "onetime_event_workshop_order_value",
                                                  "order_lumber_star",
                                                  "package_forklift_on_time",
                                                  "seasonal_lucky_offer_add_minigame_ticket",
                                                  "seasonal_lucky_offer_multiple",
                                                  "seasonal_lucky_offer_offline_reward_time",
                                                  "seasonal_open_stage",
                                                  "seasonal_vip_ads_reward_multiple_max",
                                                  "seasonal_vip_ads_reward_multiple_min",
                                                  "speed_sale_ads_multiple",
                                                  "starterpack_second_reward_idx",
                                                  "starterpack_third_reward_idx",
                                                  "tree_truck_on_time",
                                                  "tutorial_mask",
                                                  "tutorial_tree_truck_on_time",
                                                  "version_aos",
                                                  "village_offline_reward_multiple",
                                                  "vip_ads_factory_income_const",
                                                  "vip_ads_reward_multiple_max",
                                                  "vip_ads_reward_multiple_min",
                                                  "vip_ads_tree_const",
                                                  "workshop_forklift_on_time"};

namespace {
// The limits of one constant, both of them allowed values.
struct Range {
  const char* name;
  int least, most;
};
}  // namespace
// Stands for "no upper limit": an int value cannot exceed it, so the comparison with most then
// holds by itself.
static constexpr int any = std::numeric_limits<int>::max();
// Times here are in thousandths, so 8001 is just above the eight seconds named below and 23000
// stands for 23.
static constexpr Range rangesOfConstants[] = {
    {"workshop_order_dia_second", 1, any},    // divides
    {"order_subscribe_cooltime", 1000, any},  // without a wait the order system never ends its turn
    {"order_workspace_cooltime", 1000, any},
    {"rare_production_manager_purchase_dia", 1000, any},  // a price of 0 gives the cards away
    {"epic_sales_manager_purchase_dia", 1000, any},
    {"workshop_manager_purchase_dia", 1000, any},
    {"epic_village_estate_manager_purchase_dia", 1000, any},
    {"epic_village_manage_manager_purchase_dia", 1000, any},
    {"manager_purchase_biz_dia", 1, any},
    {"delivery_truck_speed", 8001, any},  // the tutorial stops a truck eight seconds into its route
    {"delivery_truck_get_tree_time", 1000, any},
    {"vip_ads_cool_time", 12001, any},
    {"daily_reward_reset_time", 0, 23000},
    {"lumberpass_rankup_value", 1000, any}};

void TableValidator::checkConstants() {
  about<Define>();
  for (const char* name : neededConstants) needRow<Define>(std::string(name), "index");
  for (auto [name, least, most] : rangesOfConstants) {
    auto* row = table<Define>().GetData(name);
    // A missing constant has no value to compare. needRow is called to report it, and the loop
    // goes on with the next name.
    if (!row) {
      needRow<Define>(std::string(name), "index");
      continue;
    }
    // Ties a message about the range to the row of this constant. The call of about after the
    // check turns back to the table as a whole, so that later messages are not blamed on this row.
    place_ = table<Define>().placeOf(*row);
    need(row->value >= least && row->value <= most, "{} must be {} to {}", name, least, most);
    about<Define>();
  }
  // A missing constant counts as 0, so the rules below need no null checks of their own. Where 0
  // would pass a rule, the absence goes unnoticed by it.
  auto value = [&](const std::string& name) {
    auto* row = table<Define>().GetData(name);
    return row ? row->value : 0;
  };
  // Each pattern gives two names: "tree_add_{0}_count" becomes tree_add_min_count and
  // tree_add_max_count. If both are missing, 0 < 0 is false and the pair is still reported.
  for (const char* range :
       {"tree_add_{0}_count", "vip_ads_reward_multiple_{0}", "seasonal_vip_ads_reward_multiple_{0}",
        "cash_estimated_value_{0}", "offline_reward_on_time_{0}", "village_offline_reward_on_time_{0}"})
    need(value(formatText(range, "min")) < value(formatText(range, "max")), "{} must be less with min than with max",
         range);
  for (const char* name : {"workshop_cant_count", "workshop_cant_count2"})
    need(value(name) > 0 && value(name) % 4000 == 0, "{} must be whole logs (thousandths of 4)", name);
  auto* starter = table<Quenfel::PackageData>().GetData(Config::PackageIdx::PackageStarterPack);
  int second = value("starterpack_second_reward_idx"), third = value("starterpack_third_reward_idx");
  // The two constants are positions that cut the list of rewards into parts, and a part may be
  // empty. With 5 rewards, 2 and 4 pass, while 2 and 6 would reach beyond the end. The test of
  // starter comes first and keeps a missing package from being read.
  need(starter && second >= 0 && second <= third && third <= int(starter->reward_type.size()),
       "the starter pack must have starterpack_second_reward_idx <= starterpack_third_reward_idx <= rewards");
  auto* bank = table<PiggyBank>().GetData(1);
  // The constants are in thousandths and the capacities in whole gems. The division drops the
  // rest, so 2500 counts as 2.
  need(bank && value("piggy_bank_gem_min") / 1000 <= bank->max_value_nomal &&
           value("piggy_bank_new_gem_min") / 1000 <= bank->new_max_value_nomal,
       "the first piggy bank must hold piggy_bank_gem_min");
}
