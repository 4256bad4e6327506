/*
 * Plays a game, saves it to a disk held in memory, and checks what a second game or the raw bytes
 * make of it. Each Game puts a MemoryStore over a shared Disk, so two games built in turn on one
 * Disk act as one player who quits and returns. The tests compare the bytes of two saves, read the
 * buffer through its generated accessors, or unpack it, alter the objects and pack them again
 * before loading. GameRoot is reached through static calls, so the games of a test live one after
 * the other, in scopes of their own.
 */
#include "engine/Log.hpp"
#include "framework/Tables.hpp"
#include "save/MemoryStore.hpp"
#include "save/RandomPlayer.hpp"
#include "save/UserData_generated.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Data = Quenfel::Data;
using testing::HasSubstr;

class SaveMappingTest : public testing::Test {
protected:
  static void SetUpTestSuite() {
    // Another suite in the same process may have created the tables already.
    if (!Tables::IsCreate()) Tables::Create();
  }

  // A game with its disk. The disk outlives the game.
  struct Game {
    // Members are initialised in the order of declaration, so the root has to stand before user,
    // whose initialiser asks GameRoot for it.
    GameRoot root;
    UserDataSystem& user = GameRoot::UserData();

    explicit Game(std::shared_ptr<MemoryStore::Disk> disk) {
      // The store has to be in place before Load, which reads through it.
      user.useStore(std::make_unique<MemoryStore>(std::move(disk)));
      user.Load();
    }
  };

  // Continues from whatever is on disk_, so a caller who wants a new game clears the bytes first.
  // The result is a copy and stays as it is when later games write to the same disk.
  std::vector<uint8_t> savedBy(unsigned seed) {
    Game game(disk_);
    RandomPlayer(seed).play(game.user);
    game.user.Save(true);
    return disk_->bytes;
  }

  std::shared_ptr<MemoryStore::Disk> disk_ = std::make_shared<MemoryStore::Disk>();
};

TEST_F(SaveMappingTest, EveryStateComesBackAsItWas) {
  for (unsigned seed = 0; seed < 100; ++seed) {
    // Without this, each seed would carry on from the save of the seed before it.
    disk_->bytes.clear();
    auto first = savedBy(seed);
    Game again(disk_);
    // Nothing is played between loading and saving, so a difference in the bytes comes from the
    // way through the save and not from the game.
    again.user.Save(true);
    ASSERT_EQ(disk_->bytes, first) << "seed " << seed;
  }
}

