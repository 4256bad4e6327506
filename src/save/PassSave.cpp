/*
 * Converts the lumber pass with its steps and missions, and the special delivery with its daily
 * box counters, to FlatBuffers tables and back. The readers take references, so the caller has to
 * test first that the table is there. Steps and missions replace those held before; the other
 * fields are overwritten one by one.
 */
#include "pass/LumberPassData.hpp"
#include "pass/SpecialDeliveryData.hpp"
#include "save/SaveMapping.hpp"

namespace save {

Offset<Data::LumberPassData> write(Builder& builder, const LumberPassData& pass) {
  auto steps = tables(builder, pass.LumberPassInfoDic, [&](auto& entry) {
    auto& step = entry.value;
    return Data::CreateLumberPassInfo(builder, step.Index, step.StateProperty, step.PremiumStateProperty);
  });
  // Each mission's value becomes a text of its own before its table is created, and both lists are
  // finished before the pass table opens, as FlatBuffers allows no nesting.
  auto missions = tables(builder, pass.LumberMissionInfoDic, [&](auto& entry) {
    auto& mission = entry.value;
    auto value = text(builder, mission.MissionValue());
    return Data::CreateLumberMissionInfo(builder, mission.Index, value, mission.clearCountProperty,
                                         mission.IsMissionClear());
  });

  Data::LumberPassDataBuilder table(builder);
  table.add_ispremium(pass.IsPremiumProperty);
  table.add_accesstime(pass.StartAccessTime.ticks);
  table.add_rank(pass.LumberPassRankPreperty);
  table.add_lumberstarctn(pass.LumberStarProperty);
  table.add_lumberstarpurchasectn(pass.LumberStarPurchaseCount);
  table.add_missionresetime(pass.MissionResetRemindTime.ticks);
  table.add_lumberpassinfos(steps);
  table.add_lumbermissioninfos(missions);
  table.add_rewardlegendmanageridx(pass.LegendManagerIdx);
  return table.Finish();
}

void read(const Data::LumberPassData& stored, LumberPassData& pass) {
  // Without this, steps from before loading would mix with the stored ones.
  pass.LumberPassInfoDic.clear();
  each(stored.lumberpassinfos(), [&](auto& step) {
    pass.LumberPassInfoDic.add(step.index(), step.index(), step.passstate(), step.premiumpassstate());
  });
  pass.LumberMissionInfoDic.clear();
  each(stored.lumbermissioninfos(), [&](auto& mission) {
    // The index is passed as key and as the mission's number. A value that cannot be parsed would
    // become 0 here; checkFeatures turns such a file away beforehand.
    pass.LumberMissionInfoDic.add(mission.index(), mission.index(), number(mission.missionvalue()),
                                  mission.clearcount(), mission.isclear());
  });
  pass.LumberStarProperty = stored.lumberstarctn();
  pass.IsPremiumProperty = stored.ispremium();
  pass.StartAccessTime = time(stored.accesstime());
  pass.LumberPassRankPreperty = stored.rank();
  pass.LumberStarPurchaseCount = stored.lumberstarpurchasectn();
  pass.MissionResetRemindTime = time(stored.missionresetime());
  pass.LegendManagerIdx = stored.rewardlegendmanageridx();
}

Offset<Data::SpecialDeliveryData> write(Builder& builder, const SpecialDeliveryData& delivery) {
  // These are plain numbers, so one call does without a separate builder. The arguments count by
  // position: two box counters in the wrong order would still compile and would come back
  // exchanged.
  return Data::CreateSpecialDeliveryData(
      builder, delivery.DeliveryLevel(), delivery.DeliveryExperience(), delivery.ResetRemindTime.ticks,
      delivery.DailyFreeBoxCtn, delivery.DailyAds_1_BoxCtn, delivery.DailyAds_2_BoxCtn, delivery.DailyGem_1_BoxCtn,
      delivery.DailyGem_2_BoxCtn, delivery.DailyGem_3_BoxCtn);
}

void read(const Data::SpecialDeliveryData& stored, SpecialDeliveryData& delivery) {
  delivery.DeliveryLevelProperty = stored.deliverylevel();
  delivery.DeliveryExperienceProperty = stored.deliveryexperience();
  delivery.ResetRemindTime = time(stored.resetime());
  delivery.DailyFreeBoxCtn = stored.dailyfreeboxcnt();
  delivery.DailyAds_1_BoxCtn = stored.dailyads_1_cnt();
  delivery.DailyAds_2_BoxCtn = stored.dailyads_2_cnt();
  delivery.DailyGem_1_BoxCtn = stored.dailygem_1_cnt();
  delivery.DailyGem_2_BoxCtn = stored.dailygem_2_cnt();
  delivery.DailyGem_3_BoxCtn = stored.dailygem_3_cnt();
}

}  // namespace save
