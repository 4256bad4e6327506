// Offers one package. What it looks like is a body of its own (PackagePopupComponent.hpp), into which everything comes
// from the tables. With InitBundle arrows lead to the other bundles that run.
//
//   PopupPackageBase::open(Config::PackageIdx::PackageStarterPack, ShopSystem::InAppPurchaseLocation::hud);
#pragma once
#include "framework/UISystem.hpp"
#include "shop/ShopSystem.hpp"

class PackagePopupComponent;

class PopupPackageBase : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPackageBase"};

  engine::Ref<engine::Object> packageRoot;
  engine::Ref<engine::Button> leftBtn, rightBtn;
  int place_log = 0;  // where the season pass was offered

  // The popup that shows this package: those of the event have their own, no ads a page.
  static void open(int pid, ShopSystem::InAppPurchaseLocation location, engine::Callback<> onClose = {});

  void Init(int pid, ShopSystem::InAppPurchaseLocation location);
  void InitBundle(int pid, ShopSystem::InAppPurchaseLocation location);
  void OnClickBuy(int pid);

  // Grants a package and shows what it was. Also for packages that come by post.
  static void OnPurchasePackageItem(int pid, int placeLog);

  void RefreshText() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showBody();
  void setArrow(engine::Button& arrow, int& leadsTo, int step);

  engine::Ref<PackagePopupComponent> instance;
  std::string body_;    // the address of what is loaded, or on its way
  int packageIdx = -1;  // asked for last
  int leftPid = -1, rightPid = -1;
  ShopSystem::InAppPurchaseLocation location_ = ShopSystem::InAppPurchaseLocation::popup;
};

class PopupEventPackageBase : public PopupPackageBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupEventPackageBase"};
};

// The result of the management expert pack: from now on all machines bring more.
class PopupPackageExpertRunning : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPackageExpertRunning"};
};
