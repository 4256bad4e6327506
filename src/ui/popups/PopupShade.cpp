#include "ui/popups/PopupShade.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"
#include "framework/UISystem.hpp"

#include <algorithm>
#include <span>

static engine::Known<PopupShade> known{"PopupShade"};
static engine::Known<AfterShade> knownAfter{"AfterShade"};
static std::vector<PopupShade*> shown;
static engine::Ref<AfterShade> afterShade;
static engine::Ref<engine::Object> home;  // of the AfterShade, which is there or on its way

static void fetchAfterShade() {
  engine::Object& hud = engine::Screen::current().hud();
  if (std::exchange(home, engine::Ref(&hud)) == &hud) return;
  engine::instantiateLater("UI/Component/AfterShade", hud, [](engine::Object* loaded) {
    if (!loaded) return;
    loaded->setActive(true);
    afterShade = loaded->get<AfterShade>();
  });
}

void PopupShade::loaded() { colour_ = object.get<engine::Image>()->colour; }
void PopupShade::enabled() {
  shown.push_back(this);
  lastOrder_ = isNew;
  fetchAfterShade();
}
void PopupShade::disabled() { leave(); }
void PopupShade::leave() {
  if (std::erase(shown, this) && afterShade) afterShade->keep(*this);
  object.get<engine::Image>()->colour = colour_.faded(0);
}

int PopupShade::order() const { return object.above<engine::Canvas>()->order; }
float PopupShade::opacity() const {
  float all = 1;
  for (auto* faded = &object; faded; faded = faded->parent()) all *= faded->alpha;
  return all;
}

// How much a shade must darken what comes through those above it.
static float darknessToAdd(float wanted, float light) {
  return std::clamp(1 - (1 - wanted) / std::max(light, 0.001f), 0.f, 1.f);
}
float PopupShade::add(float light) {
  float share = std::min(darknessToAdd(fullDarkness(), light) / fullDarkness(), 1.f);
  object.get<engine::Image>()->colour = colour_.faded(share);
  lastOrder_ = order();
  return light * (1 - share * fullDarkness() * opacity());
}

// A popup that closes sinks below all others at once. What it covered must not flash up before the next one is there.
bool PopupShade::hasSunk() const {
  static constexpr int lowest = UISystem::START_POPUP_SORTING_NUMBER;
  return order() < lowest && lastOrder_ > lowest;
}

// --- what is left of it ---

// It lies where the shade was.
void AfterShade::keep(const PopupShade& gone) {
  float left = gone.fullDarkness() * gone.opacity();
  if (left < level_) return;
  level_ = left;
  kept_ = 0;
  object.get<engine::Canvas>()->order = gone.lastOrder() - 1;
}

// From the top one down. Among those of one order the later ones lie above; what has just come lies above what is left.
void AfterShade::lateUpdate(float seconds) {
  int& order = object.get<engine::Canvas>()->order;
  for (auto all = shown; auto* shade : all) {
    if (shade->hasSunk()) shade->leave();
    if (shade->lastOrder() == PopupShade::isNew) order = std::min(order, shade->order() - 1);
  }
  auto shades = std::vector(shown.rbegin(), shown.rend());
  std::ranges::stable_sort(shades, std::greater(), &PopupShade::order);
  auto below = std::ranges::find_if(shades, [order](auto* shade) { return shade->order() < order; });
  float light = 1, wanted = 0;
  for (auto* shade : std::span(shades.begin(), below)) {
    light = shade->add(light);
    if (shade->opacity() > 0) wanted = std::max(wanted, shade->fullDarkness());
  }
  light = add(light, wanted, seconds);
  for (auto* shade : std::span(below, shades.end())) light = shade->add(light);
}

float AfterShade::add(float light, float wanted, float seconds) {
  static constexpr float waits = 0.05f, fadesIn = 0.2f;  // for a screen that follows at once
  if ((kept_ += seconds) > waits) level_ = std::max(level_ - seconds / fadesIn, std::min(level_, wanted));
  float missing = darknessToAdd(level_, light);
  object.get<engine::Image>()->colour = engine::Colour{}.faded(missing);
  if (missing <= 0) level_ = 0;
  return light * (1 - missing);
}
