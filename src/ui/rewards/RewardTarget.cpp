/*
 * Keeps the enabled targets in the order they came and searches from the back, so the newest one
 * that lists a currency wins. A currency that none of them lists gives null.
 */
#include "ui/rewards/RewardTarget.hpp"

#include "engine/Fields.hpp"

#include <algorithm>

static engine::Known<RewardTarget> known{"RewardTarget"};
static std::vector<RewardTarget*> shown;

void RewardTarget::fields(engine::Fields& f) { f.add<&RewardTarget::currencies>(this); }
void RewardTarget::enabled() { shown.push_back(this); }
void RewardTarget::disabled() { std::erase(shown, this); }

engine::Object* RewardTarget::find(int currency) {
  auto target = std::find_if(shown.rbegin(), shown.rend(), [currency](RewardTarget* one) {
    return std::count(one->currencies.begin(), one->currencies.end(), currency) > 0;
  });
  return target == shown.rend() ? nullptr : &(*target)->object;
}
