// Where finished wood is sold: what is in stock, the buyers' offers, and the orders under way.
#pragma once
#include "engine/ui/Widgets.hpp"
#include "framework/UISystem.hpp"
#include "ui/popups/PageBases.hpp"

#include <vector>

class ItemInfo;

class PageOrder : public FullScreenUI {
public:
  static constexpr UIPath path{"UI/Page/PageOrder"};

  std::vector<engine::Ref<engine::Object>> imgRoot;  // the kinds of finished wood
  std::vector<engine::Ref<engine::Image>> imgWoods;
  std::vector<engine::Ref<engine::Text>> textWoods;
  std::vector<engine::Ref<ItemInfo>> woodTooltip;
  engine::Ref<engine::Text> textTotalProduct, textCapacity, textETitle, textEValue;
  engine::Ref<engine::Slider> sliderCapacity;
  engine::Ref<engine::ScrollView> Views;

  static void openForWorkshop();  // gliding to its order

  void OnUpdateTree();
  void RefreshText() override { OnUpdateTree(); }

  void OnShowBefore() override;
  void OnShowAfter() override;
  void OnHideAfter() override;
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void showWorkshop();
};
