/*
 * Runs two separate income boosts, one for the current sawmill and one for the village, from a
 * stored end time each. UpdateOneSeconds turns both end times into remaining seconds, a flag and a
 * factor, which other code reads as properties. AddEndTime and AddVillageEndTime move one end
 * time, refresh these properties at once and save. Init has to read the settings first, since the
 * refresh uses the factor and the limit.
 */
#include "shop/BoostSystem.hpp"

#include "engine/driver/Commands.hpp"
#include "framework/Define.hpp"
#include "framework/StoredTime.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "game/IUserDataMode.hpp"
#include "game/KeptTime.hpp"
#include "game/UserDataSystem.hpp"
#include "shop/ShopData.hpp"
#include "village/VillageData.hpp"

#include <algorithm>

#include <nlohmann/json.hpp>

static KeptTime boostOfSawmill() {
  return KeptTime(GameRoot::UserData().DataState == DataState::Event ? "EventBoostEnd" : "BoostEnd");
}
static KeptTime boostOfVillage() { return KeptTime("VillageBoostEnd"); }

void BoostSystem::Init() {
  ad_income_multiple = DefineExtention::whole("ad_income_multiple");
  ad_income_x2_on_time = DefineExtention::whole("ad_income_x2_on_time");
  ad_income_x2_max_time = DefineExtention::whole("ad_income_x2_max_time");
  ad_income_box_need_value = DefineExtention::whole("ad_income_box_need_value");
  UpdateOneSeconds();
}

void BoostSystem::UpdateOneSeconds() {
  auto follow = [this](const KeptTime& kept, GameTime& end, auto& remaining, auto& isOn, auto& factor) {
    kept.follow(end, ad_income_x2_max_time);
    // Without an end time this is -1, so the boost is off and the factor 1; exactly 0 seconds left
    // still counts as on.
    double seconds = end ? StoredTime::untilReady(end, ad_income_x2_max_time) : -1;
    remaining = int(seconds);
    isOn = seconds >= 0;
    factor = isOn ? ad_income_multiple : 1;
  };
  auto& user = GameRoot::UserData();
  follow(boostOfSawmill(), user.CurMode->BoostEndTime, RemainBoostTime, IsBoost, MultiRevenue);
  follow(boostOfVillage(), villageRecord().BoostEndTime, RemainVillageBoostTime, IsVillageBoost, VillageMultiRevenue);
}

// What is left counts on, up to a limit.
void BoostSystem::extend(GameTime& end) {
  GameTime now = TimeSystem::GetCurTime();
  // With 100 seconds for an ad and a limit of 250, a boost with 200 left gets 250 rather than 300;
  // one that is over starts again with 100.
  if (!end || end < now)
    end = now.plusSeconds(ad_income_x2_on_time);
  else
    end = std::min(end.plusSeconds(ad_income_x2_on_time), now.plusSeconds(ad_income_x2_max_time));
  UpdateOneSeconds();
  GameRoot::UserData().Save(false);
}
void BoostSystem::AddEndTime() {
  boostOfSawmill().forget();
  extend(GameRoot::UserData().CurMode->BoostEndTime);
}
void BoostSystem::AddVillageEndTime() {
  boostOfVillage().forget();
  extend(villageRecord().BoostEndTime);
}

static engine::StateReport state{"boost", [](auto& into) {
                                   auto& boost = GameRoot::BoostSystem();
                                   into = {{"factor", boost.MultiRevenue.get()},
                                           {"seconds", boost.RemainBoostTime.get()},
                                           {"gifts", shopRecord().boostGifts()}};
                                 }};
