/*
 * Shows how many friends have joined and a row of rewards for the steps in the InviteFriend table.
 * The stored FriendCount and the list InviteUserReward decide the state of each row, so Refresh
 * can redraw everything from the saved data at any time. Opening the popup draws the stored
 * numbers at once and, if enough time has passed, asks the server for a new count that leads to a
 * second Refresh. Receiving a reward marks the step, grants and saves, and then redraws just that
 * row.
 */
#include "platform/pages/PopupInvite.hpp"

#include "economy/Unlocks.hpp"
#include "engine/Fields.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/GameTexts.hpp"
#include "framework/QfAnalyticsProp.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "game/StageData.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/Gifts.hpp"
#include "platform/pages/PopupPreviewManager.hpp"
#include "platform/PluginSystem.hpp"
#include "platform/Services.hpp"
#include "shop/pages/PopupGachaProbability.hpp"
#include "ui/popups/HelpPages.hpp"
#include "ui/widgets/ProgressText.hpp"

#include <algorithm>

static engine::Known<ItemInvite> row_{"ItemInvite"};
static KnownScreen<PopupInvite> known{"PopupInvite", [](PopupInvite& popup) { popup.PlaceOption(); }};

using Type = Config::RewardType;

static constexpr double countedAgainAfter = 10;  // seconds

// A record below zero counts as no friends.
static int friendCount() { return std::max(0, GameRoot::UserData().GetRecordValue(Config::RecordKeys::FriendCount)); }

// --- one step ---

void ItemInvite::fields(engine::Fields& f) {
  f.add<&ItemInvite::article, &ItemInvite::btnReceive, &ItemInvite::btnInfo, &ItemInvite::textInfo,
        &ItemInvite::textProgress, &ItemInvite::stateBtns>(this);
}
void ItemInvite::loaded() {
  btnReceive->onClick.add({this, &ItemInvite::OnClickReceive});
  btnInfo->onClick.add({this, &ItemInvite::OnClickInfo});
}

// Looked up by number on each call, so the row keeps no pointer into the table; callers check for
// a number the table does not have.
const Quenfel::InviteFriendData* ItemInvite::row() const { return Tables::GetTable<InviteFriend>().GetData(idx); }

void ItemInvite::Set(int step) {
  // The order is that of stateBtns, whose index is compared with the state below.
  enum State { Received, InProgress, Ready };
  idx = step;
  auto* data = row();
  if (!data) return;
  article->Set(data->reward_type, data->reward_index, data->value);
  textInfo->setText(localized(data->localize));
  // Only these two have a page to open; OnClickInfo relies on it and treats whatever is not a
  // manager as a box.
  btnInfo->object.setActive(data->reward_type == Type::Box || data->reward_type == Type::Manager);

  int friends = friendCount();
  bool isReceived = std::ranges::count(GameRoot::UserData().InviteUserReward, idx) > 0;
  // A received step stays received whatever the count says. For a step that needs 3 friends, 2
  // give InProgress and 3 give Ready.
  State state = isReceived ? Received : friends < data->invite_count ? InProgress : Ready;
  for (size_t i = 0; i < stateBtns.size(); ++i) stateBtns[i]->setActive(i == state);
  textProgress->SetValue(std::to_string(friends), std::to_string(data->invite_count));
}

void ItemInvite::OnClickInfo() {
  auto& ui = GameRoot::UISystem();
  int reward = row()->reward_index;
  if (row()->reward_type == Type::Manager)
    ui.OpenUI<PopupPreviewManager>({&ui, [reward](PopupPreviewManager& popup) { popup.Set(reward); }});
  else
    ui.OpenUI<PopupGachaProbability>({&ui, [reward](PopupGachaProbability& popup) { popup.Set(reward); }});
}

void ItemInvite::OnClickReceive() {
  auto& user = GameRoot::UserData();
  auto* data = row();
  // Checks the same conditions as Set once more, against the current data, so a press on an
  // outdated row or a second press pays nothing.
  if (!data || friendCount() < data->invite_count || std::ranges::count(user.InviteUserReward, idx) > 0) return;
  // Marked before the grant, so the one save below holds both the mark and the gift.
  user.InviteUserReward.push_back(idx);
  auto given = Gifts::grant({{data->reward_type, data->reward_index, data->value}},
                            {.sawmill = GameType::Main, .opened = Gifts::Opened::WoodBoxesToo});
  user.Save(false);
  Gifts::show(given);
  QfAnalyticsProp::AllEvent(fmt::format("m_invite_reward_{}", idx), {{"stage", currentStage().StageIdx},
                                                                     {"section", ProjectUtility::GetSeasonalSection()},
                                                                     {"main_stage", mainStage().StageIdx}});
  // Draws the row again, now as received.
  Set(idx);
}

// --- all of them ---

void PopupInvite::fields(engine::Fields& f) {
  UIBase::fields(f);
  f.add<&PopupInvite::btnInvite, &PopupInvite::btnInfo, &PopupInvite::textInviteCnt, &PopupInvite::instObj>(this);
}
void PopupInvite::loaded() {
  UIBase::loaded();
  rows_ = Rows<ItemInvite>(*instObj);
  btnInvite->onClick.add({this, &PopupInvite::OnClickInvite});
  btnInfo->onClick.add({this, [] { GameRoot::UISystem().OpenUI<PopupHelpInfoInvite>(); }});
}

void PopupInvite::OnShowBefore() {
  UIBase::OnShowBefore();
  // Without a configured link there is nothing to share.
  btnInvite->object.setActive(!serviceSetting("invite_link").empty());
  GameTime now = TimeSystem::GetCurTime();
  auto& plugins = GameRoot::PluginSystem();
  // Opened again after 4 seconds, the popup makes do with the stored count; after 11 it asks anew.
  // The time is noted when asking, not when the answer comes, so quick reopening does not pile up
  // requests.
  if (plugins.Services->isConnected() && now.secondsSince(reqTime) > countedAgainAfter) {
    reqTime = now;
    plugins.GetFriendCount({this, &PopupInvite::Refresh});
  }
  // Does not wait for the server: the stored count is shown now and replaced if an answer arrives.
  Refresh();
}
void PopupInvite::OnHideAfter() {
  UIBase::OnHideAfter();
  // Back to the default after each closing, so an opener that wants the other value has to call
  // PlaceOption every time.
  Option = true;
}

void PopupInvite::Refresh() {
  textInviteCnt->setText(localized("str_invite_number", friendCount()));
  rows_.show(Tables::GetTable<InviteFriend>().DataList(),
             [](ItemInvite& row, const Quenfel::InviteFriendData& step) { row.Set(step.idx); });
}

// A successful share redraws the popup through Refresh.
void PopupInvite::OnClickInvite() { ProjectUtility::FriendInvite({this, &PopupInvite::Refresh}, {}, Option); }
