/*
 * Lets the player choose the statue for one area's pedestal. Init stores the area and follows its
 * pedestal; refresh then gives that area and one statue to each button. A press writes the
 * statue's index into the pedestal's record, and that change comes back through the subscription
 * to redraw the whole list, so the buttons needn't know of each other.
 */
#include "village/pages/PopupBottomSlotVillageStatue.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "ui/popups/Toasts.hpp"
#include "village/VillageData.hpp"

static KnownScreen<PopupBottomSlotVillageStatue> known{"PopupBottomSlotVillageStatue",
                                                       [](PopupBottomSlotVillageStatue& panel) { panel.Init(2); }};
static engine::Known<ItemVillageStatueBtn> item{"ItemVillageStatueBtn"};

void PopupBottomSlotVillageStatue::fields(engine::Fields& f) {
  HUDAniBase::fields(f);
  f.add<&PopupBottomSlotVillageStatue::cardList>(this);
}
void PopupBottomSlotVillageStatue::loaded() {
  HUDAniBase::loaded();
  statues_ = Rows<ItemVillageStatueBtn>(*cardList);
}

void PopupBottomSlotVillageStatue::Init(int areaIdx) {
  areaIndex = areaIdx;
  // Init can run again for another area, whose pedestal must replace the former one.
  disposables_.clear();
  // An area without a pedestal in the record still gets its list, with no statue selected.
  if (auto* pedestal = villageRecord().VillageStatueDict.find(areaIdx))
    pedestal->statueindex.onChange(disposables_, [this](int) { refresh(); });
  refresh();
}
void PopupBottomSlotVillageStatue::refresh() {
  // The rows come from the table, not from what the player owns, so missing statues are listed as
  // well.
  statues_.show(Tables::GetTable<VillageStatue>().DataList(),
                [this](ItemVillageStatueBtn& button, auto& row) { button.Set(areaIndex, row.index); });
}

void PopupBottomSlotVillageStatue::OnHideBefore() {
  HUDAniBase::OnHideBefore();
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->FocusOutBackup();
}
void PopupBottomSlotVillageStatue::OnHideAfter() {
  HUDAniBase::OnHideAfter();
  // Otherwise a change of the pedestal would go on redrawing a hidden list.
  disposables_.clear();
}

// --- one statue ---

void ItemVillageStatueBtn::fields(engine::Fields& f) {
  using Item = ItemVillageStatueBtn;
  f.add<&Item::skinImg, &Item::NoHas, &Item::reddot, &Item::Selected>(this);
}
void ItemVillageStatueBtn::loaded() {
  object.get<engine::Button>()->onClick.add({this, &ItemVillageStatueBtn::OnClickBtn});
}

void ItemVillageStatueBtn::Set(int areaIndex, int statueIndex) {
  areaIndex_ = areaIndex;
  statueIndex_ = statueIndex;
  auto* owned = villageRecord().GetStatue(statueIndex);
  auto* pedestal = villageRecord().VillageStatueDict.find(areaIndex);
  skinImg->setSprite(Tables::GetTable<VillageStatue>().GetData(statueIndex)->button);
  skinImg->grey = !owned;
  NoHas->setActive(!owned);
  // The dot marks an owned statue that hasn't been put up from here yet. Owned and not installed
  // shows it; not owned never does.
  reddot->setActive(owned && !owned->isInstalled);
  // Compares with this area's pedestal only, so a statue can be installed and yet not selected
  // here.
  Selected->setActive(pedestal && pedestal->statueindex == statueIndex);
}

void ItemVillageStatueBtn::OnClickBtn() {
  auto* owned = villageRecord().GetStatue(statueIndex_);
  if (!owned) return toast("str_village_statue_shop");
  // Choosing another statue later doesn't take this back, so the dot stays away.
  owned->isInstalled = true;
  // Hidden directly, as the redraw depends on a pedestal, which the area may not have.
  reddot->setActive(false);
  // This assignment is what moves the selection mark, by way of the panel's subscription.
  if (auto* pedestal = villageRecord().VillageStatueDict.find(areaIndex_)) pedestal->statueindex = statueIndex_;
}
