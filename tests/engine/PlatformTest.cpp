/*
 * Runs the platform layer against the real thing where it can: temporary folders, an HTTP server
 * and raw sockets on this machine, and SDL's dummy drivers. The HTTP tests share a fixture whose
 * server has a thread of its own; answers reach the test's map while the test itself calls
 * deliver(), so the map needs no lock. The log, the assets folder and the environment belong to
 * the whole process. Tests therefore reset the log before they count its lines, and set a variable
 * before making or opening what reads it.
 */
#include "engine/App.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/platform/Display.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/HttpClient.hpp"
#include "engine/platform/HttpConnection.hpp"
#include "engine/platform/Preferences.hpp"
#include "engine/TemporaryFolder.hpp"
#include "engine/World.hpp"

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <thread>

#include <gtest/gtest.h>
#include <httplib.h>
#include <SDL.h>
#include <SDL_mixer.h>

using namespace engine;

namespace {

// The inner scope ends the first object before the second one opens the same file, so the values
// checked have been through the file and not merely through memory.
TEST(PreferencesTest, LastAndHoldAnyText) {
  TemporaryFolder folder;
  std::string file = folder / "new/preferences.txt";
  // Holds a separator, a backslash, a true line break and the two characters \n. The last two must
  // come back different from each other, both in a key and in a value.
  const std::string odd = "a=b\\c\nd\\n";
  {
    Preferences preferences(file);
    preferences.set("LocalPushInit", -7);
    preferences.set(odd, odd);
    preferences.set("gone", 1);
    preferences.remove("gone");
  }
  Preferences preferences(file);
  EXPECT_EQ(preferences.number("LocalPushInit"), -7);
  EXPECT_EQ(preferences.text(odd), odd);
  EXPECT_EQ(preferences.number(odd, 5), 5);  // no number
  EXPECT_FALSE(preferences.has("gone"));
}

TEST(PreferencesTest, SayOnceThatTheyCannotBeWritten) {
  TemporaryFolder folder;
  // A plain file stands where a folder is needed. That makes writing fail for every user, even one
  // whom permissions would not stop.
  folder.write("file", "");
  log::reset();
  Preferences preferences(folder / "file/preferences.txt");
  preferences.set("a", 1);
  preferences.set("b", 2);
  // A failed write loses nothing in memory, and the second failure adds no second line to the log.
  EXPECT_EQ(preferences.number("a"), 1);
  EXPECT_EQ(log::recent().size(), 1u);
}

TEST(FilesTest, FoldersArePrivateAndNoLinkLeadsAFileElsewhere) {
  TemporaryFolder folder;
  ASSERT_TRUE(replaceFile(folder / "new/shared/file", "first"));
  // Both levels were missing and are made on the way. The comparison is exact, so a single right
  // for the group or for others fails it.
  for (auto made : {"new", "new/shared"})
    EXPECT_EQ(std::filesystem::status(folder / made).permissions(), std::filesystem::perms::owner_all) << made;
  // The link points to a file that does not exist. Writing through it would create that file,
  // which is how the test would notice.
  std::filesystem::create_symlink(folder / "somebody's", folder / "new/shared/file.tmp");
  EXPECT_TRUE(replaceFile(folder / "new/shared/file", "second"));
  EXPECT_FALSE(std::filesystem::exists(folder / "somebody's"));
  // symlink_status() looks at the entry itself. With status(), a link left in the place of the
  // file could pass for a regular file.
  EXPECT_TRUE(std::filesystem::is_regular_file(std::filesystem::symlink_status(folder / "new/shared/file")));
}

class HttpClientTest : public testing::Test {
protected:
  HttpClientTest() {
    server.Get("/time", [](const httplib::Request& request, httplib::Response& response) {
      response.set_header("Date", "Thu, 01 Jan 2026 12:00:00 GMT");
      response.set_content(request.get_header_value("X-Cat"), "text/plain");
    });
    server.Post("/echo", [](const httplib::Request& request, httplib::Response& response) {
      response.set_content(request.get_header_value("Content-Type") + request.body, "text/plain");
    });
    server.Get("/slow", [](const httplib::Request&, httplib::Response& response) {
      std::this_thread::sleep_for(std::chrono::milliseconds(400));
      response.set_content("late", "text/plain");
    });
    // One byte every 50 ms up to 20 bytes makes about a second in all. A limit that began anew
    // with each byte would not run out.
    server.Get("/drops", [](const httplib::Request&, httplib::Response& response) {
      response.set_chunked_content_provider("text/plain", [](size_t sent, httplib::DataSink& sink) {
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        if (sent == 20) sink.done();
        return sink.write(".", 1);
      });
    });
    // Never calls done(), so the body goes on until a write fails because the client has hung up
    // or the server stops.
    server.Get("/endless", [](const httplib::Request&, httplib::Response& response) {
      response.set_chunked_content_provider("text/plain", [](size_t, httplib::DataSink& sink) {
        return sink.write(std::string(10'000, '.').data(), 10'000);
      });
    });
    // Unlike the chunked answers, this one announces its length in advance. The limit has to hold
    // for both kinds.
    server.Get("/long", [](const httplib::Request&, httplib::Response& response) {
      response.set_content(std::string(100'000, '.'), "text/plain");
    });
    server.Get("/moved", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/time"); });
    server.Get("/round", [](const httplib::Request&, httplib::Response& response) { response.set_redirect("/round"); });
    address = "http://127.0.0.1:" + std::to_string(server.bind_to_any_port("127.0.0.1"));
    // The port is bound before the thread starts, so the address is already known here. Waiting
    // until the server runs also ensures that stop() finds something to stop; otherwise join()
    // could wait forever.
    thread = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();
  }
  // Listening returns only after stop(), so the order matters. Clients are locals of the test
  // bodies and have ended by now.
  ~HttpClientTest() override {
    server.stop();
    thread.join();
  }

  std::map<std::string, HttpAnswer> answers;
  // The callback holds a pointer to the fixture, which outlives the clients in the test bodies.
  // Answers are kept by name, so two requests of one test need different names or waitFor() counts
  // them once.
  HttpClient::Done keep(const std::string& name) {
    return [this, name](const HttpAnswer& answer) { answers[name] = answer; };
  }
  // Delivers every 10 ms for at most 500 rounds, about five seconds, so a lost answer fails the
  // test instead of hanging it. The assertion leaves only this function; the calling test goes on.
  void waitFor(HttpClient& client, size_t count) {
    for (int i = 0; i < 500 && answers.size() < count; ++i) {
      client.deliver();
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    ASSERT_EQ(answers.size(), count);
  }

  httplib::Server server;
  std::string address;
  std::thread thread;
};

TEST_F(HttpClientTest, AnswersArriveWhenAskedFor) {
  HttpClient client;
  client.get(address + "/time", keep("time"), 5, {{"X-Cat", "Mia"}});
  client.postJson(address + "/echo", "{}", keep("echo"));
  client.get(address + "/missing", keep("missing"));
  // The server takes 400 ms and the limit is 100 ms, so this request fails by time.
  client.get(address + "/slow", keep("slow"), 0.1);
  client.get("http://127.0.0.1:1/", keep("no server"));
  client.get("nonsense", keep("nonsense"));
  // Even an address that can be refused at once is not reported from within get(). Callers may
  // rely on their callback not running before deliver().
  EXPECT_TRUE(answers.empty());
  waitFor(client, 6);
  EXPECT_TRUE(answers["time"].ok());
  // The server wrote "Date"; the header is found under its name in small letters.
  EXPECT_EQ(answers["time"].headers["date"], "Thu, 01 Jan 2026 12:00:00 GMT");
  EXPECT_EQ(answers["time"].body, "Mia");
  EXPECT_EQ(answers["echo"].body, "application/json{}");
  // A refusal by the server is still an answer and keeps its status. Without any answer the status
  // is 0 and the error says why.
  EXPECT_EQ(answers["missing"].status, 404);
  for (auto name : {"slow", "no server", "nonsense"}) {
    EXPECT_EQ(answers[name].status, 0) << name;
    EXPECT_NE(answers[name].error, "") << name;
  }
}

// Each piece arrives in time, the whole does not.
TEST_F(HttpClientTest, TheTimeLimitHoldsForTheWholeAnswer) {
  HttpClient client;
  client.get(address + "/drops", keep("drops"), 0.2);
  waitFor(client, 1);
  EXPECT_EQ(answers["drops"].status, 0);
}

TEST_F(HttpClientTest, AnswersAreNoLongerThanAllowed) {
  HttpClient client;
  client.get(address + "/endless", keep("endless"));
  client.get(address + "/long", keep("too long"));
  // The same 100,000 bytes fail under the default limit and pass under one of 200,000.
  client.get(address + "/long", keep("allowed"), 5, {}, 200'000);
  client.get(address + "/moved", keep("moved"));
  client.get(address + "/round", keep("round"));
  waitFor(client, 5);
  EXPECT_EQ(answers["endless"].error, "the answer is too long");
  EXPECT_EQ(answers["too long"].error, "the answer is too long");
  EXPECT_EQ(answers["allowed"].body.size(), 100'000u);
  EXPECT_TRUE(answers["moved"].ok() && answers["moved"].redirected);
  // A redirect that leads back to itself is given up as a failure, not handed over as the last
  // redirect received.
  EXPECT_EQ(answers["round"].status, 0);
}

// A certificate for this machine, which the client then trusts.
struct Certificate {
  // Both are owned here and freed in the destructor.
  X509* x509 = X509_new();
  EVP_PKEY* key = EVP_EC_gen("P-256");

  explicit Certificate(const std::string& file) {
    X509_gmtime_adj(X509_getm_notBefore(x509), 0);
    X509_gmtime_adj(X509_getm_notAfter(x509), 3600);
    X509_set_pubkey(x509, key);
    // This is the certificate's own name, not a copy, so the entry added goes straight into it.
    // Using it as the issuer too makes the certificate vouch for itself.
    X509_NAME* name = X509_get_subject_name(x509);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const uint8_t*>("localhost"), -1, -1, 0);
    X509_set_issuer_name(x509, name);
    // The signature covers the fields set above, so signing has to come after them.
    X509_sign(x509, key, EVP_sha256());
    std::FILE* out = std::fopen(file.c_str(), "w");
    PEM_write_X509(out, x509);
    std::fclose(out);
    // OpenSSL takes its trusted certificates from this variable, so it must be set before the
    // client looks for them.
    setenv("SSL_CERT_FILE", file.c_str(), 1);
  }
  ~Certificate() {
    unsetenv("SSL_CERT_FILE");
    EVP_PKEY_free(key);
    X509_free(x509);
  }
};

TEST_F(HttpClientTest, ASecureServerCannotSendTheClientToAnOpenOne) {
  TemporaryFolder folder;
  Certificate certificate(folder / "certificate.pem");
  httplib::SSLServer secure(certificate.x509, certificate.key);
  secure.Get("/open", [&](const httplib::Request&, httplib::Response& to) { to.set_redirect(address + "/time"); });
  secure.Get("/moved", [](const httplib::Request&, httplib::Response& to) { to.set_redirect("/here"); });
  secure.Get("/here", [](const httplib::Request&, httplib::Response& to) { to.set_content("safe", "text/plain"); });
  std::string place = "https://localhost:" + std::to_string(secure.bind_to_any_port("localhost"));
  std::thread serving([&] { secure.listen_after_bind(); });
  HttpClient client;
  client.get(place + "/open", keep("open"));
  client.get(place + "/moved", keep("moved"));
  waitFor(client, 2);
  // The redirect to plain HTTP ends without an answer, although that server is running and would
  // have replied. The redirect within the secure server is followed.
  EXPECT_EQ(answers["open"].status, 0);
  EXPECT_EQ(answers["moved"].body, "safe") << answers["moved"].error;
  secure.stop();
  serving.join();
}

// Headers are a part of the answer. The thread that asked ends with the time, too: it hangs up.
TEST(HttpConnectionTest, EndlessHeadersEndWithTheTimeOrTheBytes) {
  int listening = socket(AF_INET, SOCK_STREAM, 0);
  // Port 0 lets the system choose a free one; getsockname() below reads back which.
  sockaddr_in place{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
  socklen_t size = sizeof place;
  ASSERT_EQ(bind(listening, reinterpret_cast<sockaddr*>(&place), size), 0);
  ASSERT_EQ(listen(listening, 1), 0);
  getsockname(listening, reinterpret_cast<sockaddr*>(&place), &size);
  // Without a pause the headers should use up the 50,000 bytes first. With 20 ms between lines of
  // 18 bytes, only some 15 lines, about 270 bytes, fit into the 300 ms, so the time ends it.
  for (int pause : {0, 20}) {
    std::thread server([&] {
      int client = accept(listening, nullptr, nullptr);
      std::string sent = "HTTP/1.1 200 OK\r\n";
      // MSG_NOSIGNAL turns writing to a closed connection into an error instead of a signal that
      // would end the process. The loop stops only then, so join() below also depends on ask()
      // hanging up.
      while (send(client, sent.data(), sent.size(), MSG_NOSIGNAL) > 0) {
        sent = "X-More: and more\r\n";
        std::this_thread::sleep_for(std::chrono::milliseconds(pause));
      }
      close(client);
    });
    HttpBudget left{std::chrono::steady_clock::now() + std::chrono::milliseconds(300), 50'000};
    HttpAnswer answer = ask("http://127.0.0.1:" + std::to_string(ntohs(place.sin_port)), "GET", "", {}, left);
    EXPECT_EQ(answer.status, 0);
    EXPECT_LT(std::chrono::steady_clock::now() - left.end, std::chrono::seconds(1));
    server.join();
  }
  close(listening);
}

TEST_F(HttpClientTest, OfflineNothingLeavesTheMachine) {
  HttpClient client(true);
  client.get(address + "/time", keep("time"));
  // Offline, too, the answer waits for deliver(), but a single call is enough as there is nothing
  // to wait for.
  EXPECT_TRUE(answers.empty());
  client.deliver();
  ASSERT_EQ(answers.size(), 1u);
  EXPECT_EQ(answers["time"].error, "offline");
}

TEST_F(HttpClientTest, EndsWhileARequestIsOnItsWay) {
  HttpClient client;
  client.get(address + "/slow", keep("slow"));
  // Long enough for the request to reach the server, which then sleeps for 400 ms. The client is
  // destroyed in the middle of it and must end without trouble.
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
}

// A second of silence, as a file.
std::string silence() {
  std::string data(44100 * 2, '\0');
  // The length is given because the text contains zero bytes, at the first of which it would
  // otherwise end.
  std::string header("RIFF\0\0\0\0WAVEfmt \x10\0\0\0\x01\0\x01\0\x44\xAC\0\0\x88\x58\x01\0\x02\0\x10\0data", 40);
  // Writes four bytes, the lowest first: 88,200 becomes 88 58 01 00 in hexadecimal.
  auto number = [](size_t value) {
    std::string bytes;
    for (int i = 0; i < 4; ++i) bytes += char(value >> 8 * i);
    return bytes;
  };
  // The size in a RIFF header leaves out the first 8 bytes. Of the 44 before the data 36 remain,
  // so it is 88,236 here.
  header.replace(4, 4, number(data.size() + 36));
  return header + number(data.size()) + data;
}

TEST(AudioTest, PlaysTheSameWithAndWithoutADevice) {
  TemporaryFolder folder;
  folder.write("sound/coin.wav", silence());
  useAssets(folder / "");
  for (bool device : {false, true}) {
    log::reset();
    Audio audio;
    if (device) {
      setenv("SDL_AUDIODRIVER", "dummy", 1);
      ASSERT_TRUE(audio.open());
    }
    Audio::Sound loop = audio.play("coin", {.loop = true});
    // Forty more sounds must not push out the one that loops.
    for (int i = 0; i < 40; ++i) audio.play("coin", {.volume = 0.5f, .variation = 0.2f});
    EXPECT_TRUE(audio.isPlaying(loop));
    audio.stop(loop);
    EXPECT_FALSE(audio.isPlaying(loop));
    EXPECT_EQ(audio.play("missing"), 0);
    // The second miss is silent: one line in the log for one missing file, however often it is
    // asked for.
    EXPECT_EQ(audio.play("missing"), 0);
    EXPECT_EQ(log::recent().size(), 1u);

    // The listener hears up to 5 away. The first sound is 10 away and is not played; the second is
    // 2 away and is.
    audio.setListener({10, 0}, 5);
    EXPECT_EQ(audio.playAt("coin", {0, 0}), 0);
    EXPECT_NE(audio.playAt("coin", {12, 0}), 0);
    // One loop, forty coins and the one within hearing. Neither the missing sounds nor the distant
    // one count.
    EXPECT_EQ(audio.played().size(), 42u);
    audio.playMusic("coin");
    audio.muteMusic(true);
    EXPECT_EQ(audio.music(), "coin");
  }
  // The assets folder stays set after the test, while the temporary one is about to go.
  useAssets("");
}

TEST(AudioTest, AnotherDeviceFollowsTheOneThatWentAway) {
  TemporaryFolder folder;
  folder.write("sound/song.wav", silence());
  useAssets(folder / "");
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  auto& audio = Audio::current();  // beside one that a test before has opened, no device would ever be gone
  ASSERT_TRUE(audio.open());
  audio.playMusic("song");
  SDL_Event event{};
  event.type = SDL_AUDIODEVICEREMOVED;
  event.adevice.which = 2;
  SDL_PushEvent(&event);
  struct Moment {
    double time;
    const char* driver;
    int playing;
  };
  // The times are handed to step(), so nothing really waits. At 14 the driver works again, but
  // only 0.9 after the step at 13.1, and nothing plays yet. At 16.2, which is 3.1 after it, the
  // song is back without another playMusic().
  for (auto [time, driver, playing] :
       {Moment{10, "none such", 0}, {13.1, "none such", 0}, {14, "dummy", 0}, {16.2, "dummy", 1}, {30, "dummy", 1}}) {
    setenv("SDL_AUDIODRIVER", driver, 1);
    audio.step(time);
    EXPECT_EQ(Mix_PlayingMusic(), playing) << time;
  }
  useAssets("");
}

TEST(DisplayTest, WithoutAScreenThereIsOneLineAndStillAPicture) {
  setenv("SDL_VIDEODRIVER", "none such", 1);
  log::reset();
  Display display({.title = "Sawmill", .size = {20, 30}});
  // Taken back at once, so that later tests do not inherit a driver that cannot start.
  unsetenv("SDL_VIDEODRIVER");
  EXPECT_TRUE(display.isHeadless());
  EXPECT_EQ(log::recent().size(), 1u);
  EXPECT_EQ(display.size(), (Vec2{20, 30}));
  EXPECT_NE(display.painter(), nullptr);
}

TEST(AppTest, StandsStillWhileItsWindowIsPutAway) {
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TemporaryFolder folder;
  std::vector<bool> told;
  App app({.size = {90, 160}, .data = folder / ""}, [] {});
  app.onPause = [&](bool away) { told.push_back(away); };
  // Only queues the event; the app learns of it in a later frame().
  auto tell = [](SDL_WindowEventID what) {
    SDL_Event event{};
    event.type = SDL_WINDOWEVENT;
    event.window.event = Uint8(what);
    SDL_PushEvent(&event);
  };
  app.frame();  // makes the window anew, for drawing
  app.frame();
  // What the first frames may have told while the window was made does not count.
  told.clear();
  double before = app.clock();
  auto frames = World::current().frameNumber();
  tell(SDL_WINDOWEVENT_MINIMIZED);
  app.frame();
  app.frame();
  EXPECT_EQ(World::current().frameNumber(), frames);
  tell(SDL_WINDOWEVENT_RESTORED);
  app.frame();
  EXPECT_EQ(World::current().frameNumber(), frames + 1);
  // Three frames at 60 a second would take only 0.05 seconds, so those put away have to wait
  // longer than usual.
  EXPECT_GE(app.clock(), before + 0.1) << "the clock goes on";
  // One call for each change, not one for each frame spent away.
  EXPECT_EQ(told, (std::vector{true, false}));
  unsetenv("SDL_VIDEODRIVER");
}

TEST(AppTest, ShowsFewerPicturesWhenNobodyLooks) {
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TemporaryFolder folder;
  App app({.size = {90, 160}, .data = folder / ""}, [] {});
  // Seven frames have six gaps: at least 0.1 seconds at 60 a second, and 0.2 at 30 after 70
  // seconds untouched. There is no upper bound, since a busy machine may take longer.
  for (auto [untouched, picturesASecond] : {std::pair{0., 60.}, {70., 30.}}) {
    app.away(untouched);
    auto begin = std::chrono::steady_clock::now();
    for (int i = 0; i < 7; ++i) app.frame();  // the first comes at once
    std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
    EXPECT_GE(taken.count(), 6 / picturesASecond - 0.001) << untouched;
  }
  unsetenv("SDL_VIDEODRIVER");
}

}  // namespace
