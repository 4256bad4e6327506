// The page about the forest. Its tabs are parts of their own that fill themselves whenever they are shown: the cats
// who work there, the forests themselves, and the cards of trees.
#pragma once
#include "ui/popups/PageBases.hpp"

class TabSet;

class PageManageForest : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageForest"};
  enum ToggleTab { Woker, Forest, Tree };

  engine::Ref<TabSet> Tabs;

  void OpenToTargetTab(int tab);

  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
};
