/*
 * Finds a font for each letter, measures it and draws it with FreeType onto shared textures.
 * setLanguage() fills chain_ with indices into faces_, best font first; fontOf() picks from it,
 * and advance() and glyph() take the index it returns. Drawn letters stay in sheets_ until trim()
 * drops them. version_ goes up whenever the chain or the sheets are replaced, which makes earlier
 * layouts stale.
 */
#include "engine/render/Fonts.hpp"

#include "engine/Log.hpp"
#include "engine/platform/Assets.hpp"

#include <algorithm>
#include <unordered_map>

#include <ft2build.h>

#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

namespace engine {

static FT_Library library() {
  // Made at the first use and shared by the faces and the stroker.
  static FT_Library only = [] {
    FT_Library made = nullptr;
    FT_Init_FreeType(&made);
    return made;
  }();
  return only;
}

// --- the chain ---

struct Fonts::Face {
  std::string path;
  int collectionFace;
  FT_Face face = nullptr;  // null: the file is missing
  // Widths as parts of the font size, filled by advance().
  std::unordered_map<char32_t, float> advances;

  Face(const std::string& path, int collectionFace) : path(path), collectionFace(collectionFace) {
    // FreeType returns zero for success, so any other value means that there is no face.
    if (FT_New_Face(library(), path.c_str(), collectionFace, &face)) face = nullptr;
  }
  Face(const Face&) = delete;
  ~Face() { FT_Done_Face(face); }

  // Nanum's kana look thin beside the kanji, which come from another font.
  bool has(char32_t code) const {
    // Hiragana and katakana. Saying no here lets fontOf() go on to the next font in the chain. The
    // face must not be null, which holds for fonts in the chain.
    bool isKana = code >= 0x3040 && code < 0x3100;
    return FT_Get_Char_Index(face, code) && !(isKana && path.find("Nanum") != std::string::npos);
  }
};

struct FontFile {
  std::string name;
  int face;  // of a collection
};

static std::vector<FontFile> chainFor(std::string_view language) {
  // Noto has the Han signs in the forms of each country.
  int face = language == "ja" ? 0 : language == "cn" ? 2 : language == "tw" ? 3 : 1;
  FontFile han{"opentype/noto/NotoSansCJK-Bold.ttc", face};
  FontFile hangul{"truetype/nanum/NanumSquareRoundB.ttf", 0};
  std::vector<FontFile> chain{{"truetype/quicksand/Quicksand-Bold.ttf", 0},
                              {"truetype/noto/NotoSans-Bold.ttf", 0},
                              {"truetype/noto/NotoSansThai-Bold.ttf", 0}};
  // Both fonts have Korean letters and the first in the chain wins, so the order decides which one
  // draws them.
  if (language == "ko")
    chain.insert(chain.end(), {hangul, han});
  else  // a Korean name among others is as bold as they are
    chain.insert(chain.end(), {han, hangul});
  return chain;
}

Fonts& Fonts::current() {
  // Never destroyed, so no font or texture is released while the program's static objects are
  // being taken apart.
  static Fonts& only = *new Fonts;
  return only;
}

static constexpr int sheetSize = 1024;

int Fonts::open(const std::string& path, int collectionFace) {
  auto same = [&](auto& face) { return face->path == path && face->collectionFace == collectionFace; };
  auto known = std::find_if(faces_.begin(), faces_.end(), same);
  if (known == faces_.end()) {
    // One file can be opened for several faces of its collection; if it is missing, one warning is
    // enough.
    bool isNewFile = std::none_of(faces_.begin(), faces_.end(), [&](auto& face) { return face->path == path; });
    // A missing file gets an entry too, so it is not tried again. New faces go to the end, which
    // keeps indices handed out earlier valid.
    known = faces_.insert(known, std::make_unique<Face>(path, collectionFace));
    if (!(*known)->face && isNewFile) log::warning("The font {} is missing: some letters will not be shown", path);
  }
  return (*known)->face ? int(known - faces_.begin()) : -1;
}

void Fonts::setLanguage(std::string_view language) {
  chain_.clear();
  ++version_;  // texts are laid out anew
  for (auto& [name, collectionFace] : chainFor(language)) {
    // "truetype/noto/NotoSans-Bold.ttf" is looked up as "fonts/NotoSans-Bold.ttf" among the assets
    // first, then under its full name in the system's folder.
    std::string own = findAsset("fonts/" + name.substr(name.rfind('/') + 1));
    int font = open(own.empty() ? "/usr/share/fonts/" + name : own, collectionFace);
    if (font >= 0) chain_.push_back(uint8_t(font));
  }
}

Fonts::Metrics Fonts::metrics() {
  // Without any font the layout still gets a usable height and line distance.
  if (chain_.empty()) return {1, 1.25f};
  FT_Face first = faces_[chain_[0]]->face;
  float unit = 1 / float(first->units_per_EM);
  return {float(first->ascender) * unit, float(first->height) * unit};
}

uint8_t Fonts::fontOf(char32_t code) {
  for (uint8_t font : chain_)
    if (faces_[font]->has(code)) return font;
  // No font has the letter: the first one then draws its sign for a missing letter.
  return chain_.empty() ? 0 : chain_[0];
}

float Fonts::advance(uint8_t font, char32_t code) {
  Face& face = *faces_[font];
  if (!face.face) return 0.5f;
  auto [known, isNew] = face.advances.try_emplace(code, 0.f);
  // Unscaled widths are in font units: 600 of 1000 give 0.6, or 30 pixels at size 50. If loading
  // fails, the 0 stays and is not tried again.
  if (isNew && FT_Load_Char(face.face, code, FT_LOAD_NO_SCALE) == 0)
    known->second = float(face.face->glyph->advance.x) / float(face.face->units_per_EM);
  return known->second;
}

// --- drawn letters ---

// Letters are drawn once for each size and packed in rows onto sheets.
struct Fonts::Sheets {
  static constexpr size_t most = 8;
  std::unordered_map<uint64_t, Glyph> glyphs;
  std::vector<std::shared_ptr<Texture>> textures;
  // Where the next letter goes on the last sheet, and the tallest letter of the row so far.
  int x = 0, y = 0, rowHeight = 0;

