/*
 * Adapts texts, pictures, colours and objects to the theme of the current event. The changers
 * share theme(), which gives the theme or -1, and each Apply looks for the entry of that number
 * among its own data. Apply runs when the component is created, on enabling if asked for, and for
 * texts also when the language changes. The mark for card boxes works apart from them: it watches
 * the picture of its own object every frame and shows or hides the sign accordingly.
 */
#include "events/pages/ThemeChangers.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Text.hpp"
#include "events/EventSystem.hpp"
#include "framework/Config.hpp"
#include "framework/GameTexts.hpp"
#include "framework/Tables.hpp"
#include "framework/tables/EventTables.hpp"
#include "framework/UISystem.hpp"
#include "game/GameRoot.hpp"
#include "ui/rewards/ItemArticle.hpp"

#include <algorithm>

static engine::Known<EventStringChanger> text{"EventStringChanger"};
static engine::Known<EventImageChanger> image{"EventImageChanger"};
static engine::Known<EventColorChanger> colour{"EventColorChanger"};
static engine::Known<EventObjectActive> objects{"EventObjectActive"};
static engine::Known<SeasonalThemeMark> mark{"SeasonalThemeMark"};

// Gives the first entry for the theme, or null. The pointer leads into `entries` and must not
// outlive a change to that vector.
template <class Entry>
static const Entry* entryOf(const std::vector<Entry>& entries, int theme) {
  auto entry = std::ranges::find(entries, theme, &Entry::eventIdx);
  return entry == entries.end() ? nullptr : &*entry;
}

void ThemeChanger::fields(engine::Fields& f) {
  f.add<&ThemeChanger::force, &ThemeChanger::allEnableCheck, &ThemeChanger::useLastReward>(this);
}
void ThemeChanger::enabled() {
  if (allEnableCheck) Apply();
}
int ThemeChanger::theme() const {
  // Without `force` a changer outside the event's sawmill gets -1. That matches no real theme, so
  // the lookups find nothing and fall back to the original look.
  if (!GameRoot::isRunning() || (!GameRoot::isEvent() && !force)) return -1;
  auto& events = GameRoot::EventSystem();
  return useLastReward ? events.LastTheme() : events.CurOpenedEventTheme();
}

// --- texts ---

void EventStringChanger::EventData::fields(engine::Fields& f) { f.add<&EventData::eventIdx, &EventData::key>(this); }
void EventStringChanger::fields(engine::Fields& f) {
  ThemeChanger::fields(f);
  f.add<&EventStringChanger::eventDatas, &EventStringChanger::originKey, &EventStringChanger::baseTextKey>(this);
}
void EventStringChanger::loaded() { GameRoot::UISystem().AddLocalizeRefresh(*this); }
void EventStringChanger::destroyed() { UISystem::RemoveLocalizeRefresh(*this); }
void EventStringChanger::Apply() {
  auto* entry = entryOf(eventDatas, theme());
  // Without an entry for the theme, originKey supplies the words.
  std::string words = localized(entry ? entry->key : originKey);
  // The words are put into the base text only when a theme counts and a base key is given;
  // otherwise they stand alone.
  object.get<engine::Text>()->setText(theme() == -1 || baseTextKey.empty() ? words : localized(baseTextKey, words));
}

// --- pictures ---

void EventImageChanger::EventData::fields(engine::Fields& f) { f.add<&EventData::eventIdx, &EventData::img>(this); }
void EventImageChanger::fields(engine::Fields& f) {
  ThemeChanger::fields(f);
  f.add<&EventImageChanger::eventDatas>(this);
}
// The picture has to be remembered before the first Apply replaces it, since it is what Apply
// returns to when the theme has no entry.
void EventImageChanger::loaded() { originSprite_ = object.get<engine::Image>()->sprite(); }
void EventImageChanger::Apply() {
  auto* entry = entryOf(eventDatas, theme());
  object.get<engine::Image>()->setSprite(entry ? entry->img : originSprite_);
}

void EventColorChanger::EventData::fields(engine::Fields& f) {
  f.add<&EventData::eventIdx, &EventData::colorKey>(this);
}
void EventColorChanger::fields(engine::Fields& f) {
  ThemeChanger::fields(f);
  f.add<&EventColorChanger::eventDatas>(this);
}
void EventColorChanger::Apply() {
  auto* entry = entryOf(eventDatas, theme());
  auto* graphic = object.get<engine::Graphic>();
  // No original colour is kept. Without an entry the graphic stays as it is, even if an earlier
  // Apply has coloured it.
  if (entry && graphic) graphic->colour = Config::Instance()->GetImageColor(entry->colorKey);
}

// --- objects ---

void EventObjectActive::EventData::fields(engine::Fields& f) { f.add<&EventData::eventIdx, &EventData::objs>(this); }
void EventObjectActive::fields(engine::Fields& f) {
  ThemeChanger::fields(f);
  f.add<&EventObjectActive::eventDatas>(this);
}
void EventObjectActive::Apply() {
  int now = theme();
  // When no theme counts, the objects keep the state they have; they are not hidden.
  if (now == -1) return;
  // An object should stand under one theme only. Listed under two, it follows the later entry:
  // with 20001 before 20002 and theme 20001 it is switched on, then off again.
  for (auto& entry : eventDatas)
    for (auto& object : entry.objs) object->setActive(entry.eventIdx == now);
}

// --- card boxes ---

void SeasonalThemeMark::fields(engine::Fields& f) { f.add<&SeasonalThemeMark::Box_SeasonalMark>(this); }
void SeasonalThemeMark::loaded() {
  Box_SeasonalMark->object.setActive(false);
  // Outside the event the component is switched off, so the sign hidden above stays hidden.
  setEnabled(GameRoot::isEvent());
}
// Polls because the picture can be changed by others at any time. The cell is looked for on the
// parent and may be missing.
void SeasonalThemeMark::lateUpdate(float) {
  auto* cell = object.parent()->get<ItemArticle>();
  std::string_view sprite = object.get<engine::Image>()->sprite();
  // An isOnlyMain cell counts as having no picture, which takes the sign away below.
  if (cell && cell->isOnlyMain) sprite = "";
  // Leaves early while the picture is the same, so the table is read only after a change. shown_
  // starts empty, so an object without a picture keeps its sign hidden from the start.
  if (sprite == shown_) return;
  shown_ = sprite;
  auto* theme = Tables::GetTable<SeasonalThemeData>().GetData(GameRoot::EventSystem().CurOpenedEventTheme());
  Box_SeasonalMark->setSprite(theme ? Config::GetBoxImage(theme->seasonal_mark) : "");
  // The name decides: a sprite counts as a card box if it contains "Box", with that capital
  // letter.
  Box_SeasonalMark->object.setActive(shown_.find("Box") != std::string::npos);
}
