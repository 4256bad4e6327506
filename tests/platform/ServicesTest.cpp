/*
 * Checks the game's talk with its backend at several depths. At the lowest, requests go straight
 * to a LocalServices over a temporary folder, and the status and body of each answer are compared.
 * Services, the error texts and the encodings are then tried on their own. The last two tests run
 * a whole PlayedGame, rewrite its data files while it runs and look at what reaches the player. A
 * running game gets its answers in later frames, so these tests must let it play before they look.
 */
#include "engine/TemporaryFolder.hpp"
#include "engine/Values.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/BackendErrors.hpp"
#include "platform/Encoding.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/QfBackEndProp.hpp"
#include "platform/QfPlatformLoginProp.hpp"
#include "platform/Services.hpp"
#include "stage/PlayedGame.hpp"

#include <gmock/gmock.h>
#include <sys/stat.h>

namespace {

// folder must stand before services: members are built in the order of declaration, and the path
// of services is made from it.
struct LocalServicesTest : testing::Test {
  TemporaryFolder folder;
  LocalServices services{folder / "services"};

  engine::HttpAnswer ask(const char* method, const std::string& path, const std::string& body = "") {
    return services.ask({method, path, body}).value();
  }
};

// secret.json lies one level above the services' own folder, so an id with dots could reach it if
// it went into a path unchecked. Such ids must get 400 for reading and writing alike.
TEST_F(LocalServicesTest, IdsLeadToNoOtherFile) {
  folder.write("secret.json", "{}");
  for (auto path : {"USERDATA/../../secret", "../secret", "USERDATA/..", "USERDATA/", "USERDATA", "", "a/b/c"}) {
    std::string document = std::string("/documents/") + path;
    EXPECT_EQ(ask("GET", document).status, 400) << path;
    EXPECT_EQ(ask("POST", document, "{}").status, 400) << path;
  }
  EXPECT_EQ(ask("POST", "/documents/USERDATA/ab-_9", R"({"saveDate":1})").status, 200);
  EXPECT_EQ(ask("GET", "/documents/USERDATA/ab-_9").body, R"({"saveDate":1})");
}

// The text breaks off inside the first entry. The list then reads as empty, but the file lives on
// under a new name, so what it held can still be rescued.
TEST_F(LocalServicesTest, AnUnreadableFileIsKeptAndCountsAsMissing) {
  folder.write("services/accounts.json", "[{\"id\":");
  EXPECT_EQ(ask("GET", "/accounts").body, "[]");
  EXPECT_TRUE(std::filesystem::exists(folder / "services/accounts.json.damaged1"));
}

TEST_F(LocalServicesTest, WhatLiesTooDeepIsLeftOut) {
  // Deep enough to exhaust the stack of a parser that calls itself once for each level. Both
  // readers are tried, the one for files on the disk and contentOf for answers.
  constexpr int levels = 100'000;
  std::string deep = R"({"known":1,"odd":)" + std::string(levels, '[') + std::string(levels, ']') + "}";
  folder.write("services/config.json", deep);
  EXPECT_EQ(contentOf(ask("GET", "/config"))["known"], 1);
  EXPECT_EQ(contentOf({.status = 200, .body = deep})["known"], 1);
}

TEST_F(LocalServicesTest, ALetterComesToAPlayerOnceWhateverProfilesTheyHave) {
  TimeSystem::stopAt(GameTime::of(2026, 1, 1));
  // Only "a" is a proper letter: the first has a number as inDate, "b" has a number as
  // expirationDate, and 3 is no object.
  folder.write("services/letters.json", R"([{"inDate":5}, {"inDate":"a"}, {"inDate":"b","expirationDate":7}, 3])");
  auto signUp = [&](const char* id) {
    return nlohmann::json::parse(ask("POST", "/signup", fmt::format(R"({{"id":"{}","password":"p"}})", id)).body);
  };
  auto first = signUp("first"), second = signUp("second");
  const std::string waiting = R"({"postList":[{"inDate":"a"}]})", none = R"({"postList":[]})";
  EXPECT_EQ(ask("POST", "/posts", second.dump()).body, waiting) << "the others can't be read";
  // The answer to the sign-up serves as proof of who is asking; inDate added to it names the
  // letter to take.
  first["inDate"] = "a";
  EXPECT_EQ(ask("POST", "/posts/receive", first.dump()).status, 200);
  // That first has taken the letter counts for second too, and even for third, who signs up later.
  EXPECT_EQ(ask("POST", "/posts", second.dump()).body, none);
  EXPECT_EQ(ask("POST", "/posts", signUp("third").dump()).body, none);
}

TEST_F(LocalServicesTest, WhatIsNoPlainFileCountsAsMissing) {
  std::filesystem::create_directories(folder / "services/accounts.json");
  EXPECT_EQ(ask("GET", "/accounts").body, "[]");
  std::filesystem::remove(folder / "services/accounts.json");
  // Opening a pipe for reading blocks until somebody writes, so the kind of file has to be known
  // before it is opened. ASSERT is needed because without the pipe the last check would pass for a
  // file that is simply missing.
  ASSERT_EQ(mkfifo((folder / "services/accounts.json").c_str(), 0600), 0);
  EXPECT_EQ(ask("GET", "/accounts").body, "[]");
}

TEST_F(LocalServicesTest, OnlyTheRightPasswordOpensAnAccountAndOnlyForADay) {
  TimeSystem::stopAt(GameTime::of(2026, 1, 1));
  const std::string known = R"({"id":"a","password":"p"})";
  EXPECT_EQ(ask("POST", "/login", known).status, 401);
  std::string token = ask("POST", "/signup", known).body;
  EXPECT_EQ(ask("POST", "/signup", R"({"id":"a","password":"other"})").status, 409);
  EXPECT_EQ(ask("POST", "/login", R"({"id":"a","password":"other"})").status, 401);
  EXPECT_EQ(ask("POST", "/login", known).status, 200);
  EXPECT_EQ(ask("POST", "/token", token).status, 200);
  EXPECT_EQ(ask("POST", "/token", R"({"token":"guessed"})").status, 401);
  // The token was given at midnight; this is 24 hours and one second later.
  TimeSystem::stopAt(GameTime::of(2026, 1, 2, 0, 0, 1));
  EXPECT_EQ(ask("POST", "/token", token).status, 401);
}

TEST(Services, AnswersComeInALaterFrameAndOnlyToThoseWhoAreThere) {
  Services off("");
  struct Owner : engine::Tracked {};
  auto gone = std::make_unique<Owner>();
  Owner here;
  std::vector<std::string> heard;
  auto hear = [&heard](const engine::HttpAnswer& answer) { heard.push_back(answer.error); };
  // Both requests are made while both owners live. gone dies before the delivery, so its callback
  // must be dropped, and the single entry in heard belongs to here.
  off.get("/config", {gone.get(), hear});
  off.get("/config", {&here, hear});
  gone.reset();
  off.deliver(100);
  EXPECT_THAT(heard, testing::IsEmpty());
  off.deliver(100);
  EXPECT_THAT(heard, testing::ElementsAre(Services::unavailable));
}

TEST(BackendErrors, TellThePlayerWhatIsWrong) {
  if (!Tables::IsCreate()) Tables::Create();
  struct Case {
    int status;
    const char *body, *text;
  };
  std::string told;
  OnBackendMessage.set({});
  // The listener writes to told, so it is tied to owner, which is declared later and therefore
  // destroyed first.
  struct Owner : engine::Tracked {
  } owner;
  OnBackendMessage.add({&owner, [&told](const std::string&, const std::string& text) { told = text; }});
  const std::string undefined = localized("str_backend_nondefined");
  // text is the key of the expected message; an empty one means that the player is told nothing,
  // as for 200 and 404. The body that comes with 503 is no JSON, so there the status alone has to
  // decide.
  for (auto& [status, body, text] : std::vector<Case>{
           {200, "", ""},
           {400, R"({"errorCode":"UndefinedParameterException"})", "str_backend_400_UndefinedParameterException"},
           {401, R"({"message":"server maintenance"})", "str_bakcend_401_Maintenance"},
           {401, R"({"errorCode":"BadAccessToken"})", "str_bakcend_401_BadAccessToken"},
           {403, R"({"errorCode":"TooManyRequests"})", "str_backend_403_ToManyRequest"},
           {408, "", "str_backend_408_TimeOut"},
           {503, "<html>", "str_backend_ServerError"},
           {404, "", ""},
       }) {
    // Otherwise the message of the case before would be taken for one from a silent case.
    told.clear();
    BackendReturnObjectExtention::ErrorChecker({.status = status, .body = body});
    EXPECT_EQ(told, *text ? localized(text) : "") << status << " " << body;
  }
  // 424 has no text of its own: the general one is followed by the status and the message.
  BackendReturnObjectExtention::ErrorChecker({.status = 424, .body = R"({"message":"odd"})"});
  EXPECT_EQ(told, undefined + "424 odd");
  BackendReturnObjectExtention::ErrorChecker({.error = Services::late});
  EXPECT_EQ(told, localized("str_backend_408_TimeOut"));
}

TEST(Encoding, KeepsBytesAndDates) {
  // The lengths 0 to 4 go through every padding: "a" needs two signs, "ab" one, "abc" none, and
  // "abcd" starts a second group.
  for (std::string text : {"", "a", "ab", "abc", "abcd"}) {
    std::vector<uint8_t> bytes(text.begin(), text.end());
    EXPECT_EQ(encoding::readBase64(encoding::base64(bytes)), bytes) << text;
  }
  // Wrong in length, with padding in the middle, with too much of it, and with bytes outside the
  // alphabet.
  for (auto text : {"abc", "ab=c", "a===", "ä€"}) EXPECT_FALSE(encoding::readBase64(text)) << text;
  // One date from each half of the year, so that an hour of daylight saving lost or won on the way
  // would show.
  GameTime summer = GameTime::of(2026, 7, 1, 12), winter = GameTime::of(2026, 1, 1);
  for (GameTime time : {summer, winter}) EXPECT_EQ(encoding::readIsoDate(encoding::isoDate(time)), time);
  EXPECT_EQ(encoding::readIsoDate("2026-07-01T10:00:00.123Z"), encoding::readIsoDate("2026-07-01T10:00:00Z"));
  for (auto text : {"", "soon", "2026-07-01", "2026-07-01T10:00:00", "2026-07-01T10:00:00Z!"})
    EXPECT_FALSE(encoding::readIsoDate(text)) << text;
}

TEST(Encoding, NoncesAreLongAndUseTheirAlphabet) {
  EXPECT_THROW(QfPlatformLoginProp::GenerateRandomString(0), std::invalid_argument);
  // Were W one of about 64 letters, 2000 draws would miss it with a chance of some 2 in 10^14, so
  // a single long nonce is enough to show that it is left out.
  std::string nonce = QfPlatformLoginProp::GenerateRandomString(2000);
  EXPECT_EQ(nonce.size(), 2000u);
  EXPECT_EQ(nonce.find('W'), nonce.npos);
  EXPECT_EQ(QfPlatformLoginProp::GenerateSHA256NonceFromRawNonce("abc"),
            "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}

TEST(BackendPost, LeavesOutOnlyTheLettersThatCannotBeRead) {
  PlayedGame game;
  // Makes one item for each count in the list. The name serves as both inDate and title, so the
  // titles below tell which letters got through.
  auto letter = [](const char* name, const std::string& counts,
                   const char* reward = R"("reward_type":1,"reward_idx":2)") {
    std::string items;
    for (auto count : engine::split(counts, ' '))
      items += fmt::format(R"({}{{"chartName":"선물함","itemCount":"{}","item":{{"idx":2,{}}}}})",
                           items.empty() ? "" : ",", count, reward);
    return fmt::format(R"({{"inDate":"{0}","title":"{0}","items":[{1}]}})", name, items);
  };
  // 2000000000 still fits an int, but the two items of "endless" make 4000000000, which does not.
  // For boxes and cards a single count of that size is already too much.
  game.folder.write(
      "data/services/letters.json",
      fmt::format("[{},{},{},{},{},{},{}]", letter("odd", "many"), letter("first", "5 2"), letter("taking", "-5"),
                  letter("endless", "2000000000 2000000000"),
                  letter("boxes without end", "2000000000", R"("reward_type":2,"reward_idx":10)"),
                  letter("cards without end", "2000000000", R"("reward_type":6,"reward_idx":1)"), letter("last", "1")));
  auto& server = *GameRoot::PluginSystem().BackEndProp;
  // CheckPost stands in the callback, so the letters are asked for only after the login has been
  // answered; play then gives both answers time to arrive.
  server.Login.AsyncCustomLogin("somebody", {&server, [&server] { server.CheckPost({}); }});
  game.play(1);
  std::vector<std::string> titles;
  for (auto& post : server.Post.postList) titles.push_back(post->title);
  EXPECT_THAT(titles, testing::ElementsAre("first", "last"));
  server.Post.AsyncPostReceive(server.Post.postList[0], {});
  // Somebody has changed it since it was listed.
  game.folder.write("data/services/letters.json", "[" + letter("last", "-1 3 " + std::string(1001, '9')) + "]");
  game.play(1);
  // "first" pays 5 + 2 = 7 and leaves the list, so postList[0] is "last" from here on.
  EXPECT_EQ(GameRoot::UserData().Cash, 7);
  server.Post.AsyncPostReceive(server.Post.postList[0], {});
  game.play(1);
  // "last" was listed with 1 but pays what the file holds when it is taken: -1 and the number of
  // 1001 digits, too large even for a double, are passed over, and 3 makes 7 + 3 = 10.
  EXPECT_EQ(GameRoot::UserData().Cash, 10);
}

// The makers change numbers of the running game; what they wrote wrongly changes nothing.
TEST(RemoteConfiguration, ChangesConstantsUntilTheNextStart) {
  PlayedGame game;
  auto value = [](const char* name) { return Tables::GetTable<Define>().GetData(name)->value; };
  int shipped = value("login_bonus_gem");
  // 4294967301 is 2^32 + 5, so its low 32 bits are the 5 expected below.
  game.folder.write(
      "data/services/config.json",
      R"({"login_bonus_gem": 4294967301, "no_such_key": 1, "seasonal_open_stage": "2", "starterpack_third_reward_idx": -1,
          "another_program": "x"})");
  game.app.restart();
  game.play(5);
  EXPECT_EQ(value("login_bonus_gem"), 5);
  EXPECT_EQ(value("seasonal_open_stage"), 2);
  // The shop opens while the configuration names -1 as a reward; getting through this is the whole
  // check.
  game.run("open PageShop");
  game.play(1);
  // The closing brace is missing, so nothing in it can be read, and nothing of the earlier
  // configuration may outlive the restart either.
  game.folder.write("data/services/config.json", R"({"login_bonus_gem": 7)");
  game.app.restart();
  game.play(5);
  EXPECT_EQ(value("login_bonus_gem"), shipped);
}

}  // namespace
