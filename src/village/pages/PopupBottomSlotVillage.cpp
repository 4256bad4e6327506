/*
 * Keeps the panel about one village house in step with that house. Set drops the old
 * subscriptions, draws the fixed parts and subscribes to level, grade, spare houses, the revenue
 * boost and the manager's card. Those changes lead into three updates: UpdateHouseLevel redraws
 * everything that varies and calls the other two, which can also run alone. The buttons change the
 * village through VillageSystem, and the panel follows through its subscriptions.
 */
#include "village/pages/PopupBottomSlotVillage.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/VillageTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/BottomSlotManagerComponent.hpp"
#include "shop/BoostSystem.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/widgets/PurchaseButton.hpp"
#include "village/VillageData.hpp"
#include "village/VillageSystem.hpp"

static KnownScreen<PopupBottomSlotVillage> known{"PopupBottomSlotVillage",
                                                 [](PopupBottomSlotVillage& panel) { panel.Set(1); }};

static const Quenfel::VillageHouseUpgradeData& rowOf(int house) {
  // The house must have an upgrade row, as the result is dereferenced directly.
  return *Tables::GetTable<VillageHouseUpgrade>().GetData(house);
}

void PopupBottomSlotVillage::fields(engine::Fields& f) {
  using P = PopupBottomSlotVillage;
  HUDAniBase::fields(f);
  f.add<&P::Title, &P::IncomeText, &P::CycleText, &P::ManagerName, &P::HouseImg, &P::SaleImg, &P::GradeImg,
        &P::ManagerComponent, &P::LevelRoot, &P::GradeRoot, &P::HouseLevelText, &P::NextIncomeText, &P::LevelUpBtn,
        &P::Max, &P::GradeText, &P::GradeUpText, &P::amountWarningText, &P::GradeUpBtn, &P::RemainText,
        &P::SalePriceText, &P::SaleBtn>(this);
}
void PopupBottomSlotVillage::loaded() {
  HUDAniBase::loaded();
  // The offer is asked for through a function, because the same panel serves different houses and
  // houseIndex changes with Set.
  LevelUpBtn->sell([this] { return VillageSystem::OfferHouseLevel(houseIndex); });
  LevelUpBtn->OnBought.add({this, [] { SoundPlayer::Instance()->PlaySound("effect_village_upgrade"); }});
  GradeUpBtn->onClick.add({this, &PopupBottomSlotVillage::OnClickGradeUp});
  SaleBtn->onClick.add({this, &PopupBottomSlotVillage::OnClickSale});
  // The warning's text is the reason for the refusal, so UpdateHouseAmount has to keep it current
  // along with the button.
  explainRefusal(*GradeUpBtn, [this] { return amountWarningText->text(); });
  explainRefusal(*SaleBtn, [] { return localized("str_village_no_spare_house"); });
}
void PopupBottomSlotVillage::OnHideBefore() {
  HUDAniBase::OnHideBefore();
  if (auto* camera = GameRoot::InGameSystem().camera()) camera->FocusOutBackup();
}
void PopupBottomSlotVillage::OnHideAfter() {
  HUDAniBase::OnHideAfter();
  // A hidden panel stops following its house; Set subscribes anew.
  disposables.clear();
}

// --- what it shows ---

void PopupBottomSlotVillage::Set(int houseIdx) {
  // Set also runs again for the same house, from RefreshText. Without the clearing, one change
  // would then redraw the panel several times, and changes to a former house would reach it too.
  disposables.clear();
  houseIndex = houseIdx;
  showHouse();
  auto* house = VillageSystem::GetHouseData(houseIdx);
  // A house without a record gets its name, picture, price and manager, but no levels or income:
  // the updates below dereference the record.
  if (!house) return;
  house->level.onChange(disposables, [this](int) { UpdateHouseLevel(); });
  // A new grade can end the need for one, so it takes the same path as a new level and swaps the
  // two roots.
  house->grade.onChange(disposables, [this](int) { UpdateHouseLevel(); });
  house->amount.onChange(disposables, [this](int) { UpdateHouseAmount(); });
  GameRoot::BoostSystem().VillageMultiRevenue.onChange(disposables, [this](int) { UpdateValue(); });
  // The card's level can only be followed once there is a card, so the subscription sits inside
  // the callback, with a redraw of the income. It goes into the same disposables and ends with the
  // others.
  ManagerCardSystem::withCard(VillageSystem::houseManager(houseIdx), disposables, [this](ManagerCardData& card) {
    card.LevelProperty.onChange(disposables, [this](int) { UpdateValue(); });
    UpdateValue();
  });
  UpdateHouseLevel();
}
void PopupBottomSlotVillage::RefreshText() {
  // On a hidden panel, Set would bring back the subscriptions that OnHideAfter cleared.
  if (object.activeSelf()) Set(houseIndex);
}

