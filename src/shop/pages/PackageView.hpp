// An offer package wherever it is shown: its picture, name, badges and price, and how long it is there. All of it comes
// from the package's rows in the tables. What else a place shows of it stands below as a PackageExtra.
#pragma once
#include "engine/Callback.hpp"
#include "engine/Component.hpp"
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/rewards/ItemArticle.hpp"
#include "ui/widgets/Rows.hpp"

namespace Quenfel {
struct PackageDataData;
}

class PackageView : public engine::Component {
public:
  engine::Ref<engine::Image> iconImage;
  engine::Ref<engine::Text> titleText, priceText;
  engine::Maybe<engine::Text> descText;
  engine::Ref<engine::Object> benefitObj, saleObj, timeObj;  // badges, and the time that is left
  engine::Ref<engine::Text> benefitText, saleText, timeText;
  engine::Ref<engine::Button> buyBtn;
  engine::Ref<engine::Object> gemSign, noCharge;  // the price is one in gems, or one that nobody pays
  int packageIdx = -1;

  virtual void Set(int pid);

  void fields(engine::Fields& f) override;
  void loaded() override;
  void disabled() override { disposables.clear(); }

protected:
  virtual void OnClickBuy() = 0;
  virtual void timeIsOver() {}

private:
  void showProduct();
  void followTime(const Quenfel::PackageDataData& package);
  engine::Subscriptions disposables;
};

// The same as a row of the shop or a banner elsewhere; its owner says what a press does.
class ItemShopPackage : public PackageView {
public:
  engine::Callback<int> clickAction;

protected:
  void OnClickBuy() override { clickAction(packageIdx); }
};

class PackageExtra : public engine::Component {
public:
  virtual void Set(int pid) = 0;
};

// What is in the package, or in one of the starter pack's three parts.
class PackageRewards : public PackageExtra {
public:
  int part = 0;                              // 0: everything
  engine::Ref<ItemArticleTotal> rewardList;  // the first cell

  void Set(int pid) override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  Rows<ItemArticleTotal> cells_;
};
