// Seasonal events with their themes, goals, rivals and mini-game, and the dated one-time event.
#pragma once
#include "framework/BigInteger.hpp"
#include "framework/Table.hpp"

#include <array>
#include <optional>

namespace Quenfel {

struct SeasonalInfoData {  // the calendar, in order
  int idx = 0;
  int theme = 0;                     // none below 1
  std::string start_date, end_date;  // "12/25/2026 09:00:00"

  void fields(engine::Fields& f);
};
class SeasonalInfo : public Table<SeasonalInfoData, int> {
public:
  // The developers' own event, as their panel notes it: "KIND_START_END" and a theme.
  std::optional<SeasonalInfoData> CheatData;
  void ResetCheatData(const std::string& dates, int theme);  // none when there are no dates
};

struct SeasonalThemeDataData {
  int theme = 0;
  std::string seasonal_mark;                        // sprite
  std::string name;                                 // text
  std::string hud_image_disable, hud_image_enable;  // Spare
  std::string bgm;                                  // sound
  int minigame = 0;                                 // Spare

  void fields(engine::Fields& f);
};
class SeasonalThemeData : public Table<SeasonalThemeDataData, int> {};

struct SeasonalManagerInfoData {  // how a manager looks in a theme
  int theme_idx = 0;
  int index = 0;             // manager card
  std::string ui_avater;     // sprite
  std::string ui_character;  // address
  std::string ingame_character;

  void fields(engine::Fields& f);
};
class SeasonalManagerInfo : public Table<SeasonalManagerInfoData, std::pair<int, int>> {};

struct SeasonalRewardData {  // milestones
  int theme_index = 0;
  int index = 0;
  BigInteger seasonal_goal;  // event money
  int seasonal_reward_type = 0, seasonal_reward_idx = 0, seasonal_reward_value = 0;
  int seasonal_reward_star_value = 0;  // stars of the season pass

  void fields(engine::Fields& f);
};
class SeasonalReward : public Table<SeasonalRewardData, std::pair<int, int>> {};

struct SeasonalMissionData {
  int theme_index = 0;
  int index = 0;
  int mission_type = 0;
  int mission_object_idx = 0;  // -1: any
  BigInteger value;            // goal
  int mission_reward_type = 0, mission_reward_index = 0;
  BigInteger mission_reward;
  std::string back, front;

  void fields(engine::Fields& f);
};
class SeasonalMission : public Table<SeasonalMissionData, std::pair<int, int>> {};

struct SeasonalRankData {
  int theme_index = 0;
  int index = 0;
  int rank_min = 0, rank_max = 0;
  BigInteger need_seasonal_gold;  // event money that opens the bracket

  void fields(engine::Fields& f);
};
class SeasonalRank : public Table<SeasonalRankData, std::pair<int, int>> {};

struct SeasonalRankRewardData {
  int theme_index = 0;
  int index = 0;
  int rank_min = 0, rank_max = 0;  // rank_max -1: only rank_min
  std::vector<int> seasonal_rank_reward_type, seasonal_rank_reward_idx, seasonal_rank_reward_value;

  void fields(engine::Fields& f);
};
class SeasonalRankReward : public Table<SeasonalRankRewardData, std::pair<int, int>> {};

struct SeasonalRankBotData {  // simulated rivals
  int group = 0;
  int group_ratio = 0;                               // how many
  int gold_multiple_min = 0, gold_multiple_max = 0;  // percent
  int multiple_time = 0;                             // minutes between two raises
  int multiple_per = 0;                              // percent
  int user_offline_multiple = 0;
  int user_offline_multiple_per = 0;       // percent
  int time_per_min = 0, time_per_max = 0;  // percent of the event for which a rival plays

  void fields(engine::Fields& f);
};
class SeasonalRankBot : public Table<SeasonalRankBotData, int> {};

struct SeasonalRankBotNameData {
  int idx = 0;
  std::string ko, en, ja, es, ptbr, tw, de, ru;

  void fields(engine::Fields& f);
};
class SeasonalRankBotName : public Table<SeasonalRankBotNameData, int> {};

struct SeasonalMinigameData {
  int index = 0;  // below 100 the normal draw, to 999 the lucky one, above 1000 the tutorial's cards
  int mini_reward_type = 0, mini_reward_idx = 0;
  int mini_reward_value = 0;     // for money: minutes of the sawmill's income
  int mini_reward_appear = 0;    // weight
  std::string mini_reward_icon;  // sprite; empty: the reward's own

  void fields(engine::Fields& f);
};
class SeasonalMinigame : public Table<SeasonalMinigameData, int> {};

struct SeasonalMinigame2Data {
  int index = 0;
  int mini_reward_type = 0, mini_reward_idx = 0, mini_reward_value = 0;
  std::string mini_reward_icon;

  void fields(engine::Fields& f);
};
class SeasonalMinigame2 : public Table<SeasonalMinigame2Data, int> {};

struct OneTimeEventData {
  int idx = 0;
  std::string name;  // format: {0} is the manager's name
  std::string start_date, end_date;
  int need_currency_idx = 0;    // the event's coin
  int need_currency_value = 0;  // Spare
  int card_idx = 0;             // the manager on offer
  int theme_index = 0;
  std::string background_prefab;  // address

  void fields(engine::Fields& f);
};
class OneTimeEvent : public Table<OneTimeEventData, int> {};

struct OneTimeEventRewardData {
  int event_idx = 0;
  int level = 0;
  int mission_count = 0;  // points
  int step = 0;
  std::string name;                                           // text
  int product_id_idx = 0;                                     // shop product of a paid reward
  std::string product_id;                                     // empty: free
  std::vector<int> element_type, element_idx, element_count;  // (3, 999) is the event's manager

  void fields(engine::Fields& f);
};
class OneTimeEventReward : public Table<OneTimeEventRewardData, std::pair<int, int>> {};

struct SampleTableData {  // an example of the format
  int idx = 0;
  std::string name;

  void fields(engine::Fields& f);
};
class SampleTable : public Table<SampleTableData, std::pair<int, int>> {};

}  // namespace Quenfel

using Quenfel::OneTimeEvent;
using Quenfel::OneTimeEventReward;
using Quenfel::SampleTable;
using Quenfel::SeasonalInfo;
using Quenfel::SeasonalManagerInfo;
using Quenfel::SeasonalMinigame;
using Quenfel::SeasonalMinigame2;
using Quenfel::SeasonalMission;
using Quenfel::SeasonalRank;
using Quenfel::SeasonalRankBot;
using Quenfel::SeasonalRankBotName;
using Quenfel::SeasonalRankReward;
using Quenfel::SeasonalReward;
using Quenfel::SeasonalThemeData;
