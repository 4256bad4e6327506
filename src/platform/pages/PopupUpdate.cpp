/*
 * Offers the store page and reports when the player goes on without it. Opening the store leaves
 * the popup where it is; only Hide runs the callback given to Init.
 */
#include "platform/pages/PopupUpdate.hpp"

#include "engine/Fields.hpp"
#include "engine/platform/Desktop.hpp"
#include "engine/ui/Button.hpp"
#include "framework/UISystem.hpp"
#include "platform/ServiceSettings.hpp"

static KnownScreen<PopupUpdate> known{"PopupUpdate"};

static const std::string& store() { return serviceSetting("store_page"); }

void PopupUpdate::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupUpdate::hideBtn, &PopupUpdate::updateBtn>(this);
}
void PopupUpdate::loaded() {
  UIBase::loaded();
  hideBtn->onClick.add({this, &PopupUpdate::OnClickHide});
  updateBtn->onClick.add({this, &PopupUpdate::GoUpdate});
  updateBtn->object.setActive(!store().empty());
}

void PopupUpdate::OnClickHide() { Hide(); }
void PopupUpdate::GoUpdate() { engine::openAddress(store()); }

void PopupUpdate::Hide() {
  UIBase::Hide();
  // The callback is taken out of the member before it runs, so one Init is answered by one call at
  // most.
  std::exchange(action_, {})(true);
}
