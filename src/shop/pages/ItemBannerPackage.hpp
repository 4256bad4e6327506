// One offer on a page where it helps: there while the offer runs, or until it is bought when it never ends.
//
//   PackageCard Banner with=ItemBannerPackage packageIdx=100006
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"

class ItemBannerPackage : public engine::Component {
public:
  int packageIdx = 0;
  bool closesPage = false;  // the offer comes in place of the page
  engine::Hook<> OnClosed;  // the player has looked at the offer, and may have bought it

  void Init();
  void Init(int managerIdx);  // only when the package holds cards of this manager
  void want(bool on);         // the page may do without it

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;

private:
  bool isThere() const;
  bool isWanted_ = true;
};
