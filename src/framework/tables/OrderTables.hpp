// Buyer orders, missions, and the houses that the workshop builds for its customers.
#pragma once
#include "framework/Table.hpp"

namespace Quenfel {

struct OrderData {
  int index = 0;                  // 1 asks for the whole stock
  int need_wood_min_percent = 0;  // the row's band of stock, from here
  int storage_percent = 0;        // to here
  int biz_value = 0, nail_value = 0, paint_value = 0;

  void fields(engine::Fields& f);
};
class Order : public Table<OrderData, int> {};

struct OrderGemData {  // the price of skipping a wait; the last row that is long enough counts
  int start_time = 0;  // seconds
  int gem_value = 0, noads_gem_value = 0;

  void fields(engine::Fields& f);
};
class OrderGem : public Table<OrderGemData, int> {};

struct MissionData {
  int index = 0;
  int mission_type = 0;
  int mission_object_idx = 0;  // facility, wood grade, material or stage, by type; -1: any
  int value = 0;               // goal
  int mission_reward_type = 0, mission_reward_index = 0, mission_reward = 0;
  std::string back, front;  // sprites

  void fields(engine::Fields& f);
};
class Mission : public Table<MissionData, int> {};

struct MissionTypeData {
  int type = 0;
  std::string text;    // format
  int cumulative = 0;  // 1: progress survives a new stage

  void fields(engine::Fields& f);
};
class MissionType : public Table<MissionTypeData, int> {};

struct WorkshopOrderData {
  int index = 0;      // the kind of house, also in the village
  std::string image;  // sprite
  std::string name;   // text
  std::string prefab;
  int grade = 0;  // 1 to 5 stars
  int max_step = 0;
  int required_wood = 0, required_nail = 0, required_paint = 0;  // what counts is the sum of the steps
  int build_time = 0;                                            // seconds, all steps together
  int jelly_reward = 0;                                          // build coins
  int gold_reward_min = 0, gold_reward_max = 0;  // thousandths of a minute's income; the upper end is exclusive
  std::vector<int> reward_type, reward_index, reward_count, reward_percent;  // further rewards by chance
  int lock_target_index = 0;                                                 // the house that unlocks it; -1: open
  int lock_order_value = 0;                                                  // how often that one must be built
  int lock_jelly_cost = 0;                                                   // build coins
  int time_limit_percent = 0;                                                // chance of an express order
  int accept_time_limit = 0;                                                 // seconds
  int clear_limit_value = 0;                                                 // seconds for an express order
  int time_limit_value = 0;                                                  // factor of an express order's rewards

  void fields(engine::Fields& f);
};
class WorkshopOrder : public Table<WorkshopOrderData, int> {};

struct WorkshopOrderRatioData {
  int slot_index = 0;                                              // the three offers
  int grade1 = 0, grade2 = 0, grade3 = 0, grade4 = 0, grade5 = 0;  // weights

  void fields(engine::Fields& f);
};
class WorkshopOrderRatio : public Table<WorkshopOrderRatioData, int> {};

struct WorkshopStepData {
  int workshop_index = 0;
  int step = 0;
  int required_wood = 0, required_nail = 0, required_paint = 0;
  int build_time = 0;        // seconds
  int complete_percent = 0;  // of the house, once the step is done

  void fields(engine::Fields& f);
};
class WorkshopStep : public Table<WorkshopStepData, std::pair<int, int>> {};

}  // namespace Quenfel

using Quenfel::Mission;
using Quenfel::MissionType;
using Quenfel::Order;
using Quenfel::OrderGem;
using Quenfel::WorkshopOrder;
using Quenfel::WorkshopOrderRatio;
using Quenfel::WorkshopStep;
