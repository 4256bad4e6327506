#include "ui/stage/StageTexts.hpp"

#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"

std::string green(const std::string& text) { return "<color=#3B9F71>" + text + "</color>"; }

std::string gainText(const BigInteger& now, const BigInteger& next) {
  if (now <= 0 || next <= now) return "";
  int thousandths = ((next - now) * 1000 / now).toInt();
  return green(thousandths < 100 ? formatText("+{0}%", float(thousandths) / 10)
                                 : formatText("+{0}%", thousandths / 10));
}

std::string obstacleOf(const Quenfel::MachineInfoData& machine) {
  auto& stage = GameRoot::UserData().CurMode->StageData;
  if (stage.FacilityDataDic.contains(machine.index)) return "";
  if (stage.StageIdx < machine.require_stage) return localized("str_need_new_sawmill");
  auto* before = stage.FacilityDataDic.find(machine.require_machine_index);
  if (before && before->Level >= machine.require_machine_upgrade_level) return "";
  auto* row = Tables::GetTable<Quenfel::MachineInfo>().GetData(machine.require_machine_index);
  if (!row) return "";
  std::string name = localized(row->machine_name);
  return before ? localized("str_mission_type_1", name, machine.require_machine_upgrade_level)
                : localized("str_mission_type_2", name);
}
