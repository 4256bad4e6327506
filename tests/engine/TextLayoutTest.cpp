/*
 * Lays out short texts and checks where lines break, where letters stand, how far the size shrinks
 * and which colours and glyphs come out. Box widths are mostly measured from text in the same
 * style instead of being fixed, so the expectations follow the font. The layouts are compared
 * through their letters, which contain neither spaces nor tags.
 */
#include "engine/render/Fonts.hpp"
#include "engine/render/TextLayout.hpp"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// The text as it was broken, one line after the other.
std::vector<std::u32string> lines(const TextLayout& layout) {
  std::vector<std::u32string> result;
  // No letter stands at this height, so the first one opens a line; otherwise back() would be
  // called on an empty vector.
  float y = 1e9f;
  for (auto& letter : layout.letters) {
    // A new height means a new line. Empty lines hold no letters and therefore leave no entry.
    if (letter.place.y != y) result.emplace_back();
    y = letter.place.y;
    result.back() += letter.code;
  }
  return result;
}

TEST(TextLayoutTest, BreaksLinesWhereReadersExpectIt) {
  struct Case {
    const char* text;
    float letters;  // as many M fit into a line
    std::vector<std::u32string> lines;
  };
  // With room for 2.5 M, five of them become 2, 2 and 1. In the last case the byte FF is not valid
  // UTF-8 and comes out as U+FFFD; its literals are split because "\xFFb" would be read as a
  // single escape.
  const Case cases[]{
      {"one two three", 100, {U"onetwothree"}},
      {"one  two three", 5.2f, {U"onetwo", U"three"}},
      {"one\ntwo\r\n", 100, {U"one", U"two"}},
      {"<color=#FF0000>wood</color> < 5 <b>", 100, {U"wood<5<b>"}},
      {"MMMMM", 2.5f, {U"MM", U"MM", U"M"}},                                   // longer than any line
      {"大木材を運ぶ。", 5.2f, {U"大木材を", U"運ぶ。"}},                      // no line begins with the full stop
      {"角材になります。", 7.2f, {U"角材になり", U"ます。"}},                  // nor is a letter left alone
      {"村ボックス入り", 6.9f, {U"村ボックス", U"入り"}},                      // unless that tears a word
      {"残り木材23枚ある", 6.1f, {U"残り木材", U"23枚ある"}},                  // a number keeps its unit
      {"はい、木を運ぶ。", 7.2f, {U"はい、", U"木を運ぶ。"}},                  // rather at a pause than within a word,
      {"是的，貓咪搬運大塊木材。", 7.8f, {U"是的，貓咪搬", U"運大塊木材。"}},  // but in Chinese not with more lines
      {"목재를 운반", 3.5f, {U"목재를", U"운반"}},
      {"a\xFF"
       "b",
       100,
       {U"a\xFFFD"
        U"b"}},
  };
  float em = TextLayout::measure("M", {.size = 20}).x;
  // Aligned to the left, because centred text is balanced and would break elsewhere. The fractions
  // in the widths, such as 5.2, leave some room for rounding.
  for (auto& [text, letters, expected] : cases)
    EXPECT_EQ(lines(TextLayout(text, {.size = 20, .align = {0, 1}}, {em * letters, 500})), expected) << text;
}

TEST(TextLayoutTest, JapaneseLinesEndAtAPauseWhereThereIsRoomForMoreOfThem) {
  TextStyle style{.size = 20, .align = {0, 1}};
  std::string_view text = "はい、大木材を運びます。";
  float width = TextLayout::measure("大木材を運び", style).x;
  // The height that the text takes when wrapped at this width, which is that of its six characters
  // "大木材を運び".
  Vec2 needed = TextLayout::measure(text, style, width);
  using Lines = std::vector<std::u32string>;
  EXPECT_EQ(lines(TextLayout(text, style, {width, needed.y})), (Lines{U"はい、", U"大木材を", U"運びます。"}));
  // If the full height holds three lines, 0.7 of it holds 2.1, so the pause has to give way and
  // two fuller lines are used.
  EXPECT_EQ(lines(TextLayout(text, style, {width, needed.y * 0.7f})), (Lines{U"はい、大木材", U"を運びます。"}));
}

TEST(TextLayoutTest, CentredLinesHaveAboutTheSameLength) {
  TextStyle left{.size = 20, .align = {0, 0.5f}}, centred{.size = 20};
  // Exactly the first four words fit. The left-aligned text fills that line and leaves "long"
  // alone, while the centred one moves two words down.
  float width = TextLayout::measure("Cats saw all day", left).x;
  using Lines = std::vector<std::u32string>;
  EXPECT_EQ(lines(TextLayout("Cats saw all day long", left, {width, 500})), (Lines{U"Catssawallday", U"long"}));
  EXPECT_EQ(lines(TextLayout("Cats saw all day long", centred, {width, 500})), (Lines{U"Catssaw", U"alldaylong"}));
}

