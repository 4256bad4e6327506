#include "shop/pages/PopupRemoveAdditionReward.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "framework/Config.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/figures/InGameManager.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "shop/ShopSystem.hpp"
#include "stage/InGameLumberStage.hpp"
#include "stage/InGameMode.hpp"
#include "stage/InGameSystem.hpp"
#include "stage/PanAndZoom.hpp"

static KnownScreen<PopupRemoveAdditionReward> known{"PopupRemoveAdditionReward"};

static constexpr int bonus = ManagerCardSystem::Legend_Gem_Manager_Midx;

void PopupRemoveAdditionReward::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupRemoveAdditionReward::okBtn, &PopupRemoveAdditionReward::item>(this);
}
void PopupRemoveAdditionReward::loaded() {
  UIBase::loaded();
  okBtn->onClick.add({this, [this] {
                        Hide();
                        showManager();
                      }});
}

void PopupRemoveAdditionReward::showManager() {
  static constexpr float viewSize = 15;
  auto* sawmill = InGameLumberStage::current();
  auto& game = GameRoot::InGameSystem().CurInGame;
  if (!sawmill || !game || GameRoot::CurGameType != GameType::Main) return;
  for (auto* manager : sawmill->object.below<InGameManager>(false))
    if (manager->ManagerIdx == bonus)
      game->ingameCamera->FocusPosition(manager->object.place.worldPosition(), viewSize, false);
  ManagerPopup::open(bonus);
}

bool PopupRemoveAdditionReward::isDue() {
  return GameRoot::ShopSystem().NoAds && !GameRoot::UserData().mainData->managerCard(bonus);
}

void PopupRemoveAdditionReward::OnShowBefore() {
  UIBase::OnShowBefore();
  item->Set(Config::RewardType::Manager, bonus, 1);
  if (isDue()) GameRoot::UserData().mainData->ManagerCardData.add(bonus, 0, 1, true);
}
