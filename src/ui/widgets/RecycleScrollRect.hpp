// A long list that makes only as many slots as can be seen. A slot that leaves the view at one end comes back at the
// other with the next item. It stands beside a ScrollView whose Content is a plain Group; lines run across the way in
// which that scrolls.
//
//   list->AddListener({this, [this](int item, engine::Object& slot) { slot.get<ItemRank>()->Set(ranks[item]); }});
//   list->SetSlotObject(*ItemRank, ranks.size());
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Object.hpp"
#include "engine/ui/Widgets.hpp"

#include <vector>

class RecycleScrollRect : public engine::Component {
public:
  int DivCnt = 1;                 // slots in a line
  engine::Vec2 spaces;            // between slots
  engine::Vec2 startSpaces;       // before the first and behind the last one
  float BottomYPadding = 0;       // further room at the end of a list that scrolls up and down
  bool Reverse = false;           // such a list begins at the bottom and grows upwards
  engine::Anchor childAlignment;  // where lines stand that are shorter than the list is wide

  void SetSlotObject(engine::Object& slot, int dataSize);  // the slot to copy, and how many items there are
  void AddListener(engine::Callback<int, engine::Object&> fill) { OnDragIndex_ = std::move(fill); }
  void AddClickListener(engine::Callback<engine::Object&> click) { OnClickSlot_ = std::move(click); }  // Spare
  void Refresh();  // back to the start, everything filled anew
  // Brings it into the middle, as far as the list allows: at once, or gliding there when it is near.
  void ScrollTo(int item, float speed = 0);
  int dataSize() const { return dataSize_; }
  const std::vector<engine::Ref<engine::Object>>& GetSlotList() const { return slots_; }

  void fields(engine::Fields& f) override;
  void loaded() override;
  void lateUpdate(float seconds) override;

private:
  engine::Axis along() const;
  engine::Vec2 cell() const;
  void makeSlots();
  void resizeContent();
  void showItems();
  void place(engine::Object& slot, int item);

  engine::ScrollView* view_ = nullptr;
  engine::Callback<int, engine::Object&> OnDragIndex_;
  engine::Callback<engine::Object&> OnClickSlot_;
  engine::Ref<engine::Object> template_;
  int dataSize_ = 0;
  engine::Vec2 window_;                             // its size when the slots were made
  int wanted_ = -1;                                 // the item in the middle; -1: the start
  std::vector<engine::Ref<engine::Object>> slots_;  // item i is shown by slot i modulo their number
  std::vector<int> shown_;                          // which item each slot shows; -1: none
};
