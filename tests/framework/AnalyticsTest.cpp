/*
 * Sends events to two analytics kits and compares the file in which both are logged, one JSON
 * object a line. The attribution kit holds its events back until AttributionSendReadyLog is
 * called, so the place of that call decides the order of the lines. Each test logs into a
 * temporary folder of its own.
 */
#include "engine/TemporaryFolder.hpp"
#include "framework/QfAnalyticsProp.hpp"

#include <fstream>
#include <iterator>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

struct Analytics : testing::Test {
  TemporaryFolder folder;
  Analytics() { QfAnalyticsProp::begin(folder / ""); }
  std::string read(std::string_view file) {
    // Binary mode keeps the line ends as they were written, since whole files are compared.
    std::ifstream bytes(folder / file, std::ios::binary);
    return {std::istreambuf_iterator<char>(bytes), {}};
  }
};

// What each kit gets of a parameter. Numbers below zero mean "none", as outside an event.
TEST_F(Analytics, KitsGetNumbersAndTexts) {
  // Called first, so that the attribution line follows at once and is not held back.
  QfAnalyticsProp::AttributionSendReadyLog();
  QfAnalyticsProp::AllEvent("m", {{"a", 3}, {"b", -1}, {"c", 0.5}, {"d", -1.0}, {"e", "A"}, {"f", true}});
  EXPECT_EQ(read("events.txt"),
            R"({"kit":"analytics","event":"m","parameters":{"a":3,"b":"","c":0.5,"d":"","e":"A","f":1}})"
            "\n"
            R"({"kit":"attribution","event":"m","parameters":{"a":"3","b":"","c":"0.5","d":"","e":"A","f":"1"}})"
            "\n");
}

// A purchase doesn't wait for the attribution kit's first answer; all else does, and keeps its order.
TEST_F(Analytics, AttributionWaitsForItsAnswer) {
  QfAnalyticsProp::AllEvent("install", {});
  QfAnalyticsProp::AllEvent("launch", {{"stage", 1}});
  QfAnalyticsProp::InAppPurchaseEvent({"USD", "gems", "4.99", "7", {{"stage", 2}}});
  QfAnalyticsProp::AttributionSendReadyLog();
  // A second answer must not send the waiting events again.
  QfAnalyticsProp::AttributionSendReadyLog();
  EXPECT_EQ(read("events.txt"),
            R"({"kit":"analytics","event":"install"}
{"kit":"analytics","event":"launch","parameters":{"stage":1}}
{"kit":"attribution","event":"af_purchase","parameters":{"af_content_id":"gems","af_content_type":"InApp","af_currency":"USD","af_quantity":"1","af_order_id":"7","stage":"2","af_revenue":"4.99"}}
{"kit":"attribution","event":"install"}
{"kit":"attribution","event":"launch","parameters":{"stage":"1"}}
)");
}

TEST_F(Analytics, AFullFileMakesRoom) {
  folder.write("events.txt", std::string(4'000'000, 'x'));
  // Begins again so that logging starts on a file that is already full. The next event still goes
  // to the end of it, and the one after that opens a new file.
  QfAnalyticsProp::begin(folder / "");
  QfAnalyticsProp::AllEvent("last", {});
  QfAnalyticsProp::AllEvent("first", {});
  EXPECT_THAT(read("events.old.txt"), testing::EndsWith("\"last\"}\n"));
  EXPECT_THAT(read("events.txt"), testing::HasSubstr("first"));
}
