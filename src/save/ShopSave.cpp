/*
 * Moves the shop's and the piggy bank's state between the live records and their FlatBuffers
 * tables. For both records, write returns the offset of a finished table and read fills an
 * existing record in place. Points in time travel as raw ticks and come back through time(). Many
 * stored names differ from the live ones, so a write and its read have to be changed together. The
 * active packages come to read in a list of their own, not from the shop table.
 */
#include "save/SaveMapping.hpp"
#include "shop/PiggyBankData.hpp"
#include "shop/ShopData.hpp"

namespace save {

Offset<Data::ShopData> write(Builder& builder, const ShopData& shop) {
  // FlatBuffers can't build a vector while a table is under construction, so the three lists are
  // written first and the table takes just their offsets. Moved below the ShopDataBuilder, these
  // calls would break that rule.
  auto packages = builder.CreateVector(shop.PurchasePackages.items());
  auto slots = builder.CreateVector(shop.VillageManagerSlots);
  auto slotCounts = builder.CreateVector(shop.VillageManagerPurchaseCnt);

  Data::ShopDataBuilder table(builder);
  table.add_freeboxopentime(shop.AdBoxChargeTime.ticks);
  table.add_freeboxopencnt(shop.AdBoxCount);
  table.add_freegemopentime(shop.FreeGemResetTime.ticks);
  table.add_freegemopencnt(shop.FreeGemCnt);
  table.add_freeboxresetime(shop.DailyFreeBoxResetTime.ticks);
  table.add_dailyfreeboxopencnt(shop.DailyFreeBoxCnt);
  table.add_boostgiftcnt(shop.BoostGiftCnt);
  table.add_boostreward(shop.BoostReward);
  table.add_purchasepackages(packages);
  // Two stored names here are easily swapped: freeseasonalminigameopentime holds the charge time
  // of the ad coins, freeseasonalminigametime the daily reset.
  table.add_freeseasonalminigameopentime(shop.AdMiniGameCoinChargeTime.ticks);
  table.add_freeseasonalopencnt(shop.AdMiniGameCoinCount);
  table.add_freeseasonalminigametime(shop.DailyMiniGameCoinResetTime.ticks);
  table.add_dailyminigameopencnt(shop.DailyMiniGameCnt);
  table.add_seasonalfreeboxopentime(shop.SeasonalAdBoxChargeTime.ticks);
  table.add_seasonalfreeboxopencnt(shop.SeasonalAdBoxCount);
  table.add_seasonaldailyfreeboxopencnt(shop.SeasonalDailyFreeBoxCnt);
  table.add_seasonalfreeboxresetime(shop.SeasonalDailyFreeBoxResetTime.ticks);
  table.add_seasonalboostgiftcnt(shop.SeasonalBoostGiftCnt);
  table.add_seasonalboostreward(shop.SeasonalBoostReward);
  table.add_villagemanagerslotresettime(shop.VillageManagerResetTime.ticks);
  table.add_villagemanagerslots(slots);
  table.add_villagemanagerpurchasecnt(slotCounts);
  table.add_villageboostgiftcnt(shop.VillageBoostGiftCnt);
  table.add_villageboostreward(shop.VillageBoostReward);
  table.add_noadsfirstsale(shop.NoAdsFirstSale);
  table.add_villageboostrewardresettime(shop.VillageBoostRewardResetTime.ticks);
  return table.Finish();
}

void read(const Data::ShopData& stored, const Vector<Offset<Data::PackageData>>* packages, ShopData& shop) {
  // Cleared before filling, so that reading into a record already in use replaces its packages
  // rather than adding to them.
  shop.activePackageDatas.clear();
  each(packages, [&](auto& package) { shop.activePackageDatas.add(package.index(), time(package.starttime())); });
  shop.PurchasePackages.clear();
  for (int package : numbers(stored.purchasepackages())) shop.PurchasePackages.add(package);

  shop.AdBoxChargeTime = time(stored.freeboxopentime());
  shop.AdBoxCount = stored.freeboxopencnt();
  shop.FreeGemResetTime = time(stored.freegemopentime());
  shop.FreeGemCnt = stored.freegemopencnt();
  shop.DailyFreeBoxResetTime = time(stored.freeboxresetime());
  shop.DailyFreeBoxCnt = stored.dailyfreeboxopencnt();
  shop.BoostGiftCnt = stored.boostgiftcnt();
  shop.BoostReward = stored.boostreward();
  shop.AdMiniGameCoinChargeTime = time(stored.freeseasonalminigameopentime());
  shop.AdMiniGameCoinCount = stored.freeseasonalopencnt();
  shop.DailyMiniGameCoinResetTime = time(stored.freeseasonalminigametime());
  shop.DailyMiniGameCnt = stored.dailyminigameopencnt();
  shop.SeasonalAdBoxChargeTime = time(stored.seasonalfreeboxopentime());
  shop.SeasonalAdBoxCount = stored.seasonalfreeboxopencnt();
  shop.SeasonalDailyFreeBoxCnt = stored.seasonaldailyfreeboxopencnt();
  shop.SeasonalDailyFreeBoxResetTime = time(stored.seasonalfreeboxresetime());
  shop.SeasonalBoostGiftCnt = stored.seasonalboostgiftcnt();
  shop.SeasonalBoostReward = stored.seasonalboostreward();
  shop.VillageManagerResetTime = time(stored.villagemanagerslotresettime());
  // A save without one of these two lists leaves that list in the record as it is, so values set
  // beforehand survive.
  if (stored.villagemanagerslots()) shop.VillageManagerSlots = numbers(stored.villagemanagerslots());
  if (stored.villagemanagerpurchasecnt()) shop.VillageManagerPurchaseCnt = numbers(stored.villagemanagerpurchasecnt());
  // Both lists end up with exactly three entries: a stored 7, 9 becomes 7, 9, -1, and a fourth
  // entry would be cut off. This has to follow the two loads, which may bring another length.
  shop.VillageManagerSlots.resize(3, -1);
  shop.VillageManagerPurchaseCnt.resize(3, -1);
  shop.VillageBoostGiftCnt = stored.villageboostgiftcnt();
  shop.VillageBoostReward = stored.villageboostreward();
  shop.NoAdsFirstSale = stored.noadsfirstsale();
  shop.VillageBoostRewardResetTime = time(stored.villageboostrewardresettime());
}

// Holds plain numbers alone, so unlike the shop it needs nothing built before its table.
Offset<Data::PiggyBankData> write(Builder& builder, const PiggyBankData& bank) {
  Data::PiggyBankDataBuilder table(builder);
  table.add_piggybanklvl(bank.PiggyBankLevel());
  table.add_savegem(bank.PiggyBankSaveGem());
  table.add_resettime(bank.ResetRemindTime.ticks);
  table.add_version(bank.PiggyBankVersion);
  return table.Finish();
}

void read(const Data::PiggyBankData& stored, PiggyBankData& bank) {
  bank.PiggyBankLevelProperty = stored.piggybanklvl();
  bank.PiggyBankSaveGemProperty = stored.savegem();
  bank.ResetRemindTime = time(stored.resettime());
  bank.PiggyBankVersion = stored.version();
}

}  // namespace save
