/*
 * Lists the machines whose outfits bring a bonus, with a line for income and one for speed. The
 * list is built anew whenever the popup is shown or its texts are refreshed, so it follows what
 * the player has got since. The words come from WorkerSkins, and an empty text there means no
 * bonus.
 */
#include "managers/pages/skins/PopupCostumeInfo.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "managers/WorkerSkins.hpp"

#include <fmt/core.h>

using Stat = Config::SkinStatType;

static KnownScreen<PopupCostumeInfo> known{"PopupCostumeInfo"};
static engine::Known<FacilityInfo> knownRow{"FacilityInfo"};

void FacilityInfo::fields(engine::Fields& f) {
  f.add<&FacilityInfo::machine, &FacilityInfo::buff1, &FacilityInfo::buff2>(this);
}
void PopupCostumeInfo::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupCostumeInfo::scrollRect, &PopupCostumeInfo::emptyList, &PopupCostumeInfo::facilities>(this);
}
void PopupCostumeInfo::loaded() {
  UIBase::loaded();
  rows_ = Rows<FacilityInfo>(*facilities);
}
void PopupCostumeInfo::OnShowBefore() {
  UIBase::OnShowBefore();
  Set();
}

// Hides a line without text, so a machine with only one of the two bonuses shows only that one.
static void write(engine::Text& line, const std::string& text) {
  line.object.setActive(!text.empty());
  line.setText(text);
}

// Goes through the tabs in order and takes a machine if at least one of its two texts isn't empty.
// A row therefore has at least one visible line.
void PopupCostumeInfo::Set() {
  std::vector<int> machines;
  for (int tab = 0; tab < WorkerSkins::tabCount; ++tab)
    for (int machine : WorkerSkins::machines(tab))
      if (!WorkerSkins::bonusText(machine, Stat::IncreaseIncome).empty() ||
          !WorkerSkins::bonusText(machine, Stat::OptimizeTime).empty())
        machines.push_back(machine);
  rows_.show(machines, [](FacilityInfo& row, int machine) {
    row.machine->setSprite(Config::GetDynamicImg(fmt::format("Dynamic_Icon_Machine_{}_01", machine)));
    write(*row.buff1, WorkerSkins::bonusText(machine, Stat::IncreaseIncome));
    write(*row.buff2, WorkerSkins::bonusText(machine, Stat::OptimizeTime));
  });
  // Exactly one of the two is shown: the list, or the note that there is nothing in it.
  scrollRect->setActive(!machines.empty());
  emptyList->setActive(machines.empty());
}
