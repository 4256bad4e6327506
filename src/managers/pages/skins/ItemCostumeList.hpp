// The outfits for the cats of one machine in a row: ItemCostumeBtn is each of them. A tap on one shows it on the page.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/common/Rows.hpp"

// Veiled until it is owned, with a tick while it is worn.
class ItemCostumeBtn : public engine::Component {
public:
  engine::Ref<engine::Image> skinImg;
  engine::Ref<engine::Object> NoHas, equip;

  engine::Hook<int> OnChosen;

  void Set(int skinIdx);
  int skin() const { return skin_; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int skin_ = 0;
};

class ItemCostumeList : public engine::Component {
public:
  engine::Ref<engine::Text> textMachineName;
  engine::Ref<ItemCostumeBtn> instSkinToggle;  // the first of them
  engine::Ref<engine::Button> infoBtn;
  engine::Hook<int, int> OnChangeIdx;          // one was chosen, by a tap or by Select: its machine and itself
  engine::Hook<ItemCostumeList&> OnClickInfo;  // the player asks what the machine's outfits bring

  void Set(int machineIdx);
  void Select(int skinIdx);  // it is shown on the page; does nothing for one of another machine
  int machine() const { return machineIdx_; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemCostumeBtn> skins_;
  int machineIdx_ = 0;
};
