// What a card box shows: every card as it comes out, then each kind once.
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "managers/CardBoxReward.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/PageGacha.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "ui/GameScreen.hpp"

#include <gmock/gmock.h>

namespace {

// Opens a card box through the game's own entry point and reads the texts of the cards on its
// page. The fixture starts a stage that loads nothing and answers OnCardBoxOpened by opening
// PageGacha, handing it the box and keeping a reference for the test. That handler captures the
// fixture and is stored outside it, so the destructor has to clear it.
struct BareStage : InGameMode {
  void Load() override {}
};

struct CardBox : GameScreen {
  engine::Ref<PageGacha> page;

  CardBox() {
    GameRoot::ManagerCardSystem().Create();
    GameRoot::InGameSystem().RegisteInGame(world.root().addChild("Stage").add<BareStage>());
    OnCardBoxOpened.set({&ui, [this](const OpenedBox& box, engine::Callback<>) {
                           ui.OpenUI<PageGacha>({&ui, [this, box](PageGacha& opened) {
                                                   opened.Show(box);
                                                   page = &opened;
                                                 }});
                         }});
  }
  ~CardBox() override { OnCardBoxOpened.clear(); }

  static std::string words(const ItemCardGacha& card) {
    return card.CountText->text() + (card.newObj->activeSelf() ? " New" : "");
  }
};

TEST_F(CardBox, EqualCardsComeOutOneByOneAndLieTogether) {
  using Type = Config::RewardType;
  // The same box is opened twice: manager 12 is new only in the first round, so the second expects
  // no mark.
  for (const char* news : {" New", ""}) {
    OpenCardBox(Config::ShopProductIdx::FreeBox,
                {{Type::Manager, 12, 3}, {Type::Currency, Config::CurrencyID::Cash, 100}, {Type::Manager, 12, 2}});
    run(1);
    EXPECT_FALSE(page->cardItem->object.active()) << "\"Skip\" would show it";
    page->OnClickOpen();
    std::vector<std::string> seen, cells;
    // Notes a text only when it differs from the last one, so a card that stays for many frames
    // counts once.
    for (; !page->ConfirmBtn->object.activeSelf(); run(0.02f))
      if (std::string now = words(*page->cardItem); seen.empty() || seen.back() != now) seen.push_back(now);
    EXPECT_THAT(seen, testing::ElementsAre(std::string("x3") + news, "x100", "x2"));

    // Cells that aren't in use are inactive. The two cards of manager 12 share one: 3 + 2 = 5.
    for (auto& cell : page->gridItemList->object.parent()->children())
      if (cell->activeSelf()) cells.push_back(words(*cell->get<ItemCardGacha>()));
    EXPECT_THAT(cells, testing::ElementsAre(std::string("x5") + news, "x100"));
    page->Hide();
    run(0.5f);
  }
}

}  // namespace
