// The HUD's places: whatever features bring, nothing covers anything else and the stage stays in view.
#include "engine/driver/Commands.hpp"
#include "engine/ui/Text.hpp"
#include "game/Language.hpp"
#include "ui/common/HudElement.hpp"
#include "ui/common/HUDTotal.hpp"
#include "ui/GameScreen.hpp"

using namespace engine;

namespace {

struct HudTest : GameScreen {
  ~HudTest() override {
    GameRoot::CurGameType = GameType::Main;
    HudElement::showAll(false);
  }

  Object& open(GameType sawmill, Vec2 pixels) {
    ui.UnLoadUIAll();
    GameRoot::CurGameType = sawmill;
    screen.resize(pixels);
    ui.OpenUI<HUDTotal>();
    run(0.1f);
    return ui.GetUI<HUDTotal>()->object;
  }
  Box boxOf(const Object& object) const { return screen.boxOf(object); }
};

bool touch(const Box& a, const Box& b) {
  Vec2 endA = a.from + a.size, endB = b.from + b.size;
  return a.from.x < endB.x && b.from.x < endA.x && a.from.y < endB.y && b.from.y < endA.y;
}

TEST_F(HudTest, EveryElementHasAPlaceOfItsOwn) {
  for (auto sawmill : {GameType::Main, GameType::Event})
    for (Vec2 pixels : {Vec2{768, 1024}, Vec2{540, 960}, Vec2{540, 1260}}) {
      SCOPED_TRACE(std::to_string(int(pixels.y)) + (sawmill == GameType::Main ? " main" : " event"));
      auto& hud = open(sawmill, pixels);
      Command::run(Words("hud all"));
      run(0.1f);
      auto elements = hud.below<HudElement>(false);
      ASSERT_GT(elements.size(), 12u);
      for (size_t i = 0; i < elements.size(); ++i)
        for (size_t j = 0; j < i; ++j)
          EXPECT_FALSE(touch(boxOf(elements[i]->object), boxOf(elements[j]->object)))
              << elements[i]->object.name << " covers " << elements[j]->object.name;

      float left = 0, right = pixels.x;
      for (auto* side : {"Left", "Right"})
        for (auto& column : hud.find(side)->children())
          for (auto& element : column->children()) {
            if (!element->active()) continue;
            Box box = boxOf(*element);
            if (side == std::string("Left")) left = std::max(left, box.from.x + box.size.x);
            if (side == std::string("Right")) right = std::min(right, box.from.x);
            EXPECT_FALSE(touch(box, boxOf(*hud.find("BottomKeys")))) << element->name;
          }
      EXPECT_GE(right - left, pixels.x / 2);
    }
}

TEST_F(HudTest, TheLongestTextsFitInEveryLanguage) {
  for (auto language : {Config::Language::en, Config::Language::ko, Config::Language::ja, Config::Language::ru,
                        Config::Language::de, Config::Language::tw, Config::Language::es, Config::Language::ptbr}) {
    changeLanguage(language);
    auto& hud = open(GameType::Main, {540, 960});
    Command::run(Words("hud all"));
    run(0.1f);
    for (Text* text : hud.below<Text>(false))
      EXPECT_FALSE(text->overflows()) << Config::languageNames()[language] << ": " << text->text();
  }
  changeLanguage(Config::Language::en);
}

TEST_F(HudTest, AnInnerColumnStandsAtTheEdgeWhileTheOuterOneIsEmpty) {
  auto& hud = open(GameType::Main, {1080, 1920});
  auto& outer = *hud.find("LeftEdge");
  auto& inner = *hud.find("LeftOffers")->children()[0];
  inner.setActive(true);
  run(0.1f);
  float beside = boxOf(inner).from.x;
  for (auto& key : outer.children()) key->setActive(false);
  run(0.1f);
  EXPECT_LT(boxOf(inner).from.x, beside - 100);
}

// A dot on the HUD lights with its badges and goes out with them.
TEST_F(HudTest, EachBadgeLightsItsElement) {
  auto& hud = open(GameType::Main, {1080, 1920});
  Command::run(Words("hud all"));
  const std::pair<const char*, std::vector<const char*>> cases[] = {
      {"ManagerVehicleBtn", {"HudTotalManagerMachine", "HudTotalManagerVehicle"}},
      {"HouseBtn", {"EnableWorkSpaceStepBuild", "WorkspaceBuildComplete", "EnableBlueprintUnlock"}},
      {"VillageBtn",
       {"VillageEnableHouseBuild", "VillageMaxOfflineReward", "VillageCompleteArea", "VillageEnableHouseCoin"}},
      {"LumberPassBtn", {"LumberPass"}},
      {"SpecialDeliveryBtn", {"SpecialDeliveryFreeBox"}},
      {"PiggyBankBtn", {"PiggyBankFull"}},
      {"StarterPackBtn", {"StarterPack"}},
      {"BoostBtn", {"DisableAdsBooster"}},
      {"InviteBtn", {"Invite", "InviteDaily"}},
      {"OptionBtn", {"HavePost"}},
      {"SeasonalBtn", {"SeasonalOfflineReward"}},
      {"StageMapBtn", {"NextStageOpen"}},
      {"oneTimeObj", {"OneTimeGetReward"}},
  };
  for (auto& [element, badges] : cases)
    for (auto* badge : badges) {
      auto& dot = *hud.find(element)->find("redDot");
      for (bool on : {true, false}) {
        Command::run(Words(std::string("badge ") + badge + (on ? " on" : " off")));
        EXPECT_EQ(dot.active(), on) << element << " " << badge;
      }
    }
  Command::run(Words("badge EnableWorkSpaceOrderSelect on"));
  EXPECT_TRUE(hud.find("HouseBtn/Offers")->active());
}

}  // namespace