  Picture add(const FT_Bitmap& bitmap);
};

Fonts::Fonts() : sheets_(std::make_unique<Sheets>()) { setLanguage("en"); }
Fonts::~Fonts() = default;

void Fonts::trim() {
  // glyph() may go past this number; only here are sheets dropped. References that glyph()
  // returned end with them.
  if (sheets_->textures.size() <= Sheets::most) return;
  *sheets_ = {};
  ++version_;
}

Picture Fonts::Sheets::add(const FT_Bitmap& bitmap) {
  int width = int(bitmap.width), height = int(bitmap.rows);
  // At x = 1000 a letter 40 wide would end at 1040, beyond 1024, so it opens a new row. The extra
  // pixel keeps neighbours from bleeding into each other when the texture is smoothed.
  if (x + width > sheetSize) x = 0, y += rowHeight + 1, rowHeight = 0;
  if (textures.empty() || y + height > sheetSize) {
    // A letter larger than a usual sheet gets one of its own size.
    int size = std::max({sheetSize, width, height});
    textures.push_back(std::make_shared<Texture>(size, size));
    x = y = rowHeight = 0;
  }
  std::vector<uint32_t> pixels(size_t(width) * size_t(height));
  // Coverage becomes the alpha of a white pixel: 128 gives 0x80FFFFFF. Rows in the bitmap are
  // `pitch` bytes apart, which can be more than the width.
  for (int row = 0; row < height; ++row)
    for (int column = 0; column < width; ++column)
      pixels[size_t(row * width + column)] = uint32_t(bitmap.buffer[row * bitmap.pitch + column]) << 24 | 0xFFFFFF;
  textures.back()->write(x, y, width, height, pixels.data());

  Picture picture;
  picture.texture = textures.back();
  picture.size = {float(width), float(height)};
  picture.part = {{float(x), float(y)}, picture.size};
  x += width + 1;
  rowHeight = std::max(rowHeight, height);
  return picture;
}

// The letter's shape, made wider by the outline.
static FT_BitmapGlyph drawGlyph(FT_Face face, char32_t code, int pixels, int outline) {
  FT_Set_Pixel_Sizes(face, 0, FT_UInt(pixels));
  FT_Glyph glyph = nullptr;
  if (FT_Load_Char(face, code, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) || FT_Get_Glyph(face->glyph, &glyph))
    return nullptr;
  if (outline > 0) {
    FT_Stroker stroker = nullptr;
    FT_Stroker_New(library(), &stroker);
    // The stroker counts in 64ths of a pixel: an outline of 3 is 192.
    FT_Stroker_Set(stroker, outline * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    // False takes the outer border, which is the letter grown on all sides; true frees the glyph
    // it replaces.
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
  }
  // On success the bitmap takes the place of the glyph, and the caller has to free it. On failure
  // the old glyph is still ours.
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
    FT_Done_Glyph(glyph);
    return nullptr;
  }
  return reinterpret_cast<FT_BitmapGlyph>(glyph);
}

const Fonts::Glyph& Fonts::glyph(uint8_t font, char32_t code, int pixels, int outline) {
  // Each part has its own bits: "A" in font 2 at 40 pixels with outline 3 is 0x4102002803.
  uint64_t key =
      uint64_t(code) << 32 | uint64_t(font) << 24 | uint64_t(pixels & 0xFFFF) << 8 | uint64_t(outline & 0xFF);
  // The entry is made before drawing, so a letter that cannot be drawn stays empty and is not
  // tried again. References into the map stay valid when it grows.
  auto [known, isNew] = sheets_->glyphs.try_emplace(key);
  Glyph& glyph = known->second;
  if (!isNew || !faces_[font]->face) return glyph;
  if (FT_BitmapGlyph drawn = drawGlyph(faces_[font]->face, code, pixels, outline)) {
    // A space has no pixels and takes no room on a sheet.
    if (drawn->bitmap.width && drawn->bitmap.rows) glyph.picture = sheets_->add(drawn->bitmap);
    // The lower left corner, measured upwards from the baseline: top 30 with 38 rows gives -8, so
    // the letter reaches below the line.
    glyph.offset = {float(drawn->left), float(drawn->top - int(drawn->bitmap.rows))};
    FT_Done_Glyph(&drawn->root);
  }
  return glyph;
}

}  // namespace engine
