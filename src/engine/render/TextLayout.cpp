#include "engine/render/TextLayout.hpp"

#include "engine/render/Fonts.hpp"
#include "engine/Values.hpp"

#include <algorithm>
#include <optional>

namespace engine {

// --- reading the text ---

namespace {
struct Sign {
  char32_t code;
  uint8_t font = 0;
  float advance = 0;  // for size 1
  float indent = 0;   // before the letter, part of the advance
  std::optional<Colour> colour = {};
};
}  // namespace

// Takes one letter off the text. Broken bytes become U+FFFD.
static char32_t takeLetter(std::string_view& text) {
  auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0; };
  uint8_t first = byte(0);
  size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
  char32_t code = length == 1 ? first : first & (0x7F >> length);
  for (size_t i = 1; i < length; ++i) {
    if (byte(i) >> 6 != 2) length = 0;
    code = code << 6 | (byte(i) & 0x3F);
  }
  text.remove_prefix(std::max<size_t>(length, 1));
  return length ? code : 0xFFFD;
}

// "<color=#3B9F71>" or "<color="#3B9F71">", with two more digits for the alpha if need be.
static std::optional<Colour> readColourTag(std::string_view tag) {
  constexpr std::string_view start = "<color=";
  if (!tag.starts_with(start)) return {};
  tag = tag.substr(start.size(), tag.size() - start.size() - 1);
  if (tag.size() > 2 && tag.front() == '"' && tag.back() == '"') tag = tag.substr(1, tag.size() - 2);
  Colour colour;
  return read(tag, colour) ? std::optional(colour) : std::nullopt;
}

static bool isDigit(char32_t code) { return code >= '0' && code <= '9'; }

static void widenDigit(Sign& sign) {
  if (!isDigit(sign.code)) return;
  float width = Fonts::current().advance(sign.font, '0');
  sign.indent = (width - sign.advance) / 2;
  sign.advance = width;
}

static std::vector<Sign> readSigns(std::string_view text, const TextStyle& style) {
  Fonts& fonts = Fonts::current();
  std::vector<Sign> signs;
  std::vector<Colour> colours;
  while (!text.empty()) {
    if (text[0] == '<') {
      std::string_view tag = text.substr(0, text.find('>') + 1);
      auto colour = readColourTag(tag);
      if (colour) colours.push_back(*colour);
      if (tag == "</color>" && !colours.empty()) colours.pop_back();
      if (colour || tag == "</color>") {
        text.remove_prefix(tag.size());
        continue;
      }
    }
    Sign sign{takeLetter(text)};
    if (sign.code == '\r') continue;
    if (sign.code != '\n') {
      sign.font = fonts.fontOf(sign.code);
      sign.advance = fonts.advance(sign.font, sign.code);
      if (style.steady) widenDigit(sign);
    }
    if (!colours.empty()) sign.colour = colours.back();
    signs.push_back(sign);
  }
  return signs;
}

// --- breaking it into lines ---

static bool isBlank(char32_t code) { return code == ' ' || code == 0x3000 || code == 0x200B; }
// Han signs and kana: lines may end between any two of them.
static bool isIdeograph(char32_t code) {
  return (code >= 0x2E80 && code < 0xA000) || (code >= 0xF900 && code < 0xFB00) || (code >= 0xFF00 && code < 0xFFF0) ||
         (code >= 0x20000 && code < 0x40000);
}
static bool isOneOf(char32_t code, std::u32string_view signs) { return signs.find(code) != signs.npos; }
static bool mayNotBegin(char32_t code) {
  return isOneOf(code,
                 U"!%),.:;?]}、。，．：；！？）」』】〉》〕］｝ー々…·・％ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ") ||
         (code >= 0x300 && code < 0x370) || code == 0xE31 || (code >= 0xE34 && code <= 0xE3A) ||
         (code >= 0xE47 && code <= 0xE4E);  // accents and vowels that belong to the letter before
}
static bool mayNotEnd(char32_t code) { return isOneOf(code, U"([{（「『【〈《〔［｛$¥￥₩"); }

static bool isHiragana(char32_t code) { return code >= 0x3041 && code < 0x30A0; }
static bool isKatakana(char32_t code) { return code >= 0x30A0 && code < 0x3100; }
static bool isHan(char32_t code) { return code >= 0x4E00 && code < 0xA000; }

