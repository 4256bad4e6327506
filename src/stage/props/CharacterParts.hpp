// What characters wear, and where labels hang on them.
// Spare: the game doesn't use this yet.
#pragma once
#include "engine/Object.hpp"
#include "framework/ConfigTypes.hpp"

#include <string>
#include <vector>

// Marks an object of a character as a piece of a costume.
class CostumeSet : public engine::Component {
public:
  std::string keyIdx = "101", keyGrade = "All";

  int CostumeKey() const;
  int CostumeGrade() const;  // 0: fits every grade
  void fields(engine::Fields& f) override;
};

// Dresses a character: of each costume the best grade that was asked for.
class CostumeEquip : public engine::Component {
public:
  struct CostumeItem {
    int costumeIdx = 0, costumeGrade = 0;
    ConfigTypes::CostumeParts parts = ConfigTypes::CostumeParts::Hair;
    std::vector<engine::Ref<engine::Object>> costumeItems;
  };

  void InitUserCostume();  // collects the pieces and puts on the usual ones
  void UpdateCostume(ConfigTypes::CostumeParts parts, int costumeIdx, int costumeGrade);
  const std::vector<CostumeItem>& CostumeList() const { return list_; }

  void fields(engine::Fields&) override {}
  void created() override { InitUserCostume(); }

private:
  std::vector<CostumeItem> list_;
  std::vector<std::pair<ConfigTypes::CostumeParts, size_t>> EquipCostumeList;  // what is worn
};

class CharacterCustomComponent : public engine::Component {
public:
  std::vector<engine::Ref<engine::Object>> OrderTrans;  // for the sign of a seller
  void fields(engine::Fields& f) override;
};
class CharacterWaiterComponent : public engine::Component {
public:
  engine::Maybe<engine::Object> EmojiTrans;  // Spare
  void fields(engine::Fields& f) override;
};
