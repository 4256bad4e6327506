/*
 * Runs the page where the player looks at outfits for the machines' cats, gets them and puts them
 * on. Opening selects a tab, the tab fills the rows with its open machines, and one outfit is
 * chosen for the display above. Every choice, by tap or by tab, passes through ChangeCharSkin,
 * which keeps it in skinIdx. Purchases and wearing end in UpdateList, which renews the rows and
 * then the display, so a change to what is owned or worn needs only that one call.
 */
#include "managers/pages/skins/PageWorkerCostume.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "badges/TimerSystem.hpp"
#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Layout.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/pages/skins/InGameProp.hpp"
#include "managers/pages/skins/PopupCostumeInfo.hpp"
#include "managers/WorkerSkins.hpp"
#include "shop/pages/Purchase.hpp"
#include "shop/ShopSystem.hpp"
#include "ui/popups/InfoComponent.hpp"
#include "ui/widgets/AdsButton.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "ui/widgets/TabSet.hpp"

#include <algorithm>
#include <utility>

#include <fmt/core.h>

using Badges = GameNotificationSystem;

static KnownScreen<PageWorkerCostume> known{"PageWorkerCostume"};

// Null if the table has no such skin, as when a machine has no outfit to choose.
static const Quenfel::VillageClothData* rowOf(int skin) { return Tables::GetTable<VillageCloth>().GetData(skin); }

void PageWorkerCostume::fields(engine::Fields& f) {
  using Page = PageWorkerCostume;
  FullScreenUI::fields(f);
  f.add<&Page::prop, &Page::textSkinName, &Page::textSkinDesc, &Page::textBuff, &Page::textHasCnt, &Page::buffIcon,
        &Page::textBuffRoot, &Page::adsBtn, &Page::getBtn, &Page::inappBtn, &Page::wearBtn, &Page::wornSign,
        &Page::eventSign, &Page::toggles, &Page::scrollRect, &Page::itemCostumes, &Page::Info, &Page::OnClickPurchase,
        &Page::OnClickWear, &Page::OnClickBuff>(this);
}

void PageWorkerCostume::loaded() {
  FullScreenUI::loaded();
  rows_ = Rows<ItemCostumeList>(*itemCostumes);
  toggles->onSelect.add({this, &PageWorkerCostume::ChangeTab});
  // Asked through a function, so the button sells the outfit chosen at that moment and not the one
  // from loading.
  getBtn->sell([this] { return WorkerSkins::offer(skinIdx); });
  getBtn->OnBought.add({this, &PageWorkerCostume::UpdateList});
  // Kept in noAds_ and not in disposables, which is cleared on hiding and at each new choice.
  // While the page is hidden there is nothing to redraw.
  GameRoot::ShopSystem().NoAds.onChange(noAds_, [this](bool) {
    if (object.activeSelf()) UpdateSkinInfo();
  });
}

void PageWorkerCostume::SetStartTab(int machineIdx) {
  // Kinds count from 1 and tabs from 0, so kind 2 opens tab 1. The clamp puts an unexpected kind
  // on the nearest tab.
  startTab = std::clamp(Config::machineKind(machineIdx) - 1, 0, WorkerSkins::tabCount - 1);
  startMachineIdx = machineIdx;
}

// The dot that led here has done its work.
static void forgetNews(const std::string& place, Badges::NotificationCategory badge, int target = -1) {
  GameRoot::UserData().SetRecordValue(Config::RecordKeys::WorkserSkinReddot, -1, place);
  GameRoot::GameNotification().UpdateNotification(badge, target);
}

