#include "village/pages/WorkShopView.hpp"

#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "village/WorkSpaceSystem.hpp"

void WorkShopView::enabled() {
  GameRoot::UISystem().AddLocalizeRefresh(*this);
  follow();
  RefreshText();
}
void WorkShopView::disabled() {
  disposables.clear();
  if (GameRoot::isRunning()) GameRoot::UISystem().RemoveLocalizeRefresh(*this);
}

WorkSpaceData& WorkShopView::workshop() { return *GameRoot::UserData().WorkSpaceData; }
WorkSpaceSystem& WorkShopView::system() { return GameRoot::WorkSpaceSystem(); }
