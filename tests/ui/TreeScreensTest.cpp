// The cards of trees on the forest's page, and what a forest is told to plant.
#include "badges/GameNotificationSystem.hpp"
#include "engine/ui/Text.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/IUserDataMode.hpp"
#include "game/Language.hpp"
#include "game/UserDataSystem.hpp"
#include "production/ForestSystem.hpp"
#include "production/TreeSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/stage/PageManageForest.hpp"
#include "ui/stage/trees/PopupDetailTree.hpp"
#include "ui/stage/trees/PopupTreeSelect.hpp"
#include "ui/stage/trees/TreeInfoComponent.hpp"

namespace {

struct TreeScreens : GameScreen {
  TreeScreens() {
    GameRoot::TreeSystem().Create();
    GameRoot::ForestSystem().Create();
  }
  template <class Screen>
  Screen& open() {
    return *GameScreen::show(engine::Prefab::load(Screen::path.path)).template get<Screen>();
  }
};

TEST_F(TreeScreens, ALevelCostsExactlyItsPriceAndTheDotKnowsIt) {
  auto& badges = GameRoot::GameNotification();
  badges.Create();
  auto& dot = badges.GetData(GameNotificationSystem::EnableTreeUpgrade).on;
  auto& card = *TreeSystem::FindTreeSkinData(2);
  auto& coins = GameRoot::UserData().BuildCoin;
  auto& popup = open<PopupDetailTree>();
  popup.Set(2);

  auto price = *TreeSystem::statOf(2);
  struct Case {
    int level, cards, coins, bought;
  };
  const int last = 10;
  for (auto& [level, cards, owned, bought] :
       {Case{1, price.need_card - 1, price.need_jelly, 0}, Case{1, price.need_card, price.need_jelly - 1, 0},
        Case{1, price.need_card, price.need_jelly, 1}, Case{last, 1000, 100000, 0}}) {
    SCOPED_TRACE(testing::Message() << "level " << level << ", " << cards << " cards, " << owned << " coins");
    card.Level = level;
    card.CardCount = cards;
    coins = owned;
    EXPECT_EQ(dot, bought == 1);
    popup.OnClickBuy();
    EXPECT_EQ(card.Level, level + bought);
    EXPECT_EQ(card.CardCount, bought ? 0 : cards);
    EXPECT_EQ(coins, bought ? 0 : owned);
  }
}

TEST_F(TreeScreens, AForestPlantsWhatIsConfirmedAndOwned) {
  auto& popup = open<PopupTreeSelect>();
  auto choose = [&](int kind) {
    popup.Set(1);
    popup.SelectTree(kind);
    return GameRoot::ForestSystem().FindForestSelectTreeIdx(1);
  };
  EXPECT_EQ(choose(3), 1);
  popup.OnClickConfirm();
  EXPECT_EQ(choose(4), 3);  // no card of it
  popup.OnClickConfirm();
  EXPECT_EQ(GameRoot::ForestSystem().FindForestSelectTreeIdx(1), 3);
}

TEST_F(TreeScreens, WhatCodeWritesFitsInEveryLanguage) {
  constexpr int kinds = 6;
  for (int kind = 4; kind <= kinds; ++kind) GameRoot::TreeSystem().AddTreeSkinData(kind, 100);
  auto& page = open<PageManageForest>();
  auto& details = open<PopupDetailTree>();
  auto& choice = open<PopupTreeSelect>();
  auto& times = open<TreeInfoComponent>();
  for (auto language : {Config::Language::ko, Config::Language::ja, Config::Language::ru, Config::Language::de,
                        Config::Language::tw, Config::Language::es, Config::Language::ptbr, Config::Language::en}) {
    changeLanguage(language);
    choice.Set(1);
    times.OnShowBefore();
    for (int kind = 1; kind <= kinds; ++kind) {
      GameRoot::ForestSystem().ChangeForestTree(1, kind);
      details.Set(kind);
      for (auto tab : {PageManageForest::Forest, PageManageForest::Tree}) {
        page.OpenToTargetTab(tab);
        world.frame(0);
        for (auto* text : screen.ui().below<engine::Text>())
          if (text->object.active())
            EXPECT_FALSE(text->overflows()) << Config::languageNames()[language] << text->object.path() << text->text();
      }
    }
  }
}

}  // namespace