// The equal bytes above would not notice a field that is neither written nor read, or two that are swapped twice.
TEST_F(SaveMappingTest, FieldsHoldWhatTheirTableSays) {
  {
    Game game(disk_);
    auto& orders = game.user.eventData->StageData.OrderData;
    // The numbers 11 to 18 all differ, so a value in the wrong place shows. If the two coins were
    // swapped both on writing and on reading, the round trip would still match, but the first
    // check below would find "12" for "11".
    orders.AutoOrderInfo.coin = 11;
    orders.WorkspaceOrderInfo.coin = 12;
    orders.DeliveryOrderInfo2.deliveryTreeCount = 13;
    orders.DeliveryOrderInfo2.box = 14;
    game.user.eventData->InGameTruckDataList.add(2).TreeList.push_back({3, 1, 1});
    game.user.WorkSpaceData->OrderList.push_back({.limitAcceptEndTime = {15}, .limitBuildEndTime = {16}});
    game.user.ShopData->SeasonalAdBoxChargeTime = {17};
    game.user.ShopData->SeasonalDailyFreeBoxResetTime = {18};
    game.user.Save(true);
  }
  // These pointers look straight into disk_->bytes, so the bytes must stay where they are while
  // save and event are used.
  auto* save = Data::GetUserData(disk_->bytes.data());
  auto* event = save->eventdata();
  EXPECT_EQ(event->orderdata()->autoorderdata()->rewardvalue()->str(), "11");
  EXPECT_EQ(event->orderdata()->waitorderdata()->rewardvalue()->str(), "12");
  // The second delivery order is the second element of the list, hence index 1.
  EXPECT_EQ(event->orderdata()->ownedorderdata()->Get(1)->estimatedvalue(), 13);
  EXPECT_EQ(event->orderdata()->ownedorderdata()->Get(1)->rewardcoin(), 14);
  EXPECT_EQ(event->ingametruckdatas()->Get(0)->treedata()->Get(0)->index(), 3);
  EXPECT_EQ(save->workplacedata()->orderlist()->Get(0)->limitstarttime(), 15);
  EXPECT_EQ(save->workplacedata()->orderlist()->Get(0)->limitendtime(), 16);
  EXPECT_EQ(save->shopdatas()->seasonalfreeboxopentime(), 17);
  EXPECT_EQ(save->shopdatas()->seasonalfreeboxresetime(), 18);
  // An empty list can be saved in two ways: this one is there with no elements, while the storages
  // are left out and their accessor returns null.
  EXPECT_EQ(save->buyinappids()->size(), 0u);
  EXPECT_EQ(save->storagedata(), nullptr);
  // Only what is stored can be changed in place: a value that equals its default takes no bytes.
  auto* options = Data::GetMutableUserData(disk_->bytes.data())->mutable_optiondata();
  EXPECT_FALSE(options->mutate_vibration(false));
  EXPECT_TRUE(options->mutate_bgm(false));
}

TEST_F(SaveMappingTest, WhatTheHudShowsComesBackToo) {
  {
    Game game(disk_);
    // Three different amounts, so that one currency cannot pass for another.
    game.user.SetReward(Config::RewardType::Currency, Config::CurrencyID::VillageCoin, 70, false);
    game.user.SetReward(Config::RewardType::Currency, Config::CurrencyID::AdsTicket, 8, false);
    game.user.SetReward(Config::RewardType::Currency, Config::CurrencyID::Nail, 9, false);
    game.user.Save(true);
  }
  // This game has nothing but the disk to go by, so what the HUD holds must have been set by Load
  // and not by the rewards above.
  Game again(disk_);
  EXPECT_EQ(again.user.HUDVillageCoin.get(), 70);
  EXPECT_EQ(again.user.HUDAdsTicket, 8);
  EXPECT_EQ(again.user.HUDNail, 9);
}

