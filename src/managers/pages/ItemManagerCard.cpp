/*
 * Draws one manager's card and keeps it current. Init() binds it to a manager and subscribes to
 * his card and to his automatic switch; whatever changes, refresh() works out the state again and
 * redraws the whole card. The state, from stateOf(), decides what is grey, which parts are visible
 * and which text stands at the bottom. A tap opens the popup, which is given a handler that runs
 * Init() again.
 */
#include "managers/pages/ItemManagerCard.hpp"

#include "economy/CardBoxes.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/ManagerTables.hpp"
#include "game/GameRoot.hpp"
#include "managers/ManagerCardData.hpp"
#include "managers/ManagerCardSystem.hpp"
#include "managers/ManagerTraining.hpp"
#include "managers/pages/ManagerPopup.hpp"
#include "managers/pages/ManagerTexts.hpp"
#include "ui/popups/Toasts.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"
#include "ui/widgets/Icons.hpp"

static engine::Known<ItemManagerCard> known{"ItemManagerCard"};

void ItemManagerCard::fields(engine::Fields& f) {
  using Item = ItemManagerCard;
  f.add<&Item::InfoImg, &Item::BgImg, &Item::NameText, &Item::LevelText, &Item::BottomText, &Item::SliderText,
        &Item::LockObj, &Item::LevelObj, &Item::LevelSlider, &Item::notiRegister>(this);
}
void ItemManagerCard::loaded() { object.get<engine::Button>()->onClick.add({this, &ItemManagerCard::OnClickInfo}); }

void ItemManagerCard::Init(int selectmanageridx) {
  ManagerIdx = selectmanageridx;
  notiRegister->Init(ManagerIdx);
  // Init() runs repeatedly on the same object, so the former subscriptions are dropped before new
  // ones are added to the same set.
  disposables_.clear();
  ManagerCardSystem::withCard(ManagerIdx, disposables_, [this](ManagerCardData& card) {
    card.CardCountProperty.onChange(disposables_, [this](int) { refresh(); });
    card.LevelProperty.onChange(disposables_, [this](int) { refresh(); });
    refresh();
  });
  ManagerTraining::followAutomatic(ManagerIdx, disposables_, [this] { refresh(); });
  // Draws the card even when the player has none of this manager yet.
  refresh();
}

// An existing card settles it: opened, or waiting to be opened. Without one, a manager counts as
// Unlock if his condition is met, except those of the Super category, who stay locked until their
// card exists.
static ItemManagerCard::State stateOf(const Quenfel::ManagerCardData& row) {
  using State = ItemManagerCard::State;
  if (auto* card = ManagerCardSystem::FindManagerCardData(row.index))
    return card->IsOpen() ? State::Opened : State::Unlock;
  bool canBeHired = row.category != Config::ManagerCategory::Super && ProjectUtility::IsUnLockManager(row);
  return canBeHired ? State::Unlock : State::Lock;
}

void ItemManagerCard::refresh() {
  auto* row = Tables::GetTable<Quenfel::ManagerCard>().GetData(ManagerIdx);
  // A number without a row leaves the card as it was; everything below relies on the row.
  if (!row) return;
  curState = stateOf(*row);
  auto needs = ManagerTraining::nextStep(ManagerIdx);
  auto* card = ManagerCardSystem::FindManagerCardData(ManagerIdx);
  bool isLast = GameRoot::ManagerCardSystem().IsManagerMaxLevel(ManagerIdx);

  InfoImg->setSprite(ProjectUtility::managerPortrait(ManagerIdx));
  InfoImg->grey = BgImg->grey = curState != State::Opened;
  BgImg->colour = Config::Instance()->GetGradeColor(row->grade);
  NameText->setText(localized(row->name));
  // A locked card tells the condition for getting him, an opened one what he does now, and one
  // that waits to be opened his description.
  BottomText->setText(curState == State::Lock     ? managerCondition(*row)
                      : curState == State::Opened ? managerSummary(ManagerIdx)
                                                  : localized(row->desc));
  LockObj->setActive(curState == State::Lock);
  LevelObj->setActive(curState == State::Opened);
  LevelText->setText(card ? localized("str_level", card->Level()) : "");
  LevelSlider->object.setActive(curState != State::Lock);
  // At the last level there is no next step to measure, so the slider gets 1 of 1 and looks full.
  // Otherwise 3 owned cards of 5 give 3 of 5 and the text "3/5"; owned cards may exceed the need.
  LevelSlider->set(isLast ? 1.f : float(needs.ownedCards), isLast ? 1.f : float(needs.cards));
  SliderText->setText(isLast ? localized("str_max")
                             : std::to_string(needs.ownedCards) + "/" + std::to_string(needs.cards));
}

void ItemManagerCard::OnClickInfo() {
  // If there is a reason for his absence, the player reads it in a toast and no popup opens.
  if (auto absence = managerAbsence(ManagerIdx); !absence.empty()) return toastText(absence);
  // Running Init() again, and not just refresh(), also renews the subscriptions, which disabled()
  // may have cleared in the meantime.
  ManagerPopup::open(ManagerIdx, {this, [this] { Init(ManagerIdx); }});
}
