// Chooses what a forest plants from now on. Kinds that the player has no card of come last and say where to find one.
#pragma once
#include "engine/Callback.hpp"
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/widgets/Rows.hpp"

class InfoComponent;

class ItemManageForestComponent : public engine::Component {
public:
  engine::Ref<engine::Image> TreeImg;
  engine::Ref<engine::Text> TreeNameText;
  engine::Ref<engine::Object> SelectObj, LockObj;
  engine::Callback<int> ClickAction;  // takes the kind

  void Set(int treeIdx, engine::Callback<int> clickAction);
  void ActiveselectTree(bool active);
  int GetTreeIdx() const { return TreeIdx; }

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int TreeIdx = 0;
};

class PopupTreeSelect : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupTreeSelect"};

  engine::Ref<ItemManageForestComponent> trees;  // the first of them
  engine::Ref<engine::Button> ConfirmBtn;
  engine::Ref<InfoComponent> Info;

  void Set(int forestIdx);
  void SelectTree(int selectIdx);
  void OnClickConfirm();

  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  int ForestIdx = 0, CurSelectTreeIdx = 0;
  Rows<ItemManageForestComponent> rows_;
};
