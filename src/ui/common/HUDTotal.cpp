#include "ui/common/HUDTotal.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

static KnownScreen<HUDTotal> known{"HUDTotal"};

void HUDTotal::fields(engine::Fields& f) {
  HudScreen::fields(f);
  f.add<&HUDTotal::BottomKeys>(this);
}

// The bar at the bottom comes with its first button.
void HUDTotal::OnShowBefore() {
  HudScreen::OnShowBefore();
  auto& keys = BottomKeys->children();
  BottomKeys->setActive(std::any_of(keys.begin(), keys.end(), [](auto& key) { return key->activeSelf(); }));
}