TEST_F(SaveMappingTest, DamagedSavesAreTurnedAwayAsAWhole) {
  struct Case {
    const char* fault;
    // A plain function pointer, so the lambdas below cannot capture anything; their auto parameter
    // becomes UserDataT in the conversion.
    void (*damage)(Data::UserDataT&);
  };
  const Case cases[] = {
      {"the money is no number", [](auto& save) { save.money = "12a"; }},
      {"the money is endless", [](auto& save) { save.money = std::string(1'000'000, '9'); }},
      {"the event's sawmill has no money", [](auto& save) { save.eventdata->money.clear(); }},
      {"no options", [](auto& save) { save.optiondata.reset(); }},
      {"an unknown language", [](auto& save) { save.optiondata->language = "xx"; }},
      {"no workshop", [](auto& save) { save.workplacedata.reset(); }},
      {"no order of missions", [](auto& save) { save.missionorder.reset(); }},
      {"lumberjacks are missing", [](auto& save) { save.stageunitdata->worker.reset(); }},
      {"an order without money", [](auto& save) { save.orderdata->autoorderdata->rewardvalue.clear(); }},
      {"a storage is there twice", [](auto& save) { save.storagedata[1]->index = save.storagedata[0]->index; }},
      {"no village coin", [](auto& save) { save.villagedata->villagecoin = "-"; }},
  };
  // The cases reach into the event, the orders and the first two storages without checking, so the
  // game of this seed must have all of them.
  savedBy(3);
  // A copy, because each call of loads overwrites the disk.
  const auto good = disk_->bytes;
  // Unpacks the good save, damages the objects, packs them onto disk_ and loads the result into a
  // game that is already running. Each call starts from the good bytes, so the faults do not add
  // up.
  auto loads = [&](void (*damage)(Data::UserDataT&)) {
    auto save = std::unique_ptr<Data::UserDataT>(Data::GetUserData(good.data())->UnPack());
    damage(*save);
    flatbuffers::FlatBufferBuilder builder;
    builder.Finish(Data::UserData::Pack(builder, save.get()));
    disk_->bytes.assign(builder.GetBufferPointer(), builder.GetBufferPointer() + builder.GetSize());
    // The constructor of Game loads too. An empty disk of its own keeps that first load away from
    // the damaged bytes.
    Game game(std::make_shared<MemoryStore::Disk>());
    game.user.useStore(std::make_unique<MemoryStore>(disk_));
    // A marker that no load leaves behind, since debts come back as 0. After a good load Cash is
    // no longer -1 and the result is not Damage, so both sides below are false; after a refused
    // one both are true.
    game.user.Cash = -1;
    SaveFound found = game.user.Load();
    EXPECT_EQ(game.user.Cash == -1, found == SaveFound::Damage);  // not a single record was touched
    return found;
  };
  // Unpacking and packing alone must do no harm, or the refusals below would prove nothing about
  // their faults.
  ASSERT_EQ(loads([](auto&) {}), SaveFound::Save);
  for (auto& [fault, damage] : cases) EXPECT_EQ(loads(damage), SaveFound::Damage) << fault;
}

// Unlike the faults above, these values do not cost the player the save: it loads, and each of
// them is replaced by one the game can work with.
TEST_F(SaveMappingTest, ValuesThatNoGameWritesArePutRight) {
  savedBy(3);
  auto save = std::unique_ptr<Data::UserDataT>(Data::GetUserData(disk_->bytes.data())->UnPack());
  save->stageidx = 0;
  save->boostendtime = std::numeric_limits<int64_t>::max();
  save->stageunitdata->worker->count = std::numeric_limits<int>::max();
  save->workplacedata->selecttableidx = 99;
  save->workplacedata->state = 3;
  save->stageunitdata->truckcount = std::numeric_limits<int>::max();
  auto cat = std::make_unique<Data::InGameUnitDataT>();
  // NaN is neither below nor above a limit, so clamping by comparison alone could let it through.
  // It has to come back as 0.
  cat->curposx = std::numeric_limits<float>::quiet_NaN();
  // Emptied first, so that the damaged cat is the one at index 0 below.
  save->stageunitdata->ingameworkerunitdatas.clear();
  save->stageunitdata->ingameworkerunitdatas.push_back(std::move(cat));
  auto tree = std::make_unique<Data::ForestDataT>();
  tree->state = tree->tableidx = 99;
  save->forestdatas.clear();
  save->forestdatas.push_back(std::move(tree));
  auto& packed = save->orderdata->packagingstoragetreelist;
  packed.clear();
  // One of the four pieces may stay. The second and the third each raise one number of the first
  // by one, and the last has zeros.
  for (auto [grade, line] : {std::pair(5, 3), {6, 3}, {5, 4}, {0, 0}}) {
    auto& piece = *packed.emplace_back(std::make_unique<Data::TreeDataT>());
    piece.grade = grade;
    piece.lineindex = line;
  }
  flatbuffers::FlatBufferBuilder builder;
  builder.Finish(Data::UserData::Pack(builder, save.get()));
  disk_->bytes.assign(builder.GetBufferPointer(), builder.GetBufferPointer() + builder.GetSize());
  Game game(disk_);
  EXPECT_EQ(game.user.mainData->StageData.StageIdx, 1);
  EXPECT_FALSE(game.user.mainData->BoostEndTime);
  auto& stage = game.user.mainData->StageData;
  // Pins the upper limit and leaves open which count is chosen below it.
  EXPECT_LE(stage.StageUnitData.Worker.count, 1000);
  EXPECT_EQ(stage.StageUnitData.WorkerInGameUnitList[0].Xpos, 0);
  EXPECT_EQ(stage.TruckCount, 4);
  EXPECT_EQ(stage.ForestTreeData.last().value.State, 6);
  EXPECT_EQ(stage.ForestTreeData.last().value.ForestIdx, 5);
  EXPECT_EQ(stage.OrderData.PackagingStorageTreeList.size(), 1u);
  EXPECT_EQ(game.user.WorkSpaceData->SelectOrderIdx, 2);
  EXPECT_EQ(game.user.WorkSpaceData->CurBuildState, 0);  // nothing is done that was never built
}

