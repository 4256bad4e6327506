// What players are reminded of after they have left, if they agreed to that. Each kind is a row of the table LocalPush.
#include "economy/Income.hpp"
#include "engine/App.hpp"
#include "engine/driver/Commands.hpp"
#include "engine/platform/Preferences.hpp"
#include "events/EventData.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/Define.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/tables/PassTables.hpp"
#include "framework/TimeSystem.hpp"
#include "game/GameRoot.hpp"
#include "platform/PluginSystem.hpp"
#include "shop/ShopData.hpp"
#include "shop/ShopSystem.hpp"

#include <algorithm>
#include <cmath>
#include <optional>

#include <nlohmann/json.hpp>

static constexpr const char* strLocalPushEnable = "LocalPushInit";  // 1 agreed, -1 declined
static constexpr int agreed = 1;

bool PluginSystem::IsInitLocalPush() const {
  return engine::App::current().preferences().number(strLocalPushEnable) != 0;
}
void PluginSystem::SetInitLocalPush(int isAgree) {
  engine::App::current().preferences().set(strLocalPushEnable, isAgree);
}

namespace {

// An event's opening or end says enough for one day.
struct Notice {
  double seconds = 0;
  std::string event;  // what it is called
};

// The date comes as a pointer to member, so the same steps serve the start and the end of an
// event. A missing row, a missing theme or a date that has already come gives no notice.
std::optional<Notice> noticeOf(int event, std::string Quenfel::SeasonalInfoData::*date, GameTime now) {
  auto* row = EventSystem::eventOf(event);
  auto* theme = row ? Tables::GetTable<SeasonalThemeData>().GetData(row->theme) : nullptr;
  if (!theme) return std::nullopt;
  GameTime then = TimeSystem::GetConvertUSTimeFromString(row->*date);
  if (now >= then) return std::nullopt;
  return Notice{then.secondsSince(now), localized(theme->name)};
}

std::optional<Notice> nextEvent(GameTime now) {
  auto& events = GameRoot::EventSystem();
  if (!events.IsStageReached()) return std::nullopt;
  int open = events.CurOpenedEventIdx;
  // While event 4 can be entered, the next to open is 5; otherwise 4 itself is tried, and noticeOf
  // drops it if its start has passed.
  return noticeOf(events.isEnableEnter() ? open + 1 : open, &Quenfel::SeasonalInfoData::start_date, now);
}
std::optional<Notice> eventEnd(GameTime now) {
  auto& events = GameRoot::EventSystem();
  // The end is announced only to players whose record shows a milestone order of at least 1.
  bool hasPlayed = eventRecord().MileStoneOrderProperty >= 1;
  if (!events.isEnableEnter() || !hasPlayed) return std::nullopt;
  return noticeOf(events.CurOpenedEventIdx, &Quenfel::SeasonalInfoData::end_date, now);
}

// With AdBoxCount used up, the wait runs to the shop's reset; otherwise it is the cooldown less
// the time since the last charge. With a cooldown of 600 and 200.7 seconds gone, 600 - 200 leaves
// 400. A wait that is over comes out negative, and plan leaves it out.
double untilCardBox(GameTime now) {
  auto& shop = shopRecord();
  if (shop.AdBoxCount < 1) return std::trunc(GameRoot::ShopSystem().ResetTime.secondsSince(now));
  return DefineExtention::whole("shop_free_box_cooltime") - std::trunc(now.secondsSince(shop.AdBoxChargeTime));
}

void plan(LocalNotification& into) {
  using Kind = Config::LocalPushType;
  GameTime now = TimeSystem::GetCurTime();
  auto rows = Tables::GetTable<LocalPush>().DataList();
  // false sorts before true, so DailyResetTime comes last whatever its index. Only then is it
  // known whether an event has taken its place.
  std::ranges::stable_sort(rows, {}, [](auto& row) { return std::pair(row.index == Kind::DailyResetTime, row.index); });
  bool isEventNoticed = false;
  // Schedules a row unless its time has passed: 0 still counts, less than 0 doesn't. The extra
  // words go to both title and text.
  auto planned = [&](auto& row, double seconds, auto&&... words) {
    if (seconds >= 0)
      into.CallNotification(row.index, seconds, localized(row.title, words...), localized(row.desc, words...));
  };
  for (auto& row : rows) {
    if (row.index == Kind::OfflineRewardMax) planned(row, ProjectUtility::GetOfflineMaxTime(GameType::Main));
    if (row.index == Kind::FreeBox) planned(row, untilCardBox(now));
    if (row.index == Kind::DailyResetTime && !isEventNoticed)
      planned(row, std::trunc(GameRoot::ShopSystem().ResetTime.secondsSince(now)));
    auto notice = row.index == Kind::SeasonalOpen  ? nextEvent(now)
                  : row.index == Kind::SeasonalEnd ? eventEnd(now)
                                                   : std::nullopt;
    if (!notice) continue;
    planned(row, notice->seconds, notice->event);
    // Holds back the daily reminder, whose row comes at the end of this loop.
    isEventNoticed = true;
  }
}

engine::StateReport report{"reminders", [](auto& into) {
                             for (auto& one : GameRoot::PluginSystem().Notifications.planned())
                               into.push_back({{"kind", one.kind},
                                               {"seconds", std::round(one.seconds)},
                                               {"title", one.title},
                                               {"text", one.text},
                                               {"rung", one.hasRung}});
                           }};

}  // namespace

void PluginSystem::OnApplicationPause(bool paused) {
  if (!paused) return;
  // Forgetting comes before the check of consent, so it also happens for players who declined, and
  // a new plan isn't added to the one from the last pause.
  Notifications.forget();
  if (engine::App::current().preferences().number(strLocalPushEnable) == agreed) plan(Notifications);
}