void PageWorkerCostume::OnShowBefore() {
  FullScreenUI::OnShowBefore();
  int stage = currentStage().StageIdx;
  // Tabs for machines that this stage hasn't unlocked are hidden before one is selected.
  toggles->tabs[WorkerSkins::Cutting]->object.setActive(ProjectUtility::IsUnlockCutting(stage));
  toggles->tabs[WorkerSkins::Sanding]->object.setActive(ProjectUtility::IsUnlockSanding(stage));
  if (GameRoot::CurGameType == GameType::Village) forgetNews("hud", Badges::WorkerSkinFirstHudIcon);
  // The exchange uses the wish up: the next opening without SetStartTab begins at tab 0. Selecting
  // leads to ChangeTab through onSelect.
  toggles->select(std::exchange(startTab, 0));
}
void PageWorkerCostume::OnHideAfter() {
  FullScreenUI::OnHideAfter();
  // Ends the countdown for the ads, so it doesn't write to a hidden page.
  disposables.clear();
}
void PageWorkerCostume::RefreshText() {
  // Zero means that no outfit has been chosen, so there is nothing to write again.
  if (skinIdx) UpdateList();
}

// --- the machines of one kind ---

void PageWorkerCostume::ChangeTab(int tab) {
  forgetNews(fmt::format("tab{:02}", tab), Badges::WorkerSkinFirstTab, tab);
  GameRoot::GameNotification().ChangeOnceNotification(Badges::WorkerSkin, false, tab);
  auto machines = WorkerSkins::openMachines(tab);
  // Must come before the remainder below, which would divide by zero. The rows and the chosen
  // outfit stay as they were.
  if (machines.empty()) return;
  int wanted = std::exchange(startMachineIdx, 0);
  // If the wanted machine isn't in this tab, find gives the end, and the remainder turns that into
  // the first row: among 3 machines, index 3 becomes 0. A wanted machine in second place stays 1.
  size_t first = size_t(std::ranges::find(machines, wanted) - machines.begin()) % machines.size();

  rows_.show(machines, [this](ItemCostumeList& row, int machine) {
    row.OnChangeIdx.set({this, &PageWorkerCostume::ChangeCharSkin});
    row.OnClickInfo.set({this, &PageWorkerCostume::showBonus});
    row.Set(machine);
  });
  // The new rows need their places before the view can scroll to one of them.
  engine::layoutNow(object);
  scrollRect->setPosition({0, 1});
  if (first > 0) scrollRect->scrollTo(rows_[first].object, 0, true);

  // The display starts with what the machine's cats wear. If that is 0, it takes the machine's
  // first outfit, and stays at 0 if there are none.
  int worn = WorkerSkins::worn(machines[first]);
  auto skins = WorkerSkins::ofMachine(machines[first]);
  ChangeCharSkin(machines[first], worn || skins.empty() ? worn : skins.front()->index);
}

// The count is of the machines that stand below.
void PageWorkerCostume::UpdateList() {
  size_t owned = 0, all = 0;
  for (size_t i = 0; i < rows_.size(); ++i) {
    // Set again with its own machine, which renews the veils and ticks. Two rows of 4 and 5
    // outfits with 3 owned between them give 3/9.
    rows_[i].Set(rows_[i].machine());
    auto skins = WorkerSkins::ofMachine(rows_[i].machine());
    all += skins.size();
    owned +=
        size_t(std::ranges::count_if(skins, [](auto* skin) { return GameRoot::UserData().IsHasSkinIdx(skin->index); }));
  }
  textHasCnt->setText(fmt::format("{}/{}", owned, all));
  UpdateSkinInfo();
}

// Takes the machine's name from the row's own text, which is already in the player's language.
void PageWorkerCostume::showBonus(ItemCostumeList& row) {
  std::string words = localized("str_machine_cloth_have_stat", row.textMachineName->text());
  bool hasAny = false;
  for (int stat : {Config::SkinStatType::IncreaseIncome, Config::SkinStatType::OptimizeTime})
    if (std::string line = WorkerSkins::bonusText(row.machine(), stat); !line.empty()) {
      words += "\n" + line;
      hasAny = true;
    }
  // The heading is in words from the start, so only hasAny tells whether a bonus followed it.
  // Without one, the heading is dropped as well.
  Info->Set(hasAny ? words : localized("str_cloth_no_bonus"));
  Info->Show(&row.infoBtn->object);
}

// --- the outfit above ---

