// The page about the forest. Its tabs are parts of their own that fill themselves whenever they are shown: the cats
// who work there, and the forests themselves.
#pragma once
#include "ui/common/PageBases.hpp"

class TabSet;

class PageManageForest : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageManageForest"};
  enum ToggleTab { Woker, Forest, Tree };

  engine::Ref<TabSet> Tabs;

  void OpenToTargetTab(int tab);

  void fields(engine::Fields& f) override;
};
