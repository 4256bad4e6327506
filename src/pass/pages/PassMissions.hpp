// The missions of the season pass as a list.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/widgets/Rows.hpp"

namespace Quenfel {
struct LumberPassMissionData;
}

// One mission with its reward, its progress and how often it has been cleared.
class ItemLumberMission : public engine::Component {
public:
  engine::Ref<engine::Text> txt_rewardValue, txt_missionContents, txt_progessValue, txt_clearStatus;
  engine::Ref<engine::Slider> progressSlider;
  engine::Ref<engine::Object> img_Clear;

  // The subscriptions keep a reference to missionData, so pass a table row that outlives them, not
  // a temporary.
  void Set(const Quenfel::LumberPassMissionData& missionData);
  void fields(engine::Fields& f) override;
  void disabled() override { disposables.clear(); }

private:
  void refresh(const Quenfel::LumberPassMissionData& row);
  // Cleared by Set and when the row is disabled; only another Set makes it follow a mission again.
  engine::Subscriptions disposables;
};

class LumberMissionComponent : public engine::Component {
public:
  engine::Ref<engine::Text> txt_MissionResetRemindTime;
  engine::Ref<ItemLumberMission> originLumberMissionItem;  // the first row

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  // Shows the table's missions, calling Set on each row.
  void Init();
  Rows<ItemLumberMission> missionItems;
  engine::Subscriptions disposables;
};
