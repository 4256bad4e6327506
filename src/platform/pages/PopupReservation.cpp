/*
 * Presents one game at a time and pays 5 Cash the first time it is shared. Init picks the game and
 * switches the parts that belong to it; the share button passes that game's texts and link to
 * PopupShare, whose answer leads to shared(). Whether a game has paid is kept in the player's
 * GameShareCount under the game's record name, and both the reward mark and the choice of game
 * read it there.
 */
#include "platform/pages/PopupReservation.hpp"

#include "badges/GameNotificationSystem.hpp"
#include "economy/RewardEffects.hpp"
#include "engine/Fields.hpp"
#include "engine/platform/Desktop.hpp"
#include "engine/ui/Button.hpp"
#include "framework/GameTexts.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/UserDataSystem.hpp"
#include "platform/pages/PopupShare.hpp"
#include "platform/ServiceSettings.hpp"
#include "ui/widgets/GameNotificationRegister.hpp"

#include <array>

using Game = PopupReservation::Game;
using Counts = Config::RecordCountKeys;

static constexpr int gems = 5;

namespace {
struct About {
  const char *record, *store, *title, *text;
};
// about() uses the enum's value as the index, so the entries must stand in the order of
// Config::INHOUSE_RESERVATION.
constexpr std::array games{
    About{"VAZOROZIDER", "store_vazorozider", "str_vazorozider_invite_title", "str_vazorozider_invite_hashtag"},
    About{"ROOKWELL", "store_rookwell", "str_rookwellcat_invite_title", "str_rookwellcat_invite_hashtag"}};
const About& about(Game game) { return games[size_t(game)]; }
bool isShared(Game game) {
  return GameRoot::UserData().GetRecordCount(Counts::GameShareCount, about(game).record) >= 1;
}
}  // namespace

// Opened without a chosen game, the popup takes one that still pays. When both have been shared it
// falls back to VAZOROZIDER.
static KnownScreen<PopupReservation> known{"PopupReservation", [](PopupReservation& popup) {
                                             popup.Init(PopupReservation::NotSharedYet().value_or(Game::VAZOROZIDER));
                                           }};

std::optional<Game> PopupReservation::NotSharedYet() {
  // ROOKWELL is asked first, so it is the answer while neither has been shared.
  for (Game game : {Game::ROOKWELL, Game::VAZOROZIDER})
    if (!isShared(game)) return game;
  return std::nullopt;
}

void PopupReservation::fields(engine::Fields& f) {
  using Popup = PopupReservation;
  UIBase::fields(f);
  f.add<&Popup::vazoroziDerObjList, &Popup::rookwellObjList, &Popup::vazoroziDerBtn, &Popup::rookwellBtn,
        &Popup::shareBtn, &Popup::rewardObj, &Popup::reddot>(this);
}
void PopupReservation::loaded() {
  UIBase::loaded();
  vazoroziDerBtn->onClick.add({this, [] { engine::openAddress(serviceSetting("store_vazorozider")); }});
  rookwellBtn->onClick.add({this, [] { engine::openAddress(serviceSetting("store_rookwell")); }});
  shareBtn->onClick.add({this, &PopupReservation::OnClickShare});
}

void PopupReservation::Init(Game game) {
  target = game;
  for (auto& object : vazoroziDerObjList) object->setActive(target == Game::VAZOROZIDER);
  for (auto& object : rookwellObjList) object->setActive(target == Game::ROOKWELL);
  // Without a store address there is nothing to open and no link to share, so all three buttons
  // disappear.
  for (auto& button : {vazoroziDerBtn, rookwellBtn, shareBtn})
    button->object.setActive(!serviceSetting(about(target).store).empty());
  RefreshGemReward();
  reddot->Init(target);
}

void PopupReservation::RefreshGemReward() { rewardObj->setActive(!isShared(target)); }

void PopupReservation::OnClickShare() {
  auto& game = about(target);
  PopupShare::Share({localized(game.title), localized(game.text), serviceSetting(game.store)},
                    {this, [this](bool done) {
                       // Closing the share popup without copying arrives here as false and pays
                       // nothing.
                       if (done) shared();
                     }});
}

void PopupReservation::shared() {
  // A game can be shared again, but the count is already 1 or more by then and the reward is
  // skipped.
  if (isShared(target)) return;
  auto& user = GameRoot::UserData();
  user.SetReward(Config::RewardType::Currency, Config::CurrencyID::Cash, gems, false);
  ProjectUtility::PlayRewardEffect({{Config::RewardType::Currency, Config::CurrencyID::Cash, gems}});
  // The count must rise before RefreshGemReward, which reads it to hide the reward.
  user.AddRecordCount(Counts::GameShareCount, 1, about(target).record);
  user.Save(false);
  RefreshGemReward();
}

void PopupReservation::OnHideBefore() {
  // Switched off for the game just shown, whether or not it was shared.
  GameRoot::GameNotification().ChangeOnceNotification(GameNotificationSystem::ReservationReward, false, target);
}
