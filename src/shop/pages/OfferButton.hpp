// The shop's running offers on the HUD. One button stands for several packages, in this order, and shows the one that
// ends first, or last:
//
//   HudSideButton MainBundleBtn with=OfferButton packages="100033, 100034, 100035" onlyMain=yes
//     ButtonSign Time
//
// It comes and goes with the offers; that of the starter pack stays until all its parts are taken. A tap tells OnOpen,
// without which no offer is shown.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/common/HudElement.hpp"

#include <string>
#include <vector>

class HudSign;
class PackageData;

class OfferButton : public HudElement {
public:
  std::vector<int> packages;
  std::vector<std::string> pictures;  // one for each of them, shown by...
  engine::Maybe<engine::Image> PackageIcon;
  bool showsLast = false;
  int passRank = 0;  // of the season pass, which the player must have reached
  engine::Maybe<HudSign> Time;

  static inline engine::Hook<int> OnOpen;  // which package
  PackageData* shownOffer() const;         // null: none runs

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  bool exists() const override { return !OnOpen.empty(); }
  bool isWanted() const override { return shownPackage() != 0; }

private:
  int shownPackage() const;
  void follow();
  void showPicture(int package);
  void open();
  engine::Subscriptions offers_, time_;
};
