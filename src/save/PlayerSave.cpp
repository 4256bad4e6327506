/*
 * Writes the player's whole state into one FlatBuffers buffer and reads it back. writeSave builds
 * the parts from the leaves upwards, keeps their offsets and ties them together in the root table.
 * readSave hands the sections of that root to one reader after another, which replace the lists in
 * memory and overwrite the single values. The readers follow some pointers without a test and
 * count on the checks having accepted the save. The number helpers at the top serve the other save
 * code too.
 */
#include "engine/Log.hpp"
#include "events/EventData.hpp"
#include "events/OneTimeEventSaveData.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/SawmillTables.hpp"
#include "game/IUserDataMode.hpp"
#include "game/UserDataSystem.hpp"
#include "managers/WorkerSkinData.hpp"
#include "platform/AskedLetterData.hpp"
#include "save/SaveMapping.hpp"
#include "shop/ShopData.hpp"
#include "village/VillageData.hpp"
#include "village/WorkSpaceData.hpp"

#include <algorithm>

#include <fmt/ranges.h>

namespace save {

// No game gets near the longest number. A few longer ones in a forged file would hold up the start for minutes.
std::optional<BigInteger> parse(const flatbuffers::String* text) {
  constexpr size_t LongestNumber = 1000;
  // Null and overlong texts end here, before the costly parsing. A text of 1000 characters is
  // still parsed, one of 1001 is not.
  if (!text || text->size() > LongestNumber) return std::nullopt;
  return BigInteger::parse(text->string_view());
}

// Missing, overlong and unreadable texts become 0, so a caller that must tell them from a real 0
// has to use parse.
BigInteger number(const flatbuffers::String* text) { return parse(text).value_or(0); }

// Brings a stored number into its range and logs the change. A stage of 0 with the range 1 to 40
// becomes 1, while 40 passes without a warning. lowest must not exceed highest, as std::clamp
// demands.
int clamped(const char* what, int value, int lowest, int highest) {
  int kept = std::clamp(value, lowest, highest);
  if (kept != value) engine::log::warning("The save's {} is {} and becomes {}", what, value, kept);
  return kept;
}

Offset<Data::ItemData> write(Builder& builder, const ItemData& item) {
  return Data::CreateItemData(builder, item.ItemIdx, item.ItemCount());
}

namespace {

std::vector<std::string> splitTexts(const flatbuffers::String* joined) {
  std::vector<std::string> texts;
  // Joining no texts gives an empty string, which has to come back as no texts and not as one
  // empty text.
  if (!joined || joined->size() == 0) return texts;
  std::string_view rest = joined->string_view();
  // For "a;bc" the first round finds the semicolon at 1, keeps "a" and drops 2 characters; "bc"
  // has none left and is added after the loop. Since the semicolon separates, an entry must not
  // contain one.
  for (size_t end; (end = rest.find(';')) != rest.npos; rest.remove_prefix(end + 1))
    texts.emplace_back(rest.substr(0, end));
  texts.emplace_back(rest);
  return texts;
}

Offset<Data::OptionData> writeOptions(Builder& builder, const UserDataSystem& user) {
  // The language is stored by name and not by number, so the names must stay the same for a save
  // to be understood later.
  auto language = builder.CreateString(Config::languageNames()[user.Language]);
  return Data::CreateOptionData(builder, language, user.Bgm, user.Effect, user.SlowGraphic, user.Vib,
                                user.SubscribeOrder, user.AutoFelling);
}

void readOptions(const Data::OptionData& stored, UserDataSystem& user) {
  auto& names = Config::languageNames();
  // The name's place in the list is the Language value. An unknown name would give the place after
  // the last, so checkOptions must have accepted the save.
  user.Language = Config::Language(std::ranges::find(names, stored.language()->string_view()) - names.begin());
  user.Bgm = stored.bgm();
  user.Effect = stored.effect();
  user.SlowGraphic = stored.slowgraphic();
  user.Vib = stored.vibration();
  user.SubscribeOrder = stored.subscribeorder();
  user.AutoFelling = stored.autofelling();
}

TableList<Data::OneTimeEventSaveData> writeOneTimeEvents(Builder& builder, const UserDataSystem& user) {
  return tables(builder, user.OneTimeEvents, [&](const OneTimeEventSaveData& event) {
    auto steps = builder.CreateVector(event.GetStepReward);
    return Data::CreateOneTimeEventSaveData(builder, event.Idx, event.Level, event.Point, steps, event.SavePoint,
                                            event.isFirstOpen, event.enterCount);
  });
}

void readOneTimeEvents(const Data::UserData& save, UserDataSystem& user) {
  user.OneTimeEvents.clear();
  each(save.onetimeevents(), [&](auto& stored) {
    auto& event = user.OneTimeEvents.add();
    event.Idx = stored.idx();
    event.Level = stored.curlv();
    event.Point = stored.curpoint();
    event.SavePoint = stored.savepoint();
    if (auto* steps = stored.stepstate()) event.GetStepReward.assign(steps->begin(), steps->end());
    event.isFirstOpen = stored.firstopen();
    event.enterCount = stored.opencount();
  });
}

TableList<Data::AskedLetter> writeAskedLetters(Builder& builder, const UserDataSystem& user) {
  return tables(builder, user.AskedLetters, [&](const AskedLetterData& letter) {
    auto gifts = tables(builder, letter.gifts, [&](auto& gift) {
      // The value's text is an argument and thus finished before CreateLetterGift opens its table.
      return Data::CreateLetterGift(builder, gift.rewardType, gift.rewardIdx, text(builder, gift.rewardValue));
    });
    auto account = builder.CreateString(letter.account), inDate = builder.CreateString(letter.inDate);
    return Data::CreateAskedLetter(builder, account, inDate, gifts);
  });
}

void readAskedLetters(const Data::UserData& save, UserDataSystem& user) {
  user.AskedLetters.clear();
  each(save.askedletters(), [&](auto& stored) {
    // This return leaves only the lambda: a letter without account or date is skipped and the next
    // one is read.
    if (!stored.account() || !stored.indate()) return;
    auto& letter = user.AskedLetters.emplace_back(stored.account()->str(), stored.indate()->str());
    each(stored.gifts(), [&](auto& gift) { letter.gifts.push_back({gift.type(), gift.idx(), number(gift.count())}); });
  });
}

// What the player owns beside the sawmills.
void readPossessions(const Data::UserData& save, UserDataSystem& user) {
  user.Cash = save.cash();
  user.AdsTicket = save.adticket();
  user.BuildCoin = save.buildcoin();
  user.PiggyCash = save.piggycash();
  user.BuyInappIds.clear();
  for (auto& product : splitTexts(save.buyinappids())) user.BuyInappIds.add(product);
  user.Tutorial = splitTexts(save.tutorial());
  user.ItemData.clear();
  each(save.itemdatas(), [&](auto& item) { user.ItemData.add(item.itemidx(), item.itemcount()); });
  // FixItemData is meant for the restored items, so it has to follow the loop that adds them.
  user.FixItemData();
  user.InviteUserReward = numbers(save.invitereward());
  user.HasSkinIdxs.clear();
  for (int skin : numbers(save.hasskindata())) user.HasSkinIdxs.add(skin);
  user.WorkerSkinData.clear();
  each(save.selectworkerskindata(),
       [&](auto& skin) { user.WorkerSkinData.add(skin.facilityidx(), skin.facilityidx(), skin.skinidx()); });
  user.RecordCount.clear();
  // The key is used without a test because checkRecords rejects a save in which one is missing.
  each(save.recordcount(), [&](auto& record) { user.RecordCount.add(record.idx()->str(), record.count()); });
  user.RecordValue.clear();
  each(save.recordvalue(), [&](auto& record) { user.RecordValue.add(record.idx()->str(), record.value()); });
}

void readMain(const Data::UserData& save, UserDataMain& sawmill) {
  // The last row's stage is taken as the highest, so the table must be sorted by stage.
  const int lastStage = Tables::GetTable<Quenfel::StageData>().DataList().back().stage;
  sawmill.StageData.SetStageIdx(clamped("stage", save.stageidx(), 1, lastStage));
  // The main sawmill's fields lie in the root itself, which is why the whole save is passed.
  read(save, sawmill);
  sawmill.LegendManagerCoolTimeDict.clear();
  each(save.legendcooltimedata(),
       [&](auto& manager) { sawmill.LegendManagerCoolTimeDict.add(manager.idx(), time(manager.cooltime())); });
  // These parts are optional; where one is missing, sawmill keeps what it had.
  if (save.lumberpassdata()) read(*save.lumberpassdata(), sawmill.LumberPassData);
  if (save.specialdeliverydata()) read(*save.specialdeliverydata(), sawmill.SpecialDeliveryData);
  if (save.piggybankdata()) read(*save.piggybankdata(), sawmill.PiggyBankData);
}

}  // namespace

void writeSave(Builder& builder, const UserDataSystem& user) {
  const UserDataMain& sawmill = *user.mainData;
  auto parts = writeSawmill(builder, sawmill);
  auto products = builder.CreateString(fmt::format("{}", fmt::join(user.BuyInappIds, ";")));
  auto tutorials = builder.CreateString(fmt::format("{}", fmt::join(user.Tutorial, ";")));
  // The active packages belong to the shop but are stored in the root, and readSave hands them
  // back to the shop's reader.
  auto packages = tables(builder, user.ShopData->activePackageDatas, [&](const PackageData& package) {
    return Data::CreatePackageData(builder, package.PackageIdx, 0, package.StartTime.ticks);
  });
  auto options = writeOptions(builder, user);
  auto counts = tables(builder, user.RecordCount, [&](auto& record) {
    auto key = builder.CreateString(record.key);
    return Data::CreateRecordCount(builder, key, record.value);
  });
  auto values = tables(builder, user.RecordValue, [&](auto& record) {
    auto key = builder.CreateString(record.key);
    return Data::CreateRecordValue(builder, key, record.value);
  });
  auto items = tables(builder, user.ItemData, [&](const ItemData& item) { return write(builder, item); });
  auto shop = write(builder, *user.ShopData);
  auto event = write(builder, *user.userEventData, *user.eventData);
  auto workshop = write(builder, *user.WorkSpaceData);
  auto pass = write(builder, sawmill.LumberPassData);
  auto coolTimes = tables(builder, sawmill.LegendManagerCoolTimeDict, [&](auto& manager) {
    return Data::CreateCoolTimeInfo(builder, manager.key, manager.value.ticks);
  });
  auto delivery = write(builder, sawmill.SpecialDeliveryData);
  auto piggyBank = write(builder, sawmill.PiggyBankData);
  auto village = write(builder, *user.VillageData);
  // A null offset makes FlatBuffers leave the field out, so an empty list is simply not stored.
  Offset<Vector<int>> invites, skins;
  if (!user.InviteUserReward.empty()) invites = builder.CreateVector(user.InviteUserReward);
  if (!user.HasSkinIdxs.empty()) skins = builder.CreateVector(user.HasSkinIdxs.items());
  auto wornSkins = tablesEvenNone(builder, user.WorkerSkinData, [&](auto& entry) {
    return Data::CreateWorkerSkinData(builder, entry.value.FacilityIdx, entry.value.SkinIdx);
  });
  auto oneTimeEvents = writeOneTimeEvents(builder, user);
  auto askedLetters = writeAskedLetters(builder, user);

  // The root opens only when its children are finished; creating a string or vector between here
  // and Finish would trip FlatBuffers' assertion against nesting.
  Data::UserDataBuilder root(builder);
  add(root, sawmill, parts);
  root.add_stageidx(sawmill.StageData.StageIdx);
  root.add_cash(user.Cash);
  root.add_adticket(user.AdsTicket);
  root.add_buildcoin(user.BuildCoin);
  root.add_buyinappids(products);
  root.add_tutorial(tutorials);
  root.add_packagedatas(packages);
  root.add_optiondata(options);
  root.add_recordcount(counts);
  root.add_itemdatas(items);
  root.add_shopdatas(shop);
  root.add_recordvalue(values);
  root.add_eventdata(event);
  root.add_workplacedata(workshop);
  root.add_lumberpassdata(pass);
  root.add_legendcooltimedata(coolTimes);
  root.add_specialdeliverydata(delivery);
  root.add_piggybankdata(piggyBank);
  root.add_villagedata(village);
  root.add_uuid(user.UUID);
  root.add_invitereward(invites);
  root.add_hasskindata(skins);
  root.add_selectworkerskindata(wornSkins);
  root.add_onetimeevents(oneTimeEvents);
  root.add_skinadtime(user.SkinAdTime.ticks);
  root.add_nextreservationtime(user.NextReservationTime.ticks);
  root.add_nextreservationreddottime(user.NextReservationRedDotTime.ticks);
  root.add_nextinvitereddottime(user.NextInviteRedDotTime.ticks);
  root.add_askedletters(askedLetters);
  // The inner Finish closes the table and returns its offset, the outer one makes it the buffer's
  // root.
  builder.Finish(root.Finish());
}

// save must have passed checkContent, since options and workshop are dereferenced without a test.
// A missing village, shop or event leaves the user's present data as it is, while a missing scalar
// reads as its default in the schema.
void readSave(const Data::UserData& save, UserDataSystem& user) {
  user.UUID = save.uuid();
  user.SkinAdTime = time(save.skinadtime());
  user.NextReservationTime = time(save.nextreservationtime());
  user.NextReservationRedDotTime = time(save.nextreservationreddottime());
  user.NextInviteRedDotTime = time(save.nextinvitereddottime());
  readOptions(*save.optiondata(), user);
  readPossessions(save, user);
  readOneTimeEvents(save, user);
  readAskedLetters(save, user);
  readMain(save, *user.mainData);
  read(*save.workplacedata(), *user.WorkSpaceData);
  if (save.villagedata()) read(*save.villagedata(), *user.VillageData);
  if (save.shopdatas()) read(*save.shopdatas(), save.packagedatas(), *user.ShopData);
  if (save.eventdata()) read(*save.eventdata(), *user.userEventData, *user.eventData);
}

}  // namespace save
