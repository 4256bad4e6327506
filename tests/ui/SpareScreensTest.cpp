// Spare screens of costumes and card boxes.
#include "engine/Log.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/CostumeData.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/boxes/PageGachaLast.hpp"
#include "managers/pages/costumes/PageCostume.hpp"
#include "managers/pages/costumes/PageCostumeMergeSuccess.hpp"
#include "managers/pages/costumes/PopupCostumeAbility.hpp"
#include "managers/pages/costumes/PopupCostumeDetail.hpp"
#include "ui/GameScreen.hpp"

#include <gmock/gmock.h>

namespace {

struct SpareScreens : GameScreen {
  SpareScreens() { GameRoot::ManagerCardSystem().Create(); }
  UIBase& open(const char* name) {
    EXPECT_TRUE(ui.openNamed(name)) << name;
    run(2);
    for (auto* shown : screen.ui().below<UIBase>(false))
      if (shown->object.active() && shown->object.name == name) return *shown;
    throw std::runtime_error(std::string(name) + " did not open");
  }
};

TEST_F(SpareScreens, TheyCloseByTheirKeyAndByTheBackKey) {
  engine::log::reset();
  for (auto name : {"PageCostume", "PageCostumeMergeSuccess", "PopupCostumeDetail", "PopupCostumeLevelReset",
                    "PopupCostumeRankUp", "PopupMergeManual", "PopupRewardSewing", "PopupSewingManual",
                    "PopupCostumeAbility", "PageDoctorNew", "PopupStarBoxOpen", "PopupSuitcaseLevelInfo"}) {
    auto& shown = open(name);
    shown.closeBtn->click();
    run(0.5f);
    EXPECT_FALSE(shown.object.activeSelf()) << name << ": its key";
    open(name);
    ui.ClosePopupBackBtn();
    run(0.5f);
    EXPECT_FALSE(shown.object.activeSelf()) << name << ": the back key";
  }
  for (auto& line : engine::log::recent()) EXPECT_LT(line.level, engine::log::Level::Warning) << line.text;
}

TEST_F(SpareScreens, AMergeNeedsTwoCostumes) {
  auto& user = GameRoot::UserData();
  user.AddCostume(1, 3, 5);
  user.AddCostume(2, 3, 1);
  auto& page = static_cast<PageCostume&>(open("PageCostume"));
  page.OnClickMergeTab();
  EXPECT_FALSE(page.MergtStartBtn->interactable()) << "nothing is chosen";
  page.OnClickCostumeItem(1);
  EXPECT_FALSE(page.MergtStartBtn->interactable()) << "no table says what it takes";
  page.OnClickStartMerge();
  EXPECT_EQ(user.CostumeData.size(), 2u);
  EXPECT_EQ(user.CostumeData[0].CostumeGrade, 3);
}

TEST_F(SpareScreens, AMergeIsWatchedToItsEnd) {
  auto& user = GameRoot::UserData();
  for (int kind = 1; kind <= 3; ++kind) user.AddCostume(kind, 2, 5);
  struct Case {
    const char* what;
    std::function<void(PageCostumeMergeSuccess&)> tell;
    size_t pieces;
    bool bringsBuff;
  };
  const Case cases[] = {
      {"two become a rare one", [](auto& page) { page.Set(1, 2); }, 2, true},
      {"three do", [](auto& page) { page.Set(1, 2, 3); }, 3, true},
      {"gems make one epic with a star", [](auto& page) { page.SetGradeUp(1, 5); }, 1, false},
  };
  for (auto& [what, tell, pieces, bringsBuff] : cases) {
    engine::Ref<PageCostumeMergeSuccess> page;
    ui.OpenUI<PageCostumeMergeSuccess>({&ui, [&](PageCostumeMergeSuccess& opened) {
                                          tell(opened);
                                          page = &opened;
                                        }});
    run(1);
    EXPECT_EQ(std::ranges::count_if(page->IngredientItems, [](auto& item) { return item->object.activeSelf(); }),
              pieces)
        << what;
    EXPECT_EQ(page->ResultNewBuffObj->activeSelf(), bringsBuff) << what;
    page->Hide();
    run(0.5f);
    EXPECT_TRUE(page->object.activeSelf()) << what << ": it goes on";
    run(1);
    page->Hide();
    run(0.5f);
    EXPECT_FALSE(page->object.activeSelf()) << what;
  }
}

// The first of the two managers is new, the second has nothing more to learn.
TEST_F(SpareScreens, CardsWaitForATap) {
  GameRoot::ManagerCardSystem().AddManagerCardData(2, 1);
  ManagerCardSystem::FindManagerCardData(2)->LevelProperty = 20;
  auto& page = static_cast<PageGachaLast&>(open("PageGachaLast"));
  page.OnClickSkip();
  run(1.5f);
  EXPECT_TRUE(ui.isOpenUI<PageDoctorNew>());
  page.OnClickSkip();
  run(0.5f);
  EXPECT_EQ(page.countText->text(), "1") << "he still introduces himself";
  ui.ClosePopupBackBtn();
  run(0.5f);
  page.OnClickSkip();
  run(1.5f);
  EXPECT_EQ(page.countText->text(), "0");
  EXPECT_FALSE(page.ConfirmBtn->object.activeSelf());
  page.OnClickSkip();
  run(1);
  EXPECT_TRUE(page.ConfirmBtn->object.activeSelf());
  std::vector<bool> signs;
  for (auto& cell : page.gridItemList->object.parent()->children())
    if (cell->activeSelf()) signs.push_back(cell->get<ItemCardGacha>()->materialObj->activeSelf());
  EXPECT_THAT(signs, testing::ElementsAre(false, true));
  page.OnClickSkip();
  run(0.5f);
  EXPECT_FALSE(page.object.activeSelf());
}

TEST_F(SpareScreens, AbilitiesForOneThingStayApart) {
  auto& popup = static_cast<PopupCostumeAbility&>(open("PopupCostumeAbility"));
  popup.AddAbility(4, 1, 10, 0);
  popup.AddAbility(4, 1, 5, 0);
  popup.AddAbility(4, 101, 10, 7);
  popup.AddAbility(4, 101, 10, 8);
  popup.AddAbility(11, 1, 1, 0);
  std::vector<std::tuple<int, int, int>> all;
  for (auto& one : popup.addAbilities) all.emplace_back(one.grade, one.value, one.targetIdx);
  EXPECT_THAT(all, testing::ElementsAre(std::tuple(11, 1, -1), std::tuple(4, 15, -1), std::tuple(4, 10, 7),
                                        std::tuple(4, 10, 8)));
}

}  // namespace
