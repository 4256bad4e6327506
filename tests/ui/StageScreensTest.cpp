// What the player buys on the screens of the stage: machines, their levels, forest cats. And the red dots about it.
#include "badges/GameNotificationSystem.hpp"
#include "engine/Prefab.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/World.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/NewPlayer.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "framework/tables/OrderTables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/WorkforceTables.hpp"
#include "framework/UISystem.hpp"
#include "game/Language.hpp"
#include "game/StageData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "orders/MissionSystem.hpp"
#include "orders/pages/HudMission.hpp"
#include "orders/pages/PageMission.hpp"
#include "production/FacilitySystem.hpp"
#include "production/ForestSystem.hpp"
#include "shop/ShopData.hpp"
#include "stage/effects/GuideHands.hpp"
#include "stage/EffectSystem.hpp"
#include "ui/stage/ForestContents.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/PageStageMap.hpp"
#include "ui/stage/PopupBottomSlot.hpp"
#include "ui/stage/StageTexts.hpp"
#include "ui/stage/WorkerContents.hpp"
#include "ui/widgets/PurchaseButton.hpp"

namespace {

struct StageScreens : NewPlayer {
  engine::World world;
  engine::Screen screen{world, {1080, 1920}};

  StageScreens() {
    if (!Config::IsCreate()) Config::Create();
    if (!SoundPlayer::IsCreate()) SoundPlayer::Create();
    auto& ui = GameRoot::UISystem();
    ui.UIRootT = &screen.ui();
    ui.HUDUIRootT = &screen.hud();
    ui.WorldCanvas = &screen.worldUI();
    currentStage().StageIdx = 1;
  }

  template <class T>
  T& show(const char* address) {
    auto& object = engine::Prefab::load(address).instantiate(screen.ui());
    object.setActive(true);
    wait(engine::costlySurprise);  // its prices feel nothing before
    return *object.below<T>()[0];
  }
  void wait(float seconds) {
    for (float passed = 0; passed <= seconds; passed += 0.02f) world.frame(0.02f);
  }
  void press(PurchaseButton& key, float seconds = 0.05f) {
    auto& button = *key.object.get<engine::Button>();
    button.pointerDown({});
    for (float passed = 0; passed < seconds; passed += 0.02f) world.frame(0.02f);
    button.pointerUp({});
  }
  static const Quenfel::MachineInfoData& row(int machine) { return *Tables::GetTable<MachineInfo>().GetData(machine); }
  FacilityData* machine(int index) { return currentStage().FacilityDataDic.find(index); }
};

TEST_F(StageScreens, ALevelIsBoughtForExactlyItsPrice) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  BigInteger price = MachineInfoExtention::GetMachineUpgradeData(101, 1)->UpgradePrice;
  mode().Money = price - 1;
  panel.Set(101);
  press(*panel.income.btnUpgrade);
  EXPECT_EQ(machine(101)->Level, 1);
  EXPECT_EQ(mode().Money.get(), price - 1);

  mode().Money = price;
  press(*panel.income.btnUpgrade);
  EXPECT_EQ(machine(101)->Level, 2);
  EXPECT_EQ(mode().Money.get(), 0);
}

TEST_F(StageScreens, APriceThatIsTooHighLooksHigherThanTheMoney) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  for (int level = 50; level < 60; ++level) {
    machine(101)->Level = level;
    mode().Money = MachineInfoExtention::GetMachineUpgradeData(101, level)->UpgradePrice * 99 / 100;
    panel.Set(101);
    EXPECT_NE(panel.income.btnUpgrade->Price->text(), QfUtility::CalculateMoneyToString(mode().Money)) << level;
  }
}

TEST_F(StageScreens, APromotionWaitsForAGoodManager) {
  int promotion = row(101).evolve_progressing.front();
  int needed = GameRoot::ManagerCardSystem().ManagerLvCondition(101, promotion);
  auto& managers = Tables::GetTable<Quenfel::ManagerCard>().DataList();
  int manager = std::ranges::find(managers, 101, &Quenfel::ManagerCardData::manager_machine)->index;
  mode().ManagerCardData.add(manager, 0, needed - 1, true);
  machine(101)->SpeedLevel = promotion;
  mode().Money = BigInteger(1000000000);
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  panel.Set(101);
  EXPECT_FALSE(panel.speed.btnUpgrade->object.activeSelf());
  EXPECT_FALSE(panel.speed.btnPromote->object.get<engine::Image>()->grey) << "a press leads to the manager";
  EXPECT_TRUE(panel.speed.btnPromote->WaySign->object.activeSelf());
  press(*panel.speed.btnPromote);
  EXPECT_EQ(machine(101)->SpeedLevel, promotion);

  ManagerCardSystem::FindManagerCardData(manager)->LevelProperty = needed;  // while the panel is open
  EXPECT_FALSE(panel.speed.btnPromote->WaySign->object.activeSelf());
  press(*panel.speed.btnPromote);
  EXPECT_EQ(machine(101)->SpeedLevel, promotion + 1);
}

