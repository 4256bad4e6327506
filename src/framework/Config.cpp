/*
 * Fills the colour table, swaps atlases and turns game values into picture names. Load() reads the
 * colours at once, while both atlas loaders queue their loading through World::later and report by
 * callback. Stage look-ups search stageAtlases_, which changes only when such a queued load runs;
 * the other look-ups name a fixed atlas. Most picture look-ups end in find(), which gives
 * "atlas/name" or an empty string, and the fallbacks test for that empty string.
 */
#include "framework/Config.hpp"

#include "engine/Fields.hpp"
#include "engine/platform/Assets.hpp"
#include "engine/PrefabFile.hpp"
#include "engine/render/Fonts.hpp"
#include "engine/render/Sprites.hpp"
#include "engine/World.hpp"
#include "framework/Table.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "framework/tables/ShopTables.hpp"

#include <fmt/core.h>

using engine::Sprites;

namespace {
struct ColourData {
  std::string key_string;
  engine::Colour color;
  void fields(engine::Fields& f) { f.add<&ColourData::key_string, &ColourData::color>(this); }
};
class Colours : public Table<ColourData, std::string> {};
}  // namespace

// Meant to run once per Config: colours_ is not emptied first, so a second call would meet its own
// keys and throw.
void Config::Load() {
  Colours table;
  std::string file = engine::findAsset("settings") + "/Colours.tsv";
  table.read(file);
  for (auto& colour : table.DataList())
    if (!colours_.emplace(colour.key_string, colour.color).second)
      throw engine::FileError(file + ": the key '" + colour.key_string + "' is there twice");
}

// --- atlases ---

void Config::ReLoad(bool, std::function<void()> OnLoadComp) {
  static const std::vector<std::string> ui{"Atlas_UI_Dynamic",     "Atlas_UI_Common",       "Atlas_Box",
                                           "Atlas_UI_HUD",         "Atlas_UI_DynamicShop",  "Atlas_UI_Avatar",
                                           "Atlas_UI_House",       "Atlas_UI_StageMap",     "Atlas_UI_Background",
                                           "Atlas_UI_Forest",      "Atlas_UI_Village",      "Atlas_UI_NPC",
                                           "Atlas_BG_Workshop",    "Atlas_UI_Loading",      "Atlas_Skin",
                                           "Atlas_Skin_Cheddar",   "Atlas_UI_EventOnetime", "Atlas_UI_Seasonal",
                                           "Atlas_UI_LoadingWays", "Atlas_UI_Character"};
  // The old atlases go now, but the new ones load later; IsLoadComplete() is false in between. The
  // first call has nothing to release.
  if (uiLoaded_) Sprites::current().release(ui);
  uiLoaded_ = false;
  engine::World::current().later([this, OnLoadComp] {
    Sprites::current().load(ui);
    // Set before the callback, so that code run from it already sees IsLoadComplete() as true.
    uiLoaded_ = true;
    if (OnLoadComp) OnLoadComp();
  });
}

void Config::LoadStageAtlas(std::vector<std::string> addrKey, std::function<void()> onComplete) {
  engine::World::current().later([addrKey = std::move(addrKey), onComplete] {
    Sprites::current().load(addrKey);  // first, so that what both stages use stays in memory
    // The exchange stores the new list and hands the old one to release(). On the first call the
    // old list is empty. Until this runs, ofStage() still searches the previous stage's atlases.
    Sprites::current().release(std::exchange(stageAtlases_, addrKey));
    for (auto& atlas : stageAtlases_) Sprites::current().readAhead(atlas);
    if (onComplete) onComplete();
  });
}

// --- colours and fonts ---

engine::Colour Config::GetImageColor(const std::string& key) const {
  auto at = colours_.find(key);
  return at == colours_.end() ? engine::Colour{} : at->second;
}
engine::Colour Config::GetGradeColor(int grade) const {
  // Slot 0 is a filler, so the grade is the index itself: 2 gives BgColor_Costume_Epic.
  static const char* keys[] = {"", "BgColor_Costume_Rare", "BgColor_Costume_Epic", "BgColor_Costume_Legendary"};
  return GetImageColor(grade >= 1 && grade <= 3 ? keys[grade] : "");
}

