// The settings that the whole game shares: enumerations (see ConfigTypes), named colours, fonts, and the atlases with
// the game's pictures. The picture look-ups give a name for Image::setSprite, or nothing when the atlas lacks the
// picture.
#pragma once
#include "engine/Geometry.hpp"
#include "framework/ConfigTypes.hpp"
#include "framework/SingletonAsset.hpp"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

class Config : public ConfigTypes, public SingletonAsset<Config> {
public:
  void Load();

  // --- atlases: loads end in a later frame ---
  void ReLoad(bool slow, std::function<void()> OnLoadComp = {});  // those of the UI, once at the start
  bool IsLoadComplete() const { return uiLoaded_; }
  void LoadStageAtlas(std::vector<std::string> addrKey, std::function<void()> onComplete);  // in place of the last ones

  // --- colours: white for an unknown key ---
  engine::Colour GetImageColor(const std::string& key) const;
  engine::Colour GetTextColor(const std::string& key) const { return GetImageColor(key); }
  engine::Colour GetGradeColor(int grade) const;

  void UpdateFallbackOrder(int CurLangauge);  // the fonts that suit a language

  // --- pictures ---
  static std::string GetDynamicImg(std::string_view name) { return find("Atlas_UI_Dynamic", name); }
  static std::string GetCommonImg(std::string_view name) { return find("Atlas_UI_Common", name); }
  static std::string GetBoxImage(std::string_view name) { return find("Atlas_Box", name); }
  static std::string GetHUDImage(std::string_view name) { return find("Atlas_UI_HUD", name); }
  static std::string GetDynamicShop(std::string_view name) { return find("Atlas_UI_DynamicShop", name); }
  static std::string GetUIAvatarImage(std::string_view name) { return find("Atlas_UI_Avatar", name); }
  static std::string GetUIHouseImg(std::string_view name) { return find("Atlas_UI_House", name); }
  static std::string GetStagemapImg(std::string_view name) { return find("Atlas_UI_StageMap", name); }
  static std::string GetBGImg(std::string_view name) { return find("Atlas_UI_Background", name); }
  static std::string GetForestImg(std::string_view name) { return find("Atlas_UI_Forest", name); }
  static std::string GetVillageImg(std::string_view name) { return find("Atlas_UI_Village", name); }    // Spare
  static std::string GetWorkshopImg(std::string_view name) { return find("Atlas_BG_Workshop", name); }  // Spare
  static std::string GetSkinImg(std::string_view name) { return find("Atlas_Skin", name); }
  static std::string GetOneTimeImage(std::string_view name) { return find("Atlas_UI_EventOnetime", name); }
  static std::string GetSeasonalImage(std::string_view name) { return find("Atlas_UI_Seasonal", name); }
  std::string GetStageImg(std::string_view name) const { return ofStage("Atlas_Stage", name); }
  std::string GetTreeImg(std::string_view name) const { return ofStage("Atlas_BG_Tree", name); }
  std::string GetVehicleImg(std::string_view name) const { return ofStage("Atlas_BG_Vehicle", name); }
  std::string GetMachineAndCharImg(std::string_view name) const;  // Spare; else the worker skin of that name

  static std::string GetCurrencyImg(int id, bool isEvent = false);
  static std::string GetGradeCardImg(int grade);
  static std::string GetPartsImage(int parts);
  static std::string GetNotiCardPackImage(int cardidx);  // Spare
  static std::string GetFacilityIcon(int facilityidx, int grade, bool isbig = false);
  static std::string GetUniqueCustomerIcon(int uniqueIdx);  // Spare
  static std::string GetImgAll(std::string_view key);

private:
  static std::string find(std::string_view atlas, std::string_view name);
  std::string ofStage(std::string_view kind, std::string_view name) const;

  std::map<std::string, engine::Colour> colours_;
  static inline std::vector<std::string> stageAtlases_;  // also after a restart: the next place gives them back
  bool uiLoaded_ = false;
};
