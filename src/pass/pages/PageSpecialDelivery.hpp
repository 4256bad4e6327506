// The truck of the special delivery with its six boxes, and how far it is from its next level.
#pragma once
#include "engine/Property.hpp"
#include "ui/popups/PageBases.hpp"

class AdsButton;
class GemPrice;
class ItemArticleTotal;

class PageSpecialDelivery : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageSpecialDelivery"};

  engine::Ref<engine::Button> infoBtn;
  engine::Ref<engine::Text> levelTxt, progressTxt;
  engine::Ref<engine::Slider> progressSlider;
  engine::Ref<ItemArticleTotal> itemArticleTotal;  // what the next level pays
  engine::Ref<engine::Object> Next;                // the arrow to it

  void OnShowBefore() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showLevel();
  void OnClickInfoButton();
  engine::Subscriptions disposables;
};

// One of the boxes with the button that opens it. An open one tells when the next comes.
class ItemSpecialDeliveryOpenBox : public engine::Component {
public:
  int Index = 1;  // its row in the table
  engine::Ref<engine::Button> freeBtn, gemBtn;
  engine::Ref<engine::Text> freeBtnText;
  engine::Ref<GemPrice> gemBtnText;
  engine::Ref<AdsButton> adsBtn;
  engine::Ref<engine::Object> lid;  // off once it is open

  void fields(engine::Fields& f) override;
  void loaded() override;
  void enabled() override;
  void disabled() override { disposables.clear(); }

private:
  void Set();
  void open();
  engine::Subscriptions disposables;
};
