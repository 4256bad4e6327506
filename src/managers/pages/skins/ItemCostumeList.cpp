/*
 * Fills a row with the outfits of one machine and passes taps on them up to the page. A button
 * reports its own skin through OnChosen; the row adds its machine and runs OnChangeIdx. Set may be
 * called again at any time to renew veils and ticks, and Select switches a button on from outside.
 */
#include "managers/pages/skins/ItemCostumeList.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkins.hpp"

static engine::Known<ItemCostumeBtn> knownBtn{"ItemCostumeBtn"};
static engine::Known<ItemCostumeList> known{"ItemCostumeList"};

void ItemCostumeBtn::fields(engine::Fields& f) {
  f.add<&ItemCostumeBtn::skinImg, &ItemCostumeBtn::NoHas, &ItemCostumeBtn::equip>(this);
}
void ItemCostumeBtn::loaded() {
  auto& toggle = *object.get<engine::Toggle>();
  toggle.setOn(false);  // it may be a copy of the chosen one
  // A toggle also reports when it goes off; only the one that goes on is a choice.
  toggle.onChange.add({this, [this](bool on) {
                         if (on) OnChosen.run(skin_);
                       }});
}
void ItemCostumeBtn::Set(int skinIdx) {
  // Kept before the lookup, so skin() answers with this index even if the table has no row for it.
  // The pictures then stay as they were.
  skin_ = skinIdx;
  auto* row = Tables::GetTable<VillageCloth>().GetData(skinIdx);
  if (!row) return;
  skinImg->setSprite(Config::GetUIAvatarImage(row->image));
  NoHas->setActive(!GameRoot::UserData().IsHasSkinIdx(skinIdx));
  // Worn is asked per machine, so one outfit in each machine's row can have the tick.
  equip->setActive(WorkerSkins::worn(row->machine_index) == skinIdx);
}

void ItemCostumeList::fields(engine::Fields& f) {
  f.add<&ItemCostumeList::textMachineName, &ItemCostumeList::instSkinToggle, &ItemCostumeList::infoBtn>(this);
}
void ItemCostumeList::loaded() {
  skins_ = Rows<ItemCostumeBtn>(*instSkinToggle);
  infoBtn->onClick.add({this, [this] { OnClickInfo.run(*this); }});
}

void ItemCostumeList::Set(int machineIdx) {
  machineIdx_ = machineIdx;
  auto* machine = Tables::GetTable<MachineInfo>().GetData(machineIdx);
  textMachineName->setText(machine ? localized(machine->machine_name) : "");
  skins_.show(WorkerSkins::ofMachine(machineIdx), [this](ItemCostumeBtn& button, auto* skin) {
    button.Set(skin->index);
    // The hook goes through the row's machineIdx_, read at the moment of the choice.
    button.OnChosen.set({this, [this](int idx) { OnChangeIdx.run(machineIdx_, idx); }});
  });
}

void ItemCostumeList::Select(int skinIdx) {
  // Switching the toggle on can run OnChosen just as a tap does, so whoever handles OnChangeIdx
  // and calls Select must expect to be entered again.
  for (size_t i = 0; i < skins_.size(); ++i)
    if (skins_[i].skin() == skinIdx) skins_[i].object.get<engine::Toggle>()->setOn(true);
}
