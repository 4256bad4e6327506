/*
 * Shows which workshop house has to be finished, as a picture and a caution with its name. SetText
 * stores the row's index and redraws at once. While the guide is enabled it is also registered for
 * language refreshes, which redraw it from the stored index.
 */
#include "village/pages/InGameOpenVillageHouseGuide.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "game/GameRoot.hpp"

static engine::Known<InGameOpenVillageHouseGuide> known{"InGameOpenVillageHouseGuide"};

void InGameOpenVillageHouseGuide::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameOpenVillageHouseGuide::guideText, &InGameOpenVillageHouseGuide::House>(this);
}
void InGameOpenVillageHouseGuide::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  RefreshText();
}
void InGameOpenVillageHouseGuide::disabled() { UISystem::RemoveLocalizeRefresh(*this); }

void InGameOpenVillageHouseGuide::SetText(int hIdx) {
  houseIndex = hIdx;
  RefreshText();
}
void InGameOpenVillageHouseGuide::RefreshText() {
  auto* house = Tables::GetTable<WorkshopOrder>().GetData(houseIndex);
  // enabled() can get here before SetText, with the index still -1. Without a row, picture and
  // text stay as they were.
  if (!house) return;
  House->setSprite(Config::GetUIHouseImg(house->image));
  guideText->setText(localized("str_village_build_house_caution", localized(house->name)));
}
