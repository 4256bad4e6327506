/*
 * Fills and wires the labels around a slot: a desk's price button, a level condition, a guide
 * whose press toggles a reply, and a gem offer with a countdown. Widgets are bound in fields() and
 * buttons hooked in loaded(); after that the owner passes values through setters or Init. Money
 * and remaining time arrive by subscriptions that the label holds, and these are cleared before
 * new ones are made for another price or slot. The reply is loaded when a guide has none, then
 * kept and shown or hidden.
 */
#include "ui/stage/labels/SlotGuides.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfUtility.hpp"
#include "framework/SoundPlayer.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/Vibration.hpp"
#include "shop/OpenSlotAdSystem.hpp"
#include "shop/pages/PopupBonusAdsMsg.hpp"
#include "shop/ShopSystem.hpp"

static engine::Known<InGameOpenDesk> desk{"InGameOpenDesk"};
static engine::Known<InGameSlotCondition> condition{"InGameSlotCondition"};
static engine::Known<InGameNextSlotGuide> guide{"InGameNextSlotGuide"};
static engine::Known<InGameNextSlotGuideFeedback> reply{"InGameNextSlotGuideFeedback"};
static engine::Known<InGameOpenGemUI> gems{"InGameOpenGemUI"};

// --- a desk ---

void InGameOpenDesk::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameOpenDesk::OpenPrice, &InGameOpenDesk::OpenBtn, &InGameOpenDesk::ArrowImg>(this);
}
void InGameOpenDesk::loaded() {
  InGameFloatingUI::loaded();
  OpenBtn->onClick.add({this, &InGameOpenDesk::OnClickBtn});
}

void InGameOpenDesk::SetPrice(const BigInteger& price) {
  Price = price;
  // Drops the handler of the previous price, else each call would leave one more handler working
  // on the same button.
  disposables.clear();
  OpenPrice->setText(Price <= 0 ? localized("str_free") : QfUtility::CalculateMoneyToString(Price));
  // Having exactly the price is enough: at a price of 500, 499 leaves the button off and 500 turns
  // it on.
  GameRoot::UserData().CurMode->Money.subscribe(
      disposables, [this](const BigInteger& money) { OpenBtn->setInteractable(money >= Price); });
}

void InGameOpenDesk::OnClickBtn() {
  object.setActive(false);
  disposables.clear();
  // Takes the callback out before running it, so it runs once per SetCallback and may itself set a
  // new one. The label is hidden and unsubscribed first, so a callback that opens it again isn't
  // undone afterwards.
  std::exchange(btnAction, {})();
}
void InGameOpenDesk::Hide() {
  InGameFloatingUI::Hide();
  // Back to the starting value, so that a hidden label no longer names the desk it stood for.
  Desk = -1;
}

// --- a level ---

void InGameSlotCondition::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameSlotCondition::text, &InGameSlotCondition::scaleComponents>(this);
}
void InGameSlotCondition::SetLvCnt(int cnt) { text->setText(localized("str_level", cnt)); }
void InGameSlotCondition::SetDir(bool isLeft) {
  engine::Vec2 scale{isLeft ? 1.f : -1.f, 1};
  object.place.setScale(scale);
  // A part inside the label is mirrored twice: -1 times -1 gives 1, so its content reads the right
  // way round.
  for (auto& part : scaleComponents) part->place.setScale(scale);
}

// --- the next slot ---

void InGameNextSlotGuideFeedback::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameNextSlotGuideFeedback::Words>(this);
}
void InGameNextSlotGuideFeedback::enabled() {
  static constexpr double shownFor = 3;
  Words->setText(localized("str_need_new_sawmill", currentStage().StageIdx + 1));
  // A timer left from an earlier showing could otherwise close this one before its three seconds
  // are over.
  stopRoutines();
  after(shownFor, [this] { object.setActive(false); });
}

void InGameNextSlotGuideFeedback::toggle(const engine::Tracked& owner,
                                         engine::Ref<InGameNextSlotGuideFeedback>& feedback, engine::Object& place) {
  auto& ui = GameRoot::UISystem();
  if (feedback && feedback->object.activeSelf()) return feedback->object.setActive(false);
  ui.SetFloatingUITargetAniHide<InGameUpgradeUI>();
  // Loading may finish later, so the place is held by a Ref and checked then: if it is gone, the
  // new label is destroyed and feedback stays empty for the next press. feedback itself is
  // captured by reference and has to live as long as the owner; a guide passes its own member.
  if (!feedback)
    return ui.LoadFloatingUI<InGameNextSlotGuideFeedback>(
        {&owner, [&feedback, follow = engine::Ref(&place)](InGameNextSlotGuideFeedback& label) {
           if (!follow) return label.object.destroy();
           feedback = &label;
           label.Init(*follow);
         }});
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound("toast");
  feedback->Show();
}

void InGameNextSlotGuide::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameNextSlotGuide::levelText, &InGameNextSlotGuide::btn>(this);
}
void InGameNextSlotGuide::loaded() {
  InGameFloatingUI::loaded();
  btn->onClick.add({this, &InGameNextSlotGuide::OnClickBtn});
}
void InGameNextSlotGuide::Init(engine::Object& parent, int slot, int targetLv) {
  Init(parent);
  slotIdx = slot;
  levelText->setText(localized("str_level", targetLv));
}
void InGameNextSlotGuide::OnClickBtn() {
  // The reply is attached to the same object as the guide, so without one there is nothing to
  // open.
  if (FollowTrans) InGameNextSlotGuideFeedback::toggle(*this, feedback, *FollowTrans);
}

// --- gems for an ad ---

void InGameOpenGemUI::fields(engine::Fields& f) {
  InGameFloatingUI::fields(f);
  f.add<&InGameOpenGemUI::gemBtn, &InGameOpenGemUI::timeSlider>(this);
}
void InGameOpenGemUI::loaded() {
  InGameFloatingUI::loaded();
  gemBtn->onClick.add({this, &InGameOpenGemUI::OnClickGem});
}

void InGameOpenGemUI::Init(int menu_idx, engine::Object& parent) {
  Init(parent);
  menuIdx = menu_idx;
  timeDispose.clear();
  auto& offers = GameRoot::OpenSlotAdSystem().RemainTimeProperty;
  auto* left = offers.find(menuIdx);
  // Switched on before subscribing, because disabled() clears timeDispose. Nothing subscribes
  // again on enabling, so a label that was hidden needs another Init to follow its countdown.
  object.setActive(left != nullptr);
  if (!left) return;
  left->subscribe(timeDispose, [this](int seconds) {
    timeSlider->set(float(seconds), float(OpenSlotAdSystem::machineopen_ad_gem_limit_time));
  });
  // Removal is reported for whichever slot lost its offer, so the handler reacts to its own slot
  // alone.
  offers.onRemove(timeDispose, [this](int slot, auto&) {
    if (slot == menuIdx) object.setActive(false);
  });
}

void InGameOpenGemUI::OnClickGem() {
  auto& ui = GameRoot::UISystem();
  // Without ads the popup is skipped, and with it the sound and the vibration.
  if (GameRoot::ShopSystem().NoAds) return PopupBonusAdsMsg::watchAd(menuIdx);
  if (SoundPlayer::IsCreate()) SoundPlayer::Instance()->PlaySound("effect_machineopengem");
  ProjectUtility::Vibrate();
  // The slot is copied, so the popup gets the one that was pressed even if this label has moved to
  // another by then.
  ui.OpenUI<PopupBonusAdsMsg>({&ui, [slot = menuIdx](PopupBonusAdsMsg& popup) { popup.Init(slot); }});
}