void PageWorkerCostume::ChangeCharSkin(int machineIdx, int skin) {
  // Without a row the cats keep their former outfit, but the machine still changes.
  if (auto* row = rowOf(skin)) prop->ChangeChar(row->ingame_path);
  prop->ChangeMachine(machineIdx);
  // Set before the toggles are touched, because a toggle that goes on can report back into this
  // method.
  skinIdx = skin;
  // Rows without this skin ignore the call.
  for (size_t i = 0; i < rows_.size(); ++i) rows_[i].Select(skin);
  UpdateList();
}

void PageWorkerCostume::UpdateSkinInfo() {
  auto* row = rowOf(skinIdx);
  // This also shields showWayToGet, which uses the row without a check of its own.
  if (!row) return;
  textSkinName->setText(localized(row->name));
  textSkinDesc->setText(localized(row->desc));
  std::string bonus = ProjectUtility::GetBuffText(*row);
  textBuffRoot->setActive(!bonus.empty());
  textBuff->setText(bonus);
  // Any other kind of bonus gets the picture for money.
  bool isFaster = row->stat_type == Config::SkinStatType::OptimizeTime;
  buffIcon->setSprite(isFaster ? "Common_Icon_Speed" : "HUD_Icon_Goods_GameMoney");
  showWayToGet();
}

void PageWorkerCostume::showWayToGet() {
  // The last outfit's countdown must end first, or it would go on writing to the ads button next
  // to a new one.
  disposables.clear();
  auto* row = rowOf(skinIdx);
  bool isOwned = GameRoot::UserData().IsHasSkinIdx(skinIdx), isWorn = WorkerSkins::worn(row->machine_index) == skinIdx;
  bool isOffered = WorkerSkins::offer(skinIdx).isThere();
  // The price type counts only if the outfit is neither owned nor on offer. One that is priced in
  // ads but on offer shows getBtn and not adsBtn.
  auto comesBy = [&](int way) { return !isOwned && !isOffered && row->price_type == way; };
  wearBtn->object.setActive(isOwned && !isWorn);
  wornSign->setActive(isOwned && isWorn);
  getBtn->object.setActive(isOffered);
  getBtn->refresh();
  inappBtn->object.setActive(comesBy(WorkerSkins::Purchase));
  eventSign->setActive(comesBy(WorkerSkins::OneTimeEvent));
  adsBtn->object.setActive(comesBy(WorkerSkins::Ad));
  if (adsBtn->object.activeSelf()) showAds();
}

void PageWorkerCostume::showAds() {
  // The skin is copied when the button is set up, so the ad counts for that outfit even if another
  // has been chosen by the time it ends.
  adsBtn->Init({this,
                [this, skin = skinIdx] {
                  WorkerSkins::countAd(skin);
                  UpdateSkinInfo();
                }},
               QfMaxProp::AdRewardType::SkinAdd);
  adsBtn->NoAdsCheck();
  // Lives in disposables, so the next choice or hiding ends it. While seconds remain, the button
  // is locked and shows the wait; at 0 it opens and shows the ads watched of those needed, such as
  // 1/3.
  GameRoot::TimerSystem().SkinAdRemindTimePropery.subscribe(disposables, [this](int seconds) {
    adsBtn->Interactable(seconds <= 0);
    adsBtn->SetAdsText(seconds > 0 ? ProjectUtility::GetTimeStringFormattingShort(seconds)
                                   : fmt::format("{}/{}", WorkerSkins::adsWatched(skinIdx), rowOf(skinIdx)->ad_price));
  });
}

// --- buttons ---

void PageWorkerCostume::OnClickPurchase() {
  auto* row = rowOf(skinIdx);
  // The purchase is answered later, so its callback holds the skin that was asked for and not
  // whatever skinIdx is by then.
  askToPurchase(localized(row->name), row->product_id, skinIdx, ShopSystem::InAppPurchaseLocation::skin,
                {this, [this, skin = skinIdx] {
                   WorkerSkins::take(skin);
                   UpdateList();
                 }});
}
void PageWorkerCostume::OnClickWear() {
  WorkerSkins::wear(skinIdx);
  // The tick moves to another button in the row, and the wear button makes way for the sign.
  UpdateList();
}
void PageWorkerCostume::OnClickBuff() { GameRoot::UISystem().OpenUI<PopupCostumeInfo>(); }
