/*
 * Puts a build button over a site and passes taps on to that site's OnClickFacility.
 */
#include "ui/stage/InGameOpenSlot.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "production/InGameFacilityBase.hpp"

static engine::Known<InGameOpenSlot> known{"InGameOpenSlot"};

void InGameOpenSlot::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameOpenSlot::BuildFacilityBtn>(this);
}
void InGameOpenSlot::loaded() {
  InGameFloatingUI::loaded();
  BuildFacilityBtn->onClick.add({this, &InGameOpenSlot::OpenFacility});
}

void InGameOpenSlot::Show(InGameFacilityBase& site) {
  // Repeated calls for the same visible site end here; otherwise each would start the "Show"
  // animation again.
  if (site_ == &site && !isHide && object.activeSelf()) return;
  site_ = &site;
  Init(site.object);
  Show();
}

void InGameOpenSlot::OpenFacility() {
  if (site_) site_->OnClickFacility();
}
