/*
 * Ties the rows of the event tables to engine::Fields: each row type passes pointers to its
 * members along with itself, and the table code can then reach them without knowing the type. A
 * member that is left out of its list isn't handed over and keeps the default from the header.
 * Apart from that, only the developers' own event is made here, from a string instead of a table
 * row.
 */
#include "framework/tables/EventTables.hpp"

#include "engine/Fields.hpp"

namespace Quenfel {

void SeasonalInfoData::fields(engine::Fields& f) {
  using R = SeasonalInfoData;
  f.add<&R::idx, &R::theme, &R::start_date, &R::end_date>(this);
}

// Takes the text apart at the underscores: "X_12/25/2026 09:00:00_12/31/2026 09:00:00" gives the
// two dates, and the first part is ignored. The dates aren't checked here.
void SeasonalInfo::ResetCheatData(const std::string& dates, int theme) {
  auto parts = engine::split(dates, '_');
  // Cleared before the parts are counted, so text of another form removes the earlier event
  // instead of leaving it in force.
  CheatData.reset();
  // The values go by position and must keep the order in which SeasonalInfoData declares its
  // members. The dates are copied, so the event doesn't depend on the text passed in.
  if (parts.size() == 3) CheatData = {1, theme, std::string(parts[1]), std::string(parts[2])};
}

void SeasonalThemeDataData::fields(engine::Fields& f) {
  using R = SeasonalThemeDataData;
  f.add<&R::theme, &R::seasonal_mark, &R::name, &R::hud_image_disable, &R::hud_image_enable, &R::bgm, &R::minigame>(
      this);
}

void SeasonalManagerInfoData::fields(engine::Fields& f) {
  using R = SeasonalManagerInfoData;
  f.add<&R::theme_idx, &R::index, &R::ui_avater, &R::ui_character, &R::ingame_character>(this);
}

void SeasonalRewardData::fields(engine::Fields& f) {
  using R = SeasonalRewardData;
  f.add<&R::theme_index, &R::index, &R::seasonal_goal, &R::seasonal_reward_type, &R::seasonal_reward_idx,
        &R::seasonal_reward_value, &R::seasonal_reward_star_value>(this);
}

void SeasonalMissionData::fields(engine::Fields& f) {
  using R = SeasonalMissionData;
  f.add<&R::theme_index, &R::index, &R::mission_type, &R::mission_object_idx, &R::value, &R::mission_reward_type,
        &R::mission_reward_index, &R::mission_reward, &R::back, &R::front>(this);
}

void SeasonalRankData::fields(engine::Fields& f) {
  using R = SeasonalRankData;
  f.add<&R::theme_index, &R::index, &R::rank_min, &R::rank_max, &R::need_seasonal_gold>(this);
}

void SeasonalRankRewardData::fields(engine::Fields& f) {
  using R = SeasonalRankRewardData;
  // The three reward members are lists, unlike the single values of SeasonalRewardData.
  f.add<&R::theme_index, &R::index, &R::rank_min, &R::rank_max, &R::seasonal_rank_reward_type,
        &R::seasonal_rank_reward_idx, &R::seasonal_rank_reward_value>(this);
}

void SeasonalRankBotData::fields(engine::Fields& f) {
  using R = SeasonalRankBotData;
  f.add<&R::group, &R::group_ratio, &R::gold_multiple_min, &R::gold_multiple_max, &R::multiple_time, &R::multiple_per,
        &R::user_offline_multiple, &R::user_offline_multiple_per, &R::time_per_min, &R::time_per_max>(this);
}

void SeasonalRankBotNameData::fields(engine::Fields& f) {
  using R = SeasonalRankBotNameData;
  // checkRivals names the same eight languages by hand, so a new one has to be added there as
  // well.
  f.add<&R::idx, &R::ko, &R::en, &R::ja, &R::es, &R::ptbr, &R::tw, &R::de, &R::ru>(this);
}

void SeasonalMinigameData::fields(engine::Fields& f) {
  using R = SeasonalMinigameData;
  f.add<&R::index, &R::mini_reward_type, &R::mini_reward_idx, &R::mini_reward_value, &R::mini_reward_appear,
        &R::mini_reward_icon>(this);
}

void SeasonalMinigame2Data::fields(engine::Fields& f) {
  using R = SeasonalMinigame2Data;
  // Unlike SeasonalMinigameData, these rows carry no mini_reward_appear.
  f.add<&R::index, &R::mini_reward_type, &R::mini_reward_idx, &R::mini_reward_value, &R::mini_reward_icon>(this);
}

void OneTimeEventData::fields(engine::Fields& f) {
  using R = OneTimeEventData;
  f.add<&R::idx, &R::name, &R::start_date, &R::end_date, &R::need_currency_idx, &R::need_currency_value, &R::card_idx,
        &R::theme_index, &R::background_prefab>(this);
}

void OneTimeEventRewardData::fields(engine::Fields& f) {
  using R = OneTimeEventRewardData;
  // The last three are separate lists in which the same position means the same reward. Nothing
  // here ties their lengths together; checkOneTimeEvent does that.
  f.add<&R::event_idx, &R::level, &R::mission_count, &R::step, &R::name, &R::product_id_idx, &R::product_id,
        &R::element_type, &R::element_idx, &R::element_count>(this);
}

void SampleTableData::fields(engine::Fields& f) {
  using R = SampleTableData;
  f.add<&R::idx, &R::name>(this);
}

}  // namespace Quenfel
