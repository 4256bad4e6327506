/*
 * Opens short messages through UISystem and fills them in the callback that receives the popup.
 * PopupToastmessage takes finished texts and may carry a reward that flies off at the end;
 * PopupToastSmall takes a text key and may show a warning sign. The free functions choose between
 * the two and set the sound. Buttons use them too, either when refused or through ToastOnTap.
 */
#include "ui/popups/Toasts.hpp"

#include "economy/RewardEffects.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/Fields.hpp"
#include "engine/motion/Animator.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/SoundRelays.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/widgets/Icons.hpp"

static KnownScreen<PopupToastmessage> message{"PopupToastmessage"};
static KnownScreen<PopupToastEventUnfulfilled> unfulfilled{"PopupToastEventUnfulfilled"};
static KnownScreen<PopupToastMarcketing> marketing{"PopupToastMarcketing"};
static KnownScreen<PopupToastSmall> small{"PopupToastSmall"};
static engine::Known<ToastOnTap> onTap{"ToastOnTap"};

// One that is still there says the new text for as long as the first.
static void stayLonger(UIBase& toast) {
  // A toast that isn't shown yet needs no restart of its time.
  if (toast.IsShown()) toast.activeAnimator->play("Idle");
}

void PopupToastmessage::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupToastmessage::title, &PopupToastmessage::desc, &PopupToastmessage::RewardObj,
        &PopupToastmessage::RewardIcon, &PopupToastmessage::RewardValue>(this);
}
void PopupToastmessage::OnShowBefore() {
  UIBase::OnShowBefore();
  // RewardObj may be missing from a layout. One that has it must have RewardIcon and RewardValue
  // too, as they are used unchecked below.
  if (!RewardObj) return;
  // Read here and not in Show, because the opener sets the reward after Show has cleared it.
  RewardObj->setActive(RewardType > 0);
  if (RewardType <= 0) return;
  RewardIcon->setSprite(ProjectUtility::GetRewardIconImg(RewardType, RewardIdx));
  RewardValue->setText(std::to_string(RewardCount));
}
void PopupToastmessage::OnHideAfter() {
  UIBase::OnHideAfter();
  // `reward` is false since the opener grants the reward itself; this is only the flight.
  if (RewardType > 0) ProjectUtility::PlayGoodsEffect(RewardType, RewardIdx, RewardCount, {.reward = false});
  // Reset so that the next message in this popup doesn't send the same reward flying again.
  RewardType = 0;
}
void PopupToastmessage::Show(const std::string& _title, const std::string& _desc) {
  // An empty title hides its object, so that only the description is left.
  title->object.setActive(!_title.empty());
  title->setText(_title);
  desc->setText(_desc);
  RewardType = 0;
  if (RewardObj) RewardObj->setActive(false);
  stayLonger(*this);
}
void PopupToastmessage::ShowPrepareStage() { Show("", localized("str_stage_allclear")); }

void PopupToastSmall::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupToastSmall::Desc, &PopupToastSmall::WarningObj>(this);
}
void PopupToastSmall::SetText(const std::string& descKey) {
  Desc->setText(localized(descKey));
  stayLonger(*this);
}
void PopupToastSmall::SetWarning() { WarningObj->setActive(true); }
void PopupToastSmall::OnHideAfter() {
  // SetText doesn't touch the sign, so a warning would otherwise still be there at the next
  // opening.
  WarningObj->setActive(false);
  UIBase::OnHideAfter();
}

static constexpr const char *no = "effect_error", *news = "toast";

static void setSound(UIBase& toast, const char* key) {
  // Reaches every PlaySoundEnable below the toast. It is set at each opening because one popup
  // serves both toast and tell, and would otherwise keep the sound of the last caller.
  for (auto* sound : toast.object.below<PlaySoundEnable>()) sound->keySound = key;
}
static void showLine(const std::string& descKey, bool warning, const char* sound) {
  auto& ui = GameRoot::UISystem();
  // The description and flags are copied into the lambda, so the caller's string may be gone when
  // it runs.
  ui.OpenUI<PopupToastSmall>({&ui, [descKey, warning, sound](PopupToastSmall& popup) {
                                setSound(popup, sound);
                                popup.SetText(descKey);
                                if (warning) popup.SetWarning();
                              }});
}
// Even without the warning sign this uses the error sound; only tell uses the other one.
void toast(const std::string& descKey, bool warning) { showLine(descKey, warning, no); }
void tell(const std::string& descKey) { showLine(descKey, false, news); }

static engine::Command command{"toast", "KEY", [](const engine::Words& words) { toast(words.text(0)); }};

void toastText(const std::string& text) {
  auto& ui = GameRoot::UISystem();
  ui.OpenUI<PopupToastmessage>({&ui, [text](PopupToastmessage& popup) {
                                  setSound(popup, no);
                                  popup.Show("", text);
                                }});
}

void explainRefusal(engine::Button& button, std::function<std::string()> why) {
  // `why` is asked at each refused tap, not when it is registered. An empty answer means no toast.
  button.onRefused.add({&button, [why = std::move(why)] {
                          if (auto text = why(); !text.empty()) toastText(text);
                        }});
}

void ToastOnTap::fields(engine::Fields& f) { f.add<&ToastOnTap::says>(this); }
void ToastOnTap::loaded() {
  // Needs a Button on the same object. The text is looked up at the tap, so `says` may change
  // until then.
  object.get<engine::Button>()->onClick.add({this, [this] { toastText(localized(says)); }});
}