TEST_F(StageScreens, AHeldKeyBuysLevelsUntilTheMoneyIsShort) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  BigInteger spent;
  for (int level = 1; level <= 12; ++level)
    spent += MachineInfoExtention::GetMachineUpgradeData(101, level)->UpgradePrice;
  mode().Money = spent + 1;
  panel.Set(101);
  press(*panel.income.btnUpgrade, 10);
  EXPECT_EQ(machine(101)->Level, 13);
  EXPECT_EQ(mode().Money.get(), 1);
}

TEST_F(StageScreens, AKeyIsAsLargeAfterManyPressesAsBefore) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  mode().Money = BigInteger(1000000000);
  panel.Set(101);
  for (int i = 0; i < 30; ++i) press(*panel.income.btnUpgrade), world.frame(0.05f);
  EXPECT_EQ(machine(101)->Level, 31);
  for (int i = 0; i < 20; ++i) world.frame(0.02f);
  EXPECT_EQ(panel.income.btnUpgrade->object.place.scale(), engine::Vec2(1, 1));
}

TEST_F(StageScreens, AMachineIsBuiltWhenTheOneBeforeItStands) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  mode().Money = row(202).require_build_cost;
  panel.Set(202);
  press(*panel.lockslot.FacilitybuyBtn);
  EXPECT_FALSE(machine(202));
  EXPECT_EQ(mode().Money.get(), row(202).require_build_cost);

  mode().Money = row(201).require_build_cost;
  panel.Set(201);
  press(*panel.lockslot.FacilitybuyBtn);
  EXPECT_TRUE(machine(201));
  EXPECT_EQ(mode().Money.get(), 0);
  EXPECT_TRUE(panel.income.RootObj->active());
}

TEST_F(StageScreens, TheLastLevelShowsAFullBarAndNoPrice) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  machine(101)->Level = row(101).income_max_level;
  machine(101)->SpeedLevel = row(101).progressing_max_level;
  panel.Set(101);
  for (auto* slot : {&panel.income, &panel.speed}) {
    EXPECT_EQ(slot->sliderLevel->fraction(), 1);
    EXPECT_TRUE(slot->Max->active());
    EXPECT_FALSE(slot->btnUpgrade->object.active());
  }
}

// Those before the last bring the least.
TEST_F(StageScreens, NoLevelPromisesNothing) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
    currentStage().FacilityDataDic.clear();
    currentStage().FacilityDataDic.add(machine.index, machine.index, machine.income_max_level - 2,
                                       machine.progressing_max_level - 1);
    panel.Set(machine.index);
    EXPECT_NE(panel.income.textNext->text(), green("+0%")) << machine.index;
    EXPECT_NE(panel.speed.textNext->text(), green("-" + localized("str_sec", 0))) << machine.index;
  }
}

// The second mission asks for level 5 of the first machine.
TEST_F(StageScreens, AHandPointsAtTheKeyThatTheMissionAsksFor) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  GameRoot::MissionSystem().StartMissionOrder();
  GameRoot::MissionSystem().Create();
  mode().MissionOrderArray = {2, 3, 4};
  mode().Money = 1000000;
  auto isPointing = [] {
    auto* hand = GameRoot::EffectSystem().Get<GuideHands>();
    return hand && hand->object.active();
  };
  panel.Set(101);
  panel.OnShowAfter();
  for (int frame = 0; frame < 5; ++frame) world.frame(0.02f);  // until its file has arrived
  EXPECT_TRUE(isPointing());
  panel.Set(201);
  EXPECT_FALSE(isPointing());
  panel.Set(101);
  EXPECT_TRUE(isPointing());
  wait(engine::costlySurprise);
  for (int level = 1; level < 5; ++level) press(*panel.income.btnUpgrade);
  EXPECT_FALSE(isPointing());
}

