/*
 * Holds the badge entries and keeps them in step with the player's records. Create asks the
 * registered rules once and then subscribes to money, machines, forests, cats, cards and tickets;
 * a change leads to UpdateNotification, which puts the rule's answer into the entry that a screen
 * may be bound to. Missions have subscriptions of their own, so ClearMissionNoti can renew them
 * alone. UpdateOneSeconds serves the rules that follow the clock. The subscriptions hang on the
 * records of the current mode, so Create has to run again when that changes.
 */
#include "badges/GameNotificationSystem.hpp"

#include "badges/BadgeRule.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/Values.hpp"
#include "events/EventData.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "orders/MissionSystem.hpp"

void GameNotificationSystem::Create() {
  // Old subscriptions go first; otherwise a second Create would have changes handled twice and the
  // records of the mode just left would still be followed.
  disposables_.clear();
  for (auto& [category, rule] : BadgeRule::all()) UpdateNotification(category);

  // What was bought is added to the records after it is paid, so both are followed.
  auto& mode = *GameRoot::UserData().CurMode;
  mode.Money.onChange(disposables_, [this](auto&) { updateAfterMoney(); });
  GameRoot::UserData().BuildCoin.onChange(disposables_, [this](int) { updateAfterMoney(); });
  // Machines already there are followed by this loop, later ones through onAdd. A new machine also
  // asks the rules again, since it may have changed what can be bought next. Cards below are
  // handled the same way.
  for (auto& [index, machine] : mode.StageData.FacilityDataDic) followMachine(machine);
  mode.StageData.FacilityDataDic.onAdd(disposables_, [this](int, auto& machine) {
    followMachine(machine);
    updateAfterMoney();
  });
  mode.StageData.PurchaseForestList.onAdd(disposables_, [this](auto&) { updateAfterMoney(); });
  auto& cats = mode.StageData.StageUnitData;  // the first of them are free
  // A free cat leaves the money as it was, so the subscription to Money alone would miss it.
  for (auto* number : {&cats.Worker.level, &cats.Worker.count, &cats.Planter.level, &cats.Planter.count})
    number->onChange(disposables_, [this](int) { updateAfterMoney(); });

  // Managers are refreshed directly, because updateAfterMoney reaches only the rules registered
  // with Money.
  mode.Material.onChange(disposables_, [this](int) { updateManagers(); });
  for (auto& card : mode.ManagerCardData) followManager(card);
  mode.ManagerCardData.onAdd(disposables_, [this](auto& card) {
    followManager(card);
    updateManagers();
  });

  for (auto& card : mode.TreeSkinData) followTree(card);
  mode.TreeSkinData.onAdd(disposables_, [this](auto& card) {
    followTree(card);
    UpdateNotification(EnableTreeUpgrade);
  });
  // Without a rule registered for this category, UpdateNotification returns and leaves the entry
  // alone.
  eventRecord().MinigameTicket.onChange(disposables_, [this](int) { UpdateNotification(EnableSeasonalMiniGame); });
  ClearMissionNoti();
}

void GameNotificationSystem::followMachine(FacilityData& machine) {
  machine.Level.onChange(disposables_, [this](int) { updateAfterMoney(); });
}
void GameNotificationSystem::followManager(ManagerCardData& card) {
  card.CardCountProperty.onChange(disposables_, [this](int) { updateManagers(); });
  card.LevelProperty.onChange(disposables_, [this](int) { updateManagers(); });
}
// The group badge sums up the same cards, so the two are always asked together.
void GameNotificationSystem::updateManagers() {
  UpdateNotification(ManagerUpgrade);
  UpdateNotification(EnableManagerUpgradeGroup);
}

void GameNotificationSystem::followTree(TreeSkinData& card) {
  for (auto* number : {&card.CardCount, &card.Level})
    number->onChange(disposables_, [this](int) { UpdateNotification(EnableTreeUpgrade); });
}

