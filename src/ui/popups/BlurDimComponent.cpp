#include "ui/popups/BlurDimComponent.hpp"

#include "engine/Fields.hpp"
#include "engine/ui/Camera.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Screen.hpp"

static engine::Known<BlurDimComponent> known{"BlurDimComponent"};

void BlurDimComponent::enabled() { start(SetBlurBG()); }
void BlurDimComponent::disabled() { ClearBlurBG(); }

// A small picture, drawn large, is out of focus by itself. It is taken when the popup has opened.
engine::Routine BlurDimComponent::SetBlurBG() {
  static constexpr float reduction = 12;
  for (int frame = 0; frame < 3; ++frame) co_await engine::endOfFrame();
  auto& screen = engine::Screen::current();
  if (auto* camera = screen.camera())
    object.get<engine::Image>()->setTexture(camera->snapshot(screen.pixels() / reduction));
}
void BlurDimComponent::ClearBlurBG() { object.get<engine::Image>()->setTexture(nullptr); }
