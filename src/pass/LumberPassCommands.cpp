// What scripts see of the season pass, and how they buy it.
#include "engine/driver/Commands.hpp"
#include "framework/tables/ShopTables.hpp"
#include "game/GameRoot.hpp"
#include "pass/LumberPassData.hpp"
#include "pass/LumberPassSystem.hpp"
#include "shop/ProductCatalogue.hpp"
#include "shop/ShopSystem.hpp"

#include <nlohmann/json.hpp>

static void tell(nlohmann::ordered_json& into) {
  auto& pass = passRecord();
  auto& system = GameRoot::LumberPassSystem();
  into["rank"] = pass.LumberPassRankPreperty.get();
  into["stars"] = pass.LumberStarProperty.get();
  into["premium"] = pass.IsPremiumProperty.get();
  into["claimable"] = {{"free", system.claimable(false)}, {"premium", system.claimable(true)}};
  // This is -1 when the season has no time limit.
  into["secondsLeft"] = system.PassResetRemindTime.get();
  auto& missions = into["missions"] = nlohmann::ordered_json::object();
  // The keys are the mission's index as text, so mission 4 stands under "4". Its progress is text
  // too, as it is a BigInteger, and a script has to convert it before comparing.
  for (auto& [index, mission] : pass.LumberMissionInfoDic)
    missions[std::to_string(index)] = {{"progress", mission.MissionValue().text()},
                                       {"clears", mission.clearCountProperty.get()},
                                       {"done", mission.IsMissionClear()}};
}
static engine::StateReport report{"pass", tell};

static void buy(const engine::Words& words) {
  // Any other word ends the command before the shop is touched.
  if (words.text(0) != "premium") throw engine::CommandError("only the premium pass can be bought");
  auto& shop = GameRoot::ShopSystem();
  // The result is dereferenced at once, so the catalogue must have a product for this package.
  auto& product = *ProductCatalogue::ofPackage(Config::PackageIdx::PackagePremiumPass);
  // The package is granted in the callback, not after this call, so it depends on the purchase
  // calling back.
  shop.InappPurchase(product.product_id, product.idx, ShopSystem::InAppPurchaseLocation::popup,
                     {&shop, [&shop] { shop.grantPackage(Config::PackageIdx::PackagePremiumPass); }});
}
static engine::Command command{"pass", "premium", buy};