// The count that comes back is the saved one, but at least 1 from stage 2 on or once a truck is in
// the list. So 0 stays 0 on stage 1 without trucks, becomes 1 with one, and 3 stays 3.
TEST_F(SaveMappingTest, NobodyOwesAnythingOrStandsWithoutTrucks) {
  struct Case {
    int stage, trucks;
    bool hadTrucks;
    int kept;
  };
  for (auto [stage, trucks, hadTrucks, kept] : {Case{1, 0, false, 0},
                                                {1, -3, false, 0},
                                                {1, 0, true, 1},
                                                {2, 0, false, 1},
                                                {2, -3, true, 1},
                                                {2, 3, true, 3}}) {
    {
      // A truck added for an earlier case would otherwise be loaded here and count as had.
      disk_->bytes.clear();
      Game game(disk_);
      // Both debts are saved in each case and have to come back as 0.
      game.user.Cash = game.user.mainData->Material = -1;
      game.user.mainData->StageData.StageIdx = stage;
      game.user.mainData->StageData.TruckCount = trucks;
      if (hadTrucks) game.user.mainData->InGameTruckDataList.add(1);
      game.user.Save(true);
    }
    Game again(disk_);
    EXPECT_EQ(again.user.mainData->StageData.TruckCount, kept) << stage << " " << trucks << " " << hadTrucks;
    EXPECT_EQ(again.user.Cash, 0);
    EXPECT_EQ(again.user.mainData->Material, 0);
  }
}

TEST_F(SaveMappingTest, WhatEqualsItsDefaultTakesNoRoom) {
  {
    Game game(disk_);
    auto& stage = game.user.mainData->StageData;
    stage.TruckCount = 1;
    // The first tree holds the value that is the default in the save and the second does not, so
    // one list shows both outcomes. The checks rely on the trees being saved in the order they
    // were added.
    stage.ForestTreeData.add(7).TreeIdx = 1;
    stage.ForestTreeData.add(8).TreeIdx = 2;
    game.user.Save(true);
  }
  using Data::ForestData, Data::OptionData, Data::StageUnitData, Data::UserData;
  auto* save = Data::GetUserData(disk_->bytes.data());
  auto stores = [](const auto* table, auto field) {
    // The accessors return the default for a field that is not stored, so they cannot tell the two
    // apart. CheckField can, but the generated tables inherit it privately, hence the cast.
    return reinterpret_cast<const flatbuffers::Table*>(table)->CheckField(field);
  };
  EXPECT_FALSE(stores(save, UserData::VT_CASH));
  EXPECT_FALSE(stores(save->optiondata(), OptionData::VT_VIBRATION));
  EXPECT_FALSE(stores(save->stageunitdata(), StageUnitData::VT_TRUCKCOUNT));
  EXPECT_FALSE(stores(save->forestdatas()->Get(0), ForestData::VT_TREEIDX));
  EXPECT_TRUE(stores(save->forestdatas()->Get(1), ForestData::VT_TREEIDX));
}
