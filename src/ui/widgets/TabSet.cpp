/*
 * Shows the panel whose index matches the tab that is on and tells onSelect, whether the player or
 * select() chose it.
 */
#include "ui/widgets/TabSet.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Toggle.hpp"

static engine::Known<TabSet> known{"TabSet"};

void TabSet::fields(engine::Fields& f) { f.add<&TabSet::tabs, &TabSet::panels, &TabSet::select>(this); }

void TabSet::loaded() {
  for (int i = 0; i < int(tabs.size()); ++i) {
    tabs[i]->onChange.add({this, [this, i](bool on) {
                             if (on) showContent(i);
                           }});
    if (tabs[i]->isOn()) showContent(i);
  }
}

void TabSet::select(int tab) {
  if (tabs[tab]->isOn())
    showContent(tab);  // filled anew
  else
    tabs[tab]->setOn(true);
}

void TabSet::showContent(int tab) {
  // selected_ and the panels are settled first, so whoever listens to onSelect finds the new
  // state.
  selected_ = tab;
  for (int i = 0; i < int(panels.size()); ++i) panels[i]->setActive(i == tab);
  onSelect.run(tab);
}