void Config::UpdateFallbackOrder(int CurLangauge) {
  // The index is not checked here; callers must pass a Language value.
  engine::Fonts::current().setLanguage(languageNames()[size_t(CurLangauge)]);
}

// --- pictures ---

std::string Config::find(std::string_view atlas, std::string_view name) {
  return Sprites::current().find(atlas, name) ? fmt::format("{}/{}", atlas, name) : "";
}
// The first atlas whose name starts with kind decides alone: if it lacks the picture, the result
// is empty and later atlases of that kind are not tried.
std::string Config::ofStage(std::string_view kind, std::string_view name) const {
  for (auto& atlas : stageAtlases_)
    if (atlas.starts_with(kind)) return find(atlas, name);
  return "";
}
std::string Config::GetMachineAndCharImg(std::string_view name) const {
  std::string own = ofStage("Atlas_BG_Machine", name);
  return own.empty() ? GetSkinImg(name) : own;
}

// The event has pictures of its own for what its sawmill earns.
std::string Config::GetCurrencyImg(int id, bool isEvent) {
  // An id without a row gives an empty name. For the event, the image name plus "_Seasonal" is
  // tried first, and the plain one serves where the HUD atlas has no such variant.
  auto* currency = Tables::GetTable<Currency>().GetData(id);
  if (!currency) return "";
  std::string ofEvent = isEvent ? GetHUDImage(currency->currency_image + "_Seasonal") : "";
  return ofEvent.empty() ? GetHUDImage(currency->currency_image) : ofEvent;
}
// Gives the bare picture name, with no atlas in front and no check that it exists: grade 2 gives
// DynamicShop_Icon_Card_Epic.
std::string Config::GetGradeCardImg(int grade) {
  static const char* names[] = {"Rare", "Epic", "Legendary"};
  return grade >= 1 && grade <= 3 ? std::string("DynamicShop_Icon_Card_") + names[grade - 1] : "";
}
std::string Config::GetPartsImage(int parts) {
  static const char* names[] = {"Head", "Body", "Hand"};
  return parts >= 1 && parts <= 3 ? GetDynamicImg(std::string("Dynamic_Icon_CostumeType_") + names[parts - 1]) : "";
}
std::string Config::GetNotiCardPackImage(int cardidx) {
  static const char* names[] = {"Ads", "Silver", "Gold", "Trade", "Moon", "Sun"};
  // The names follow the order of CardType from ADPack: GoldPack is 100003, so pack is 2 and the
  // name Gold. The event packs start a million higher and give an empty string.
  int pack = cardidx - CardType::ADPack;
  return pack >= 0 && pack < 6 ? GetDynamicImg(std::string("Dynamic_Icon_Cardpack_") + names[pack]) : "";
}
// Here grade counts from 0, unlike the card and costume grades above: 0 takes the level 1 image, 2
// the level 3 image.
std::string Config::GetFacilityIcon(int facilityidx, int grade, bool isbig) {
  const Quenfel::MachineInfoData* machine = Tables::GetTable<MachineInfo>().GetData(facilityidx);
  if (!machine || grade < 0 || grade > 2) return "";
  const std::string* small[] = {&machine->machine_level_1_image, &machine->machine_level_2_image,
                                &machine->machine_level_3_image};
  const std::string* big[] = {&machine->machine_level_1_big_image, &machine->machine_level_2_big_image,
                              &machine->machine_level_3_big_image};
  return GetDynamicImg(isbig ? *big[grade] : *small[grade]);
}
std::string Config::GetUniqueCustomerIcon(int uniqueIdx) {
  return GetDynamicImg(fmt::format("Dynamic_Icon_Customers_Event_{}", uniqueIdx));
}
// A name present in both atlases resolves to the dynamic one.
std::string Config::GetImgAll(std::string_view key) {
  std::string dynamic = GetDynamicImg(key);
  return dynamic.empty() ? GetCommonImg(key) : dynamic;
}
