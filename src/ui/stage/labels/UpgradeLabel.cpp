/*
 * Keeps the upgrade button over a slot in step with the player's money. The owner writes the
 * price, group and callback straight into the fields and reports the level through OnUpdateLv;
 * from then on each change of money runs the same check again, until disabled() ends the
 * subscription.
 */
#include "ui/stage/labels/UpgradeLabel.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/ButtonPressed.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/BoostSystem.hpp"

static engine::Known<InGameUpgradeUI> known{"InGameUpgradeUI"};

void pointBubble(engine::Image& bubble, int dir) {
  const char* picture = dir == 0  ? "Common_Frame_FacilityArrow_01"
                        : dir > 0 ? "Common_Frame_FacilityArrow_02"
                                  : "Common_Frame_FacilityArrow_03";
  bubble.setSprite(Config::GetCommonImg(picture));
  auto& place = bubble.object.place;
  // The pivot is the point of the bubble that stays in place. At 0.87 most of the bubble lies to
  // the left of it, at 0.17 most lies to the right; the height is kept.
  place.setPivot({dir == 0 ? 0.5f : dir > 0 ? 0.87f : 0.17f, place.pivot().y});
}

void InGameUpgradeUI::fields(engine::Fields& f) {
  using Label = InGameUpgradeUI;
  InGameFloatingUI::fields(f);
  f.add<&Label::UpgradeBtn, &Label::MaxUpgradeObj, &Label::AddSlotNoti, &Label::DoubleNoti, &Label::TimeBoostOnObj,
        &Label::ProductionTimeText, &Label::ArrowImg>(this);
}
void InGameUpgradeUI::loaded() {
  InGameFloatingUI::loaded();
  UpgradeBtn->OnPressed.add({this, [this] {
                               // The price is compared again at the press, so one that comes with
                               // too little money does nothing.
                               if (GameRoot::UserData().CurMode->Money.get() >= UpgradePrice) OnClickBtn();
                             }});
}

void InGameUpgradeUI::enabled() {
  AddSlotNoti->setActive(false);
  DoubleNoti->setActive(false);
  UpgradeBtn->OnCancel();
  showBoost();
  GameRoot::UserData().CurMode->Money.subscribe(disposable, [this](auto&) { OnUpdateLv(CurLevel); });
}

void InGameUpgradeUI::OnUpdateLv(int level) {
  // The money handler passes CurLevel, which is -1 until the owner reports a level; until then the
  // button is left alone.
  if (level == -1) return;
  UpgradeBtn->object.setActive(true);
  MaxUpgradeObj->setActive(false);
  // UpgradePrice sends no signal when it changes, so set it before calling this.
  UpgradeBtn->setInteractable(GameRoot::UserData().CurMode->Money.get() >= UpgradePrice);
  CurLevel = level;
}

void InGameUpgradeUI::showBoost() {
  // Whole division: group 312 belongs to food 3.
  bool isFaster = GameRoot::UserData().CurMode->SelectFoodProperty == SlotGroup / 100;
  TimeBoostOnObj->setActive(isFaster);
  ProductionTimeText->colour = Config::Instance()->GetTextColor(isFaster ? "TextColor_Buff" : "TextColor_Beige");
}
void InGameUpgradeUI::UpdateCoolTime(float time) {
  // The selected food isn't subscribed to, so the highlight is refreshed along with the time.
  showBoost();
  ProductionTimeText->setText(formatText("{0:F1}{1}", time, localized("str_time_second")));
}

bool InGameUpgradeUI::CheckMoneyBuff() { return GameRoot::BoostSystem().IsBoost; }
