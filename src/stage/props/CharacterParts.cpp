/*
 * Sorts the costume pieces below a character into items of equal costume and grade, and shows one
 * item for each part of the body. InitUserCostume fills list_ with all pieces hidden, then
 * UpdateCostume swaps what a part wears. EquipCostumeList remembers the worn items as indices into
 * list_.
 */
#include "stage/props/CharacterParts.hpp"

#include "engine/Fields.hpp"
#include "engine/Values.hpp"

#include <algorithm>

static engine::Known<CostumeSet> piece{"CostumeSet"};
static engine::Known<CostumeEquip> wearer{"CostumeEquip"};
static engine::Known<CharacterCustomComponent> custom{"CharacterCustomComponent"};
static engine::Known<CharacterWaiterComponent> waiter{"CharacterWaiterComponent"};

using Parts = ConfigTypes::CostumeParts;

void CostumeSet::fields(engine::Fields& f) { f.add<&CostumeSet::keyIdx, &CostumeSet::keyGrade>(this); }
// Text that is no number counts as 0, so the default grade "All" becomes grade 0.
static int numberIn(const std::string& text) {
  int number = 0;
  return engine::read(text, number) ? number : 0;
}
int CostumeSet::CostumeKey() const { return numberIn(keyIdx); }
int CostumeSet::CostumeGrade() const { return numberIn(keyGrade); }

void CostumeEquip::InitUserCostume() {
  // Both lists go together, as the worn indices mean nothing once list_ is rebuilt.
  list_.clear();
  EquipCostumeList.clear();
  for (auto* piece : object.below<CostumeSet>()) {
    auto same = [piece](auto& item) {
      return item.costumeIdx == piece->CostumeKey() && item.costumeGrade == piece->CostumeGrade();
    };
    auto item = std::ranges::find_if(list_, same);
    if (item == list_.end())
      item = list_.insert(item, CostumeItem{piece->CostumeKey(), piece->CostumeGrade(), Parts::Hair, {}});
    item->costumeItems.emplace_back(&piece->object);
    piece->object.setActive(false);
  }
  UpdateCostume(Parts::Hair, 1, 0);
  UpdateCostume(Parts::Body, 2, 0);
  UpdateCostume(Parts::Hand, 3, 0);
}

void CostumeEquip::UpdateCostume(Parts parts, int costumeIdx, int costumeGrade) {
  auto show = [this](size_t item, bool on) {
    for (auto& piece : list_[item].costumeItems) piece->setActive(on);
  };
  auto worn = std::ranges::find(EquipCostumeList, parts, &std::pair<Parts, size_t>::first);
  if (worn != EquipCostumeList.end()) {
    show(worn->second, false);
    EquipCostumeList.erase(worn);
  }
  // The size of the list stands for "nothing found yet". Of the grades 0, 2 and 5, asking for 3
  // takes 2: the highest that isn't above it.
  size_t best = list_.size();
  for (size_t i = 0; i < list_.size(); ++i) {
    bool fits = list_[i].costumeIdx == costumeIdx && list_[i].costumeGrade <= costumeGrade;
    if (fits && (best == list_.size() || list_[i].costumeGrade > list_[best].costumeGrade)) best = i;
  }
  // The old item is off by now, so a part for which nothing fits stays bare.
  if (best == list_.size()) return;
  list_[best].parts = parts;
  show(best, true);
  EquipCostumeList.emplace_back(parts, best);
}

void CharacterCustomComponent::fields(engine::Fields& f) { f.add<&CharacterCustomComponent::OrderTrans>(this); }
void CharacterWaiterComponent::fields(engine::Fields& f) { f.add<&CharacterWaiterComponent::EmojiTrans>(this); }