// A number stays with the word before it, "Level 5", and with its unit, "23枚".
static bool mayBreak(char32_t before, char32_t after) {
  bool number = isDigit(after);
  if (isDigit(before) && isHan(after)) return false;
  if (mayNotBegin(after) || mayNotEnd(before) || isBlank(after) || (number && isBlank(before))) return false;
  bool hyphen = before == '-' && !number;
  return isBlank(before) || hyphen || isIdeograph(before) || isIdeograph(after);
}
// Where a reader pauses. Between any other two ideographs there may be the middle of a word.
static bool isPause(char32_t code) { return isBlank(code) || isOneOf(code, U"-。、，！？：；…」）"); }
// Most Japanese words begin with another kind of letter than the one before them ended with.
static bool beginsWord(char32_t before, char32_t after) {
  if (isHiragana(after) || isOneOf(before, U"おご")) return false;
  return isHiragana(before) || isKatakana(before) != isKatakana(after);
}

namespace {
struct Line {
  size_t from, to;
  float width;  // for size 1, without blanks at its end
};
struct Lines {
  std::vector<Line> list;
  float widest = 0;
  bool splitsWords = false;
  int splits = 0;  // how badly lines end: 1 where nobody pauses, 2 perhaps within a word
};
struct LineEnd {
  size_t at, pause, word;  // where the line ends, the last pause in it, and where its last word begins
  bool isParagraph = false, splitsWord = false;
};
}  // namespace

static Line lineOf(const std::vector<Sign>& signs, size_t from, size_t to) {
  Line line{from, to, 0};
  while (to > from && isBlank(signs[to - 1].code)) --to;
  for (size_t i = from; i < to; ++i) line.width += signs[i].advance;
  return line;
}

// How badly a line ends there: 1 where nobody pauses, 2 perhaps within a word.
static int splitAt(const std::vector<Sign>& signs, size_t at) {
  char32_t before = signs[at - 1].code;
  return isPause(before) ? 0 : beginsWord(before, signs[at].code) ? 1 : 2;
}

// One or two letters that are left over for the last line of a paragraph take more from the line above, unless that
// would end worse or leave as little itself.
static void fillLast(const std::vector<Sign>& signs, Line& above, Line& last, float width) {
  constexpr size_t tooShort = 2;
  if (last.to - last.from > tooShort) return;
  int split = splitAt(signs, last.from);
  for (size_t from = last.from - 1; from > above.from + 1; --from) {
    if (!mayBreak(signs[from - 1].code, signs[from].code) || last.to - from <= tooShort) continue;
    if (splitAt(signs, from) > split) continue;
    Line longer = lineOf(signs, from, last.to);
    if (longer.width > width) return;
    above = lineOf(signs, above.from, from);
    last = longer;
    return;
  }
}

// The longest line that begins there.
static LineEnd longestLine(const std::vector<Sign>& signs, size_t from, float width) {
  size_t chance = from, pause = from, word = from;
  float used = 0;
  for (size_t i = from; i < signs.size(); ++i) {
    const Sign& sign = signs[i];
    if (sign.code == '\n') return {i, i, i, true};
    if (i > from && mayBreak(signs[i - 1].code, sign.code)) {
      chance = i;
      if (isPause(signs[i - 1].code)) pause = i;
      if (beginsWord(signs[i - 1].code, sign.code)) word = i;
    }
    used += sign.advance;
    if (used <= width || isBlank(sign.code) || i == from) continue;
    if (chance > from) return {chance, pause, word};
    if (!mayNotBegin(sign.code)) return {i, i, i, false, true};  // one word is longer than the line
  }
  return {signs.size(), signs.size(), signs.size(), true};
}

// How many lines the rest of a paragraph needs.
static int linesLeft(const std::vector<Sign>& signs, size_t from, float width) {
  for (int count = 1;; ++count) {
    LineEnd end = longestLine(signs, from, width);
    if (end.isParagraph) return count;
    from = end.at;
  }
}

// Lines end at a pause, or else between words: as long as that takes no more of them, or for a pause where there is
// room.
static void endWell(const std::vector<Sign>& signs, size_t from, float width, bool hasRoom, LineEnd& end) {
  if (end.at == end.pause) return;
  auto takesNoMore = [&](size_t at) { return linesLeft(signs, at, width) == linesLeft(signs, end.at, width); };
  if (end.pause > from && (hasRoom || takesNoMore(end.pause)))
    end.at = end.pause;
  else if (end.word > from && takesNoMore(end.word))
    end.at = end.word;
}

static Lines breakLines(const std::vector<Sign>& signs, float width, bool hasRoom = false) {
  Lines lines;
  size_t paragraph = 0;  // its first line
  for (size_t from = 0; from <= signs.size();) {
    LineEnd end = longestLine(signs, from, width);
    endWell(signs, from, width, hasRoom, end);
    lines.splits += end.at == end.pause ? 0 : splitAt(signs, end.at);
    lines.splitsWords |= end.splitsWord;
    lines.list.push_back(lineOf(signs, from, end.at));
    from = end.at + end.isParagraph;
    if (!end.isParagraph) continue;
    size_t last = lines.list.size() - 1;
    if (last > paragraph) fillLast(signs, lines.list[last - 1], lines.list[last], width);
    paragraph = last + 1;
  }
  for (auto& line : lines.list) lines.widest = std::max(lines.widest, line.width);
  return lines;
}

