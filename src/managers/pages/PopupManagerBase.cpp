/*
 * Draws one manager and lets the player walk to his neighbours. Every way in, be it an opener, an
 * arrow, a change in Details or new texts, ends in Set, which draws all anew and lets the derived
 * popup add its part through showMore.
 */
#include "managers/pages/PopupManagerBase.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerLists.hpp"
#include "managers/pages/ManagerDetails.hpp"
#include "managers/pages/ManagerPopup.hpp"

#include <algorithm>

void PopupManagerBase::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupManagerBase::Name, &PopupManagerBase::Details, &PopupManagerBase::leftBtn, &PopupManagerBase::rightBtn>(
      this);
}
void PopupManagerBase::loaded() {
  UIBase::loaded();
  Details->OnChange.add({this, [this] { Set(Details->manager()); }});
  leftBtn->onClick.add({this, [this] { Set(leftMid); }});
  rightBtn->onClick.add({this, [this] { Set(rightMid); }});
}
void PopupManagerBase::RefreshText() {
  // Before the first Set the manager is 0 and there is nothing to draw. The visible training part
  // stands for showButton, which isn't stored.
  if (Details->manager()) Set(Details->manager(), Details->Training->activeSelf());
}

// The nearest one on that side whom the player has; -1: none.
static int neighbour(int manager, int direction) {
  auto all = managersLike(manager);
  auto isNext = [manager](int other) {
    return ManagerCardSystem::FindManagerCardData(other) &&
           ManagerPopup::kindOf(other) == ManagerPopup::kindOf(manager);
  };
  auto at = std::ranges::find(all, manager) - all.begin();
  // Walks from the manager's own place to the end of the list. If the list is 1, 2, 3, 4 and the
  // player has only 1 and 4, the left arrow of 4 leads to 1.
  for (auto i = at + direction; i >= 0 && i < std::ssize(all); i += direction)
    if (isNext(all[size_t(i)])) return all[size_t(i)];
  return -1;
}

void PopupManagerBase::Set(int managerIdx, bool showButton) {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(managerIdx);
  // An unknown id leaves the popup as it was.
  if (!row) return;
  Name->setText(localized(row->name));
  // Must come before showMore, where the derived popups ask Details for the manager.
  Details->Set(managerIdx);
  Details->Training->setActive(showButton);
  leftMid = showButton ? neighbour(managerIdx, -1) : -1;
  rightMid = showButton ? neighbour(managerIdx, 1) : -1;
  leftBtn->object.setActive(leftMid != -1);
  rightBtn->object.setActive(rightMid != -1);
  showMore();
}
