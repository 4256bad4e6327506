/*
 * Keeps one rule per category in a map that each BadgeRule fills from its own constructor, so
 * defining a static rule is what registers it.
 */
#include "badges/BadgeRule.hpp"

#include <utility>

// Being local to a function, the map is ready even when a rule in another source file is
// constructed first.
static std::map<BadgeRule::Category, const BadgeRule*>& known() {
  static std::map<BadgeRule::Category, const BadgeRule*> rules;
  return rules;
}

BadgeRule::BadgeRule(Category category, Follows follows, Question waiting, Targets targets)
    : follows(follows), waiting(std::move(waiting)), targets(targets) {
  // Only the address is kept and nothing takes it out again, so a rule has to live until the
  // program ends.
  known()[category] = this;
}

const std::map<BadgeRule::Category, const BadgeRule*>& BadgeRule::all() { return known(); }
const BadgeRule* BadgeRule::of(Category category) {
  auto rule = known().find(category);
  return rule == known().end() ? nullptr : rule->second;
}