void PopupBottomSlotVillage::showHouse() {
  auto& house = *Tables::GetTable<WorkshopOrder>().GetData(houseIndex);
  Title->setText(localized(house.name));
  for (auto* picture : {HouseImg.get(), SaleImg.get(), GradeImg.get()})
    picture->setSprite(Config::GetUIHouseImg(house.image));
  // What a sale brings in, hence the plus; OnClickSale uses the same figure.
  SalePriceText->setText("+" + QfUtility::CalculateMoneyToShortString(rowOf(houseIndex).sale_cost));
  int manager = VillageSystem::houseManager(houseIndex);
  ManagerComponent->Set(manager, houseIndex);
  ManagerName->setText(localized(Tables::GetTable<Quenfel::ManagerCard>().GetData(manager)->name));
}

void PopupBottomSlotVillage::UpdateHouseLevel() {
  auto& house = *VillageSystem::GetHouseData(houseIndex);
  // A cost above 0 means that a grade must come before the next level; at 0 the level's side is
  // shown.
  bool isGradeDue = VillageSystem::houseGradeCost(houseIndex) > 0, isLast = house.level >= rowOf(houseIndex).max_level;
  LevelRoot->setActive(!isGradeDue);
  GradeRoot->setActive(isGradeDue);
  HouseLevelText->setText(localized("str_level", house.level.get()));
  // Grades count from 0 but are shown from 1: grade 0 reads as step 1.
  GradeText->setText(localized("str_house_step", house.grade + 1));
  LevelUpBtn->object.setActive(!isLast);
  Max->setActive(isLast);
  LevelUpBtn->refresh();
  UpdateHouseAmount();
  UpdateValue();
}

void PopupBottomSlotVillage::UpdateHouseAmount() {
  // With 1 spare house and 3 needed, the text reads 1/3, the button refuses and the warning asks
  // for 2 more. At 3/3 the button opens and the warning goes. While no grade is due, needed isn't
  // above 0, but GradeRoot is hidden then.
  int spare = VillageSystem::GetHouseData(houseIndex)->amount, needed = VillageSystem::houseGradeCost(houseIndex);
  RemainText->setText(localized("str_village_remain_house", spare));
  // A single spare house can be sold, even while a grade still needs it.
  SaleBtn->setInteractable(spare > 0);
  GradeUpBtn->setInteractable(spare >= needed);
  GradeUpText->setText(formatText("{0}/{1}", spare, needed));
  amountWarningText->object.setActive(spare < needed);
  // Takes the name from Title, which showHouse must have set before.
  amountWarningText->setText(localized("str_village_evolve_limit", Title->text(), needed - spare));
}

void PopupBottomSlotVillage::UpdateValue() {
  BigInteger now = VillageSystem::IncomeOfMinute(houseIndex, false);
  IncomeText->setText(localized("str_income_minute_2", QfUtility::CalculateMoneyToShortString(now)));
  bool isLast = VillageSystem::GetHouseData(houseIndex)->level >= rowOf(houseIndex).max_level;
  NextIncomeText->object.setActive(!isLast);
  // At the last level there is no next income to compare with, so it isn't asked for.
  if (!isLast) NextIncomeText->setText(gainText(now, VillageSystem::IncomeOfMinute(houseIndex, true)));
  // The time is divided by 60 for a text in minutes: 120 shows as 2. The format allows one decimal
  // at most.
  CycleText->setText(localized("str_minute", formatText("{0:0.#}", VillageSystem::houseCoinTime(houseIndex) / 60)));
}

// --- grades and spare houses ---

void PopupBottomSlotVillage::OnClickGradeUp() {
  // Nothing is redrawn by hand: the changes of grade and amount do that through the subscriptions
  // made in Set.
  if (VillageSystem::GradeUpHouse(houseIndex)) SoundPlayer::Instance()->PlaySound("effect_village_evolve");
}
void PopupBottomSlotVillage::OnClickSale() {
  // A refused sale must not show coins flying from the button.
  if (!VillageSystem::SellHouse(houseIndex)) return;
  ProjectUtility::PlayGoodsEffect(Config::RewardType::Currency, Config::CurrencyID::VillageCoin,
                                  rowOf(houseIndex).sale_cost, {.startPos = SaleBtn->object.place.worldPosition()});
}
