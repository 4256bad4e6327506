// The accepted house while it is built: the next steps and what they take, then their time, which gems shorten, and at
// the end the pay.
#pragma once
#include "village/pages/WorkShopView.hpp"

#include <array>
#include <string>
#include <vector>

namespace Quenfel {
struct WorkshopStepData;
}
namespace engine {
class Button;
class Object;
class Slider;
class Text;
}  // namespace engine

class AdsButton;
class GemPrice;
class ProgressText;

class HouseProgress : public WorkShopView {
public:
  engine::Ref<engine::Slider> Target, Built;  // how far the house will be, and is
  engine::Ref<engine::Text> Percent, Step, Time, Caution;
  engine::Ref<GemPrice> Price;
  engine::Ref<engine::Object> Needs, Warning;
  std::vector<engine::Ref<engine::Object>> Need;  // wood, nails, paint
  std::vector<engine::Ref<ProgressText>> Costs;
  engine::Ref<engine::Button> btnBuild, btnSkip, btnCancel, btnReward, btnLate;  // btnLate: the customer has left
  engine::Ref<AdsButton> btnAds;

  void RefreshText() override;

  void fields(engine::Fields& f) override;
  void loaded() override;

protected:
  void follow() override;

private:
  void showNeeds(const Quenfel::WorkshopStepData& steps);
  void showProgress();
  std::string whereToGetIt() const;  // what is missing
  void OnClickGemSkip();
  void OnClickCancel();
  void OnClickReward();

  std::array<bool, 3> isShort_{};  // wood, nails, paint
};
