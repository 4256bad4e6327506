// Objects that look different in each theme of the events.
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/GameTexts.hpp"
#include "framework/TimeSystem.hpp"
#include "ui/GameScreen.hpp"
#include "ui/rewards/ItemArticle.hpp"

namespace {

struct ThemeChangers : GameScreen {
  // The second event, whose theme is 20002, is on. The first one's rewards wait.
  ThemeChangers() {
    auto& record = eventRecord();
    record.LastPlaySeasonalIdx = 1;
    record.LastMileStoneOrder = 1;
    TimeSystem::stopAt(GameTime::of(2026, 1, 20));
    GameRoot::EventSystem().Init();
  }
  ~ThemeChangers() override { GameRoot::CurGameType = GameType::Main; }
};

TEST_F(ThemeChangers, FollowTheEvent) {
  struct Case {
    GameType game;
    const char* keys;
    const char* look;
  };
  for (auto& [game, keys, look] :
       std::initializer_list<Case>{{GameType::Main, "", "Common_Lock"},
                                   {GameType::Main, "force=yes", "Common_Icon_Up"},
                                   {GameType::Main, "force=yes useLastReward=yes", "Common_Icon_Down"},
                                   {GameType::Event, "", "Common_Icon_Up"}}) {
    GameRoot::CurGameType = game;
    std::string file = std::string("Image Picture sprite=Common_Lock with=EventImageChanger ") + keys +
                       "\n  eventDatas eventIdx=20001 img=Common_Icon_Down"
                       "\n  eventDatas eventIdx=20002 img=Common_Icon_Up";
    EXPECT_EQ(show(file.c_str()).get<engine::Image>()->sprite(), look) << keys;
  }
}

TEST_F(ThemeChangers, ATextOfTheThemeFitsIntoAnother) {
  const char* file =
      "Text Words with=EventStringChanger force=yes originKey=str_confirm baseTextKey=str_seasonal_now_rank\n"
      "  eventDatas eventIdx=20002 key=str_theme_20002";
  EXPECT_EQ(show(file).get<engine::Text>()->text(), localized("str_seasonal_now_rank", localized("str_theme_20002")));
}

TEST_F(ThemeChangers, OnlyBoxesForTheEventBearItsSign) {
  using Type = Config::RewardType;
  struct Case {
    GameType game;
    const char* cell;
    int type;
    bool isMarked;
  };
  for (auto& [game, cell, type, isMarked] :
       std::initializer_list<Case>{{GameType::Event, "RewardCell Prize", Type::Box, true},
                                   {GameType::Event, "RewardCell Prize", Type::Currency, false},
                                   {GameType::Event, "RewardCell Prize isOnlyMain=yes", Type::Box, false},
                                   {GameType::Main, "RewardCell Prize", Type::Box, false}}) {
    GameRoot::CurGameType = game;
    auto& prize = show(cell);
    prize.get<ItemArticle>()->Set(type, 1, 1);
    run(0.1f);
    EXPECT_EQ(prize.find("Box_SeasonalMark")->active(), isMarked) << cell << " " << type << " " << int(game);
  }
}

// The colours of a picture are listed by theme, from 20001 on.
TEST_F(ThemeChangers, ColoursGoByTheThemesNumber) {
  GameRoot::CurGameType = GameType::Event;
  const char* file =
      "Image Picture with=ImageColorSetting keyColor=TextColor_Normal SetEventMode=yes "
      "eventKeyColor=\"TextColor_Short, TextColor_Enough\"";
  EXPECT_EQ(show(file).get<engine::Image>()->colour, Config::Instance()->GetImageColor("TextColor_Enough"));
}

TEST_F(ThemeChangers, OnlyTheThemesOwnObjectsAreThere) {
  auto& top = show(R"(Group Top with=EventObjectActive force=yes
  eventDatas eventIdx=20001 objs=Old
  eventDatas eventIdx=20002 objs=New
  Group Old
  Group New)");
  EXPECT_FALSE(top.find("Old")->activeSelf());
  EXPECT_TRUE(top.find("New")->activeSelf());
}

}  // namespace