// To be called whenever the list of shown missions changes: it drops the old subscriptions and
// follows the missions now in MissionOrderArray. Those without progress are skipped.
void GameNotificationSystem::ClearMissionNoti() {
  missiondisposables_.clear();
  UpdateNotification(MissionClear);
  for (int mission : GameRoot::UserData().CurMode->MissionOrderArray)
    if (auto* progress = GameRoot::MissionSystem().FindMission(mission))
      progress->MissionValueProperty.onChange(missiondisposables_, [this](auto&) { UpdateNotification(MissionClear); });
}

void GameNotificationSystem::updateAfterMoney() { updateThoseWho(BadgeRule::Money); }
void GameNotificationSystem::UpdateOneSeconds() { updateThoseWho(BadgeRule::Second); }
void GameNotificationSystem::updateThoseWho(int follow) {
  for (auto& [category, rule] : BadgeRule::all())
    if (rule->follows == follow) UpdateNotification(category);
}

GameNotificationSystem::NotificationData& GameNotificationSystem::GetData(NotificationCategory category, int targetIdx,
                                                                          int targetSubIdx) {
  // The first access creates the entry, switched off. A std::map never moves its elements and
  // nothing here erases them, so a reference stays valid while other entries are added.
  return notifications_[{category, targetIdx, targetSubIdx}];
}

// Without a rule or a target list there is just -1, the entry of the category as a whole.
static std::vector<int> targetsOf(GameNotificationSystem::NotificationCategory category) {
  auto* rule = BadgeRule::of(category);
  return rule && rule->targets ? rule->targets() : std::vector{-1};
}

std::vector<GameNotificationSystem::NotificationData*> GameNotificationSystem::GetAll(NotificationCategory category) {
  // Called only so that the entries exist. The loop below then also finds entries made some other
  // way, such as by ChangeOnceNotification or with a sub index.
  for (int target : targetsOf(category)) GetData(category, target);
  std::vector<NotificationData*> all;
  for (auto& [key, badge] : notifications_)
    if (std::get<NotificationCategory>(key) == category) all.push_back(&badge);
  return all;
}

void GameNotificationSystem::UpdateNotification(NotificationCategory category, int subIdx) {
  const BadgeRule* rule = BadgeRule::of(category);
  if (!rule) return;
  // With -1 each target of the category is asked; otherwise only the one given. For
  // ManagerUpgrade, 7 refreshes card 7 alone, and -1 goes through the whole card table without
  // touching an entry numbered -1.
  for (int target : subIdx == -1 ? targetsOf(category) : std::vector{subIdx}) {
    auto& badge = GetData(category, target);
    int waiting = rule->waiting(target);
    // The number is set before the switch, so whoever reacts to the badge going on already reads
    // the new count. When nothing waits, the last number stays: going from 3 to 0 leaves onCount
    // at 3 with the badge off.
    if (waiting > 0) badge.onCount = waiting;
    badge.on = waiting > 0;
  }
}

void GameNotificationSystem::ChangeOnceNotification(NotificationCategory category, bool value, int targetIdx) {
  // Sets only the switch; onCount keeps what it had.
  GetData(category, targetIdx).on = value;
}

// Until its rule speaks again.
static engine::Command badge{"badge", "CATEGORY on|off [TARGET]", [](const engine::Words& words) {
                               GameNotificationSystem::NotificationCategory category{};
                               if (!engine::read(words.text(0), category))
                                 throw engine::CommandError("there is no badge " + words.text(0));
                               auto& badges = GameRoot::GameNotification();
                               // With a target only that entry is switched, and it is created if
                               // need be. Without one, all entries of the category are.
                               if (words.size() > 2)
                                 return badges.ChangeOnceNotification(category, words.flag(1), words.whole(2));
                               for (auto* entry : badges.GetAll(category)) entry->on = words.flag(1);
                             }};
