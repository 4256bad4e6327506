// The page of the outfits: which button leads to an outfit, and which machine is shown first.
#include "engine/ui/Button.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/GameTexts.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/StageData.hpp"
#include "managers/pages/skins/PageWorkerCostume.hpp"
#include "managers/WorkerSkinData.hpp"
#include "managers/WorkerSkins.hpp"
#include "ui/GameScreen.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "ui/widgets/TabSet.hpp"

namespace {

// Opens the outfit page for a given machine and checks the button, the tab and the rows that it
// shows. The fixture hands the start machine over in the callback of OpenUI and keeps a reference
// to the page, which the tests go on using after it was hidden. Stage and table data are changed
// in place, so they have to be set before the page reads them.
constexpr int strawHat = 101;

struct Outfits : GameScreen {
  engine::Ref<PageWorkerCostume> page;

  void open(int machine) {
    ui.OpenUI<PageWorkerCostume>({&ui, [this, machine](PageWorkerCostume& opened) {
                                    opened.SetStartTab(machine);
                                    page = &opened;
                                  }});
    run(0.5f);
  }
  void close() {
    page->Hide();
    run(0.5f);
  }
  std::string firstRow() const { return page->itemCostumes->textMachineName->text(); }
};

// The shipped table has no outfit that is free, bought in the store or the gift of an event.
TEST_F(Outfits, EachWayToGetOneHasItsKey) {
  // A reference to the row in the loaded table, not a copy. The copy below it holds the values
  // that are put back at the end for whoever reads the table next.
  auto& row = const_cast<Quenfel::VillageClothData&>(*Tables::GetTable<VillageCloth>().GetData(strawHat));
  const auto shipped = row;
  open(101);
  // Joins the names of the active keys. An exact match therefore proves that the expected one is
  // on and the others are off: two at once would read "adsBtngetBtn", and none gives the empty
  // string.
  auto shownKeys = [this] {
    std::string shown;
    for (auto* key : {&page->adsBtn->object, &page->getBtn->object, &page->inappBtn->object, &page->wearBtn->object,
                      page->wornSign.get(), page->eventSign.get()})
      if (key->activeSelf()) shown += key->name;
    return shown;
  };
  for (auto [way, key] : {std::pair{WorkerSkins::Ad, "adsBtn"}, std::pair{WorkerSkins::Free, "getBtn"},
                          std::pair{WorkerSkins::Cash, "getBtn"}, std::pair{WorkerSkins::Purchase, "inappBtn"},
                          std::pair{WorkerSkins::AlreadyGet, ""}, std::pair{WorkerSkins::OneTimeEvent, "eventSign"}}) {
    row.price_type = way;
    // The page does not watch the table, so the choice is announced again after the row has
    // changed.
    page->itemCostumes->OnChangeIdx.run(101, strawHat);
    EXPECT_EQ(shownKeys(), key) << "way " << way;
  }
  row = shipped;
}

TEST_F(Outfits, TheMachineThatLedHereIsShownFirstAndOnlyOnce) {
  // Must come before open, as the page lists machines by what the stage has.
  currentStage().StageIdx = 5;
  open(302);
  // Machine 302 leads to the cutting tab, yet the list still begins with 301.
  EXPECT_EQ(page->toggles->selected(), WorkerSkins::Cutting);
  EXPECT_EQ(firstRow(), localized("str_machine_301"));
  WorkerSkins::take(107);  // of cutter 2
  page->itemCostumes->OnChangeIdx.run(302, 107);
  page->wearBtn->click();
  EXPECT_EQ(WorkerSkins::worn(302), 107);  // nobody had written down what its cats wear

  page->toggles->tabs[WorkerSkins::Sawmill]->click();
  EXPECT_EQ(firstRow(), localized("str_machine_201"));
  close();
  // Opened for 302 again, the page names outfit 107, which that machine was given above.
  open(302);
  EXPECT_EQ(page->textSkinName->text(), localized("str_cloth_107"));
  close();
  // The start is set on the hidden page, and it is then opened without a callback, so the wish has
  // to wait for the opening.
  page->SetStartTab(101);
  ui.OpenUI<PageWorkerCostume>();
  run(0.5f);
  EXPECT_EQ(firstRow(), localized("str_machine_101"));
  // If the start machine were applied more than once, a click on another tab would be thrown back
  // to that of 101.
  for (int tab : {WorkerSkins::Sawmill, WorkerSkins::Debarker, WorkerSkins::Cutting}) {
    page->toggles->tabs[size_t(tab)]->click();
    EXPECT_EQ(page->toggles->selected(), tab);
  }
}

TEST_F(Outfits, OnlyOneIsChosenWhenMoreMachinesCome) {
  currentStage().StageIdx = 5;
  open(101);
  page->toggles->tabs[WorkerSkins::Cutting]->click();
  // Collected after the change of tab, so that buttons added for the longer list are counted too.
  auto buttons = page->scrollRect->object.below<ItemCostumeBtn>();
  EXPECT_EQ(
      std::ranges::count_if(buttons, [](auto* one) { return one->object.template get<engine::Toggle>()->isOn(); }), 1);
}

}  // namespace
