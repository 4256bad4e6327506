// What PopupPackageBase shows of a package: one of the bodies in assets/prefabs/UI/Package/, which the package's row
// names. Most packages share the plain one; the others add something to it.
#pragma once
#include "shop/pages/PackageView.hpp"

class PackagePopupComponent : public PackageView {
public:
  engine::Ref<engine::Button> closeBtn;
  engine::Callback<int> buyCb;
  engine::Callback<> closeCb;

  void Set(int pid) override;
  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void OnClickBuy() override;
  void timeIsOver() override { closeCb(); }

private:
  void buyForGems(int price);
};

// How many hours earnings will collect while the player is away, for the packages that change it.
class PackageAddOfflineComponent : public PackageExtra {
public:
  engine::Ref<engine::Text> detailText;

  void Set(int pid) override;
  void fields(engine::Fields& f) override;
};

// The button for one of the starter pack's parts.
class StarterPackPart : public PackageExtra {
public:
  int part = 1;
  engine::Ref<engine::Button> takeBtn;
  engine::Ref<engine::Object> takenSign, waitSign;  // waiting: until then it says when it comes

  void Set(int pid) override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void take();
};
