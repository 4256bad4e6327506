/*
 * Checks a formatter that puts arguments into the numbered places of a text, with an optional
 * format after a colon. The first test compares finished texts, the second expects a pattern that
 * cannot be filled to come back unchanged.
 */
#include "framework/TextFormat.hpp"

#include <gtest/gtest.h>

TEST(TextFormat, FillsPlaces) {
  struct Case {
    std::string made;
    const char* expected;
  };
  // A half goes up, so 2.25 becomes 2.3; a 0 in the format keeps a zero where # drops it; -0.01
  // loses its sign when it rounds to 0.0; and a number format leaves a string as it is.
  for (auto& [made, expected] :
       std::vector<Case>{{formatText("{1} of {0}, {1}", "wood", 3), "3 of wood, 3"},
                         {formatText("{{{0}}} 100%", 5), "{5} 100%"},
                         {formatText("{0:00}|{0:D3}|{0:D2}", 7), "07|007|07"},
                         {formatText("{0:#,###}", 1234567), "1,234,567"},
                         {formatText("{0:#,###}", 999), "999"},
                         {formatText("{0:#,###}", BigInteger(-1234)), "-1,234"},
                         {formatText("{0:0.##} {1:0.##} {2:0.##}", 1.5, 2.0, 0.126), "1.5 2 0.13"},
                         {formatText("{0:0.0} {0:0.#} {0:F1} {0:0}", 2.25), "2.3 2.3 2.3 2"},
                         {formatText("{0:P0} {0:P1} {1:P0}", 0.155f, 2), "16% 15.5% 200%"},
                         {formatText("{0} {1}", 0.1f, 2.0), "0.1 2"},
                         {formatText("{0:D2}", -3), "-03"},
                         {formatText("{0:0.0}", -0.01), "0.0"},
                         {formatText("{0:00}", "text"), "text"}})
    EXPECT_EQ(made, expected);
}

TEST(TextFormat, ReturnsWhatDoesNotFit) {
  // There is one argument, so {1} reaches beyond it; the others have an unpaired brace or no valid
  // number.
  for (const char* broken : {"{1}", "{0", "0}", "{}", "{x}", "{-1}"}) EXPECT_EQ(formatText(broken, 5), broken);
}
