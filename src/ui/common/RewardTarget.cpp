/*
 * Answers where on the screen a currency has its place. Enabled targets stand in one shared list,
 * and find gives the world centre of one whose currencies include the wanted one, or nullopt if
 * there is none.
 */
#include "ui/common/RewardTarget.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

static engine::Known<RewardTarget> known{"RewardTarget"};
static std::vector<RewardTarget*> shown;

void RewardTarget::fields(engine::Fields& f) { f.add<&RewardTarget::currencies>(this); }
void RewardTarget::enabled() { shown.push_back(this); }
void RewardTarget::disabled() { std::erase(shown, this); }

std::optional<engine::Vec2> RewardTarget::find(int currency) {
  // Searched from the back, so of several targets for one currency the one enabled last wins.
  auto target = std::find_if(shown.rbegin(), shown.rend(), [currency](RewardTarget* one) {
    return std::count(one->currencies.begin(), one->currencies.end(), currency) > 0;
  });
  if (target == shown.rend()) return std::nullopt;
  auto& place = (*target)->object.place;
  return place.toWorld(place.box().center());
}