TEST_F(StageScreens, ForestCatsAreHiredAndTrained) {
  auto& page = show<WorkerContents>("UI/Page/PageManageForest");
  auto& cats = currentStage().StageUnitData;
  using enum StageUnitData::UnitTypes;
  mode().Money = ForestSystem::OfferCat(WorkerType).price.amount + ForestSystem::OfferCat(PlanterType).price.amount +
                 ForestSystem::OfferCatLevel(WorkerType).price.amount;
  press(*page.workerHire.btnUpgrade);
  press(*page.planterHire.btnUpgrade);
  press(*page.workerLevel.btnUpgrade);
  press(*page.planterLevel.btnUpgrade);  // no money is left
  EXPECT_EQ(cats.Worker.count, 1);
  EXPECT_EQ(cats.Planter.count, 1);
  EXPECT_EQ(cats.Worker.level, 2);
  EXPECT_EQ(cats.Planter.level, 1);
  EXPECT_EQ(mode().Money.get(), 0);
}

TEST_F(StageScreens, ForestCatsTellTheIncomeThatAPackageDoubles) {
  auto& page = show<WorkerContents>("UI/Page/PageManageForest");
  EXPECT_TRUE(page.planterLevel.textDesc1->text().starts_with("15/min")) << page.planterLevel.textDesc1->text();
  shopRecord().PurchasePackages.add(Config::PackageIdx::PackageManagementExpert);
  page.RefreshText();
  EXPECT_TRUE(page.planterLevel.textDesc1->text().starts_with("30/min")) << page.planterLevel.textDesc1->text();
}

// What code writes: every machine, every mission, the forest's page. They change while they are open.
TEST_F(StageScreens, WhatCodeWritesFitsInEveryLanguage) {
  auto& panel = show<PopupBottomSlot>(PopupBottomSlot::path.path);
  auto& cats = show<WorkerContents>("UI/Page/PageManageForest");
  auto& mission = show<HudMission>("kit/MissionPanel");
  auto& missionPage = show<PageMission>(PageMission::path.path);
  auto& map = show<PageStageMap>(PageStageMap::path.path);
  auto check = [this](std::string_view what) {
    world.frame(0);
    for (auto* text : screen.ui().below<engine::Text>())
      if (text->object.active()) EXPECT_FALSE(text->overflows()) << what << text->object.path() << " " << text->text();
  };
  GameRoot::MissionSystem().StartMissionOrder();
  auto& stage = currentStage();
  for (auto& machine : Tables::GetTable<MachineInfo>().DataList())
    if (machine.index < 10000 && machine.index != 403) build(machine.index, 1499, 30);
  stage.StageUnitData.Worker.count = stage.StageUnitData.Planter.count = 9;
  for (auto language : {Config::Language::ko, Config::Language::ja, Config::Language::ru, Config::Language::de,
                        Config::Language::tw, Config::Language::es, Config::Language::ptbr, Config::Language::en}) {
    panel.Set(101);
    std::string before = panel.Title->text(), catsBefore = cats.workerHire.textLevel->text();
    changeLanguage(language);
    EXPECT_NE(panel.Title->text(), before);
    EXPECT_NE(cats.workerHire.textLevel->text(), catsBefore);
    for (auto& machine : Tables::GetTable<MachineInfo>().DataList()) {
      panel.Set(machine.index);
      check(Config::languageNames()[language]);
    }
    for (auto& row : Tables::GetTable<Mission>().DataList()) {
      mode().MissionOrderArray = {row.index, 0, 0};
      mission.Set(row.index);
      missionPage.Init();
      check(Config::languageNames()[language]);
    }
    for (auto& row : Tables::GetTable<Quenfel::StageData>().DataList()) {
      stage.StageIdx = row.stage;
      map.OnInit();
      check(Config::languageNames()[language]);
    }
    stage.StageIdx = 1;
  }
}

