// What hangs over managers and sellers.
#pragma once
#include "engine/Property.hpp"
#include "engine/ui/Widgets.hpp"
#include "ui/stage/InGameFloatingUI.hpp"

class InGameManager;

// The gift of the manager who brings gems, while it is ready. It leads to him.
class InGameLegendaryManagerGemUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/InGameLegendaryManagerGemUI", false, 17};

  engine::Ref<engine::Button> GemBtn;

  void follow(InGameManager& manager);
  void fields(engine::Fields& f) override;
  void loaded() override;

private:
  void look();

  engine::Ref<InGameManager> manager_;
  engine::Subscriptions disposables_;
};

class InGameSellerUI : public InGameFloatingUI {
public:
  static constexpr FloatUIPath path{"UI/InGame/SellerUI", true, 8};
};