// The same number of lines, but about equally long: no single word is left over for the last one.
static Lines balanced(const std::vector<Sign>& signs, const Lines& lines, bool hasRoom) {
  Lines best = lines;
  float narrow = lines.widest / 2, wide = lines.widest;
  while (wide - narrow > 0.1f) {
    float middle = (narrow + wide) / 2;
    Lines tried = breakLines(signs, middle, hasRoom);
    bool isAsGood = tried.list.size() == lines.list.size() && tried.splitsWords == lines.splitsWords &&
                    tried.splits <= lines.splits;
    (isAsGood ? wide : narrow) = middle;
    if (isAsGood) best = std::move(tried);
  }
  return best;
}

// Who reads Chinese minds less where a line ends.
static bool isJapanese(const std::vector<Sign>& signs) {
  return std::ranges::any_of(signs, [](const Sign& sign) { return isHiragana(sign.code); });
}

// --- placing the lines ---

// Thai writes tones above vowels that stand above the letter; the fonts have both at the same height.
static float raised(const std::vector<Sign>& signs, size_t i) {
  auto code = [&](size_t at) { return at < signs.size() ? signs[at].code : 0; };
  bool isTone = code(i) >= 0xE48 && code(i) <= 0xE4C;
  bool aboveVowel = i > 0 && (code(i - 1) == 0xE31 || (code(i - 1) >= 0xE34 && code(i - 1) <= 0xE37));
  return isTone && (aboveVowel || code(i + 1) == 0xE33) ? 0.24f : 0;
}

static constexpr float slack = 1.001f;  // a box that was made for its text holds it
static constexpr float endless = 1e9f;

// How long lines may be, in units.
static float lineLength(const std::vector<Sign>& signs, const TextStyle& style, float width) {
  constexpr float readable = 0.65f;  // of the size that was asked for
  if (!style.wrap) return endless;
  bool staysWhole = style.whole && breakLines(signs, endless).widest * style.size * readable <= width;
  return staysWhole ? endless : width * slack;
}

static bool fits(const Lines& lines, float size, Vec2 box) {
  // The air between the lines may leave the box, the letters may not.
  float height = (float(lines.list.size() - 1) * Fonts::current().metrics().lineHeight + 1) * size;
  return lines.widest * size <= box.x * slack && height <= box.y * slack;
}

TextLayout::TextLayout(std::string_view text, const TextStyle& style, Vec2 box) : style(style), size(style.size) {
  auto signs = readSigns(text, style);
  if (signs.empty()) return;
  float length = lineLength(signs, style, box.x);
  bool hasRoom = isJapanese(signs);
  auto broken = [&](float atSize) { return breakLines(signs, length / atSize, hasRoom); };
  Lines all = broken(size);
  overflows = !fits(all, size, box);
  if (hasRoom && overflows) {
    hasRoom = false;
    all = broken(size);
    overflows = !fits(all, size, box);
  }
  if (style.smallest > 0 && style.smallest < size && (overflows || all.splitsWords)) {
    float small = style.smallest, large = size;
    while (large - small > 0.5f) {
      float middle = (small + large) / 2;
      Lines tried = broken(middle);
      (fits(tried, middle, box) && !tried.splitsWords ? small : large) = middle;
    }
    size = small;
    all = broken(size);
    overflows = !fits(all, size, box);
  }

  if (all.list.size() > 1 && style.align.x == 0.5f) all = balanced(signs, all, hasRoom);

  auto metrics = Fonts::current().metrics();
  lines = int(all.list.size());
  covered = Vec2{all.widest, float(lines) * metrics.lineHeight} * size;
  float baseLine = (box.y - covered.y) * style.align.y + covered.y - metrics.ascent * size;
  for (const Line& line : all.list) {
    float x = (box.x - line.width * size) * style.align.x;
    for (size_t i = line.from; i < line.to; ++i) {
      const Sign& sign = signs[i];
      if (!isBlank(sign.code))
        letters.push_back({sign.code,
                           sign.font,
                           sign.colour.has_value(),
                           sign.colour.value_or(Colour{}),
                           {x + sign.indent * size, baseLine + raised(signs, i) * size}});
      x += sign.advance * size;
    }
    baseLine -= metrics.lineHeight * size;
  }
}

Vec2 TextLayout::measure(std::string_view text, const TextStyle& style, float width) {
  auto signs = readSigns(text, style);
  if (signs.empty()) return {};
  Lines all = breakLines(signs, lineLength(signs, style, width) / style.size, isJapanese(signs));
  return Vec2{all.widest, float(all.list.size()) * Fonts::current().metrics().lineHeight} * style.size;
}

}  // namespace engine
