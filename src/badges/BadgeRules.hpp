// When a badge is on: one question for each category, asked of the player's records.
#pragma once
#include "badges/GameNotificationSystem.hpp"

struct BadgeRule {
  GameNotificationSystem::NotificationCategory category;
  bool followsMoney;
  std::vector<int> (*targets)();  // what has an entry of its own; null: only the category as a whole
  bool (*isOn)(int target);
};

// Null: the owner of the category switches its entries himself.
const BadgeRule* badgeRule(GameNotificationSystem::NotificationCategory category);
const std::vector<BadgeRule>& badgeRules();
