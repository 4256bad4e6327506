/*
 * Hangs floating signs over the map: the village's name, a label on each area that is still closed
 * at the start, and a guide and a gauge for each house whose index is not 0. The UI system hands
 * every loaded sign to a callback that attaches it to its place or its data. Afterwards OnNamed
 * keeps the name current, and the plot's state decides about guides and gauges.
 */
#include "village/pages/VillageLabels.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "tutorial/TutorialRegister.hpp"
#include "ui/stage/InGameBuildingSign.hpp"
#include "village/InGameVillageArea.hpp"
#include "village/InGameVillageHouse.hpp"
#include "village/pages/InGameOpenVillageArea.hpp"
#include "village/pages/InGameOpenVillageHouseGuide.hpp"
#include "village/pages/InGameVillageCoolTimeUI.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

#include <utility>

static engine::Known<VillageLabels> known{"VillageLabels"};

void VillageLabels::fields(engine::Fields& f) { f.add<&VillageLabels::VillageNameTr>(this); }

void VillageLabels::started() {
  addNameSign();
  addAreaLabels();
  for (auto* house : object.below<InGameVillageHouse>())
    if (house->houseIndex != 0) addHouseLabels(*house);
}

void VillageLabels::addNameSign() {
  auto hang = [this](InGameBuildingSign& sign) {
    sign.Init(*VillageNameTr);
    // Runs when the sign is loaded and again after each naming. An empty name hides the sign, and
    // the first real one brings it back.
    auto write = [&sign] {
      std::string name = villageRecord().villageName.value_or("");
      sign.Show(name);
      sign.object.setActive(!name.empty());
    };
    write();
    VillageSystem::OnNamed.add({&sign, write});
  };
  GameRoot::UISystem().LoadFloatingUI<InGameBuildingSign>({this, hang});
}

void VillageLabels::addAreaLabels() {
  for (auto* area : object.below<InGameVillageArea>())
    if (!VillageSystem::IsOpenArea(area->areaIndex))
      GameRoot::UISystem().LoadFloatingUI<InGameOpenVillageArea>(
          {area, [area](InGameOpenVillageArea& label) { label.Set(*area); }});
}

// Each comes when it is needed for the first time.
void VillageLabels::addHouseLabels(InGameVillageHouse& house) {
  using Plot = InGameVillageHouse::Plot;
  auto hangGuide = [this, &house](InGameOpenVillageHouseGuide& guide) {
    guide.Init(*house.guideUITrans);
    guide.SetText(house.houseIndex);
    // This subscription belongs to the labels and not to the guide, so it can outlast the guide;
    // hence the reference that is tested before use.
    house.plot.subscribe(disposables_, [shown = engine::Ref(&guide)](int plot) {
      if (shown) shown->object.setActive(plot == Plot::NeedsHouse);
    });
  };
  auto hangGauge = [&house](InGameVillageCoolTimeUI& gauge) {
    static constexpr int firstHouse = 1;
    gauge.Set(house);
    gauge.object.setActive(true);
    if (house.houseIndex == firstHouse)
      gauge.getBtn->object.add<TutorialRegister>().AddData(TutorialIdent::VillageHouseCoin);
  };
  // The two flags live in the lambda from call to call, which is why it is mutable. std::exchange
  // returns the old value and stores true: the first NeedsHouse gets false and loads the guide,
  // the second gets true and loads nothing. As the flag is set before loading ends, a quick change
  // back and forth still asks for one sign.
  house.plot.subscribe(disposables_, [=, &house, hasGuide = false, hasGauge = false](int plot) mutable {
    auto& ui = GameRoot::UISystem();
    if (plot == Plot::NeedsHouse && !std::exchange(hasGuide, true))
      ui.LoadFloatingUI<InGameOpenVillageHouseGuide>({&house, hangGuide});
    if (plot == Plot::Built && !std::exchange(hasGauge, true))
      ui.LoadFloatingUI<InGameVillageCoolTimeUI>({&house, hangGauge});
  });
}