TEST_F(StageScreens, AForestIsBoughtAfterTheOneBeforeIt) {
  GameRoot::ForestSystem().Create();
  auto& page = show<PageManageForest>(PageManageForest::path.path);
  page.OpenToTargetTab(PageManageForest::Forest);
  wait(engine::costlySurprise);
  auto& forests = page.object.below<ForestContents>()[0]->ForestComponentList;
  using State = ForestComponent::state;
  auto states = [&] { return std::array{forests[0]->CurState, forests[1]->CurState, forests[2]->CurState}; };
  EXPECT_EQ(states(), (std::array{State::Open, State::PurChase, State::Lock}));

  BigInteger price = Tables::GetTable<Quenfel::ForestData>().GetData(2)->purchase_cost;
  mode().Money = price - 1;
  press(*forests[1]->PurChaseBtn);
  EXPECT_EQ(states(), (std::array{State::Open, State::PurChase, State::Lock}));
  mode().Money = price;
  press(*forests[1]->PurChaseBtn);
  EXPECT_EQ(states(), (std::array{State::Open, State::Open, State::PurChase}));
  EXPECT_EQ(mode().Money.get(), 0);
}

using Category = GameNotificationSystem::NotificationCategory;

TEST_F(StageScreens, ADotAppearsAtThePriceAndGoesBelowIt) {
  auto& stage = currentStage();
  stage.TruckCount = 1;
  stage.PurchaseForestList.add(1, 1);
  for (int i = 0; i < 9; ++i) stage.VehicleUpgradeList.add(i, 1, 1);
  stage.StageUnitData.Worker.count = stage.StageUnitData.Planter.count = 1;
  struct Case {
    Category category;
    int target;
    BigInteger price;
  };
  const Case cases[] = {
      {Category::HudTotalManagerMachine, -1, row(201).require_build_cost},
      {Category::EnableMachineLvUp, 101, MachineInfoExtention::GetMachineUpgradeData(101, 1)->UpgradePrice},
      {Category::EnableForestWorkerBuy, -1, Tables::GetTable<TreeplantcatUpgrade>().GetData(1)->train_need_cost},
      {Category::EnableForestOpen, 2, Tables::GetTable<Quenfel::ForestData>().GetData(2)->purchase_cost},
      {Category::EnableForestPurchase, -1, Tables::GetTable<Quenfel::ForestData>().GetData(2)->purchase_cost},
  };
  auto& badges = GameRoot::GameNotification();
  badges.Create();
  for (auto& [category, target, price] : cases) {
    SCOPED_TRACE(std::string(engine::nameOf(category)));
    auto& badge = badges.GetData(category, target);
    mode().Money = price - 1;
    EXPECT_FALSE(badge.on);
    mode().Money = price;
    EXPECT_TRUE(badge.on);
  }
}

TEST_F(StageScreens, ADotGoesWithTheLastLevelThatCanBePaid) {
  auto& badges = GameRoot::GameNotification();
  badges.Create();
  mode().Money = MachineInfoExtention::GetMachineUpgradeData(101, 1)->UpgradePrice * 2;
  EXPECT_TRUE(badges.GetData(Category::EnableMachineLvUp, 101).on);
  EXPECT_TRUE(FacilitySystem::OfferLevel(101).buy());
  EXPECT_FALSE(badges.GetData(Category::EnableMachineLvUp, 101).on);
}

TEST_F(StageScreens, NoDotStaysWhenTheFreeCatsAreHired) {
  mode().Money = 0;
  auto& badges = GameRoot::GameNotification();
  badges.Create();
  auto& cats = currentStage().StageUnitData;
  for (auto* kind : {&cats.Worker, &cats.Planter}) {
    EXPECT_TRUE(badges.GetData(Category::EnableForestWorkerBuy).on);
    kind->AddUnit();
  }
  EXPECT_FALSE(badges.GetData(Category::EnableForestWorkerBuy).on);
}

// All forklifts are at their best and doubled: whatever money there is, nothing more can be had.
TEST_F(StageScreens, NoDotForVehiclesThatAreAllBought) {
  auto& stage = currentStage();
  stage.TruckCount = 100;
  for (int i = 0; i < 9; ++i) stage.VehicleUpgradeList.add(i, 100000, 2);
  mode().Money = *BigInteger::parse("1000000000000000000000000000000");
  auto& badges = GameRoot::GameNotification();
  badges.Create();
  EXPECT_FALSE(badges.GetData(Category::HudTotalManagerVehicle).on);
  stage.VehicleUpgradeList[Config::VehicleUpgradeType::ForkLift_1003_Add].ForkliftCount = 1;
  badges.UpdateNotification(Category::HudTotalManagerVehicle);
  EXPECT_TRUE(badges.GetData(Category::HudTotalManagerVehicle).on);
}

}  // namespace