TEST(TextLayoutTest, StandsInItsBoxAsAligned) {
  Vec2 size = TextLayout::measure("Cat", {.size = 20});
  TextLayout left("Cat", {.size = 20, .align = {0, 0}}, {200, 100});
  TextLayout right("Cat", {.size = 20, .align = {1, 1}}, {200, 100});
  EXPECT_EQ(left.letters[0].place.x, 0);
  EXPECT_NEAR(right.letters[0].place.x, 200 - size.x, 0.01f);
  // Heights grow upwards: an alignment of 1 puts the text at the top, higher by the space that the
  // box has left over.
  EXPECT_NEAR(right.letters[0].place.y - left.letters[0].place.y, 100 - size.y, 0.01f);
}

TEST(TextLayoutTest, ASteadyNumberKeepsItsPlaceWhileItCounts) {
  TextStyle style{.size = 40, .align = {0, 0}, .steady = true};
  EXPECT_EQ(TextLayout::measure("1.11a", style), TextLayout::measure("4.80a", style));
  // Letter 3 is the "a" behind the digits, so it would shift if a 1 were narrower than a 4 or an
  // 8.
  EXPECT_EQ(TextLayout("111a", style, {200, 50}).letters[3].place,
            TextLayout("480a", style, {200, 50}).letters[3].place);
}

TEST(TextLayoutTest, ShrinksOnlyAsFarAsNeeded) {
  float width = TextLayout::measure("A long promise", {.size = 40}).x;
  TextStyle style{.size = 40, .smallest = 10, .wrap = false};
  EXPECT_EQ(TextLayout("A long promise", style, {width, 50}).size, 40);
  TextLayout half("A long promise", style, {width / 2, 50});
  // Half the width needs about half of 40. The tolerance allows for a size that isn't hit exactly.
  EXPECT_NEAR(half.size, 20, 0.6f);
  EXPECT_FALSE(half.overflows);
  // A tenth of the width would need size 4. The size stops at the smallest, 10, and the layout
  // reports that it overflows.
  TextLayout tiny("A long promise", style, {width / 10, 50});
  EXPECT_EQ(tiny.size, 10);
  EXPECT_TRUE(tiny.overflows);
  // A word is written smaller rather than torn apart.
  EXPECT_EQ(TextLayout("Sawmill", {.size = 40, .smallest = 10}, {60, 200}).lines, 1);
}

TEST(TextLayoutTest, OnAButtonWordsAreWrittenSmallerBeforeTheyAreBroken) {
  float width = TextLayout::measure("Start again", {.size = 40}).x;
  TextStyle style{.size = 40, .smallest = 20}, button{.size = 40, .smallest = 20, .whole = true};
  // One line would need size 28 here, which the button accepts and the plain style does not. At
  // 0.6 it would need 24, still above the smallest, and yet even the button breaks the line.
  EXPECT_EQ(TextLayout("Start again", style, {width * 0.7f, 100}).lines, 2);
  EXPECT_EQ(TextLayout("Start again", button, {width * 0.7f, 100}).lines, 1);
  EXPECT_EQ(TextLayout("Start again", button, {width * 0.6f, 100}).lines, 2);  // nobody could read that
}

TEST(TextLayoutTest, ColoursArePartsOfTheText) {
  TextLayout layout("a<color=\"#3EA4C8\">b<color=#11223380>c</color>d</color>e", {}, {500, 50});
  const Colour blue = Colour::rgb(0x3EA4C8), inner{0x11, 0x22, 0x33, 0x80};
  ASSERT_EQ(layout.letters.size(), 5u);
  EXPECT_FALSE(layout.letters[0].coloured);
  EXPECT_EQ(layout.letters[1].colour, blue);
  EXPECT_EQ(layout.letters[2].colour, inner);
  // The inner closing tag brings back the outer colour, so colours nest.
  EXPECT_EQ(layout.letters[3].colour, blue);
  EXPECT_FALSE(layout.letters[4].coloured);
}

TEST(TextLayoutTest, EveryLanguageHasItsLetters) {
  Fonts& fonts = Fonts::current();
  for (const char* language : {"ja", "cn", "tw", "ko", "en"}) {
    // Must come before fontOf, since the font for a character may depend on the language. The
    // setting is made on the shared Fonts and outlasts the test; the loop ends with "en".
    fonts.setLanguage(language);
    // Ranging over a literal includes its terminating zero, which the next line skips.
    for (char32_t code : U"Aäếж한木かαก")
      if (code) EXPECT_TRUE(fonts.glyph(fonts.fontOf(code), code, 20).picture.texture) << language << " " << int(code);
  }
}

}  // namespace
