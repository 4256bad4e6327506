/*
 * Collects a listener's subscriptions and ends them together.
 */
#include "engine/Property.hpp"

namespace engine {

void Subscriptions::add(std::shared_ptr<Subscription> subscription) {
  std::erase_if(all_, [](auto& s) { return s->ended; });
  subscription->owner = owner_;
  all_.push_back(std::move(subscription));
}
void Subscriptions::clear() {
  // The list is taken out first, so all_ is already empty while entries are marked and released.
  for (auto all = std::exchange(all_, {}); auto& subscription : all) subscription->ended = true;
}

template class Property<int>;
template class Property<float>;
template class Property<bool>;

}  // namespace engine
