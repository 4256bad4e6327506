// When a badge is on: a question for each category. The system that knows the answer registers it beside its records:
//
//   static BadgeRule mission{Badges::MissionClear, BadgeRule::Calls, isAnyMissionDone};
#pragma once
#include "badges/GameNotificationSystem.hpp"

#include <functional>
#include <map>
#include <vector>

class BadgeRule {
public:
  using Category = GameNotificationSystem::NotificationCategory;
  // When the question is asked, beside every UpdateNotification and whenever another stage is played.
  enum Follows {
    Calls,
    Money,  // also build coins, and what they have bought on the stage
    Second
  };
  // How many things wait, or just whether any does; 0 and false: the badge is off.
  using Question = std::function<int(int target)>;
  using Targets = std::vector<int> (*)();  // what has an entry of its own; null: only the category as a whole

  BadgeRule(Category category, Follows follows, Question waiting, Targets targets = nullptr);
  BadgeRule(const BadgeRule&) = delete;

  const Follows follows;
  const Question waiting;
  const Targets targets;

  static const std::map<Category, const BadgeRule*>& all();
  static const BadgeRule* of(Category category);  // null: its owner switches the entries itself
};

// All rows of a table, as targets.
template <class Rows>
std::vector<int> allIndices(const Rows& rows) {
  std::vector<int> indices;
  for (auto& row : rows) indices.push_back(row.index);
  return indices;
}
