// What scripts do with the offers of the stage, and what `state` tells of them.
#include "engine/driver/Commands.hpp"
#include "engine/Values.hpp"
#include "game/GameRoot.hpp"
#include "shop/AdsAbilitySystem.hpp"

#include <nlohmann/json.hpp>

static AdsAbilitySystem& abilities() { return GameRoot::AdsAbilitySystem(); }

static engine::Command ability{"ability", "NAME show|accept|decline", [](const engine::Words& words) {
                                 AdsAbilitySystem::AdAbilityType type{};
                                 // An unknown name stops the command here, so type is valid below
                                 // and can pick an offer.
                                 if (!engine::read(words.text(0), type))
                                   throw engine::CommandError("there is no ability " + words.text(0));
                                 // Other words answer the offer through OnOffSwitch, where accept
                                 // is a yes and whatever else was typed counts as a no.
                                 if (words.text(1) == "show")
                                   abilities().ForceShow(type);
                                 else
                                   abilities().OnOffSwitch(type, words.text(1) == "accept");
                               }};

// Seconds until each comes, is over, or works no more.
static int secondsLeft(const AdAbilityValues& ability) {
  // Which clock counts depends on the state. Show and Wait share readyRemindTime, which stands
  // still during Wait and is 0 for an offer without a showTime.
  if (ability.State == AdAbilityState::Active) return ability.activeRemindTime;
  return ability.State == AdAbilityState::Hide ? ability.secondsToCome() : ability.readyRemindTime.get();
}
static engine::StateReport report{"abilities", [](auto& into) {
                                    // Relies on the types being numbered from 0 up to Count
                                    // without gaps; the cast below would otherwise make a type
                                    // that has no name.
                                    for (int i = 0; i < AdsAbilitySystem::Count; ++i) {
                                      auto type = AdsAbilitySystem::AdAbilityType(i);
                                      auto& one = abilities().GetAbilityValues(type);
                                      into[std::string(engine::nameOf(type))] = {
                                          {"state", engine::nameOf(one.State.get())}, {"seconds", secondsLeft(one)}};
                                    }
                                  }};
