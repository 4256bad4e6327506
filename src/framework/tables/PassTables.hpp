// The season pass, special delivery, invites of friends and local notifications.
#pragma once
#include "framework/Table.hpp"

#include <array>

namespace Quenfel {

struct LumberPassData {
  int index = 0;              // tier
  int nomal_reward_type = 0;  // Config::RewardType; 999 the pass's legendary manager, -1 nothing
  int nomal_reward_idx = 0, nomal_reward_value = 0;
  int nomal_is_special = 0;                                  // 1: highlighted
  std::string nomal_desc_title, nomal_desc_0, nomal_desc_1;  // Spare
  int premium_reward_type = 0, premium_reward_idx = 0, premium_reward_value = 0;
  int premium_is_special = 0;
  std::string premium_desc_title, premium_desc_0, premium_desc_1;  // Spare

  void fields(engine::Fields& f);
};
class LumberPass : public Table<LumberPassData, int> {};

struct LumberPassMissionData {
  int index = 0;
  int clear_value = 0;  // progress for one clear
  int clear_count = 0;  // clears a day
  int mission_type = 0;
  std::string desc;      // text
  int reward_type = 0;   // 0: the text as it is, else {0} is clear_value
  int reward_value = 0;  // stars

  void fields(engine::Fields& f);
};
class LumberPassMission : public Table<LumberPassMissionData, int> {};

struct SpecialDeliveryBoxData {
  int idx = 0;
  int price_type = 0;  // -1 ad, 0 free, 1 gems
  int box_cost = 0;
  int box_count = 0;

  void fields(engine::Fields& f);
};
class SpecialDeliveryBox : public Table<SpecialDeliveryBoxData, int> {};

struct SpecialDeliveryLevelData {
  int level = 0;
  int box_count = 0;  // boxes to open for the next level
  int reward_type = 0, reward_idx = 0, value = 0;
  std::string icon_image;  // sprite

  void fields(engine::Fields& f);
};
class SpecialDeliveryLevel : public Table<SpecialDeliveryLevelData, int> {};

struct SpecialDeliveryRatioData {
  int reward_index = 0;         // a row of SpecialDeliveryReward
  std::array<int, 20> level{};  // weights in ten-thousandths, the columns level_1 to level_20

  void fields(engine::Fields& f);
};
class SpecialDeliveryRatio : public Table<SpecialDeliveryRatioData, int> {};

struct SpecialDeliveryRewardData {
  int idx = 0;
  int reward_type = 0, reward_idx = 0, value = 0;
  std::string icon_image;
  std::string desc;  // text; {0} is the value, of a time travel its minutes

  void fields(engine::Fields& f);
};
class SpecialDeliveryReward : public Table<SpecialDeliveryRewardData, int> {};

struct InviteFriendData {
  int idx = 0;
  int invite_count = 0;  // friends
  int reward_type = 0, reward_index = 0, value = 0;
  std::string localize;  // text
  std::string image;

  void fields(engine::Fields& f);
};
class InviteFriend : public Table<InviteFriendData, int> {};

struct LocalPushData {
  int index = 0;            // Config::LocalPushType
  std::string title, desc;  // texts

  void fields(engine::Fields& f);
};
class LocalPush : public Table<LocalPushData, int> {};

}  // namespace Quenfel

using Quenfel::InviteFriend;
using Quenfel::LocalPush;
using Quenfel::LumberPass;
using Quenfel::LumberPassMission;
using Quenfel::SpecialDeliveryBox;
using Quenfel::SpecialDeliveryLevel;
using Quenfel::SpecialDeliveryRatio;
using Quenfel::SpecialDeliveryReward;
