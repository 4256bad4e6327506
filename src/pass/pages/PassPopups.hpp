// What the season pass sells: stars for gems, and the premium pass.
#pragma once
#include "engine/Callback.hpp"
#include "framework/UIBase.hpp"
#include "shop/pages/PackageView.hpp"
#include "ui/widgets/Rows.hpp"

class GemPrice;
class ItemLumberPassStaticReward;

// The stars for one rank. Each purchase of a season costs more.
class PopupPurchaseStar : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupPurchaseStar"};

  engine::Ref<engine::Text> txt_Contents;
  engine::Ref<GemPrice> txt_NeedGem;
  engine::Ref<engine::Button> btn_Purchase;

  void OnShowBefore() override;
  void OnClickPurchase();
  void fields(engine::Fields& f) override;
  void loaded() override;
};

// Shows players who want to begin a new pass without the premium one what that would have brought.
class PopupGetPremiumPass : public UIBase {
public:
  static constexpr UIPath path{"UI/Popup/PopupGetPremiumPass"};

  engine::Ref<engine::Button> btnNewPass, btnGetPass;
  engine::Ref<ItemLumberPassStaticReward> instObj;  // the first reward

  void Set(engine::Callback<> newPass, engine::Callback<> getPass);
  void OnClickNewPass();
  void OnClickGetPass();
  void OnShowBefore() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  engine::Callback<> onClickNewPass, onClickGetPass;
  Rows<ItemLumberPassStaticReward> instList;
};

// In the popup of its package: six rewards that speak for the premium pass.
class PopupPackagePremiumPass : public PackageExtra {
public:
  std::vector<engine::Ref<ItemArticleTotal>> itemArticles;
  engine::Ref<engine::Object> firstChanceObj;  // the first purchase counts for two seasons

  void Set(int pid) override;
  void fields(engine::Fields& f) override;
};
