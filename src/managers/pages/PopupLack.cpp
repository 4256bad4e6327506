/*
 * Lists what a manager lacks and sells it for gems. Set keeps the shortfall it shows;
 * OnClickPurchase compares it with a fresh one before it pays, plays an effect for each good and
 * closes.
 */
#include "managers/pages/PopupLack.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/QfUtility.hpp"
#include "framework/UISystem.hpp"
#include "ui/popups/PayGems.hpp"
#include "ui/widgets/GemPrice.hpp"
#include "ui/widgets/Icons.hpp"

#include <utility>

static KnownScreen<PopupLack> known{"PopupLack",
                                    [](PopupLack& popup) { popup.Set(1, 0, ManagerTraining::shortfall(1)); }};

void PopupLack::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupLack::needs, &PopupLack::imgNeedIcon, &PopupLack::textNeedValue, &PopupLack::textCashCost,
        &PopupLack::btnConfirm>(this);
}
void PopupLack::loaded() {
  UIBase::loaded();
  btnConfirm->onClick.add({this, &PopupLack::OnClickPurchase});
}

void PopupLack::Set(int manager, int place, ManagerTraining::Shortfall shortfall) {
  manager_ = manager;
  place_ = place;
  shortfall_ = std::move(shortfall);
  textCashCost->Set(float(shortfall_.gems));
  // The three lists go by the same index. With three places and one thing missing, the first is
  // filled and the other two are hidden.
  for (size_t i = 0; i < needs.size(); ++i) {
    bool isMissing = i < shortfall_.missing.size();
    needs[i]->setActive(isMissing);
    if (!isMissing) continue;
    auto& need = shortfall_.missing[i];
    imgNeedIcon[i]->setSprite(ProjectUtility::GetRewardIconImg(need.rewardType, need.rewardIdx));
    textNeedValue[i]->setText("x" + QfUtility::CalculateMoneyToShortString(need.rewardValue));
  }
}

// Some of it may have come in meanwhile: "Not enough gems" leads to the shop, which has biz points and cards. What
// the player hasn't seen isn't bought.
void PopupLack::OnClickPurchase() {
  auto lack = ManagerTraining::shortfall(manager_);
  if (lack.missing.empty() || !lack.isForSale) return Hide();
  // A changed list is shown with its new price and nothing is paid; the player has to click again.
  if (lack.missing != shortfall_.missing) return Set(manager_, place_, std::move(lack));
  // If the payment fails, the popup stays open behind the way to more gems.
  if (!ManagerTraining::payShortfall(manager_, shortfall_, place_))
    return ProjectUtility::InsufficientGem(shortfall_.gems);
  // Each effect gets its own row, 0, 1 and so on, in the order of the list.
  int row = 0;
  for (auto& need : shortfall_.missing)
    ProjectUtility::PlayGoodsEffect(need.rewardType, need.rewardIdx, need.rewardValue, {.row = row++});
  Hide();
}
