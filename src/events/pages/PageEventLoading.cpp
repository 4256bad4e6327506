/*
 * Shows the loading picture of the open event theme. On being enabled the page switches on the
 * entries whose theme equals the open one and hides the rest, so an unlisted theme shows no
 * picture.
 */
#include "events/pages/PageEventLoading.hpp"

#include "engine/Fields.hpp"
#include "events/EventSystem.hpp"
#include "game/GameRoot.hpp"

static engine::Known<PageEventLoading> known{"PageEventLoading"};

void PageEventLoading::ThemeData::fields(engine::Fields& f) { f.add<&ThemeData::theme, &ThemeData::loading>(this); }
void PageEventLoading::fields(engine::Fields& f) {
  Loading::fields(f);
  f.add<&PageEventLoading::themeList>(this);
}
void PageEventLoading::enabled() {
  int open = GameRoot::EventSystem().CurOpenedEventTheme();
  for (auto& one : themeList) one.loading->setActive(one.theme == open);
}
