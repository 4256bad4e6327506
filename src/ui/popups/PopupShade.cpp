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
float PopupShade::darkness() const { return float(object.get<engine::Image>()->colour.a) / 255 * opacity(); }

// How much these shades lack of this darkness.
template <class IsAbove>
static float darknessToAdd(float wanted, IsAbove isAbove) {
  float light = 1;
  for (auto* other : shown)
    if (isAbove(*other)) light *= 1 - other->darkness();
  return 1 - (1 - wanted) / std::max(light, 0.001f);
}

// It adds what the shades above it lack while they come and go. Among those of its own order the later ones lie above.
void PopupShade::update(float) {
  bool isLater = false;
  float missing = darknessToAdd(fullDarkness(), [&](const PopupShade& other) {
    bool isAbove = other.order() > order() || (isLater && other.order() == order());
    isLater = isLater || &other == this;
    return isAbove;
  });
  object.get<engine::Image>()->colour = colour_.faded(std::clamp(missing / fullDarkness(), 0.f, 1.f));
}

// --- what is left of it ---

void AfterShade::keep(const PopupShade& gone) {
  level_ = std::max(level_, gone.fullDarkness() * gone.opacity());
  kept_ = 0;
  object.get<engine::Canvas>()->order = gone.order() - 1;
  update(0);
}

void AfterShade::update(float seconds) {
  if (level_ == 0) return;
  static constexpr float waits = 0.05f, fadesIn = 0.2f;  // for a screen that follows at once
  float wanted = 0;
  for (auto* shade : shown) wanted = std::max(wanted, shade->fullDarkness());
  if ((kept_ += seconds) > waits) level_ = std::max(level_ - seconds / fadesIn, std::min(level_, wanted));
  float missing = darknessToAdd(level_, [](auto&) { return true; });
  object.get<engine::Image>()->colour = engine::Colour{}.faded(std::clamp(missing, 0.f, 1.f));
  if (missing <= 0) level_ = 0;
}
