#include "ui/popups/PopupShade.hpp"

#include "engine/Fields.hpp"
#include "engine/Prefab.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"

#include <algorithm>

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
  fetchAfterShade();
}
void PopupShade::disabled() {
  std::erase(shown, this);
  if (afterShade) afterShade->keep(*this);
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
  return light * (1 - share * fullDarkness() * opacity());
}

// --- what is left of it ---

void AfterShade::keep(const PopupShade& gone) {
  float left = gone.fullDarkness() * gone.opacity();
  if (left < level_) return;
  level_ = left;
  kept_ = 0;
  object.get<engine::Canvas>()->order = gone.order() - 1;
}

// From the top one down. Among those of one order the later ones lie above.
void AfterShade::lateUpdate(float seconds) {
  auto downwards = std::vector(shown.rbegin(), shown.rend());
  std::ranges::stable_sort(downwards, std::greater(), &PopupShade::order);
  float light = 1, wanted = 0;
  for (auto* shade : downwards) {
    light = shade->add(light);
    if (shade->opacity() > 0) wanted = std::max(wanted, shade->fullDarkness());
  }
  static constexpr float waits = 0.05f, fadesIn = 0.2f;  // for a screen that follows at once
  if ((kept_ += seconds) > waits) level_ = std::max(level_ - seconds / fadesIn, std::min(level_, wanted));
  float missing = darknessToAdd(level_, light);
  object.get<engine::Image>()->colour = engine::Colour{}.faded(missing);
  if (missing <= 0) level_ = 0;
}
