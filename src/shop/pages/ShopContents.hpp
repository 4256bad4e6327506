// One section of the shop: a heading with products below it.
#pragma once
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "shop/pages/PackageView.hpp"

#include <vector>

class IShopContents : public engine::Component {
public:
  enum ShopContentsType { None = -1, CardBox, Adsticket, Package, Material, Gem, TimeTravel, SeasonalMiniGameTicket };

  ShopContentsType type = CardBox;

  virtual void Init();  // whenever the shop is shown, or something in it has changed
  void fields(engine::Fields& f) override;
};

// The offers that run here, and the packages that are always there until they are bought.
class ShopContentsPackage : public IShopContents {
public:
  bool isOfVillage = false;             // else of the sawmill that is played
  engine::Ref<ItemShopPackage> offers;  // the first of them

  void Init() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  std::vector<int> offersHere() const;
  Rows<ItemShopPackage> rows_;
};
